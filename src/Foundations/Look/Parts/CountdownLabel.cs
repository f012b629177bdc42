namespace Veltrane.Game.Look;

/// <summary>Writes the time left into the label beside it, and reports once when it has run out.</summary>
public sealed class CountdownLabel : Component
{
    private Func<TimeSpan>? timeLeft;
    private Action? onEnd;
    private long shownSeconds;

    /// <summary>Replaces the usual "2d 5h", "05:12:09" and "12:09".</summary>
    public Func<TimeSpan, string> Format { get; set; } = Describe;

    public static string Describe(TimeSpan left) =>
        left.Days > 0 ? StrUtil.GetText("KIT_DAYS_HOURS", left.Days, left.Hours)
        : left.Hours > 0 ? $"{left.Hours:00}:{left.Minutes:00}:{left.Seconds:00}"
        : $"{left.Minutes:00}:{left.Seconds:00}";

    /// <summary>The form of offers and activities: "1d 02:03" from one day on, else "23:04:05"; never below zero.</summary>
    public static string Precise(TimeSpan left) => left.Days > 0 ? TolvikTools.DaysAnd(left, @"hh\:mm") : Clock24(left);

    /// <summary>"1d 02:03:04", or "23:04:05" under a day; never below zero.</summary>
    public static string ToTheSecond(TimeSpan left) =>
        left.Days > 0 ? TolvikTools.DaysAnd(left, @"hh\:mm\:ss") : Clock24(left);

    /// <summary>Counts down a span from now.</summary>
    public void Run(TimeSpan span, Action? ended = null)
    {
        var end = Clock.UtcNow + span;
        Run(() => end - Clock.UtcNow, ended);
    }

    /// <summary>Follows a time that someone else keeps. It is asked every step while the label is shown.</summary>
    public void Run(Func<TimeSpan> remaining, Action? ended = null)
    {
        (timeLeft, onEnd, shownSeconds) = (remaining, ended, -1);
        Write(remaining());
    }

    public void Stop() => (timeLeft, onEnd) = (null, null);

    protected override void OnUpdate()
    {
        if (timeLeft == null)
            return;
        Write(timeLeft());
        if (shownSeconds > 0)
            return;
        var ended = onEnd;
        Stop();
        ended?.Invoke();
    }

    private static string Clock24(TimeSpan left) =>
        (left > TimeSpan.Zero ? left : TimeSpan.Zero).ToString(@"hh\:mm\:ss");

    private void Write(TimeSpan left)
    {
        var seconds = Math.Max(0, (long)Math.Ceiling(left.TotalSeconds));
        if (seconds != shownSeconds)
            Node.Require<Label>().Text = Format(TimeSpan.FromSeconds(seconds));
        shownSeconds = seconds;
    }
}
