/*
 * Plays the challenge through a simulated player: it opens the challenge, taps a stage on the map,
 * deals a small known level and plays it to its result. The object that OpenChallenge returns is
 * kept, and its Record is read once the expected screen shows, so the stored progress is checked
 * along with what is seen. A level is dealt before Play is pressed, since the sketch has to be in
 * place when the level starts. The remaining journeys pass time to end a run, and check which
 * state and game mode are left once the map has closed. Two helpers prepare data: one edits the
 * stage table, the other adds props to a dealt level.
 */
using Veltrane.Game.Activities;
using Veltrane.Game.Activities.Challenge;
using Veltrane.Game.Battle;

namespace Veltrane.Tests.Journeys.Activities;

public class ChallengeJourneys
{
    /// <summary>
    /// Serves both as the number of points passed and as the zero-based index of the next stage:
    /// with 4 passed, "Stage5" is open and its stars are in StageStar[4]. The box takes index 5, so
    /// claiming it opens index 6.
    /// </summary>
    private const int BeforeFirstBox = 4;

    [Journey]
    public void The_bubble_leads_to_stage_one_which_is_won_by_rescuing_its_creatures(Player player)
    {
        var challenge = player.OpenChallenge();
        player.Tap("FishGuide");
        player.WaitToSee("Challenge 1");
        // Places 0 and 1 are the 8H and the 9S, so each of those two merges frees one owl. The KD
        // covers none and is still on the field when the win comes, which shows that the rescue
        // wins and not a cleared field.
        Player.DealAdventureSketch("8H 9S KD", "7C 2D", level => HideOwls(level, under: [0, 1]));
        player.PressPlay();
        var owls = player.WaitFor<UIActivityChallengeTask>().SlotOf(ScenePropsType.Collect2)!;
        // Single fails on two looping sources as well as on none, so menu music that plays on
        // under the stage music is caught too.
        var music = World.FindAll<AudioSource>().Where(source => source is { Loop: true, IsPlaying: true });
        Assert.Equal("bgm_stage", Assert.Single(music).Clip!.Name);

        player.Merge("8H");
        player.WaitUntil(() => owls.Remaining == 1);
        // Undo has to hide the owl again, so the count goes 2, 1, 2 before both cards are merged
        // for the win.
        player.UndoForFree();
        player.WaitUntil(() => owls.Remaining == 2);
        player.Merge("8H 9S");

        Assert.True(player.WaitForResult().IsWin);
        player.LeaveResult();
        player.WaitToSee("Challenge 2");
        Assert.Equal(1, challenge.Record!.OpenStageIndex);
        Assert.InRange(challenge.Record.StageStar[0], 1, 3);
    }

    [Journey]
    public void A_creature_that_is_free_before_the_task_shows_is_counted(Player player)
    {
        player.OpenChallenge();
        player.Tap("FishGuide");
        player.WaitFor<LevelStartPanel>();
        Player.DealAdventureSketch("8H 9S KD", "7C 2D", level => HideOwls(level, under: [0, 1]));
        player.PressPlay();
        // The owl is freed before the event below shows the task. The slot must then open with 2 -
        // 1 = 1 remaining, so the count can't depend on the task being visible when the creature
        // is freed.
        player.Merge("8H");
        player.Wait(3);

        EventListenerManager.Trigger(EGameEvet.ChallengeActivityTaskUiState1, null, new EventBool(true));
        player.Wait(0.5f);

        Assert.Equal(1, player.WaitFor<UIActivityChallengeTask>().SlotOf(ScenePropsType.Collect2)!.Remaining);
    }

    [Journey]
    public void A_booster_that_frees_every_creature_wins_without_a_move(Player player)
    {
        player.OpenChallenge();
        player.Tap("FishGuide");
        player.WaitFor<LevelStartPanel>();
        // The only owl lies under the 8H. No card is merged before the result, so the win can come
        // from the Hurricane alone.
        Player.DealAdventureSketch("8H 9S KD 3C+Seaweed", "7C 2D", level => HideOwls(level, under: [0]));
        player.BringBoosters((int)commonRewardType.Hurricane);

        player.LeaveStartPanel();

        Assert.True(player.WaitForResult().IsWin);
    }

    [Journey]
    public void A_cleared_field_without_the_chain_is_a_loss_that_says_why(Player player)
    {
        var challenge = player.OpenChallenge(id: EGameActivityId.ChallengeTask);
        player.Tap("FishGuide");
        player.WaitFor<LevelStartPanel>();
        // The field holds one red card, the 8H, while the task has two items. The 9S clears the
        // field without meeting the second, so the level is lost with the conditions at true and
        // false.
        Player.DealAdventureSketch("8H 9S", "7C 2D");
        player.PressPlay();
        var twoReds = player.WaitFor<UIActivityChallengeTask>().TaskItems;

        player.Merge("8H");
        Assert.Equal([true, false], twoReds.Select(card => card.IsMet));
        player.Merge("9S");

        var conditions = player.WaitForResult().Node.GetAllInChildren<UiChallengeConditionItem>();
        Assert.Equal([true, false], conditions.Select(condition => condition.IsMet));
        player.LeaveResult();
        player.WaitFor<UiChallengeMap>();
        // A loss leaves the open stage where it was, at index 0.
        Assert.Equal(0, challenge.Record!.OpenStageIndex);

        player.Tap("Close");
        player.WaitUntilGone<UiChallengeMap>();
        Assert.Equal(EGameMode.Normal, GameDataCenter.GameMode);
    }

    [Journey]
    public void A_win_survives_a_retry_and_pays_the_box_after_it_once(Player player)
    {
        var challenge = player.OpenChallenge(passed: BeforeFirstBox);
        // Has to run before the stage is tapped, because it changes the table row that the level
        // is started from.
        WithoutTask(challenge, BeforeFirstBox);
        player.Tap("Stage5");
        player.WinAdventureLevel(stars: 3);
        player.RetryFromResult();
        player.WinAdventureLevel(stars: 1);
        player.LeaveResult();
        // Read before the box is claimed. The last check of undos + 2 therefore covers the claim
        // and the later replay together: a second payment would give undos + 4.
        var undos = PlayerItemManager.GetItemCount(1002);

        player.ClaimReward();
        player.WaitToSee("Challenge 6");
        // The retry was won with 1 star, yet 3 remain, so a weaker win doesn't overwrite a better
        // one.
        Assert.Equal((3, 6), (challenge.Record!.StageStar[BeforeFirstBox], challenge.Record.OpenStageIndex));

        player.Tap("Close");
        player.WaitUntilGone<LevelStartPanel>();
        player.Tap("Stage5");
        player.WinAdventureLevel();
        player.LeaveResult();
        player.WaitToSee("Challenge 6");
        Assert.Equal((undos + 2, 6), (PlayerItemManager.GetItemCount(1002), challenge.Record.OpenStageIndex));
    }

    [Journey]
    public void A_map_that_opens_with_its_big_box_claimed_moves_on_without_paying(Player player)
    {
        // Length counts the big box as claimed already, so opening the map has to move on to
        // chapter 1 with the coins unchanged. StageNumber runs on over the chapters, which is why
        // it is 21 while the screen says "Challenge 1".
        var challenge = player.OpenChallenge(passed: ChallengeTrail.Length);
        var coins = player.Coins;

        player.Tap("FishGuide");
        player.WaitToSee("Challenge 1");

        Assert.Equal((1, 21, coins), (challenge.Record!.Chapter, challenge.StageNumber, player.Coins));
    }

    [Journey]
    public void The_last_big_box_ends_the_challenge(Player player)
    {
        // With Last passed, the big box is still to be claimed, and chapter 1 has no successor.
        // Claiming therefore hides the activity, whereas a run that is out of time is left in
        // EActivityEnd.
        var challenge = player.OpenChallenge(passed: ChallengeTrail.Last, chapter: 1);

        player.ClaimReward();
        player.WaitToSee("All complete!");
        player.Tap("ACTIVITY_CONTINUE");

        player.WaitUntilGone<UiChallengeMap>();
        Assert.Equal((EActivityState.EActivityHide, EGameMode.Normal), (challenge.State, GameDataCenter.GameMode));
    }

    [Journey]
    public void A_run_that_ends_during_a_level_is_closed_on_the_way_back(Player player)
    {
        var challenge = player.OpenChallenge(passed: 1);
        player.Tap("Stage2");
        player.PressPlay();
        // The time runs out while the level is still being played. The level may be finished, and
        // the notice of the end waits until the player is back on the map.
        player.PassTime(challenge.GetCountDownTime());
        player.GiveUp();
        player.LeaveResult();

        player.Tap("ACTIVITY_CONTINUE");

        player.WaitUntilGone<UiChallengeMap>();
        Assert.Equal((EActivityState.EActivityEnd, EGameMode.Normal), (challenge.State, GameDataCenter.GameMode));
    }

    [Journey]
    public void A_run_that_ends_under_the_start_panel_takes_no_entry(Player player)
    {
        var challenge = player.OpenChallenge(passed: 1);
        player.Tap("Stage2");
        player.WaitFor<LevelStartPanel>();
        // Taken while the start panel is open and before the end, so that a price charged by the
        // late tap on the start button would show in the comparison.
        var (coins, lives) = (player.Coins, player.Lives);
        player.PassTime(challenge.GetCountDownTime());

        player.TapEach("STAGE_START_BUTTON", "ACTIVITY_CONTINUE");

        player.WaitUntilGone<UiChallengeMap>();
        Assert.Equal((coins, lives), (player.Coins, player.Lives));
    }

    /// <summary>
    /// Edits the row of the shared stage table in place. LevelAt turns a point of the trail into a
    /// level id, and an id without a row would throw here.
    /// </summary>
    private static void WithoutTask(ChallengeActivitySystem challenge, int point) =>
        StageInfoC.GetDataById(challenge.LevelAt(point))!.challengeTaskId = ChallengeNormalGameMode.ClearTask;

    /// <summary>
    /// The numbers in under are indices into the dealt field cards, so the level must have been
    /// built already. Each owl is set relative to its card: one at (2, 1, 0) gets its owl at (2,
    /// 1.5, 1).
    /// </summary>
    private static void HideOwls(LevelGameData level, int[] under) =>
        level.ScenePropsData.AddRange(
            under.Select(card => new StageScenePropsData
            {
                ScenePropsId = ScenePropsType.Collect2,
                Pos = level.OpreationCardDatas[card].CurTransform._position + new Vector3(0, 0.5f, 1),
            })
        );
}
