/*
 * Pictures the island race in play and on a first visit. Island enters with coupons and a position
 * already given, while FirstVisit starts the activity, opens its reminder by name and taps through
 * to the guide.
 */
using Veltrane.Game.Activities;
using Veltrane.Game.Activities.RollDice;

namespace Veltrane.Dev.Shots.Activities;

/// <summary>The island race and its league.</summary>
internal static class RollDiceShots
{
    [Shot]
    private static void Island(Player player)
    {
        var race = player.EnterRollDice(coupons: 480, cell: 21);
        race.League.AddPoints(420);
        // The points were added while the race was open, so it is closed and entered again to
        // picture it afresh.
        player.Tap("Close");
        player.Wait(1);
        player.TapEntrance(EGameActivityId.RollDice);
        player.Wait(4);
        player.Snap("roll-dice");
        player.Tap("DoubleBtn");
        player.Wait(0.8f);
        player.Snap("roll-dice-bet");
        player.Wait(1);
        player.RollTo(3);
        // The waits after the roll put the throw at 0.55 seconds and the lap at 3.55; three more
        // follow before Help is tapped.
        player.Wait(0.55f);
        player.Snap("roll-dice-throw");
        player.Wait(3);
        player.Snap("roll-dice-lap");
        player.Wait(3);
        player.Tap("Help");
        player.Wait(0.5f);
        player.Snap("roll-dice-help");
    }

    [Shot]
    private static void FirstVisit(Player player)
    {
        // The guide is named before the activity starts, since the script ends by waiting for it.
        player.LeaveGuides(EGuideID.RollDiceFirstEnterActivity);
        var race = player.StartActivity<RollDiceActivitySystem>(EGameActivityId.RollDice);
        OpenPanelMangr.OpenUIWindow(nameof(DiceActivityOpenRemind), race);
        player.Wait(1);
        player.Snap("roll-dice-reminder");
        player.TapEach("ACTIVITY_GO", "REWARD_CLAIM");
        player.WaitForGuide(EGuideID.RollDiceFirstEnterActivity);
        player.Snap("roll-dice-guide");
    }
}
