/*
 * Checks the VIP window: the gift of a level, the offer it sells and the progress towards the next
 * level. Points come either straight through PlayerItemManager or with a purchase, and the window
 * must keep up with both. ButtonOf finds the button of a level's page, which the tests use to tell
 * whether something can still be taken there.
 */
using Veltrane.Game.Shop;

namespace Veltrane.Tests.Journeys.Shop;

public class VipJourneys
{
    [Journey]
    public void A_level_gives_its_gift_and_then_sells_its_offer_once(Player player)
    {
        player.GoHome(coins: 0);
        Assert.False(player.CanTap("HOME_VIP"));
        // 400 points make VIP 1 and leave 100 to go, so VIP 2 starts at 500.
        PlayerItemManager.SetChangeItemCount(commonRewardType.vipValue, 400);
        player.Tap("HOME_VIP");
        player.WaitToSee("100 more points to VIP 2");
        player.Tap("Right");
        player.Wait(1);
        Assert.False(ButtonOf(player, 2).Interactable);
        player.Tap("Left");

        player.Tap(ButtonOf(player, 1));
        player.ClaimReward();
        Assert.Equal(2000, player.Coins);

        player.Tap("$0.99");
        player.WaitFor<LocalStoreDialog>();
        player.Wait(1);
        // Escape must not dismiss the payment dialog; the next tap needs it to be there still.
        player.PressEscape();
        player.Tap("STORE_DECLINE");
        player.Tap("ButtonOK");
        player.Tap("HOME_VIP");
        player.Buy("$0.99");
        player.ClaimReward();
        // 2000 from the gift and 5000 from the offer.
        Assert.Equal(7000, player.Coins);

        player.WaitToSee("You are now VIP 2!");
        player.Tap("VIP_UP_SEE");
        // Level 1 has nothing left once its gift and offer are taken, while the level just reached
        // has its gift waiting.
        Assert.Equal((false, true), (ButtonOf(player, 1).Interactable, ButtonOf(player, 2).Interactable));
        player.Tap("Shop");
        player.WaitFor<ShopPanel>();
        player.Wait(1);
        player.Tap("Close");
        player.WaitUntil(() => player.IsMapIdle && player.CanTap("HOME_SHOP"));
        Assert.Empty(player.LoggedErrors);
    }

    [Journey]
    public void Points_that_arrive_while_the_window_is_open_count_there(Player player)
    {
        player.GoHome();
        PlayerItemManager.SetChangeItemCount(commonRewardType.vipValue, 400);
        player.Tap("HOME_VIP");
        player.WaitToSee("100 more points to VIP 2");

        // The sale is delivered without the shop, so the VIP window stays open and has to refresh
        // itself when the points arrive.
        PurchaseManager.Instance.OnPurchaseDelivered(Player.Store.Sell("coins_2000"));
        player.ClaimReward();
        player.WaitToSee("500");
        Assert.False(player.Sees("100 more points to VIP 2"));
    }

    /// <summary>
    /// Waits for the window to open first. A level without a page or a grey button ends in a null
    /// reference, which fails the test.
    /// </summary>
    private static Button ButtonOf(Player player, int level) =>
        player.WaitFor<GameVipPanel>().Node.FindDeep($"VipItem ({level})")!.GetInChildren<GrayBtn>()!.btn;
}
