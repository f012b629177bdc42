/*
 * Pictures a later floor of the mermaid's dive with a rigged throw, and the way from the reminder
 * to the first floor. The first shot sets floor and position outright; the second starts the
 * activity fresh.
 */
using Veltrane.Game.Activities;
using Veltrane.Game.Activities.MermaidDice;

namespace Veltrane.Dev.Shots.Activities;

/// <summary>The mermaid's floors.</summary>
internal static class MermaidDiceShots
{
    [Shot]
    private static void Floor(Player player)
    {
        player.EnterMermaidDice(starfish: 185, floor: 3, position: 16);
        player.Wait(2);
        player.Snap("mermaid-dice");
        player.Tap("Chest2");
        player.Wait(0.3f);
        player.Snap("mermaid-dice-tip");
        // Rigged before the dice are tapped, so that the swim from position 16 is the same on each
        // run.
        Player.RigMermaidDice(5);
        player.Tap("BtDice");
        player.Wait(3.2f);
        player.Snap("mermaid-dice-swim");
        player.Tap("REWARD_CLAIM");
        player.Tap("Help");
        player.Wait(0.5f);
        player.Snap("mermaid-dice-help");
    }

    [Shot]
    private static void FirstVisit(Player player)
    {
        var dive = player.StartActivity<MermaidDiceActivitySystem>(EGameActivityId.MermaidDice);
        // The reminder gets the activity started above; its go button then leads to the final
        // chest.
        OpenPanelMangr.OpenUIWindow(nameof(MermaidDiceActivityOpenRemind), dive);
        player.Wait(1);
        player.Snap("mermaid-dice-reminder");
        player.Tap("ACTIVITY_GO");
        player.Wait(2);
        player.Snap("mermaid-dice-final-chest");
        player.Tap("REWARD_CLAIM");
        player.Wait(3);
        player.Snap("mermaid-dice-first-floor");
    }
}
