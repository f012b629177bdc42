namespace Veltrane.Game.Home;

/// <summary>Whether a rewarded video of an allowance can be watched.</summary>
public enum RewardState
{
    CanShowRV,
    CD,
    NoChance,
}

/// <summary>The rule of rewarded videos that are limited each day, with a rest between two.</summary>
/// <param name="readyKey">What the button says while a video can be watched.</param>
internal sealed class VideoAllowance(EventType clock, string readyKey)
{
    public const int NoLimit = -1;

    private TimeSpan rest;
    private DateTime restEnd;

    public bool CDIsOver => TimeLeft <= TimeSpan.Zero;

    /// <summary>By the device's clock, since the game's own stands still while the window is minimised.</summary>
    private TimeSpan TimeLeft => Cooldown.Left(restEnd, Clock.LocalNow, rest, end => restEnd = end);

    public RewardState StateOf(int watchedToday, int limit) =>
        limit != NoLimit && watchedToday >= limit ? RewardState.NoChance
        : CDIsOver ? RewardState.CanShowRV
        : RewardState.CD;

    /// <param name="watched">When the last video was seen.</param>
    public void Rest(DateTime watched, double minutes, Action? ended = null)
    {
        rest = TimeSpan.FromMinutes(minutes);
        restEnd = watched + rest;
        if (!CDIsOver && TimerCountDownManager.Exists)
            TimerCountDownManager.Instance.AddClock(TimeLeft, ended, clock, ActionType.Unique);
    }

    public string Describe(RewardState state)
    {
        if (state != RewardState.CD)
            return state == RewardState.CanShowRV ? StrUtil.GetText(readyKey) : "";
        var left = TimeLeft;
        return $"{Math.Max(left.Minutes, 0)}m{Math.Max(left.Seconds, 0)}s";
    }
}
