namespace Veltrane.Game.Activities.Balloons;

/// <summary>The progress at the balloon game.</summary>
public class BalloonActivityData : BaseActivityData
{
    private static readonly int[] Guides = [176, 177, 178];

    public bool firstGuide = true;

    /// <summary>How often the leaderboard was opened from the panel.</summary>
    public int ShowRankCount;
    public int RewardCount;

    protected override bool KeepsEntryClick => true;

    public void SaveData() => SetChange();

    public override void RestData()
    {
        base.RestData();
        (firstGuide, ShowRankCount, RewardCount) = (true, 0, 0);
        ClearGuides(Guides);
    }

    public override void AddActivityData(ActivityEntity entity) => entity.BalloonActivityData = this;
}
