namespace Veltrane.Game.Activities.Balloons;

/// <summary>The progress at the balloon game.</summary>
public class BalloonActivityData : BaseActivityData, IThrowRecord
{
    private static readonly int[] Guides = [176, 177, 178];

    public bool firstGuide = true;

    /// <summary>How often the leaderboard was opened from the panel.</summary>
    public int ShowRankCount;
    public int RewardCount;

    /// <summary>A card has been paid for and has hit nothing yet.</summary>
    public bool IsCardInPlay;

    protected override bool KeepsEntryClick => true;

    public void SaveData() => SetChange();

    public void ReturnThrown()
    {
        if (IsCardInPlay)
            OwedRewards.Owe(new GeneralItemData(commonRewardType.BalloonItem, 1));
        IsCardInPlay = false;
    }

    public override void RestData()
    {
        base.RestData();
        firstGuide = true;
        ShowRankCount = 0;
        RewardCount = 0;
        IsCardInPlay = false;
        ClearGuides(Guides);
    }

    public override void AddActivityData(ActivityEntity entity) => entity.BalloonActivityData = this;
}
