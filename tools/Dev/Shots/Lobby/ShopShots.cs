/*
 * Walks through the shop and the VIP windows as a player would, by taps, with a VIP level and a
 * coupon set up beforehand. Each script is one continuous session: a tap relies on the window that
 * the previous step left open, so steps cannot be reordered or dropped alone.
 */
using Veltrane.Game.Shop;

namespace Veltrane.Dev.Shots.Lobby;

/// <summary>The shop, the store's dialog, coupons and the VIP windows.</summary>
internal static class ShopShots
{
    [Shot]
    private static void Shop(Player player)
    {
        player.GoHome(level: 13, coins: 14_050, prepare: () => Player.MakeVip(5));
        GameCouponMangr.Instance.SetCouponCoinfig(2, ECouponType.ShopCoupon);
        player.OpenShop();
        Show(player, "shop", after: 5);
        player.Tap("Coupon");
        Show(player, "shop-coupon");
        player.Tap("COUPON_USE");
        // This purchase is declined at the store's dialog to get the failure window; the one at
        // $2.99 goes through and brings a reward.
        player.Tap("$1.99");
        Show(player, "shop-store");
        player.Tap("STORE_DECLINE");
        Show(player, "shop-failed");
        player.Tap("ButtonOK");
        player.Buy("$2.99");
        Show(player, "shop-bought", after: 2);
        player.ClaimReward();
        player.OpenShop();
        ScrollToEnd(player);
        player.Tap("SHOP_MORE");
        Show(player, "shop-all", after: 2);
        ScrollToEnd(player);
        Show(player, "shop-all-end");
    }

    [Shot]
    private static void Vip(Player player)
    {
        player.GoHome(
            level: 13,
            prepare: () =>
            {
                Player.MakeVip(5);
                GameCouponMangr.Instance.SetCouponCoinfig(1, ECouponType.ShopCoupon);
            }
        );
        // Raised only once the home screen is up, because the level-up window is to appear over
        // it.
        PlayerItemManager.SetChangeItemCount(commonRewardType.vipValue, 9000);
        Show(player, "vip-level-up");
        player.Tap("VIP_UP_SEE");
        Show(player, "vip", after: 2);
        player.Tap("Buy");
        player.ClaimReward();
        Show(player, "vip-offer");
        // Taps six times, for page 6 down to 1, to get back to the first page.
        for (var page = 6; page > 0; page--)
            player.Tap("Left");
        Show(player, "vip-first-page");
        player.Tap("Help");
        Show(player, "vip-help");
        player.TapAt(new(100, 100));
        player.Tap("Close");
        Show(player, "vip-home", after: 4);
    }

    private static void ScrollToEnd(Player player)
    {
        player.Wait(1);
        // Drags 980 units to the left at a constant height, after a second's wait for the list to
        // settle.
        player.Drag(new(1000, 400), new(20, 400));
    }

    private static void Show(Player player, string name, float after = 1)
    {
        player.Wait(after);
        player.Snap(name);
    }
}
