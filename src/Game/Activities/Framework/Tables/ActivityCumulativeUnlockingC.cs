namespace Veltrane.Game.Activities;

/// <summary>Rewards for an activity's running total. Loaded, but no feature reads it.</summary>
[Form("ActivityCumulativeUnlocking")]
public sealed class ActivityCumulativeUnlockingC : Table<ActivityCumulativeUnlockingC, FActivityCumulativeUnlockingData>
{
    protected override string MissMessage(int id) => $"FActivityCumulativeUnlockingDataID查找失败：{id}";
}

/// <summary>One reward.</summary>
public sealed class FActivityCumulativeUnlockingData
{
    public int id;
    public int activityId;
    public int unlockingNum;
    public List<GeneralItemData> Reward = [];
}
