namespace Veltrane.Game.Data;

/// <summary>
/// An entry of the saved ledger: rewards that the player has earned and that a window or a flight has yet to credit.
/// Make it in the call that spends or marks the claim, so that both are saved together. Each item is credited once,
/// however often it is settled, and what is left when the game ends is credited at the next start.
/// </summary>
public sealed class OwedRewards
{
    private readonly List<GeneralItemData> items = [];

    /// <summary>This very list is in the save for as long as it holds anything.</summary>
    private readonly List<GeneralItemData> unpaid = [];

    private OwedRewards() { }

    /// <summary>All the rewards, paid or not, for showing.</summary>
    public IReadOnlyList<GeneralItemData> Items => items;

    /// <summary>Nothing is left to credit. So it is, too, once another copy of the save has replaced the one that owed it.</summary>
    public bool IsSettled => !Ledger.Contains(unpaid);

    private static List<List<GeneralItemData>> Ledger => PlayerItemDataEntity.Current.Owed;

    /// <summary>Writes a copy of the rewards to the ledger.</summary>
    public static OwedRewards Owe(params IEnumerable<GeneralItemData> rewards)
    {
        var owed = new OwedRewards();
        owed.Add(rewards);
        return owed;
    }

    /// <summary>Spends the price, draws and owes the draw. Null, with nothing spent or drawn, when the balance is short.</summary>
    public static OwedRewards? TryBuy(GeneralItemData price, Func<IEnumerable<GeneralItemData>> draw)
    {
        if (PlayerItemManager.GetItemCount(price.Id) < price.Num)
            return null;
        PlayerItemManager.SetChangeItemCount(price.Id, -price.Num);
        return Owe(draw());
    }

    /// <summary>One entry for what several have left, so that a single window can show it. Equal items are summed.</summary>
    public static OwedRewards Join(params IEnumerable<OwedRewards> entries)
    {
        var open = entries.Where(entry => !entry.IsSettled).ToList();
        var left = GeneralItemData.Merge(open.SelectMany(entry => entry.unpaid));
        open.ForEach(entry => entry.Forfeit());
        return Owe(left);
    }

    /// <summary>Rewards for a window to show without crediting them.</summary>
    public static OwedRewards ForShow(IEnumerable<GeneralItemData> rewards)
    {
        var shown = new OwedRewards();
        shown.items.AddRange(rewards);
        return shown;
    }

    /// <summary>Owes more, as after a video that raises the prize.</summary>
    public void Add(params IEnumerable<GeneralItemData> rewards)
    {
        var copies = rewards.Select(reward => new GeneralItemData(reward.Id, reward.Num)).ToList();
        if (IsSettled)
        {
            unpaid.Clear();
            Ledger.Add(unpaid);
        }
        items.AddRange(copies);
        unpaid.AddRange(copies);
        Changed();
        // Whatever paid for this is saved with it, even if it was changed in place and not marked.
        SaveDataManager.Instance.MarkAllChanged();
    }

    /// <summary>Credits all that is left.</summary>
    public void Settle() => Settle(_ => true);

    /// <summary>Credits those of the items left that match.</summary>
    public void Settle(Predicate<GeneralItemData> match) => unpaid.FindAll(match).ForEach(item => Settle(item));

    /// <summary>Credits one of <see cref="Items"/>. False when it is owed no longer.</summary>
    public bool Settle(GeneralItemData item)
    {
        if (!items.Contains(item))
            throw new ArgumentException($"{item} is not taken from this entry's {nameof(Items)}.", nameof(item));
        if (IsSettled || !unpaid.Remove(item))
            return false;
        Changed();
        PlayerItemManager.SetChangeItemCount(item.Id, item.Num);
        return true;
    }

    /// <summary>Strikes out what is left, where the rules take a prize away.</summary>
    public void Forfeit()
    {
        unpaid.Clear();
        Changed();
    }

    /// <summary>Credits what an earlier run left, once it is decided which copy of the save holds.</summary>
    internal static void PayLeftovers()
    {
        var leftovers = Ledger.SelectMany(entry => entry).ToList();
        if (leftovers.Count == 0)
            return;
        Ledger.Clear();
        Owe(leftovers).Settle();
    }

    private void Changed()
    {
        if (unpaid.Count == 0)
            Ledger.Remove(unpaid);
        PlayerItemDataEntity.Current.SetChange();
    }
}
