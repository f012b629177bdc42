namespace Veltrane.Engine.Hosting;

/// <summary>
/// What the world takes from outside: the screen, wall time, a seed and the desktop's services. The window is one
/// host and <see cref="HeadlessHost"/> the other; the game cannot tell them apart.
/// </summary>
public abstract class Host
{
    private readonly TimeSpan startedAt = SleepProofClock.Now;

    /// <summary>The screen in pixels. A window of another shape is letterboxed until <see cref="Screen.FollowWindow"/>.</summary>
    public Vector2 ScreenSize { get; set; } = Screen.DesignSize;

    /// <summary>The size of the window that shows the screen; zero while there is none.</summary>
    public Vector2 WindowSize { get; set; }

    /// <summary>The folder that holds everything kept for this player.</summary>
    public string ProfileFolder { get; init; } = "";

    /// <summary>Where the host puts what the player does.</summary>
    public InputQueue Input { get; } = new();

    /// <summary>The language of the desktop, as a code such as "de" or "pt-BR".</summary>
    public string Locale { get; init; } = "en";

    public int Seed { get; init; } = 1;

    /// <summary>Set once the game has asked to end; the host then stops stepping and quits the world.</summary>
    public bool QuitRequested { get; private set; }

    /// <summary>
    /// Asked when the window is closed or, given true, when a signal asks the program to end. False keeps the window open,
    /// to ask about what would be lost.
    /// </summary>
    public Func<bool, bool>? MayClose { get; set; }

    /// <summary>Whether the device has a network connection.</summary>
    public bool IsOnline { get; set; } = true;

    /// <summary>
    /// Real time since the start. It runs on while the world is paused and while the machine sleeps, and ignores changes
    /// of the wall clock.
    /// </summary>
    public virtual TimeSpan Uptime => SleepProofClock.Now - startedAt;

    /// <summary>How many pictures the window has shown.</summary>
    public long FramesDrawn { get; set; }

    public abstract DateTime UtcNow { get; }

    public abstract TimeZoneInfo TimeZone { get; }

    public abstract string Clipboard { get; set; }

    public abstract void OpenLink(string address);

    public virtual void WriteLog(LogLevel level, string message) =>
        (level == LogLevel.Info ? Console.Out : Console.Error).WriteLine(message);

    /// <summary>Told of every exception that a callback let escape. The frame goes on afterwards.</summary>
    public virtual void OnFault(Exception exception) { }

    public void RequestQuit() => QuitRequested = true;

    /// <summary>The user has closed the window, or a signal has arrived.</summary>
    public void RequestClose(bool isSignal = false)
    {
        if (MayClose?.Invoke(isSignal) != false)
            RequestQuit();
    }
}
