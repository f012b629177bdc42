/*
 * Pictures the rank wheel twice: in League with spins already made and points in the league, and
 * in FirstVisit with its guides still to come. Both open the activity through OpenRankWheel and
 * use the system it returns to reach what taps cannot.
 */
using Veltrane.Game.Activities;
using Veltrane.Game.Activities.RankWheel;

namespace Veltrane.Dev.Shots.Activities;

/// <summary>The rank wheel.</summary>
internal static class RankWheelShots
{
    [Shot]
    private static void League(Player player)
    {
        var wheel = player.OpenRankWheel(tickets: 400, spinsMade: 10);
        wheel.League.AddPoints(2_400);
        // The board is fetched after the points are added, and RListArrived is dispatched only
        // then, so its listeners run when both are in place.
        player.FetchBoard(ERankingType.TURNTABLE);
        wheel.RListArrived.Dispatch();
        player.Wait(3);
        player.Snap("rank-wheel");
        player.Tap("DoubleBtn");
        player.Wait(0.8f);
        player.Snap("rank-wheel-bet");
        player.Wait(1);
        // The outcome has to be fixed before the button is held, or the picture of the win would
        // depend on chance.
        Player.RigWheel(TurntableRankActivitySystem.Sectors, 7);
        player.Hold(Player.Wheel.Node.Child("ButtonSpin"), 3.1f);
        player.Wait(9.3f);
        player.Snap("rank-wheel-won");
    }

    [Shot]
    private static void FirstVisit(Player player)
    {
        // The guides are named in the order in which they are waited for below, and before the
        // wheel is opened.
        player.LeaveGuides(EGuideID.TurntableFirstEnterActivity, EGuideID.TurntableFristGetIntegral);
        var wheel = player.OpenRankWheel(tickets: 30);
        player.WaitForGuide(EGuideID.TurntableFirstEnterActivity);
        player.Snap("rank-wheel-guide");
        player.FollowGuideStep();
        player.WaitForGuide(EGuideID.TurntableFristGetIntegral);
        player.Snap("rank-wheel-points-guide");
        player.FollowGuide();
        player.Tap("DoubleBtn");
        player.Wait(0.5f);
        player.Snap("rank-wheel-matching");
        player.Tap("Help");
        player.Wait(0.5f);
        player.Snap("rank-wheel-rules");
        player.TapEach("HowToPlayClose", "ButtonSpin");
        player.Wait(1);
        player.Snap("rank-wheel-offer");
        player.DropPopups();
        // The reminder is opened by name with the activity as its parameter, after the popups left
        // by the offer are gone.
        OpenPanelMangr.OpenUIWindow(nameof(TurntableActivityOpenRemind), wheel);
        player.Wait(1);
        player.Snap("rank-wheel-reminder");
    }
}
