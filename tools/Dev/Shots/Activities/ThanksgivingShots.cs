/*
 * Pictures the harvest table at two points of its progress, set by the claimed and finished
 * counts, with the locked and paid steps and the home entrance.
 */
namespace Veltrane.Dev.Shots.Activities;

/// <summary>The harvest table.</summary>
internal static class ThanksgivingShots
{
    [Shot]
    private static void Table(Player player)
    {
        player.OpenThanksgiving(claimed: 1, finished: 1);
        player.Wait(4);
        player.Snap("thanksgiving");
        player.Tap("Locked");
        player.Wait(0.8f);
        player.Snap("thanksgiving-locked");
    }

    [Shot]
    private static void PaidStep(Player player)
    {
        // Seven claimed steps bring the table to the paid one.
        player.OpenThanksgiving(claimed: 7, finished: 1);
        player.Wait(2);
        player.Snap("thanksgiving-paid-step");
        player.Tap("Close");
        player.Wait(1);
        player.Snap("thanksgiving-entrance");
    }
}
