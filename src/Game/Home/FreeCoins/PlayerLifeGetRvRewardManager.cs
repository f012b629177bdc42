/*
 * Joins the stored count of life videos, the limits in ConstConfig and a VideoAllowance, which
 * works out whether a video can be watched now. The rest itself is held in memory, so InitTimer
 * rebuilds it from the stored time when the record loads.
 */
namespace Veltrane.Game.Home;

/// <summary>The day's allowance of lives for a video. No panel offers it.</summary>
public static class PlayerLifeGetRvRewardManager
{
    private static readonly VideoAllowance Videos = new(EventType.LifeRvRewardCD, "GETLIFE_FREE_LIFE_FREE");

    public static LifeGetRvDataEntity LifeGetRvData => LifeGetRvDataEntity.Current;

    public static int WatchRvMaxCount => ConstConfig.mData.freeLifeTimesLimit;

    /// <summary>In minutes.</summary>
    public static double WatchRvCDTimer => ConstConfig.mData.freeLifeTimeLimit;

    public static bool CDIsOver => Videos.CDIsOver;

    public static RewardState CheckCanWatchRv() => Videos.StateOf(LifeGetRvData.WatchRVToGetLifeCount, WatchRvMaxCount);

    public static void SetShowRVOnce()
    {
        // The time is stamped first, because InitTimer measures the rest from it.
        LifeGetRvData.ShowRvOnce();
        InitTimer();
    }

    public static void InitTimer()
    {
        LifeGetRvData.mLastWatchRvTimer = Cooldown.Start(LifeGetRvData.mLastWatchRvTimer, Clock.LocalNow);
        Videos.Rest(LifeGetRvData.mLastWatchRvTimer, WatchRvCDTimer);
    }

    public static string GetTimerFormat() => Videos.Describe(CheckCanWatchRv());
}
