namespace Veltrane.Game.Shop;

/// <summary>The rewarded-video ladder, by the number of the view.</summary>
[Form("rv_Reward")]
public sealed class RVRewardC : Table<RVRewardC, FRVRewardData>
{
    public static List<FRVRewardData> GetDataItemList() => GetDataList();

    protected override string MissMessage(int id) => $"FRVRewardDataID查找失败：{id}";
}

/// <summary>What one view pays; coins are drawn from weighted rows of <see cref="RVCoinC"/>.</summary>
public sealed class FRVRewardData : ResultsRow
{
    public int itemId;

    /// <summary>The count paid of an item that is no currency.</summary>
    public int rewardType;
}
