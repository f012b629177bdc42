namespace Veltrane.Game.Activities;

/// <summary>The record of an activity whose points place the player in a league of matched players.</summary>
public abstract class LeagueActivityData : CollectingActivityData
{
    /// <summary>The token's item id.</summary>
    public int collectId;

    /// <summary>The rank that the panel showed last.</summary>
    public int LastRanking;

    /// <summary>The player's points.</summary>
    public int activityIntegral;

    /// <summary>The UTC stamp of the run's opening, under which its final rank is kept.</summary>
    public long starttime;
    public int matchScore;

    /// <summary>The avatar shown for each member of the league, by user id.</summary>
    public Dictionary<int, int> headImage = [];

    /// <summary>The factor of coin rewards, in ten-thousandths.</summary>
    public int CoinRewardBet1
    {
        get => Math.Max(field, ActivityCoinRewardbetC.Whole);
        set;
    }

    public override void RestData()
    {
        base.RestData();
        starttime = collectId = LastRanking = activityIntegral = matchScore = 0;
        (headImage, CoinRewardBet1) = ([], ActivityCoinRewardbetC.Whole);
    }
}
