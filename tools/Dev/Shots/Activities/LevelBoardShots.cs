/*
 * Pictures the star and gem boards: browsing them, the end of a round, and joining. Browse starts
 * an activity at a wished rank and enters it with its due boxes already marked as opened. The star
 * shot then lets the activity's time run out to reach its rewards, while the joining shot starts
 * from the prompts.
 */
using Veltrane.Game.Activities;
using Veltrane.Game.Activities.GemBoard;
using Veltrane.Game.Activities.StarBoard;

namespace Veltrane.Dev.Shots.Activities;

/// <summary>The star board and the gem board.</summary>
internal static class LevelBoardShots
{
    [Shot]
    private static void StarBoard(Player player)
    {
        var stars = Browse(player, EGameActivityId.StarRank, rank: 18);
        player.Snap("star-board");
        player.Tap("Help");
        player.Wait(1);
        player.Snap("star-board-help");
        player.Tap("Backdrop");
        player.CloseLeaderboard();

        player.ScoreUpTo(ERankingType.STAR, 2);
        // Passes just the time that the activity has left, so that the next tap on its entrance
        // shows the climb and the rewards.
        player.PassTime(stars.GetCountDownTime());
        player.TapEntrance(EGameActivityId.StarRank);
        player.Wait(2.1f);
        player.Snap("star-board-climb");
        player.ClaimReward();
        // Two rewards come one after the other; the chest's panel appears only when both are
        // claimed.
        player.ClaimReward();
        player.WaitFor<RankRewardPanel>();
        player.Wait(2);
        player.Snap("star-board-chest");
    }

    [Shot]
    private static void GemBoard(Player player)
    {
        Browse(player, EGameActivityId.GemRank, rank: 9);
        player.Snap("gem-board");
        player.Tap("Help");
        player.Wait(1);
        player.Snap("gem-board-help");
    }

    [Shot]
    private static void Joining(Player player)
    {
        player.Schedule(EGameActivityId.StarRank);
        player.Schedule(EGameActivityId.OpenCard);
        player.StartActivity<GemRankActivitySystem>(EGameActivityId.GemRank);
        player.Wait(1);
        player.Snap("board-entrances");
        player.TapEntrance(EGameActivityId.StarRank);
        player.Wait(1);
        player.Snap("star-board-prompt");
        player.Tap("Close");
        // The closing prompt could still cover the other entrance, so the tap waits until it is
        // gone.
        player.WaitUntilGone<RankStartGamePanel>();
        player.TapEntrance(EGameActivityId.GemRank);
        player.Wait(1);
        player.Snap("gem-board-prompt");
        player.Tap("Close");

        // Counts a win directly, without playing a level, so that the board has a first reward to
        // show.
        LevelBoard.Gems.CountWin(20);
        player.Wait(3);
        player.TapEntrance(EGameActivityId.GemRank);
        player.Wait(1);
        player.Snap("gem-board-first-reward");
    }

    private static BaseGameActivitySystem Browse(Player player, EGameActivityId id, int rank)
    {
        var activity = player.StartOnLevelBoard(id, rank);
        var board = LevelBoard.Of((int)id);
        // Marks the due boxes among 1 to 3 as opened before the board is entered, so that they
        // don't count as still to be opened. If only 1 and 2 are due at the player's rank, 3 stays
        // closed.
        board.OpenedBoxes.AddRange([
            .. Enumerable.Range(1, 3).Where(box => board.IsDue(box, board.List.self_rankinglist.num)),
        ]);
        player.TapEntrance(id);
        player.Wait(4.5f);
        return activity;
    }
}
