namespace Veltrane.Game.Activities.SlotMachine;

/// <summary>The progress at the slot machine.</summary>
public class SlotMachineRankActivityData : LeagueActivityData
{
    /// <summary>How often the rules have been shown.</summary>
    public int HowToPlayShowNum;

    public override bool IsHaveNoGetAward() => PlayerItemManager.GetItemCount(collectId) > 0;

    public override void RestData()
    {
        base.RestData();
        HowToPlayShowNum = 0;
    }

    public override void AddActivityData(ActivityEntity entity) => entity.SlotMachineRankActivityData = this;
}
