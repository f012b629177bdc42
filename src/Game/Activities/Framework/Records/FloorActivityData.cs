namespace Veltrane.Game.Activities;

/// <summary>The record of an activity that is climbed floor by floor, and starts over after the last.</summary>
public abstract class FloorActivityData(int firstFloor) : StreakActivityData
{
    private readonly int firstFloor = firstFloor;

    /// <summary>The token's item id.</summary>
    public int collectId;

    /// <summary>The map level at the run's opening.</summary>
    public int levelId;

    /// <summary>The floor that is shown.</summary>
    public int curFloor = firstFloor;
    public int curMaxFloor = firstFloor;

    /// <summary>How often the floors were started over in this run.</summary>
    public int resetCount;

    /// <summary>The factor of coin rewards, in ten-thousandths.</summary>
    public int CoinRewardBet1
    {
        get => Math.Max(field, ActivityCoinRewardbetC.Whole);
        set;
    }

    public override void RestData()
    {
        base.RestData();
        collectId = levelId = resetCount = 0;
        curFloor = curMaxFloor = firstFloor;
        CoinRewardBet1 = ActivityCoinRewardbetC.Whole;
    }
}
