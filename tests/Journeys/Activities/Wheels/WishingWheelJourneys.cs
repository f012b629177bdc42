/*
 * Spins the wheel that raises the content of a shop offer by a percentage, then buys the offer or
 * leaves it. The bonus lives in the activity's mdiscount, where 100 means none; spins can raise it
 * and a purchase sets it back. Sectors are rigged through the odds in the wheel's table, and the
 * offer's base amount is set to 1,000 before the window opens, so that a bonus of 120 reads as
 * 1,200 coins.
 */
using Veltrane.Game.Activities.Offers;
using Veltrane.Game.Activities.WishingWheel;

namespace Veltrane.Tests.Journeys.Activities;

public class WishingWheelJourneys
{
    /// <summary>
    /// Sector indexes on the wheel, named after the bonus each one gives.
    /// </summary>
    private const int TenPercent = 0,
        TwentyPercent = 2;

    private static int Percent => GameActivityController.GetActivityInfo((int)ItemActivityType.WishingWheel)!.mdiscount;

    [Journey]
    public void The_best_spin_counts_and_the_fourth_is_scripted(Player player)
    {
        player.OpenWishingWheel();

        int[] bonuses = [.. ((int[])[TwentyPercent, TenPercent, TenPercent, TenPercent]).Select(Spin)];

        // The first spin gives 20 percent and the two of 10 percent after it do not lower that.
        // The fourth is rigged to 10 as well, but the script puts it on slot 1 for 50.
        Assert.Equal([120, 120, 120, 150], bonuses);
        Assert.Equal(1, Player.Wheel.SlotUnderPointer);
        player.Tap("ButtonSpin");
        player.WaitToSee("No wishes left");
        // The fifth tap is refused and not counted.
        Assert.Equal(4, PlayerDataEntity.Current.WishingWheelTurntablePlayCount);

        int Spin(int sector)
        {
            Player.RigWheel(WishingWheelSpinC.Infos[1].SpinPro, sector);
            player.SpinWishingWheel();
            return Percent;
        }
    }

    [Journey]
    [Case(TwentyPercent, 1_200)]
    [Case(4, 1_200)]
    public void A_purchase_pays_the_bonus_as_shown_and_spends_it(Player player, int sector, int paid)
    {
        player.OpenWishingWheel(prepare: () => GameActivityItemInfoC.Infos[105861].Items[0].itemCount = 1_000);
        Player.RigWheel(WishingWheelSpinC.Infos[1].SpinPro, sector);
        var coins = player.Coins;

        player.SpinWishingWheel();
        player.Wait(1);
        // The raised amount must be on the offer before the purchase, so that the player gets what
        // was shown.
        Assert.Contains(Kit.Grouped(paid), player.Texts);
        player.Buy("$2.99");
        player.ClaimReward();
        player.Wait(1);

        // The percentage falls back to 100 with the purchase, and the offer shows its plain 1,000
        // again.
        Assert.Equal((coins + paid, 100), (player.Coins, Percent));
        Assert.Contains("1,000", player.Texts);
    }

    [Journey]
    public void A_purchase_spends_the_bonus_at_once_and_none_that_is_won_later(Player player)
    {
        player.OpenWishingWheel(prepare: () => GameActivityItemInfoC.Infos[105861].Items[0].itemCount = 1_000);
        Player.RigWheel(WishingWheelSpinC.Infos[1].SpinPro, TwentyPercent);
        player.SpinWishingWheel();
        var coins = player.Coins;

        // With the server stopped the purchase stays open, which leaves room for another spin
        // between paying and receiving.
        player.StopServer();
        player.Buy("$2.99");
        player.Wait(1);
        Assert.Contains("1,000", player.Texts);
        player.SpinWishingWheel();
        player.RestartServer();
        player.ClaimReward();

        // The purchase pays the 1,200 fixed when it was made, and the 120 won in the meantime is
        // still there for the next one.
        Assert.Equal((coins + 1_200, 120), (player.Coins, Percent));
    }

    [Journey]
    public void The_window_is_locked_while_the_wheel_shows_and_recalls_once_in_its_last_hours(Player player)
    {
        player.OpenWishingWheel();
        player.Tap("Close");
        player.WaitUntilGone<WishingWheelBuyPanel>();

        player.PassTime(TimeSpan.FromHours(7));
        player.OpenOffer((int)ItemActivityType.WishingWheel);
        Assert.False(player.CanTap("ButtonSpin") || player.CanTap("Close"));
        // This first Close brings up the recall window instead of leaving; after that is closed,
        // the next one really shuts the offer.
        player.Tap("Close");
        player.WaitFor<WishingWheelReCallPanel>();
        player.Tap("Close");
        player.WaitUntilGone<WishingWheelReCallPanel>();
        player.Tap("Close");

        player.WaitUntilGone<WishingWheelBuyPanel>();
        Assert.Equal(0, PlayerDataEntity.Current.WishingWheelReCall);
    }
}
