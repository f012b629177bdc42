namespace Veltrane.Game.Activities.Challenge;

/// <summary>The progress on the map of one challenge activity.</summary>
public class ChallengeActivityData : BaseActivityData
{
    public bool IsShowGuide = true;

    /// <summary>The stage that the map offers.</summary>
    public int OpenStageIndex;

    /// <summary>The best stars, by stage index.</summary>
    public Dictionary<int, int> StageStar = [];

    /// <summary>Which chests are claimed.</summary>
    public Dictionary<int, bool> RewardStat = [];
    public int Chapter;

    /// <summary>Empties the map for the next chapter.</summary>
    public void ClearData()
    {
        IsShowGuide = true;
        OpenStageIndex = 0;
        StageStar = [];
        RewardStat = [];
    }

    public override void RestData()
    {
        base.RestData();
        ClearData();
        Chapter = 0;
    }

    public override void AddActivityData(ActivityEntity entity) => entity.ChallengeActivityDatas.Add(this);
}
