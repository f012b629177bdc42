/*
 * Pictures the start boxes in their own window and as a level begins, then the ways their time
 * runs down. Boxes plays through to the pick, while TimeOver moves the clock and edits the
 * activity's record.
 */
using Veltrane.Game.Activities;
using Veltrane.Game.Activities.StartBoxes;

namespace Veltrane.Dev.Shots.Activities;

/// <summary>The start boxes, from outside and at a level's start.</summary>
internal static class StartBoxShots
{
    [Shot]
    private static void Boxes(Player player)
    {
        player.EnterActivity<CardGameStartActivitySystem>(EGameActivityId.CardGameStart, level: 73);
        player.Wait(2);
        player.Snap("start-boxes");
        player.Tap("RANK_PLAY");
        player.Wait(1);
        player.LeaveStartPanel();
        // The boxes appear only after the start panel is left, so the script waits for their panel
        // and then 3.5 seconds more before the picture.
        player.WaitFor<UIChristmasCardGameStartActivityPanel>();
        player.Wait(3.5f);
        player.Snap("start-boxes-pick");
        player.Tap("Box3");
        player.Wait(2);
        player.Snap("start-boxes-gift");
    }

    [Shot]
    private static void TimeOver(Player player)
    {
        var boxes = player.EnterActivity<CardGameStartActivitySystem>(EGameActivityId.CardGameStart);
        player.PassTime(TimeSpan.FromHours(1));
        player.Snap("start-boxes-buy");
        // The countdown is read after the hour has passed, so half an hour is left whatever the
        // activity's length: with 5 hours to go, 4.5 are passed.
        player.PassTime(boxes.GetCountDownTime() - TimeSpan.FromMinutes(30));
        // Cleared after the clock has moved, so the last picture shows no game time left over.
        boxes.Record!.RemainingGameTime = default;
        player.Wait(0.5f);
        player.Snap("start-boxes-last-minutes");
        player.Tap("Help");
        player.Wait(0.5f);
        player.Snap("start-boxes-rules");
    }
}
