/*
 * Loads the reel's symbol rows, from which the panel looks up a symbol's reward by id and draws
 * the reel's results.
 */
namespace Veltrane.Game.Activities.CoinPusher;

/// <summary>The reel symbols of the coin pusher.</summary>
[Form("PushCoinActivity_Reward")]
public sealed class PushCoinActivity_RewardC : Table<PushCoinActivity_RewardC, FPushCoinActivity_RewardCData>
{
    protected override string MissMessage(int id) => $"FPushCoinActivity_RewardCDataID查找失败：{id}";
}

/// <summary>One symbol.</summary>
public sealed class FPushCoinActivity_RewardCData : ReelSymbolRow, IReelSymbol
{
    /// <summary>
    /// Builds a new strip at each read.
    /// </summary>
    public static ReelStrip Strip => new(PushCoinActivity_RewardC.GetDataList(), "PCItemIcon", Spacing: 1.8f);
}
