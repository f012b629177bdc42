namespace Veltrane.Game.Activities.GiftCards;

/// <summary>The prizes of the gift-card ladders.</summary>
[Form("GiftCardGrabActivity_Reward")]
public sealed class GiftCardGrabActivity_RewardC : Table<GiftCardGrabActivity_RewardC, GiftCardGrabActivity_RewardCData>
{
    protected override string MissMessage(int id) => $"GiftCardGrabActivity_RewardCDataID查找失败：{id}";
}

/// <summary>An item and the range of its count, without the top.</summary>
public sealed class GiftCardGrabActivity_RewardCData
{
    public int id;
    public int reward;

    /// <summary>What it adds to the run's total.</summary>
    public int value;
    public NumRange Num = new();
}
