namespace Veltrane.Game.Activities.SlotMachine;

/// <summary>The results of the slot rank activity, by bet multiplier from 1.</summary>
[Form("SlotRankActivity_Coin")]
public sealed class SlotRankActivity_CoinC : Table<SlotRankActivity_CoinC, FSlotRankActivity_CoinCData>
{
    public static Dictionary<int, FSlotRankActivity_CoinCData> DataDic => Infos;

    protected override string MissMessage(int id) => $"FSlotRankActivity_CoinCDataID查找失败：{id}";
}

/// <summary>The results at one bet.</summary>
public sealed class FSlotRankActivity_CoinCData : ReelResultsRow
{
    /// <summary>The cost of one spin.</summary>
    public int consumption;
}
