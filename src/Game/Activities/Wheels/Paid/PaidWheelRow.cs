namespace Veltrane.Game.Activities.Wheels;

/// <summary>A row of either paid wheel.</summary>
public interface IPaidWheelRow
{
    /// <summary>The lowest map level served.</summary>
    int Level { get; }

    /// <summary>The store product that buys a spin.</summary>
    int PayId { get; }

    /// <summary>Slot 1 is a player's first prize. The last is the big one, with its coins first.</summary>
    IReadOnlyList<RewardSlot> Slots { get; }

    int TopPrize => Slots[^1].rewards[0].Num;
}

/// <summary>What the two tables of paid wheels have in common.</summary>
public abstract class PaidWheelRow<TSlot> : RewardWheelRow<TSlot>, IPaidWheelRow
    where TSlot : RewardSlot, new()
{
    public int level;
    public int payId;

    int IPaidWheelRow.Level => level;

    int IPaidWheelRow.PayId => payId;

    IReadOnlyList<RewardSlot> IPaidWheelRow.Slots => SpinPro;
}
