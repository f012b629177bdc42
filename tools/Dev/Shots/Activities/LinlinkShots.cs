/*
 * Plays the tile-link puzzle through its guided first stage and the wheel, then lets the second
 * stage run out of time. Pairs are linked by the guide first, then by hint until the board is
 * cleared.
 */
using Veltrane.Game.Activities.Linlink;

namespace Veltrane.Dev.Shots.Activities;

/// <summary>The tile-link puzzle, through its first two stages.</summary>
internal static class LinlinkShots
{
    [Shot]
    private static void FirstStages(Player player)
    {
        player.LeaveGuides(EGuideID.LinlinkItem1);
        var panel = player.OpenLinlink();
        player.Wait(2);
        player.Snap("linlink");
        player.Tap("start1");
        player.Wait(9.2f);
        player.Snap("linlink-walk");
        // One link for each step of the walk; the wait keeps the link from coming before the guide
        // points at a tile.
        for (var step = 0; step < FirstStageData.Walk.Count; step++)
        {
            player.WaitUntil(() => panel.GuidedTile != null);
            player.LinkPair(panel);
        }

        player.Wait(0.1f);
        player.Snap("linlink-link");
        // Ends when no hint is left, and also when the puzzle itself is gone.
        while (panel.Puzzle?.FindHint() != null)
            player.LinkPair(panel);
        player.Wait(2);
        player.Snap("linlink-cleared");
        player.Tap("Next");
        player.WaitFor<UILinlinkTurntablePanel>();
        player.Wait(1);
        player.Snap("linlink-wheel");
        player.TapEach("ButtonSpin", "REWARD_CLAIM", "start1");
        player.WaitForGuide(EGuideID.LinlinkItem1);
        player.Snap("linlink-guide");
        player.FollowGuide();
        // Sets the count to zero rather than adding to it, so that the game is pictured without
        // this item.
        PlayerItemManager.SetChangeItemCount(commonRewardType.linlinkRearrangeItem, 0, overWrite: true);
        player.Tap("HelpHint");
        // Waits by the time on the clock, to leave about 8 seconds: from 60 it waits 52.
        player.Wait(panel.timeDown - 8);
        player.Snap("linlink-game");
        player.Tap("Help");
        player.Wait(0.5f);
        player.Snap("linlink-rules");
        player.Tap("HowToPlayClose");
        // Replay can be tapped only when the time is up, so no guess at the rest is needed.
        player.WaitUntil(() => player.CanTap("Replay"));
        player.Wait(0.5f);
        player.Snap("linlink-time-up");
    }
}
