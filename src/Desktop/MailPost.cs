/*
 * Composes a log mail and either sends it by SMTP or writes it to a folder in the profile,
 * depending on whether a server is set. Composing comes first, so a missing recipient or a
 * malformed address throws on both paths. Failures of the connection, the login or the sending
 * also reach the caller through the task.
 */
using System.Globalization;
using MailKit.Net.Smtp;
using MailKit.Security;
using MimeKit;
using Veltrane.Engine.Hosting;
using Veltrane.Engine.Scenes;
using Veltrane.Game.Debugging;

namespace Veltrane.Desktop;

/// <summary>Sends mail through the server that the profile names, and without one leaves it in the profile's outbox.</summary>
public sealed class MailPost : IMailPost
{
    public const string OutboxFolder = "outbox";

    private const int UsualPort = 25;

    public async Task Send(LogMail mail, CancellationToken cancellation)
    {
        // Read together before the first await, so one sending keeps to one pair of settings.
        var (server, password) = (LogSetting.MailSMTPClient, LogSetting.MailSenderPassword);
        using var message = Compose(mail);
        if (server == "")
        {
            LeaveInOutbox(message);
            return;
        }

        // Parsed as a URI to split host from port: "localhost:2525" gives port 2525, while a bare
        // "localhost" gives -1 and so falls back to UsualPort.
        var address = new Uri($"smtp://{server}");
        // The password may travel in the clear only as far as this machine.
        var security = address.IsLoopback ? SecureSocketOptions.StartTlsWhenAvailable : SecureSocketOptions.StartTls;
        using var client = new SmtpClient();
        await client.ConnectAsync(address.IdnHost, address.Port > 0 ? address.Port : UsualPort, security, cancellation);
        if (password != "")
            await client.AuthenticateAsync(mail.From, password, cancellation);
        await client.SendAsync(message, cancellation);
        // The mail has been handed over by now, so a late cancellation must not make the sending
        // look failed.
        await client.DisconnectAsync(quit: true, CancellationToken.None);
    }

    private static MimeMessage Compose(LogMail mail)
    {
        if (mail.To.Count == 0)
            throw new InvalidOperationException("The mail has no recipient.");
        // With this, an address such as "root", without a domain, throws instead of being
        // accepted.
        var strict = new ParserOptions { AllowAddressesWithoutDomain = false };
        var body = new BodyBuilder { TextBody = mail.Body };
        if (mail.Attachment is var (name, content))
            body.Attachments.Add(name, content);
        return new MimeMessage(
            [MailboxAddress.Parse(strict, mail.From)],
            mail.To.ConvertAll(recipient => MailboxAddress.Parse(strict, recipient)),
            mail.Subject,
            body.ToMessageBody()
        );
    }

    private static void LeaveInOutbox(MimeMessage message)
    {
        var outbox = Directory.CreateDirectory(Path.Combine(World.Host.ProfileFolder, OutboxFolder));
        // The invariant culture keeps the name the same under any regional calendar, and its order
        // of parts makes names sort by time.
        var stamp = Clock.LocalNow.ToString("yyyyMMdd-HHmmss-fff", CultureInfo.InvariantCulture);
        var file = Path.Combine(outbox.FullName, $"{stamp}.eml");
        message.WriteTo(file);
        Log.Warning($"No mail server is set, so the mail was not sent but left at {file}");
    }
}
