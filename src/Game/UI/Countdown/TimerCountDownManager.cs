namespace Veltrane.Game.UI;

/// <summary>
/// Countdown clocks that tick once a second of game time. A clock fires on the tick that takes it below zero; none
/// is saved, so their owners set them again after a restart.
/// </summary>
public sealed class TimerCountDownManager : Singleton<TimerCountDownManager>
{
    /// <summary>What <see cref="AddClock"/> answers when it refuses a clock.</summary>
    public const int NoClock = -1;

    private static readonly TimeSpan OneSecond = TimeSpan.FromSeconds(1);

    private readonly List<TimerCountEventData> waitClockEventList = [];
    private int EventGUID = 1000;

    /// <summary>Starts a clock and gives its id.</summary>
    public int AddClock(TimeSpan timerCount, Action? finishAction, EventType eventType, ActionType actionType)
    {
        if (actionType == ActionType.Unique && waitClockEventList.Exists(clock => clock.eventType == eventType))
            return NoClock;

        waitClockEventList.Add(new TimerCountEventData(++EventGUID, timerCount, finishAction, eventType));
        return EventGUID;
    }

    public void RemoveClock(int eventGUID) => waitClockEventList.RemoveAll(clock => clock.GUID == eventGUID);

    public void RemoveClockAllByAction(Action finishAction) =>
        waitClockEventList.RemoveAll(clock => clock.finishAction == finishAction);

    public void RemoveClockAllByType(EventType eventType) =>
        waitClockEventList.RemoveAll(clock => clock.eventType == eventType);

    public List<TimeSpan> GetTimerCountByEventType(EventType eventType) =>
        [.. waitClockEventList.Where(clock => clock.eventType == eventType).Select(clock => clock.TimerCount)];

    /// <summary>The time left on a clock, or <see cref="TimeSpan.MaxValue"/> when it is not running.</summary>
    public TimeSpan GetTimerCountByEventType(int eventGUID) => TimeLeft(clock => clock.GUID == eventGUID);

    /// <summary>The time left on the oldest clock of a type, or <see cref="TimeSpan.MaxValue"/> when none runs.</summary>
    public TimeSpan GetSingleTimerCountByEventType(EventType eventType) =>
        TimeLeft(clock => clock.eventType == eventType);

    protected override void OnCreate()
    {
        base.OnCreate();
        CallEvery(0, 1, TimerRunning);
    }

    private TimeSpan TimeLeft(Predicate<TimerCountEventData> match) =>
        waitClockEventList.Find(match)?.TimerCount ?? TimeSpan.MaxValue;

    private void TimerRunning()
    {
        foreach (var clock in waitClockEventList)
            clock.TimerCount -= OneSecond;

        // Searched anew each time, because a finish action may add and remove clocks.
        while (waitClockEventList.Find(clock => clock.TimerCount < TimeSpan.Zero) is { } finished)
        {
            waitClockEventList.Remove(finished);
            finished.finishAction?.Invoke();
        }
    }
}
