/*
 * Pictures the wheels from their entrances to their prizes. Free reaches its wheel through the
 * stop on the map, Paid buys two spins in a row, Offer shows where the paid wheel is advertised,
 * InLevel opens a wheel over a dealt level, and Wishing spins once and lets hours pass. The
 * outcome is rigged only where the picture needs a certain winner.
 */
using Veltrane.Game.Activities;
using Veltrane.Game.Activities.Wheels;
using Veltrane.Game.Activities.WishingWheel;

namespace Veltrane.Dev.Shots.Activities;

/// <summary>The free, paid and wishing wheels.</summary>
internal static class WheelShots
{
    [Shot]
    private static void Free(Player player)
    {
        player.LeaveGuides(EGuideID.GuidZhuanPanSpin);
        // The VIP level is handed over as a callback, so GoToWheelStop decides when in its own
        // preparation it is applied.
        player.GoToWheelStop(prepare: () => Player.MakeVip(9));
        player.Snap("wheel-stop");
        player.TapWheelStop();
        player.WaitForGuide(EGuideID.GuidZhuanPanSpin);
        player.Snap("wheel-guide");
        player.FollowGuide();
        player.Wait(2.5f);
        player.Snap("wheel");
        player.Tap("ButtonSpin");
        player.Wait(4.7f);
        player.Snap("wheel-won");
    }

    [Shot]
    private static void Paid(Player player)
    {
        player.OpenPaidWheel();
        player.Snap("paid-wheel");
        player.Tap("Close");
        player.Wait(1);
        player.Snap("paid-wheel-retention");
        player.Buy("ButtonSpinBuy");
        // The purchase brings a reward window of its own, which has to be claimed before the spin
        // button can be used.
        player.ClaimReward();
        player.Wait(1);
        player.Snap("paid-wheel-bought");
        player.Tap("ButtonSpin");
        player.Wait(8);
        player.ClaimReward();
        player.Wait(4.5f);
        player.Snap("paid-wheel-dearer");

        TurntableData.Current.UsePayTurnableCount599 = 1;
        // Sectors are counted from zero, so SectorCount - 1 is the last one. Both the use count
        // and the winner are set before the second purchase, ahead of the spin they are meant for.
        Player.RigWheel(PayTurntable1System.Instance.Row!.Slots, winner: WheelSpinner.SectorCount - 1);
        player.Buy("ButtonPay");
        player.ClaimReward();
        player.Wait(1);
        player.Tap("ButtonSpin");
        player.Wait(7.2f);
        player.Snap("paid-wheel-jackpot");
    }

    [Shot]
    private static void Offer(Player player)
    {
        player.GoHome(60);
        player.AwaitWheelOffer();
        player.Snap("paid-wheel-entrance");
        player.OpenShop();
        player.Wait(1.5f);
        player.Snap("paid-wheel-shop");
        player.DropPopups();
        // Opened by name after the shop is cleared away, since this script does not buy the first
        // spin that leads to the dearer one.
        OpenPanelMangr.OpenUIWindow(nameof(UIPayTurntableBuy599));
        player.Wait(1);
        player.Snap("paid-wheel-dearer-retention");
    }

    [Shot]
    private static void InLevel(Player player)
    {
        player.StartLevel(field: "8H 9S", pile: "7C");
        OpenPanelMangr.OpenUIWindow("UIInstallTurntablePanel", 1, false);
        player.Wait(1);
        player.Snap("level-wheel");
    }

    [Shot]
    private static void Wishing(Player player)
    {
        player.OpenWishingWheel();
        player.Snap("wishing-wheel");
        player.SpinWishingWheel();
        player.Wait(1);
        player.Snap("wishing-wheel-won");
        // Seven hours are passed with the wheel still open, and closing it then brings up the
        // recall panel that is waited for.
        player.PassTime(TimeSpan.FromHours(7));
        player.Tap("Close");
        player.WaitFor<WishingWheelReCallPanel>();
        player.Wait(1);
        player.Snap("wishing-wheel-recall");
    }
}
