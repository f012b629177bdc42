namespace Veltrane.Game.Activities;

/// <summary>Trades of an activity's items. Loaded, but no feature reads it.</summary>
[Form("ActivityExchange")]
public sealed class ActivityExchangeC : Table<ActivityExchangeC, FActivityExchangeData>
{
    protected override string MissMessage(int id) => $"FActivityExchangeDataD查找失败：{id}";
}

/// <summary>One trade.</summary>
public sealed class FActivityExchangeData
{
    public int id;
    public int activityId;
    public GeneralItemData ConsumeProps = new();
    public List<GeneralItemData> Reward = [];
}
