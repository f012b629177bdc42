using Veltrane.Game.Activities.Offers;
using Veltrane.Game.Progression.Achievements;
using Veltrane.Game.Shop;

namespace Veltrane.Game.Battle;

/// <summary>The ways of paying for help in a level (stock, coins, an advert, the shop), each with its reports.</summary>
public static class LevelWallet
{
    /// <summary>The sources that the shop reports for a purchase made from a level.</summary>
    public const int RemoverPurchase = 6,
        HelperPurchase = 7;

    public static void Change(commonRewardType item, int change, Item_position source)
    {
        PlayerItemManager.SetChangeItemCount(item, change);
        Report(item, change, source);
    }

    /// <summary>Reports a change of balance under its source and the game mode.</summary>
    public static void Report(commonRewardType item, int change, Item_position source)
    {
        var mode = GameDataCenter.ActiveMode.GetItem_positionByGameModule();
        TGATrackManager.ItemChangeDot((int)item, change, $"{source}_{mode}");
    }

    /// <summary>An item earned by an advert is used at once, and never enters the stock.</summary>
    public static void ReportAdvertUse(commonRewardType item, Item_position earned, Item_position used)
    {
        Report(item, 1, earned);
        Report(item, -1, used);
    }

    /// <summary>Whether there is one in stock, or the coins for it.</summary>
    public static bool CanPay(commonRewardType item, int price) =>
        PlayerItemManager.GetItemCount(item) > 0 || PlayerItemManager.CheckPlayerCoin(price);

    /// <summary>Takes one from the stock, if there is one.</summary>
    public static bool TryUse(commonRewardType item, Item_position source)
    {
        if (PlayerItemManager.GetItemCount(item) < 1)
            return false;
        Change(item, -1, source);
        return true;
    }

    /// <summary>Takes the coins for one use of an item, if there are enough.</summary>
    public static bool TryBuy(commonRewardType item, int price, Item_position source, EAchievementType achievement)
    {
        if (!PlayerItemManager.CheckPlayerCoin(price))
            return false;
        Change(commonRewardType.coin, -price, source);
        AchievementMangr.SetAchievementData(achievement, 1);
        TGATrackManager.TGATrackEvent(
            ETGAEvent.coin_cost,
            new() { ["coin_cost_type"] = (int)item, ["coin_cost_number"] = price }
        );
        return true;
    }

    /// <summary>Whether an advert can stand in for the coins of a helper.</summary>
    public static bool HasHelperAdvert() => AdsManager.IsNeedShow(GameAdType.match_props);

    /// <param name="ended">Runs afterwards, whether or not the advert was watched.</param>
    public static void ShowAdvert(GameAdType placement, Action watched, Action? ended = null) =>
        RewardedVideo.Watch(placement, panel: null, watched, ended);

    public static void OpenOfferOrShop(ItemActivityType offer, int? purchaseSource = null)
    {
        if (GameActivityController.CheckOpenActivity((int)offer))
        {
            GameActivityController.OpenActivity((int)offer, isOpen: true, isTop: false);
            return;
        }
        if (purchaseSource is { } source)
            PurchaseManager.Instance.SetPay_type(source);
        OpenPanelMangr.OpenShopPanel();
    }
}
