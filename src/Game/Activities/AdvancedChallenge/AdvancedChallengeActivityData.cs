namespace Veltrane.Game.Activities.AdvancedChallenge;

/// <summary>A run of the advanced challenge, whose progress is in <see cref="AdvancedChallengeEntity"/>.</summary>
public class AdvancedChallengeActivityData : BaseActivityData
{
    public override void RestData()
    {
        base.RestData();
        AdvancedChallengeEntity.Current.ResetData();
    }

    public override void AddActivityData(ActivityEntity entity) => entity.AdvancedChallengeActivityData = this;
}
