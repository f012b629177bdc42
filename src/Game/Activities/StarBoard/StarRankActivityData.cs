namespace Veltrane.Game.Activities.StarBoard;

/// <summary>The star leaderboard's record. The player's standing is in the local copy of the rankings.</summary>
public class StarRankActivityData : BaseActivityData
{
    public override void AddActivityData(ActivityEntity entity) => entity.RankActivityData = this;
}
