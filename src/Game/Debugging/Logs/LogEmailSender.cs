using System.Runtime.InteropServices;

namespace Veltrane.Game.Debugging;

/// <summary>A mail, with at most one file.</summary>
public sealed record LogMail(string From, List<string> To, string Subject, string Body)
{
    public (string Name, byte[] Content)? Attachment { get; init; }
}

/// <summary>What carries a mail away.</summary>
public interface IMailPost
{
    /// <summary>Every failure, a malformed address too, ends the task and is never thrown from the call.</summary>
    Task Send(LogMail mail, CancellationToken cancellation);
}

/// <summary>Mails the exported log to the developers, one mail at a time. Failures only go to the log.</summary>
public static class LogEmailSender
{
    private const string UserToken = "Log message";

    private static CancellationTokenSource? _pending;

    /// <summary>Set at the launch.</summary>
    public static IMailPost Post { get; set; } = null!;

    /// <param name="emailAddress">One more recipient, or empty.</param>
    public static void SendEmail(string emailAddress)
    {
        CancelSend();
        var cancellation = _pending = new CancellationTokenSource();
        var sending = Send(emailAddress, cancellation.Token);
        Background.Await(sending, () => SendComplet(sending, cancellation), isIncidental: true);
    }

    public static void CancelSend() => _pending?.Cancel();

    private static async Task Send(string emailAddress, CancellationToken cancellation) =>
        await Post.Send(Compose(emailAddress), cancellation);

    private static LogMail Compose(string emailAddress)
    {
        var setting = LogSetting.Instance;
        var userId = LoginManager.Instance.UserId;
        var mail = new LogMail(
            setting.MailSenderAccount,
            [.. setting.MailToAccountList.Union(emailAddress == "" ? [] : [emailAddress])],
            "solitaire Log Mail",
            $"Attachment: {setting.MailLogFileName} Please login Mail to downland  \nUserId:{userId}"
                + $" deviceName:{Environment.MachineName} deviceModel:{RuntimeInformation.OSDescription}\n"
        );
        if (!File.Exists(setting.FullExportFileSavePath))
            return mail;
        Log.Info($"add attachment {setting.FullExportFileSavePath}");
        return mail with
        {
            Attachment = ($"{userId}_{setting.MailLogFileName}", File.ReadAllBytes(setting.FullExportFileSavePath)),
        };
    }

    private static void SendComplet(Task sending, CancellationTokenSource cancellation)
    {
        if (sending.IsCanceled)
            Log.Error($"[{UserToken}] Send canceled.");
        else if (sending.Exception is { } failure)
            Log.Error($"[{UserToken}] {failure.GetBaseException()}");
        if (_pending == cancellation)
            _pending = null;
        cancellation.Dispose();
    }
}
