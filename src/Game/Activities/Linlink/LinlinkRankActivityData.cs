namespace Veltrane.Game.Activities.Linlink;

/// <summary>The progress at the tile-link puzzle.</summary>
public class LinlinkRankActivityData : CollectingActivityData
{
    public const int WheelRewards = 4;

    public int LastRanking;
    public int collectId;
    public int curStage = 1;

    /// <summary>How often the leaderboard was opened from the panel.</summary>
    public int ShowRankCount;
    public LinlinkSaveData LinlinkData = new();

    /// <summary>The points of this run.</summary>
    public int GetIntegral;

    /// <summary>The points of the current game.</summary>
    public int EachRoundIntegral;

    /// <summary>Which of the wheel rewards have been taken.</summary>
    public List<bool> getTurntable = [];
    public int BuyItemSeekCount;
    public int BuyItemRearrangeCount;
    public int noEnoughCount;
    public int EnterGameCount;

    public override void RestData()
    {
        base.RestData();
        LastRanking = collectId = ShowRankCount = GetIntegral = EachRoundIntegral = 0;
        BuyItemSeekCount = BuyItemRearrangeCount = noEnoughCount = EnterGameCount = 0;
        (curStage, getTurntable) = (1, [.. new bool[WheelRewards]]);
        LinlinkData.Reset();
    }

    public override void AddActivityData(ActivityEntity entity) => entity.LinlinkRankActivityData = this;
}
