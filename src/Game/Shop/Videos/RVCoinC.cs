namespace Veltrane.Game.Shop;

/// <summary>The coin ranges of the rewarded-video ladder, the highest last.</summary>
[Form("rv_Coin")]
public sealed class RVCoinC : Table<RVCoinC, FRVCoinData>
{
    public static List<FRVCoinData> GetDataItemList() => GetDataList();

    protected override string MissMessage(int id) => $"FRVCoinData not find id: {id}";
}

/// <summary>One range.</summary>
public sealed class FRVCoinData
{
    public int id;
    public CoinReward CoinReward = new();
}

/// <summary>A range of coins.</summary>
public sealed class CoinReward
{
    public int Min;
    public int Max;
}
