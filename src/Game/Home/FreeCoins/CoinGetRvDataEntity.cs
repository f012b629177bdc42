/*
 * Stores the counts and times that PlayerCoinGetRvRewardManager reads to decide what is left
 * today, each setter passing through Update. CheckDate clears an earlier day's counts when the
 * record loads and when the local day changes.
 */
namespace Veltrane.Game.Home;

/// <summary>Today's free coin claims and videos watched for coins, by the device's clock.</summary>
public class CoinGetRvDataEntity() : BaseEntity<CoinGetRvDataEntity>(GameInterface.CoinGetRvData)
{
    public DateTime LastWatchRvTimer
    {
        get;
        set => Update(ref field, value);
    }

    public int WatchRVToGetCoinCount
    {
        get;
        set => Update(ref field, value);
    }

    public int FreeCoinGetCount
    {
        get;
        set => Update(ref field, value);
    }

    public DateTime LastFreeCoinGetTimer
    {
        get;
        set => Update(ref field, value);
    }

    public void SetGetRvCoinOnce()
    {
        LastWatchRvTimer = Clock.LocalNow;
        WatchRVToGetCoinCount++;
    }

    public void SetGetFreeCoinOnce()
    {
        LastFreeCoinGetTimer = Clock.LocalNow;
        FreeCoinGetCount++;
    }

    public void CheckDate()
    {
        // Compares dates, not hours: a claim at 23:50 no longer counts at 00:10. The counts are
        // settled before the result of Cooldown.Start replaces the stored time they are judged by.
        var today = Clock.LocalNow.Date;
        if (today > LastWatchRvTimer.Date)
            WatchRVToGetCoinCount = 0;
        if (today > LastFreeCoinGetTimer.Date)
            FreeCoinGetCount = 0;
        LastFreeCoinGetTimer = Cooldown.Start(LastFreeCoinGetTimer, Clock.LocalNow);
    }

    public override void CrossDayLocal() => CheckDate();

    protected override void OnInit()
    {
        CheckDate();
        PlayerCoinGetRvRewardManager.InitTimer();
    }
}
