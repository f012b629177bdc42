/*
 * Opens offers, promotions and the subscription for a level 70 player and pictures them. Show
 * waits a second, takes the picture and drops the popups, so the next offer opens on a clear home
 * screen. Where a window has to stay open for the next tap, the shot waits and snaps directly
 * instead. The subscription shot is one continuous story of buying, managing and ending, so its
 * steps depend on their order.
 */
using Veltrane.Game.Activities.Offers;
using Veltrane.Game.Shop;

namespace Veltrane.Dev.Shots.Lobby;

/// <summary>The limited-time offers, the promotions and the subscription.</summary>
internal static class OfferShots
{
    [Shot]
    private static void Limited(Player player)
    {
        player.GoHome(level: 70, coins: 14_050);
        player.OpenOffer(551);
        // One part is bought and its reward claimed first, so the trio is pictured with a purchase
        // made.
        player.Buy("$1.99");
        player.ClaimReward();
        Show(player, "offer-trio");
        player.OpenOffer(549);
        Show(player, "offer-five-days");
        player.OpenOffer(552);
        player.Tap("Locked");
        Show(player, "offer-bonus-chest");
        GameActivityController.OpenActivity(1012, isOpen: true, isTop: false);
        Show(player, "offer-short-of-coins");
        OpenPanelMangr.OpenUIWindow(nameof(FreeTicketTalentPanel), (int)commonRewardType.freeTicket, false);
        Show(player, "offer-free-ticket");
        // The last Show dropped the popups, which leaves the home screen with the buttons of the
        // offers opened above.
        player.Wait(1);
        player.Snap("offer-buttons");
    }

    [Shot]
    private static void EveryRow(Player player)
    {
        player.GoHome(level: 70);
        // Rows of Type10 are left out. The others give one picture each, named after the row's id,
        // so a new row in the table is covered without a change here.
        foreach (var row in GameFestivalActivityC.GetDataList().Where(row => row.type != (int)ActivityType.Type10))
        {
            GameActivityController.OpenNotDataActivity(row.id, isTop: false);
            Show(player, $"offer-row-{row.id}");
        }
    }

    [Shot]
    private static void Promotions(Player player)
    {
        player.GoHome(level: 70, coins: 14_050);
        OpenPanelMangr.OpenFirstPurchasePackPanel();
        Show(player, "offer-first-pack");
        OpenPanelMangr.OpenFirstRechargePanel();
        Show(player, "offer-first-coins");
        OpenPanelMangr.OpenGoldAddPanel();
        Show(player, "offer-coin-pack");
        OpenPanelMangr.ChristmasGiftBuyTip();
        // Together with the second inside Show, the tip has four seconds before its picture.
        player.Wait(3);
        Show(player, "offer-christmas");
        OpenPanelMangr.OpenUIWindow(nameof(JuicePinTuGiftBuyTip), 1, 70);
        Show(player, "offer-puzzle-tip");
        OpenPanelMangr.OpenUIWindow(nameof(PurchaseRewardPanel), PurchaseDayRewardC.GetDayReward(2, 2), 2);
        Show(player, "offer-day-reward");
    }

    [Shot]
    private static void Subscription(Player player)
    {
        player.GoHome(level: 70, coins: 14_050);
        OpenPanelMangr.OpenFirstPurchasePackPanel();
        player.Tap("Close");
        SubscriptionBtn.OpenSubscription();
        player.Wait(1);
        player.Snap("subscription");
        player.Buy("Buy");
        player.WaitFor<SubscriptionTipPanel>();
        // Dropping the welcome here uncovers the home screen for the next picture and for the tap
        // on HOME_SUBSCRIPTION.
        Show(player, "subscription-welcome");
        player.Wait(1);
        player.Snap("subscription-home");
        player.Tap("HOME_SUBSCRIPTION");
        player.Wait(1);
        player.Snap("subscription-running");
        player.Tap("SUBSCRIPTION_MANAGE");
        // The store's own window must be up before the picture, and it holds the STORE_END button
        // tapped next.
        player.WaitFor<LocalStorePlan>();
        player.Wait(1);
        player.Snap("subscription-end");
        player.Tap("STORE_END");
        // The same panel type as the welcome appears again. That one was dropped earlier, so this
        // wait finds the notice of the ending.
        player.WaitFor<SubscriptionTipPanel>();
        player.Wait(1);
        player.Snap("subscription-ended");
    }

    private static void Show(Player player, string name)
    {
        player.Wait(1);
        player.Snap(name);
        player.DropPopups();
    }
}
