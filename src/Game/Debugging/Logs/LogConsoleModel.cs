namespace Veltrane.Game.Debugging;

/// <summary>One message of the log, with the calls that led to it.</summary>
public sealed record LogInfo(string Content, string StackTrace, LogLevel Type)
{
    public string Id { get; } = Guid.NewGuid().ToString();
}

/// <summary>Everything that has been logged, and the page of it that the console shows.</summary>
public sealed class LogConsoleModel(int pageLength)
{
    private readonly List<LogInfo> passing = [];

    /// <summary>Raised after each new entry.</summary>
    public event Action? OnAddNewLog;

    public event Action<string>? OnFilterStringChanged;

    public List<LogInfo> LogInfoList { get; } = [];

    public List<LogInfo> DisplayLogInfoList => [.. passing.Skip(CurrentDisplayPageIndex * pageLength).Take(pageLength)];

    public int CurrentDisplayPageIndex
    {
        get;
        set => field = Math.Clamp(value, 0, GetLastPageIndex());
    }

    /// <summary>The entry whose stack trace is shown.</summary>
    public LogInfo? SelectedLogInfo { get; set; }

    public bool IsOpenConsole { get; set; }

    /// <summary>A new filter goes back to the first page.</summary>
    public string FilterString
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            RefreshDesplayList();
            CurrentDisplayPageIndex = 0;
            OnFilterStringChanged?.Invoke(value);
        }
    } = "";

    public static bool BeFiltered(string filterString, string content) =>
        !content.Contains(filterString, StringComparison.OrdinalIgnoreCase);

    public int GetLastPageIndex() => Math.Max(passing.Count - 1, 0) / pageLength;

    public bool IsDesplayLastPage() => CurrentDisplayPageIndex == GetLastPageIndex();

    /// <summary>A reader on the last page is taken along to the next; one further back stays there.</summary>
    public void AddLogInfo(LogInfo logInfo)
    {
        var isFollowing = IsDesplayLastPage();
        LogInfoList.Add(logInfo);
        if (!BeFiltered(FilterString, logInfo.Content))
            passing.Add(logInfo);
        if (isFollowing)
            CurrentDisplayPageIndex = GetLastPageIndex();
        OnAddNewLog?.Invoke();
    }

    public void ClearAllLog()
    {
        LogInfoList.Clear();
        RefreshDesplayList();
        CurrentDisplayPageIndex = 0;
    }

    private void RefreshDesplayList()
    {
        passing.Clear();
        passing.AddRange(LogInfoList.Where(entry => !BeFiltered(FilterString, entry.Content)));
    }
}
