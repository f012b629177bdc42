/*
 * Covers the challenge levels beside the main road: the task strip during a run, stage and chapter
 * rewards, and the return to the map. OpenTaskChallenge sets how many levels are already won, and
 * a run is then played or given up and its result left. Coins are read after the result appears
 * but before it is left, so the difference is the stage reward alone. Several checks make sure
 * that a challenge does not disturb the main road's own level.
 */
using Veltrane.Game.Battle;
using Veltrane.Game.Map;

namespace Veltrane.Tests.Journeys.Map;

public class TaskChallengeJourneys
{
    private static TaskChallengeChapterSystem Challenge => TaskChallengeChapterSystem.Instance;

    [Journey]
    public void The_strip_follows_the_run_and_clearing_without_the_task_loses(Player player)
    {
        player.OpenTaskChallenge();
        player.StartChallengeLevel(10004, "5H 6S 7C 8D", "4C 6D 2D");
        var strip = player.WaitFor<UiChallengeTask>();
        // Counts afresh on each call, so the same strip can be compared after each move.
        int Ticks() => strip.TaskItems.Count(card => card.IsMet);

        player.Merge("5H 6S");
        Assert.Equal(2, Ticks());
        player.Draw();
        // Drawing breaks the run and empties the strip; undoing the draw must bring back both
        // ticks, not merely stop the loss.
        Assert.Equal(0, Ticks());
        player.UndoForFree();
        Assert.Equal(2, Ticks());
        player.Merge("7C");
        Assert.Equal(0, Ticks());
        player.Merge("8D");
        player.WaitForResult();

        Assert.Equal(
            [("Clear all cards", true), ("Play the colours in order", false)],
            World.FindAll<UiChallengeConditionItem>().Select(row => (row.Text, row.IsMet))
        );
        // Sets the level that the main map shows. Leaving the challenge must keep it, so the
        // button still says Level 3.
        MapLevelController.Instance.SetShowInfo(MapLevelController.Instance.PositionOfLevel(3));
        player.LeaveResult();
        player.Tap("BtClose");
        player.WaitToSee("0/15");
        player.WaitToSee("Level 3");
        Assert.Equal(0, Challenge.CountWon(1));
    }

    [Journey]
    public void After_a_challenge_the_play_button_opens_the_level_that_it_names(Player player)
    {
        player.LoadSave();
        // Opening and closing this earlier level makes it the one on the play button. The
        // challenge in between sets a stage of its own, which must not be what the button then
        // opens.
        var earlier = Player.ChallengeOpenLevel - 2;
        player.GoHome(Player.ChallengeOpenLevel);
        player.OpenStartPanel(earlier);
        player.Tap("Close");
        player.WaitUntilGone<LevelStartPanel>();

        player.Tap(nameof(UITaskChallengEntrance));
        player.StartChallengeLevel(10001);
        player.GiveUp();
        player.LeaveResult();
        player.Tap("BtClose");
        player.Tap($"Level {earlier}");

        player.WaitFor<LevelStartPanel>();
        Assert.Equal(earlier, GameDataCenter.GameStageLevelID);
    }

    [Journey]
    public void A_win_survives_a_lost_retry_pays_its_stage_and_unlocks_the_next(Player player)
    {
        player.OpenTaskChallenge(won: 4);
        // With four wins, 10006 is still locked; tapping it must not get in the way of starting
        // 10005.
        player.Tap("10006");
        player.StartChallengeLevel(10005, "9C 10D JS", "8C 2D");
        player.WinWithStars("9C 10D JS", 2);
        player.RetryFromResult();
        player.PressPlay();
        player.GiveUp();
        player.WaitForResult();
        // Read after the lost retry. The reward for the fifth win, which completes stage one, is
        // paid only when the result is left.
        var coins = player.Coins;
        player.LeaveResult();

        player.Tap("REWARD_CLAIM");
        player.Tap("BtClose");
        player.WaitToSee("5/15");
        Assert.Equal(coins + ChallengeTaskRewardC.GetDataByID(1, 1)!.Reward[0].Num, player.Coins);
        Assert.Equal(2, Challenge.GetStarLevel(1, 5));
        // Five wins open stage two, levels 6 to 9, and nothing beyond it. The lost retry takes
        // neither the win nor its two stars away.
        Assert.Equal(
            [6, 7, 8, 9],
            Enumerable.Range(1, 15).Where(level => Challenge.GetLevelState(1, level) == ChallengeProgress.Open)
        );
    }

    [Journey]
    public void The_last_win_of_a_chapter_opens_its_chest_and_then_the_next_chapter(Player player)
    {
        player.OpenTaskChallenge(won: 14);
        player.StartChallengeLevel(10015);
        // Records the win directly, without playing the cards. Giving up afterwards just brings
        // the result and does not take it back.
        Challenge.NextStage(3);
        player.GiveUp();
        player.WaitForResult();
        var coins = player.Coins;
        player.LeaveResult();

        player.Tap("REWARD_CLAIM");
        player.WaitUntil(() => UITaskChallengeMap.Instance!.CurChapterId == 2 && player.CanTap("10016"));
        player.Quit();

        Assert.Equal(coins + ChallengeTaskRewardC.GetDataByID(1, 5)!.Reward[0].Num, player.Coins);
    }

    /// <summary>
    /// Nine wins complete the first two stages, so the third is open; fifteen complete the chapter
    /// and lead to stage one of the next.
    /// </summary>
    [Journey]
    [Case(9, 1, 3)]
    [Case(15, 2, 1)]
    public void What_was_earned_before_quitting_is_unlocked_without_a_second_reward(
        Player player,
        int won,
        int chapter,
        int stage
    )
    {
        player.OpenTaskChallenge(won);
        // Time enough for a reward window to appear if one were wrongly given again.
        player.Wait(3);

        Assert.Equal(chapter, UITaskChallengeMap.Instance!.CurChapterId);
        Assert.Equal(stage, Challenge.GetStageIdInChapter(chapter));
        Assert.False(player.IsActive<UIGeneralAward>());
    }
}
