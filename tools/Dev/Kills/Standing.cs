namespace Veltrane.Dev.Kills;

/// <summary>What a relaunch has made of a step that was cut off.</summary>
public enum Verdict
{
    Sound,
    Lost,
    Doubled,
}

/// <summary>What a player has: the count of each item, and the flow's marks.</summary>
public sealed record Standing(Dictionary<int, int> Items, string Marks)
{
    /// <param name="countsOwed">What is in the ledger counts as had.</param>
    public static Standing Now(PayingFlow flow, bool countsOwed)
    {
        var saved = PlayerItemDataEntity.Current;
        var items = new Dictionary<int, int>(saved.ItemDataInfo);
        foreach (var owed in countsOwed ? saved.Owed.SelectMany(entry => entry) : [])
            items[owed.Id] = items.GetValueOrDefault(owed.Id) + owed.Num;
        return new(items, $"{flow.Marks?.Invoke()}");
    }

    public bool IsSameAs(Standing other) => Marks == other.Marks && !Gains(other).Any();

    /// <summary>Anything but all or none is a loss, unless the player has gained and can go through the step again.</summary>
    public Verdict Judge(Standing none, Standing all)
    {
        if (IsSameAs(none) || IsSameAs(all))
            return Verdict.Sound;
        var beyondBoth = Gains(all).Any(gain => gain.Num > 0 && Count(gain.Id) > none.Count(gain.Id));
        var unpaidFor =
            Marks == none.Marks
            && Gains(none).All(gain => gain.Num > 0)
            && (Marks != all.Marks || all.Gains(none).Any(gain => gain.Num < 0));
        return beyondBoth || unpaidFor ? Verdict.Doubled : Verdict.Lost;
    }

    public string DescribeSince(Standing earlier) =>
        $"[{string.Join(", ", Gains(earlier).Select(gain => $"{(commonRewardType)gain.Id} {gain.Num:+0;-0}"))}] {Marks}";

    private int Count(int item) => Items.GetValueOrDefault(item);

    private IEnumerable<GeneralItemData> Gains(Standing earlier) =>
        Items
            .Keys.Union(earlier.Items.Keys)
            .Order()
            .Select(item => new GeneralItemData(item, Count(item) - earlier.Count(item)))
            .Where(gain => gain.Num != 0);
}
