namespace Veltrane.Game.Activities;

/// <summary>The free wheel, in ascending level order.</summary>
[Form("Spin_Coin")]
public sealed class SpinCoinC : Table<SpinCoinC, FSpin_CoinCData>
{
    public static Dictionary<int, FSpin_CoinCData> _dataItemDic => Infos;

    protected override string MissMessage(int id) => $"FSpin_CoinCData not find id: {id}";
}

/// <summary>A wheel's slots in sector order.</summary>
public class FSpin_CoinCData : IDerivingRow
{
    public int id;

    /// <summary>The lowest map level served.</summary>
    public int level;
    public List<SpinRewardProData> SpinPro = [];
    public int TotalWeight;

    public void InitData() => TotalWeight = WeightedEntry.AssignBands(SpinPro);
}

/// <summary>A slot that pays one item.</summary>
public class SpinRewardProData : WeightedEntry
{
    public int Id;
    public int Num;
}
