namespace Veltrane.Game.Activities.CoinPusher;

/// <summary>The results of the coin pusher's slot machine, in row 1.</summary>
[Form("PushCoinActivity_Coin")]
public sealed class PushCoinActivity_CoinC : Table<PushCoinActivity_CoinC, FPushCoinActivity_CoinCData>
{
    public static Dictionary<int, FPushCoinActivity_CoinCData> DataDic => Infos;

    protected override string MissMessage(int id) => $"FPushCoinActivity_CoinCDataID查找失败：{id}";
}

/// <summary>The coin pusher's results.</summary>
public sealed class FPushCoinActivity_CoinCData : ReelResultsRow;
