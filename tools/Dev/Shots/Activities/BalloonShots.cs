/*
 * Throws cards at the balloon booth and pictures the burst, the leaderboard, the guides and the
 * rules. Both shots aim through ThrowAtHighest, which picks its target from the balloons in the
 * sky at that moment.
 */
using Veltrane.Game.Activities;

namespace Veltrane.Dev.Shots.Activities;

/// <summary>The balloon booth.</summary>
internal static class BalloonShots
{
    [Shot]
    private static void Booth(Player player)
    {
        var booth = player.OpenBalloons(cards: 12);
        player.ScoreUpTo(ERankingType.Balloon, 9);
        player.Wait(3);
        player.Snap("balloons");
        ThrowAtHighest(player);
        // Short enough to catch the burst while the throw is still going on; the leaderboard is
        // opened only once it is over.
        player.Wait(0.36f);
        player.Snap("balloons-burst");
        player.WaitUntil(() => !booth.IsThrowing);
        player.Tap("Rank");
        player.Wait(2);
        player.Snap("balloons-board");
    }

    [Shot]
    private static void FirstVisit(Player player)
    {
        player.LeaveGuides((EGuideID)177, (EGuideID)178);
        player.OpenBalloons(cards: 1);
        player.WaitForGuide((EGuideID)177);
        player.Snap("balloons-guide");
        player.FollowGuide();
        player.Wait(0.5f);
        ThrowAtHighest(player);
        player.WaitForGuide((EGuideID)178);
        player.Snap("balloons-rank-guide");
        player.FollowGuide();
        player.Wait(0.5f);
        player.Snap("balloons-empty");
        player.Tap("BALLOON_GET_CARDS");
        player.Wait(0.6f);
        player.Snap("balloons-rules");
    }

    /// <summary>
    /// Balloons at a height of 2 or more are passed over: of 1.4, 1.9 and 2.3 it aims at 1.9.
    /// </summary>
    private static void ThrowAtHighest(Player player) =>
        player.ThrowCardAt(
            Player.Sky.Targets.Select(balloon => balloon.Node.Position).Where(at => at.Y < 2).MaxBy(at => at.Y)
        );
}
