namespace Veltrane.Game.Activities;

/// <summary>A wheel whose slots can pay several items each, and so are written as a reward text.</summary>
public abstract class RewardWheelRow<TSlot> : IDerivingRow
    where TSlot : RewardSlot, new()
{
    public int id;

    /// <summary>The slots, such as <c>1008,500;1003,1|1008,1000</c>. It takes no trailing separator.</summary>
    public string reward = "";

    /// <summary>One weight for each slot.</summary>
    public List<IntClass> Prop = [];
    public int TotalWeight;
    public List<TSlot> SpinPro = [];

    public void InitData()
    {
        if (reward.Length == 0)
            return;
        var slots = reward.Split('|');
        if (slots.Length != Prop.Count)
            throw new FormatException($"Wheel {id} has {slots.Length} slots but {Prop.Count} weights.");

        SpinPro =
        [
            .. slots.Zip(
                Prop,
                (slot, weight) => new TSlot { rewards = [.. slot.Split(';').Select(ParseItem)], Pro = weight.Value }
            ),
        ];
        TotalWeight = WeightedEntry.AssignBands(SpinPro);
    }

    private GeneralItemData ParseItem(string text) =>
        text.Split(',') is [var item, var count, ..]
            ? new(int.Parse(item), int.Parse(count))
            : throw new FormatException($"Wheel {id} has a reward \"{text}\" that is no item and count.");
}

/// <summary>A slot that pays a list of items.</summary>
public abstract class RewardSlot : WeightedEntry
{
    public List<GeneralItemData> rewards = [];
}
