namespace Veltrane.Game.Activities.WishingWheel;

/// <summary>The wishing wheels, of eight slots each.</summary>
[Form("WishingWheelSpin")]
public sealed class WishingWheelSpinC : Table<WishingWheelSpinC, FWishingWheelSpinCData>
{
    public static Dictionary<int, FWishingWheelSpinCData> _dataItemDic => Infos;

    protected override string MissMessage(int id) => $"FWishingWheelSpinCData not find id: {id}";
}

/// <summary>One wheel.</summary>
public sealed class FWishingWheelSpinCData : IDerivingRow
{
    public int id;
    public List<WishingWheelSpinRewardProData> SpinPro = [];
    public int TotalWeight;
    public int purchaseID;

    /// <summary>The cost of one spin.</summary>
    public int consume;

    public void InitData() => TotalWeight = WeightedEntry.AssignBands(SpinPro);
}

/// <summary>A slot that pays an amount.</summary>
public sealed class WishingWheelSpinRewardProData : WeightedEntry
{
    public int Num;
}
