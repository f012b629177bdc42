namespace Veltrane.Game.Activities.PirateChest;

/// <summary>The progress through the stages of the pirate's chest.</summary>
public class PirateTreasureChestActivityData : CollectingActivityData
{
    public int collectId;

    /// <summary>The map level at the run's opening.</summary>
    public int levelId;
    public List<bool> CollectComplete = [];
    public int TreasureChestStage = 1;
    public int currentStageMusketsNum;

    /// <summary>The number of levels won in each stage.</summary>
    public Dictionary<int, int> StageLevels = [];

    /// <summary>When the current buff began, as a UTC stamp of the device's clock.</summary>
    public long buffOpenTime;

    /// <summary>By stage: its buff is running.</summary>
    public Dictionary<int, bool> BuffInEffect = [];

    /// <summary>By stage: it has had its buff.</summary>
    public Dictionary<int, bool> BuffEffected = [];
    public Dictionary<int, List<int>> curStagePlayLevels = [];

    /// <summary>The level of the next game; 0 when it is still to be chosen.</summary>
    public int GameLevelId;
    public int MusketCount;

    /// <summary>The factor of coin rewards, in ten-thousandths.</summary>
    public int CoinRewardBet1
    {
        get => Math.Max(field, ActivityCoinRewardbetC.Whole);
        set;
    }

    public override void RestData()
    {
        base.RestData();
        buffOpenTime = collectId = levelId = currentStageMusketsNum = GameLevelId = MusketCount = 0;
        CollectComplete = [];
        StageLevels = [];
        BuffInEffect = [];
        BuffEffected = [];
        curStagePlayLevels = [];
        (TreasureChestStage, CoinRewardBet1) = (1, ActivityCoinRewardbetC.Whole);
    }

    public override void AddActivityData(ActivityEntity entity) => entity.PirateTreasureChestActivityData = this;
}
