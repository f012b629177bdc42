/*
 * Pictures the tips for later novelties, one level after another. The storage tank comes first, as
 * it needs an unlock during the opening; the others come up from entering their level.
 */
using static Veltrane.Game.Guides.EGuideID;

namespace Veltrane.Dev.Shots.InLevel;

/// <summary>The tips about the board's later novelties.</summary>
internal static class NoveltyGuideShots
{
    [Shot]
    public static void Novelties(Player player)
    {
        const int LateLevel = 50;
        (EGuideID Guide, string File)[] lessons =
        [
            (RemoveObstacles, "show_seaweed"),
            (GuideStageMove, "show_move_left"),
            (GuideAreaLock, "show_area_lock"),
            (GuideAddPackage, "show_skill_cards"),
            (GuideRope, "show_ropes"),
            (AwardGuide, "award_9"),
        ];
        player.LeaveGuides([.. lessons.Select(lesson => lesson.Guide), StorageTank]);
        player.EnterLevel("show_mirror", LateLevel);
        // The tank is unlocked once the opening flop has begun, not before the level is running.
        player.WaitUntil(() => GameMain.CurGameFsmState == EGameFsmState.OpeningFlop);
        player.UnlockTank();
        SnapGuide(StorageTank);

        foreach (var (guide, file) in lessons)
        {
            player.EnterLevel(file, LateLevel);
            SnapGuide(guide);
        }

        // The enum name becomes part of the picture's name, so renaming a guide renames its
        // picture. Following the guide clears it for the next level.
        void SnapGuide(EGuideID guide)
        {
            player.WaitForGuide(guide);
            player.Snap($"guide-{guide}");
            player.FollowGuide();
        }
    }
}
