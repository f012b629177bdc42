/*
 * Keeps the end of the wait in the player's data and works out the time left from it on demand, so
 * nothing ticks here. Restart sets a new end, EndWait moves it to now, and the listener registered
 * in Init does the latter when the halving perk arrives during a full wait. Restart and the
 * listener announce the change themselves, but a caller of EndWait has to refresh the widget.
 */
namespace Veltrane.Game.Home;

/// <summary>The clock of the timed gift, which the fast-coins perk halves and, when it is gained, cuts short.</summary>
public sealed class TimingCoinSystem : DravikSingletion<TimingCoinSystem>
{
    public static TimeSpan TimeLeft =>
        Cooldown.Left(Player.NextGetTimingCoinTime, Now, Wait, end => Player.NextGetTimingCoinTime = end);

    public static bool IsDue => TimeLeft <= TimeSpan.Zero;

    private static PlayerDataEntity Player => PlayerDataEntity.Current;

    private static TimeSpan Wait =>
        TimeSpan.FromSeconds(ConstConfig.mData.timingCoinCD * (Player.IsTriggerTimingCoinTime ? 0.5 : 1));

    private static DateTime Now => NetTimeTool.Instance.GetLocalTime();

    public static void EndWait() => Player.NextGetTimingCoinTime = Now;

    /// <summary>Starts the wait for the next gift.</summary>
    public static void Restart()
    {
        var isHalved = TalentController.Instance.CheckTalentContains(ETalentType.ETalent1);
        if (isHalved)
            TGATrackManager.TGATrackEvent(ETGAEvent.half_time);
        // Set before the next line, because Wait reads this flag: a cooldown of 600 seconds
        // becomes 300.
        Player.IsTriggerTimingCoinTime = isHalved;
        Player.NextGetTimingCoinTime = Now + Wait;
        EventListenerManager.Trigger(EGameEvet.UITimingRefresh);
    }

    public override void Init() => EventListenerManager.Register(EGameEvet.AddTalentType, OnTalentGained);

    private static void OnTalentGained(object? sender, EventArgs? args)
    {
        if (sender is not (int)ETalentType.ETalent1 || Player.IsTriggerTimingCoinTime || IsDue)
            return;

        TGATrackManager.TGATrackEvent(ETGAEvent.half_time);
        Player.IsTriggerTimingCoinTime = true;
        EndWait();
        EventListenerManager.Trigger(EGameEvet.UITimingRefresh);
    }
}
