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

    public bool CDIsOver { get; private set; }

    public RewardState StateOf(int watchedToday, int limit) =>
        limit != NoLimit && watchedToday >= limit ? RewardState.NoChance
        : CDIsOver ? RewardState.CanShowRV
        : RewardState.CD;

    /// <param name="end">By the device's clock.</param>
    public void RestUntil(DateTime end, Action? ended = null)
    {
        var left = end - Clock.LocalNow;
        CDIsOver = left <= TimeSpan.Zero;
        if (!CDIsOver && TimerCountDownManager.Exists)
            TimerCountDownManager.Instance.AddClock(left, Rested, clock, ActionType.Unique);

        void Rested()
        {
            CDIsOver = true;
            ended?.Invoke();
        }
    }

    public string Describe(RewardState state)
    {
        if (state != RewardState.CD)
            return state == RewardState.CanShowRV ? StrUtil.GetText(readyKey) : "";
        var left = TimerCountDownManager.Instance.GetSingleTimerCountByEventType(clock);
        return $"{Math.Max(left.Minutes, 0)}m{Math.Max(left.Seconds, 0)}s";
    }
}
