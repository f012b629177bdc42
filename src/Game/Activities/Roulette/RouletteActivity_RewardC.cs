/*
 * Holds the slot's reel symbols by id, from which UIRoulettePanel draws its spins and looks up
 * their rewards.
 */
namespace Veltrane.Game.Activities.Roulette;

/// <summary>The reel symbols of the roulette game.</summary>
[Form("RouletteActivity_Reward")]
public sealed class RouletteActivity_RewardC : Table<RouletteActivity_RewardC, FRouletteActivity_RewardCData>
{
    protected override string MissMessage(int id) => $"FRouletteActivity_RewardCDataID查找失败：{id}";
}

/// <summary>One symbol.</summary>
public sealed class FRouletteActivity_RewardCData : ReelSymbolRow, IReelSymbol
{
    /// <summary>
    /// Each read builds a new strip from the table's current rows.
    /// </summary>
    public static ReelStrip Strip => new(RouletteActivity_RewardC.GetDataList(), "RouletteItemIcon", Spacing: 1.8f);
}
