/*
 * Pictures the jigsaw's easel with its tips and rules, then each finished picture. Both shots open
 * the jigsaw at a set floor with a set number of open cells, and change floors through the tabs
 * named yeqian and a number.
 */
using Veltrane.Game.Activities.Jigsaw;

namespace Veltrane.Dev.Shots.Activities;

/// <summary>The jigsaws, and their five pictures.</summary>
internal static class JigsawShots
{
    [Shot]
    private static void Easel(Player player)
    {
        player.LeaveGuides(EGuideID.GuidZhangYuPinTuPanel);
        var jigsaw = player.OpenJigsaw(fragments: 420, floor: 2, openCells: 8);
        player.WaitForGuide(EGuideID.GuidZhangYuPinTuPanel);
        player.FollowGuide();
        player.Wait(1);
        player.Snap("jigsaw");
        player.TapEach("Chest6", "yeqian4");
        player.Wait(0.3f);
        player.Snap("jigsaw-tips");
        player.Tap("Help");
        player.Wait(0.5f);
        player.Snap("jigsaw-rules");
        // Forgets which big rewards were shown, so that going back to the first tab shows one
        // again.
        jigsaw.Activity.Record!.showBigRewards.Clear();
        player.TapEach("HowToPlayClose", "yeqian1");
        player.Wait(1.8f);
        player.Snap("jigsaw-big-reward");
    }

    [Shot]
    private static void Pictures(Player player)
    {
        // The last floor starts one piece short; the loop opens that piece just before its
        // picture, so the finishing is played too.
        var jigsaw = player.OpenJigsaw(fragments: 100, floor: JigsawFloor.Most, openCells: JigsawFloor.Cells - 1);
        for (var floor = 1; floor <= JigsawFloor.Most; floor++)
        {
            player.Tap($"yeqian{floor}");
            player.WaitUntil(() => !jigsaw.IsShowing);
            if (floor == JigsawFloor.Most)
                player.OpenPiece(JigsawFloor.Cells);
            player.Wait(3);
            player.Snap($"jigsaw-picture-{floor}");
        }
    }
}
