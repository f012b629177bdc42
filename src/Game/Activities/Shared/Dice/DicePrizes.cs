namespace Veltrane.Game.Activities;

/// <summary>What the rewards of a dice board's tables come to.</summary>
public static class DicePrizes
{
    public static bool IsCoins(this GeneralItemData entry) => entry.Id == (int)commonRewardType.coin;

    /// <summary>An entry times the player's bet, with coins also scaled by the run's factor.</summary>
    public static GeneralItemData Scaled(this GeneralItemData entry, int coinBet, int bet = 1) =>
        new(entry.Id, entry.IsCoins() ? ActivityCoinRewardbetC.Scale(entry.Num * bet, coinBet) : entry.Num * bet);

    public static List<GeneralItemData> Scaled(this IEnumerable<GeneralItemData> entries, int coinBet, int bet = 1) =>
        [.. entries.Select(entry => entry.Scaled(coinBet, bet))];

    /// <summary>The coins that the run's factor adds to the last coin entry.</summary>
    public static int BonusOf(List<GeneralItemData> entries, int coinBet, int bet = 1) =>
        entries.FindLast(IsCoins) is { } coins ? coins.Scaled(coinBet, bet).Num - coins.Num * bet : 0;

    /// <summary>Writes rewards to the ledger, and reports them.</summary>
    public static OwedRewards Owe(Item_position source, params IReadOnlyList<GeneralItemData> rewards)
    {
        foreach (var entry in rewards)
            TGATrackManager.ItemChangeDot(entry.Id, entry.Num, source);
        return OwedRewards.Owe(rewards);
    }

    /// <summary>Changes a balance at once, and reports that.</summary>
    public static void Change(int item, int count, Item_position source)
    {
        PlayerItemManager.SetChangeItemCount(item, count);
        TGATrackManager.ItemChangeDot(item, count, source);
    }
}
