namespace Veltrane.Game.Activities.Roulette;

/// <summary>The roulette game's slot results (row 1) and ball targets (row 2).</summary>
[Form("RouletteActivity_Coin")]
public sealed class RouletteActivity_CoinC : Table<RouletteActivity_CoinC, FRouletteActivity_CoinCData>
{
    public static Dictionary<int, FRouletteActivity_CoinCData> DataDic => Infos;

    protected override string MissMessage(int id) => $"FRouletteActivity_CoinCDataID查找失败：{id}";
}

/// <summary>The roulette game's results.</summary>
public sealed class FRouletteActivity_CoinCData : ReelResultsRow;
