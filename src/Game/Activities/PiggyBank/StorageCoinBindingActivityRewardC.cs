namespace Veltrane.Game.Activities.PiggyBank;

/// <summary>The extra rewards of a piggy bank that is bound to an activity, by activity id.</summary>
[Form("StorageCoinBindingActivityReward")]
public sealed class StorageCoinBindingActivityRewardC
    : Table<StorageCoinBindingActivityRewardC, FBindingActivityRewardData>
{
    protected override string MissMessage(int id) => $"存钱罐绑定活动获取失败{id}";
}

/// <summary>The extras of one activity.</summary>
public sealed class FBindingActivityRewardData
{
    public int activityId;
    public List<GeneralItemData> Rewards = [];
}
