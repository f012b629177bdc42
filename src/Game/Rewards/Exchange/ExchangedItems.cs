namespace Veltrane.Game.Rewards;

/// <summary>
/// Items that have been turned into coins, for <see cref="UIGeneralExchangProps"/> to show. The items are gone and the coins
/// are owed from the making on.
/// </summary>
public sealed record ExchangedItems(List<GeneralItemData> Items, OwedRewards Coins)
{
    private const int MostRows = 3;

    /// <summary>Turns all that the player has of these items into coins. Null when that is nothing, or worth nothing.</summary>
    public static ExchangedItems? Exchange(IEnumerable<int> itemIds, Item_position source)
    {
        List<GeneralItemData> left =
        [
            .. itemIds
                .Distinct()
                .Select(id => new GeneralItemData(id, PlayerItemManager.GetItemCount(id)))
                .Where(item => item.Num > 0 && CoinsFor(item) > 0),
        ];
        return left.Count > 0 ? Exchange(left, source) : null;
    }

    public static ExchangedItems Exchange(List<GeneralItemData> items, Item_position source)
    {
        var coins = new GeneralItemData(commonRewardType.coin, items.Sum(CoinsFor));
        items.ForEach(item => PlayerItemManager.SetChangeItemCount(item.Id, -item.Num));
        foreach (var change in items.Select(item => new GeneralItemData(item.Id, -item.Num)).Append(coins))
            TGATrackManager.ItemChangeDot(change.Id, change.Num, source);
        return new(items, OwedRewards.Owe(coins));
    }

    public static int CoinsFor(GeneralItemData item) => (ItemInfoC.GetDataByID(item.Id)?.exchangeRate ?? 0) * item.Num;

    /// <summary>One exchange in place of two, for a single window. Null when that has no room for both.</summary>
    public ExchangedItems? With(ExchangedItems other) =>
        GeneralItemData.Merge(Items.Concat(other.Items)) is { Count: <= MostRows } both
            ? new(both, OwedRewards.Join(Coins, other.Coins))
            : null;
}
