namespace Veltrane.Game.Debugging;

/// <summary>The log console's gesture, pages, export and mail (<c>content/settings/LogSetting.json</c>).</summary>
public sealed class LogSetting : ScriptableSingleton<LogSetting>
{
    public int PageLength = 100;
    public float ClickInterval = 0.5f;
    public int OpenEntryClickCount = 5;
    public float OpenEntryHoldPointerTime = 3;

    /// <summary>Within the profile.</summary>
    public string ExportFileSavePath = "log.txt";

    public int FrontSize = 15;
    public string MailLogFileName = "";
    public List<string> MailToAccountList = [];
    public string MailSenderAccount = "";

    /// <summary>The mail server, as "host" or "host:port". Like the password, it is a private file of the profile, and can be written while the game runs.</summary>
    public static string MailSMTPClient => Local(nameof(MailSMTPClient));

    public static string MailSenderPassword => Local(nameof(MailSenderPassword));

    public string FullExportFileSavePath => $"{World.Host.ProfileFolder}/{ExportFileSavePath}";

    public string ExportFileSaveDirectory => Path.GetDirectoryName(FullExportFileSavePath)!;

    private static string Local(string name) => Secrets.Reread(name)?.TrimEnd('\r', '\n') ?? "";
}
