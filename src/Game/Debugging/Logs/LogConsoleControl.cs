using System.Collections.Concurrent;
using System.Diagnostics;

namespace Veltrane.Game.Debugging;

/// <summary>Takes the log's messages in, from any thread, and does what the console's buttons ask for.</summary>
public sealed class LogConsoleControl(LogConsoleModel model)
{
    private readonly ConcurrentQueue<LogInfo> arrivals = [];

    [StackTraceHidden]
    public void LogMessageReceived(LogLevel type, string condition) =>
        arrivals.Enqueue(new LogInfo(condition, new StackTrace().ToString().TrimEnd(), type));

    /// <summary>Hands the model what has been logged since the last call. Only for the main thread.</summary>
    public void ApplyUpdate()
    {
        while (arrivals.TryDequeue(out var entry))
            model.AddLogInfo(entry);
    }

    /// <summary>Shows an entry's stack trace, or hides it again.</summary>
    public void SelectedOneLog(LogInfo info) => model.SelectedLogInfo = model.SelectedLogInfo == info ? null : info;

    public void EnterFilterString(string filterString) => model.FilterString = filterString;

    public void SwitchConsole()
    {
        model.IsOpenConsole = !model.IsOpenConsole;
        SetToLastPage();
    }

    public void SetToLastPage() => model.CurrentDisplayPageIndex = model.GetLastPageIndex();

    public void NextPage() => model.CurrentDisplayPageIndex++;

    public void PrePage() => model.CurrentDisplayPageIndex--;

    public void ClearAllLog()
    {
        arrivals.Clear();
        model.ClearAllLog();
    }

    /// <summary>Writes every entry to the export file, whatever the filter.</summary>
    /// <param name="tracesPlainEntries">False leaves out the stack traces of what is neither warning nor error.</param>
    public void ExportLog(bool tracesPlainEntries = true)
    {
        var setting = LogSetting.Instance;
        Directory.CreateDirectory(setting.ExportFileSaveDirectory);
        Log.Info($"export to :{setting.FullExportFileSavePath}");
        ApplyUpdate();

        using var file = new StreamWriter(setting.FullExportFileSavePath);
        foreach (var entry in model.LogInfoList)
        {
            file.WriteLine(entry.Content);
            if (entry.StackTrace != "" && (tracesPlainEntries || entry.Type != LogLevel.Info))
                file.WriteLine($"\n{entry.StackTrace}");
        }
    }
}
