namespace Veltrane.Game.Home;

/// <summary>The day's allowance of free coins and of coins for a video.</summary>
public static class PlayerCoinGetRvRewardManager
{
    private static readonly VideoAllowance Videos = new(EventType.CoinRvRewardCD, "FREE_COINS_BUTTON_2");
    private static Action? mFinishAction;

    public static CoinGetRvDataEntity coinGetRvData => CoinGetRvDataEntity.Current;

    public static int FreeCoinMaxCount => ConstConfig.mData.freeCoinsTimes;

    public static int WatchRvMaxCount => ConstConfig.mData.freeCoinsRvGetTimesLimit;

    /// <summary>In minutes.</summary>
    public static double WatchRvCDTimer => ConstConfig.mData.freeCoinsRvGetTimeLimit;

    public static bool CDIsOver => Videos.CDIsOver;

    /// <summary>Whether the day still holds a free claim or a video.</summary>
    public static bool HasAnyLeft => CheckFreeCoinState() || CheckRvCoinState() != RewardState.NoChance;

    public static bool CheckFreeCoinState() => coinGetRvData.FreeCoinGetCount < FreeCoinMaxCount;

    public static RewardState CheckRvCoinState() =>
        Videos.StateOf(coinGetRvData.WatchRVToGetCoinCount, WatchRvMaxCount);

    /// <summary>Uses up a free claim; false when none is left.</summary>
    public static bool SetFreeCoinOnce()
    {
        if (!CheckFreeCoinState())
            return false;
        coinGetRvData.SetGetFreeCoinOnce();
        EventListenerManager.Trigger(EGameEvet.CoinBoxOpenCallBack);
        return true;
    }

    /// <summary>Uses up a video and starts the rest.</summary>
    /// <param name="finishAction">Runs when the rest is over.</param>
    public static void SetShowRVOnce(Action? finishAction)
    {
        if (CheckRvCoinState() != RewardState.CanShowRV)
            return;
        coinGetRvData.SetGetRvCoinOnce();
        mFinishAction = finishAction;
        InitTimer();
    }

    public static void InitTimer()
    {
        coinGetRvData.LastWatchRvTimer = Cooldown.Start(coinGetRvData.LastWatchRvTimer, Clock.LocalNow);
        Videos.Rest(coinGetRvData.LastWatchRvTimer, WatchRvCDTimer, () => mFinishAction?.Invoke());
    }

    public static string GetTimerFormat() => Videos.Describe(CheckRvCoinState());

    public static void GetCountAndMaxCount(out int nowCount, out int MaxCount) =>
        (nowCount, MaxCount) = (coinGetRvData.WatchRVToGetCoinCount, WatchRvMaxCount);
}
