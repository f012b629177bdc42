/*
 * Gives the symbols' table rows by id, for a spin's prize, and as a strip, for drawing its line.
 */
namespace Veltrane.Game.Activities.SlotMachine;

/// <summary>The reel symbols of the slot rank activity.</summary>
[Form("SlotRankActivity_Reward")]
public sealed class SlotRankActivity_RewardC : Table<SlotRankActivity_RewardC, FSlotRankActivity_RewardCData>
{
    protected override string MissMessage(int id) => $"FSlotRankActivity_RewardCDataID查找失败：{id}";
}

/// <summary>One symbol.</summary>
public sealed class FSlotRankActivity_RewardCData : ReelSymbolRow, IReelSymbol
{
    /// <summary>
    /// Each read makes a new ReelStrip over the table's list.
    /// </summary>
    public static ReelStrip Strip => new(SlotRankActivity_RewardC.GetDataList(), "SlotMachine", CanLinger: true);
}
