/*
 * Plays through the shop as a customer does: packs, coupons, VIP bonus, countdowns and the ways
 * into and out of the payment dialog. Coupons are set directly on GameCouponMangr or come from the
 * server, and the tests then compare the figure on a pack with the coins that arrive. The terms of
 * a purchase are those in force when its dialog opened, so the order of coupon changes and taps
 * matters. Time is moved with Host.SkipTime or by the minutes between launches.
 */
using Veltrane.Game.Activities.Offers;
using Veltrane.Game.Shop;

namespace Veltrane.Tests.Journeys.Shop;

public class ShopJourneys
{
    private static GameCouponMangr Coupons => GameCouponMangr.Instance;

    [Journey]
    public void A_failed_purchase_gives_nothing_and_a_paid_one_uses_up_the_coupon(Player player)
    {
        player.GoHome(coins: 100);
        Coupons.SetCouponCoinfig(2, ECouponType.ShopCoupon);
        player.Tap("CoinPill");
        // The countdown starts just under two days, which is how long this coupon lasts.
        player.WaitToSee("1d 23:59");

        // Closing the dialog and declining in it must both end in the failure window, with no
        // coins given and the coupon kept for the purchase below.
        foreach (var wayOut in (string[])["Close", "STORE_DECLINE"])
        {
            player.Tap("$1.99");
            player.WaitToSee("No money is charged");
            player.Tap(wayOut);
            player.WaitFor<UIPurchaseFail>();
            player.Tap("ButtonOK");
        }
        Assert.Equal(100, player.Coins);

        player.Buy("$1.99");
        player.ClaimReward();
        Assert.False(player.IsActive<ShopPanel>());
        // 100 + 5000 raised by a fifth: 100 + 6000 = 6100.
        Assert.Equal(6100, player.Coins);
        Assert.Null(Coupons.ShopCouponRow);

        // Those were the first VIP points.
        player.WaitUntil(() => player.CanTap("HOME_VIP"));
        Assert.False(player.IsActive<VipUpLevelPanel>());
        Assert.Empty(player.LoggedErrors);
    }

    [Journey]
    public void The_strip_of_packs_is_as_wide_as_the_window(Player player)
    {
        player.GoHome();
        player.OpenShop();
        player.Tap("SHOP_MORE");
        player.Wait(2);
        Assert.False(player.CanTap("$99.99"));

        // The window changes while the shop is open, so the strip has to follow the new size
        // without being reopened or scrolled.
        player.Host.WindowSize = new Vector2(2400, 768);
        player.Wait(0.1f);

        Assert.True(player.CanTap("$99.99"));
    }

    [Journey]
    public void A_coupon_that_comes_while_the_shop_is_open_shows_and_is_kept_by_a_purchase_begun_before(Player player)
    {
        player.GoHome(coins: 0);
        player.OpenShop();
        player.Tap("$1.99");
        player.WaitFor<LocalStoreDialog>();
        // The dialog is already open, so this purchase pays the plain 5000 and leaves the coupon
        // alone.
        Coupons.SetCouponCoinfig(2, ECouponType.ShopCoupon);
        player.Tap("STORE_PAY");
        player.ClaimReward();
        Assert.Equal(5000, player.Coins);

        // Taking the first entry also proves that the purchase kept the coupon, since an empty
        // list would throw here.
        var coupon = GameCouponDataEntiy.Current.CouponInfo[0];
        Coupons.RemoveCoupon(coupon);
        player.OpenShop();
        // Lets the shop settle without a coupon, so that the next one arrives in an open shop and
        // has to refresh it.
        player.Wait(3);
        Coupons.SetCouponCoinfig(2, ECouponType.ShopCoupon);
        player.WaitToSee("6,000");
        Assert.True(player.CanTap("Coupon"));
        player.Buy("$1.99");
        player.ClaimReward();
        // 5000 from the first purchase and 6000 from the second, which did use the coupon.
        Assert.Equal(11_000, player.Coins);
        Assert.Null(Coupons.ShopCouponRow);
    }

    [Journey]
    public void A_pack_rises_by_the_vip_bonus_and_the_coupon_and_pays_what_it_shows(Player player)
    {
        player.GoHome(coins: 0, prepare: () => Player.MakeVip(5));
        // A round base makes each bonus readable: 1000, then 1200 with the fifth for VIP 5, then
        // 1800 with the coupon's half on top.
        GameActivityItemInfoC.GetDataByID(101)!.Items[0].itemCount = 1000;
        Coupons.SetCouponCoinfig(1, ECouponType.ShopCoupon);
        var queue = WindowsTaskManager.Instance;
        // Queues the coupon's own window, whose button leads to the shop.
        queue.InsertWindowInfo(queue.GetTaskInfo(EWindowTaskType.EShopCoupon, QueueID.ShopCouponPanel));
        player.WaitToSee("150%");
        player.Tap("COUPON_USE");

        player.WaitToSee("1,000");
        // The bonuses appear one after the other. Each check that the next figure is still absent
        // fails if the pack jumps straight to its final amount.
        Assert.False(player.Sees("1,200"));
        player.WaitToSee("1,200", seconds: 2.5f);
        Assert.False(player.Sees("1,800"));
        player.WaitToSee("1,800", seconds: 2.5f);
        player.Buy("$0.99");
        player.ClaimReward();

        Assert.Equal(1800, player.Coins);
    }

    /// <summary>
    /// The second launch begins 4 days and 30 minutes after the first one began. It therefore lands
    /// on the same Sunday without a skip, half an hour later, and the countdown reads 13:29 where
    /// it read 13:59.
    /// </summary>
    [Journey(Launches = 2, MinutesBetweenLaunches = 4 * 24 * 60 + 30)]
    public void A_gift_pack_bought_on_a_Sunday_is_locked_until_Monday(Player player)
    {
        if (player.Launch == 1)
            player.Host.SkipTime(TimeSpan.FromDays(4));
        player.GoHome();
        Assert.Equal(DayOfWeek.Sunday, NetTimeTool.Instance.GetNetTime().DayOfWeek);
        if (player.Launch == 1)
        {
            player.OpenShop();
            player.Buy("$2.99");
            player.ClaimReward();
        }
        player.OpenShop();
        player.WaitToSee(player.Launch == 1 ? "0d 13:59:" : "0d 13:29:");
        Assert.False(player.Sees("$2.99"));
        if (player.Launch == 1)
            return;

        // Slightly more than the 13:29 and some seconds that remain, so the clock passes into
        // Monday with the shop still open.
        player.Host.SkipTime(TimeSpan.FromHours(13.5));
        player.WaitToSee("$2.99");
    }

    [Journey]
    public void A_player_short_of_coins_buys_some_in_the_level_and_plays_on(Player player)
    {
        player.StartLevel(field: "8H 9S 2D", pile: "7C 4D");
        // The helpers' offer has run out since the player left the map, so the shop opens in its place.
        GameActivityController.OpenActivity((int)ItemActivityType.PACK_OF_PROPS, isOpen: false, isTop: false);
        player.Host.SkipTime(TimeSpan.FromHours(1));
        // Without coins the helper can't be paid for, so the tap on it leads to the shop.
        PlayerItemManager.ResetItemCount(commonRewardType.coin, 0);
        AdShowC.SetRows([]);

        player.Tap("Joker");
        player.Tap("SHOP_MORE");
        player.WaitToSee("Reef Bundle");
        player.Buy("$9.99");
        player.ClaimReward();

        // The full 30,000 shows that the earlier tap on the helper is not charged afterwards.
        Assert.Equal(30_000, player.Coins);
        // A merge works only if the shop has closed and the level goes on from where it stood.
        player.Merge("8H");
        Assert.True(player.CanTap("Joker"));
    }

    [Journey(Launches = 4, MinutesBetweenLaunches = 8 * 24 * 60)]
    public void The_server_sends_a_coupon_a_week_and_a_purchase_keeps_the_terms_of_its_dialog(Player player)
    {
        player.GoHome(coins: 0);
        // From the third launch on, the one from before has run out while the game was closed.
        Assert.Equal(player.Launch - 1, GameCouponDataEntiy.Current.OpenCouponId.Count);
        // The launches are eight days apart, longer than a week, so each one after the first
        // brings a new coupon: 0, 1, 2 and 3 opened so far.
        Assert.Equal(player.Launch > 1, Coupons.ShopCouponRow != null);
        if (player.Launch != 2)
            return;

        player.OpenShop();
        player.WaitToSee("7,500");
        player.Tap("$1.99");
        player.WaitToSee("No money is charged");
        // The coupon runs out while the dialog is open. It vanishes from the shop, yet the
        // purchase still pays the 7500 shown before, which is 5000 and a half more.
        player.Host.SkipTime(TimeSpan.FromDays(1));
        player.Wait(1);
        Assert.False(player.CanTap("Coupon"));
        player.Tap("STORE_PAY");
        player.ClaimReward();
        Assert.Equal(7500, player.Coins);
    }
}
