/*
 * Keeps the boosters picked for purchase, with their prices, in GameDataCenter.LevelBuyItem.
 * TryAdd, Cancel and CancelAll change that list and announce it through UpdateCoinUI, while PayAll
 * reports each purchase, empties the list and takes the sum from the player's coins.
 */
namespace Veltrane.Game.Battle;

/// <summary>
/// The boosters bought on the start panel. Their coins are only set aside, and shown as gone, until the level starts.
/// </summary>
public static class BoosterPurchases
{
    /// <summary>
    /// Takes the place of an item id when CancelAll announces the whole sum in one event.
    /// </summary>
    private const int EveryItem = -1;

    public static int Total => Prices.Values.Sum();

    private static Dictionary<int, int> Prices => GameDataCenter.LevelBuyItem;

    public static bool Contains(int booster) => Prices.ContainsKey(booster);

    /// <summary>False when the coins that are not yet set aside do not suffice.</summary>
    public static bool TryAdd(int booster, int price)
    {
        // The check covers what is already set aside: with 300 reserved, a booster for 200 needs a
        // balance of 500.
        if (!PlayerItemManager.CheckPlayerCoin(Total + price))
            return false;

        Prices[booster] = price;
        Announce(isBuy: true, booster, price);
        return true;
    }

    public static void Cancel(int booster)
    {
        if (Prices.Remove(booster, out var price))
            Announce(isBuy: false, booster, price);
    }

    public static void CancelAll()
    {
        var total = Total;
        // Has to come before the clearing, because Contains looks into Prices; afterwards no
        // picked skill would match and all would stay.
        GameDataCenter.StareSkillList.RemoveAll(Contains);
        Prices.Clear();
        if (total > 0)
            Announce(isBuy: false, EveryItem, total);
    }

    public static void PayAll()
    {
        foreach (var (booster, price) in Prices)
        {
            ReportCoinsFor(booster, price);
            TGATrackManager.ItemChangeDot((int)commonRewardType.coin, -price, SourceOf(booster));
        }
        var total = Total;
        // Emptied before the coins are taken, so that Total no longer counts them as set aside
        // when the balance changes. The sum is read beforehand for the same reason.
        Prices.Clear();
        PlayerItemManager.SetChangeItemCount(commonRewardType.coin, -total);
    }

    internal static string SourceOf(int booster) =>
        PlayerStageManager.SourceOf($"{Item_position.stage_start}_{booster}");

    internal static void ReportCoinsFor(int item, int coins) =>
        TGATrackManager.AddKeyEvent("coin_cost", "coin_cost_type", item, "coin_cost_number", coins);

    private static void Announce(bool isBuy, int itemID, int price) =>
        EventListenerManager.Trigger(
            EGameEvet.UpdateCoinUI,
            new EventStartGameBuyItem
            {
                isBuy = isBuy,
                itemID = itemID,
                price = price,
            }
        );
}
