/*
 * Plays the paid prize wheels through the screen and checks coins, leftover spins and map progress
 * against the saved data. The wheels are met at a map stop behind the free wheel, in a window
 * opened from home, and as a timed offer reached from the shop or the home button. Saved spin
 * counts stand in for purchases where buying is not the point, and they must be set before the
 * window that reads them opens. Each wheel has its own system object, whose IsMove tells when the
 * window has come to rest and the next tap makes sense.
 */
using Veltrane.Game.Activities;
using Veltrane.Game.Activities.Wheels;
using Veltrane.Game.Battle;
using Veltrane.Game.Home;
using Veltrane.Game.Map;

namespace Veltrane.Tests.Journeys.Activities;

public class PaidWheelJourneys
{
    private static TurntableData Saved => TurntableData.Current;

    [Journey]
    public void A_stop_goes_from_the_free_wheel_through_both_paid_ones(Player player)
    {
        player.GoToWheelStop(withPaidWheels: true);
        // Kept before the first spin, so that the same stop can be asked about once both wheels
        // are over.
        var stop = MapLevelController.Instance.showInfo!;
        player.TapWheelStop();
        player.Tap("ButtonSpin");
        player.ClaimReward();
        player.WaitFor<UIPayTurntable>();

        // Both buttons are grey until the sectors have been revealed.
        player.Wait(1.5f);
        Assert.False(player.CanTap("ButtonSpin") || player.CanTap("Close"));

        // Close was grey a moment ago and no wait stands between, so this relies on Tap waiting
        // until the button can be pressed.
        player.Tap("Close");
        player.Buy("ButtonSpinBuy");
        player.ClaimReward();
        Assert.False(player.CanTap("Close"));
        var coins = player.Coins;
        player.Tap("ButtonSpin");
        player.Wait(8.4f);
        // After 8.4 seconds the pointer rests on slot 1 but the coins are unchanged: the prize is
        // paid through the award window, which must follow within half a second.
        Assert.Equal((1, coins), (Player.Wheel.SlotUnderPointer, player.Coins));
        player.WaitFor<UIGeneralAward>(seconds: 0.5f);
        player.ClaimReward();
        Assert.Equal((coins + 15_000, 0), (player.Coins, Saved.PayTurnableSurplusCount));

        player.WaitToSee("BUY $5.99");
        player.WaitUntil(() => !PayTurntable1System.Instance.IsMove);
        // The second wheel is already on screen here, yet the stop counts as done only after that
        // one is closed as well.
        Assert.False(MapLevelController.IsStopDone(stop));
        player.Tap("Close");
        player.WaitFor<LevelStartPanel>();
        Assert.True(MapLevelController.IsStopDone(stop));
    }

    [Journey]
    public void Declining_the_retention_offer_passes_over_both_paid_wheels(Player player)
    {
        player.OpenPaidWheel();
        var stop = MapLevelController.Instance.showInfo!;

        player.Tap("Close");
        player.WaitFor<UIPayTurntableBuy>();
        player.Tap("Close");
        player.WaitUntilGone<UIPayTurntableBuy>();
        player.Tap("Close");

        player.WaitFor<LevelStartPanel>();
        // The $5.99 wheel did not come up, but the stop's level is entered in its list too, which
        // is what passes over both.
        Assert.Contains(stop.levelIndex, Saved.MapPayTurnable599);
    }

    [Journey]
    public void The_wheel_in_its_own_window_leaves_the_map_alone(Player player)
    {
        player.GoToWheelStop(withPaidWheels: true);
        // One spin in hand lets the wheel turn without a purchase.
        Saved.PayTurnableSurplusCount = 1;
        var frontier = MapDataEntity.Current.MapItemIndex;
        pkUIHomePanel.Open299tPanel();
        player.WaitFor<UIPayTurntable>();
        player.WaitUntil(() => !PayTurntableSystem.Instance.IsMove);

        player.Tap("ButtonSpin");
        player.ClaimReward();
        player.Tap("Close");

        player.WaitUntil(() => player.IsMapIdle);
        Assert.Empty(Saved.MapPayTurnable);
        // An unchanged frontier together with the empty list above shows that a spin from home
        // neither marks a stop nor moves the player on.
        Assert.Equal(frontier, MapDataEntity.Current.MapItemIndex);
    }

    [Journey]
    public void The_offers_spins_are_shared_and_outlast_it(Player player)
    {
        player.GoHome(60);
        Assert.False(player.CanTap("Btn599"));
        player.AwaitWheelOffer();
        Saved.PayTurnableSurplusCount599 = 2;
        // Rigs sector 3 for the Super Wheel, which the first call of Spin has to return.
        Player.RigWheel(PaySpinCoinC.Infos[1].SpinPro, 3);

        player.OpenShop();
        player.WaitToSee("Super Wheel");
        player.Tap("WHEEL_SPIN");
        Assert.Equal(3, Spin(PayTurntableSystem2.Instance));
        player.WaitFor<UIPayTurntable599>();
        player.WaitUntil(() => !PayTurntable599System.Instance.IsMove);
        player.Tap("Close");
        Saved.PayTurnableSurplusCount599 = 0;
        player.OpenShop();
        player.WaitToSee("Mega Wheel");
        Assert.True(player.Sees("SPIN $5.99"));
        player.Tap("Close");
        // A spin left over when the offer ends must still be playable, so it is put in place
        // before two days pass.
        Saved.PayTurnableSurplusCount599 = 1;

        player.PassTime(TimeSpan.FromDays(2));
        player.DropPopups();
        player.Tap("SPIN X1");
        Assert.Equal(1, Spin(PayTurntable599System.Instance));
        player.Tap("Close");
        player.Wait(1.5f);
        // With the last spin used after the offer's end, the home button goes and the purchase
        // flag is cleared.
        Assert.False(player.CanTap("Btn599") || Saved.PayTurnableIsBuy);

        // The window is reused, after one wheel has slid away and the other has shrunk.
        player.AwaitWheelOffer();
        player.Tap("Btn599");
        player.WaitToSee("BUY $2.99");
        Assert.True(player.CanTap("ButtonPay"));

        // Whoever comes on its days only meets no day without it.
        Saved.PayTurnableIsBuy = true;
        player.PassTime(TimeSpan.FromDays(7));
        // A week later the offer is on show again, and the flag set above must be gone although
        // the player was not there on a day between.
        Assert.Equal((true, false), (WheelOffer.IsOnShow, Saved.PayTurnableIsBuy));

        // Spins whichever wheel the shared window shows; the caller names the system whose IsMove
        // has to fall first. The slot is read before the reward is claimed, because claiming lets
        // the window move on to the other wheel.
        int Spin(IWheelSystem rules)
        {
            player.WaitFor<UITurntable599Panel>();
            player.WaitUntil(() => !rules.IsMove);
            player.Tap("ButtonSpin");
            player.WaitFor<UIGeneralAward>();
            var slot = Player.Wheel.SlotUnderPointer;
            player.ClaimReward();
            return slot;
        }
    }
}
