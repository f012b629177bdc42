/*
 * Keeps the count and time of the last life video; PlayerLifeGetRvRewardManager records a video
 * here and then starts the rest from that time.
 */
namespace Veltrane.Game.Home;

/// <summary>The videos watched today for a life, by the device's clock.</summary>
public class LifeGetRvDataEntity() : BaseEntity<LifeGetRvDataEntity>(GameInterface.LifeGetRvData)
{
    public DateTime mLastWatchRvTimer
    {
        get;
        set => Update(ref field, value);
    }

    public int WatchRVToGetLifeCount
    {
        get;
        set => Update(ref field, value);
    }

    public void ShowRvOnce()
    {
        mLastWatchRvTimer = Clock.LocalNow;
        WatchRVToGetLifeCount++;
    }

    public void ChekcDate()
    {
        if (Clock.LocalNow.Date > mLastWatchRvTimer.Date)
            WatchRVToGetLifeCount = 0;
    }

    public override void CrossDayLocal() => ChekcDate();

    protected override void OnInit()
    {
        // Must come before InitTimer, which rewrites the time that the date check reads.
        ChekcDate();
        PlayerLifeGetRvRewardManager.InitTimer();
    }
}
