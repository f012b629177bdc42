/*
 * Plays the advanced challenge through its screens: chapters of levels that share three lives,
 * with a chest at the end of a chapter. The journeys open it with some levels already won, play or
 * give up by tapping, and then compare the saved entity with the running activity. Saved holds the
 * open chapter and level, counted from zero, and the activity returned by OpenAdvancedChallenge
 * holds the lives. Between them they cover losing all lives, quitting in the middle of a level,
 * the chest, and the end of the run.
 */
using Veltrane.Game.Activities;
using Veltrane.Game.Battle;

namespace Veltrane.Tests.Journeys.Activities;

public class AdvancedChallengeJourneys
{
    /// <summary>
    /// A property and not a field, so the entity is looked up again at each use.
    /// </summary>
    private static AdvancedChallengeEntity Saved => AdvancedChallengeEntity.Current;

    [Journey]
    public void The_third_loss_is_warned_of_and_starts_the_chapter_over(Player player)
    {
        var challenge = player.OpenAdvancedChallenge(won: 1);
        player.Tap("LevelBtn2");
        // Two rounds spend two of the three lives. The third attempt is then left running, because
        // the warning has to show while the last life is at stake.
        for (var loss = 0; loss < 2; loss++)
        {
            player.PressPlay();
            player.GiveUp();
            player.RetryFromResult();
        }
        player.PressPlay();

        OpenPanelMangr.OpenUIWindow(nameof(pkUIExitLevelPanel));
        player.WaitToSee(StrUtil.GetText("QUIT_ZERO"));
        player.Tap("EXIT_LEVEL_LEAVE");
        player.WaitForResult();

        Assert.False(player.CanTap("STAGE_BUTTON_RETRY"));
        player.LeaveResult();
        player.WaitToSee("Out of lives! The chapter starts over with 3 lives.");
        // The chapter is back at its first level, index 0, although one level had been won before,
        // and the lives are full again.
        Assert.Equal((0, 3), (Saved.OpenLevelIndex, challenge.LivesLeft));
    }

    [Journey]
    public void A_won_level_is_not_played_again_and_closing_the_window_on_the_next_takes_a_life(Player player)
    {
        var challenge = player.OpenAdvancedChallenge();
        player.Tap("LevelBtn1");
        player.WinAdventureLevel();
        player.WaitForResult();
        Assert.False(player.CanTap("STAGE_BUTTON_RETRY"));

        player.LeaveResult();
        player.Tap("LevelBtn2");
        player.PressPlay();
        // Closing the game window in a level leads to the same leave button as the exit panel, and
        // the quit goes through after that tap.
        player.Host.RequestClose();
        player.Tap("EXIT_LEVEL_LEAVE");
        player.WaitUntil(() => player.Host.QuitRequested);
        // Index 1 is the second level: the win on the first is kept, and the quit took one of
        // three lives.
        Assert.Equal((1, 2), (Saved.OpenLevelIndex, challenge.LivesLeft));
    }

    [Journey]
    public void The_last_level_opens_the_chest_once_even_if_the_window_is_closed_on_it(Player player)
    {
        var challenge = player.OpenAdvancedChallenge(won: 2);
        player.Tap("StartGame");
        player.WinAdventureLevel();
        player.LeaveResult();
        // Read once the result has been left, so that the 1500 below is the chest's payment and
        // nothing from the level.
        var coins = player.Coins;

        // The reward is marked as taken before any popup is dropped, so dropping them cannot lose
        // it; entering again must not pay a second 1500.
        player.WaitUntil(() => challenge.Progress.ChallengeInfo.IsGetReward);
        player.Wait(1);
        player.DropPopups();
        player.TapEntrance(EGameActivityId.AdvancedChallenge);

        player.WaitToSee("A new chapter! You have 3 lives.");
        Assert.Equal((1, 0, coins + 1500), (Saved.OpenChapterIndex, Saved.OpenLevelIndex, player.Coins));
    }

    [Journey]
    public void The_last_chest_ends_the_challenge(Player player)
    {
        var challenge = player.OpenAdvancedChallenge(won: 6, chapter: 3);

        player.TapEach("REWARD_CLAIM", "ACTIVITY_CONTINUE");

        player.WaitUntil(() => player.IsMapIdle);
        Assert.Equal((EActivityState.EActivityHide, EGameMode.Normal), (challenge.State, GameDataCenter.GameMode));
    }

    [Journey]
    public void The_guide_plays_and_the_keep_period_only_says_goodbye(Player player)
    {
        player.LeaveGuides(EGuideID.GuideAdvanced);
        var challenge = player.OpenAdvancedChallenge();
        player.WaitForGuide(EGuideID.GuideAdvanced);
        player.FollowGuide();
        player.Tap("Close");

        player.PassTime(challenge.GetCountDownTime());
        player.TapEntrance(EGameActivityId.AdvancedChallenge);
        player.WaitFor<UIGeneralActivityOverPanel>();
        // Escape on the final panel must not bring up the quit dialog; the panel stays and waits
        // for its own button.
        player.PressEscape();
        player.Wait(1);
        Assert.False(player.IsActive<UIQuitGame>());
        player.Tap("ACTIVITY_CONTINUE");

        Assert.Equal(EActivityState.EActivityEnd, challenge.State);
    }
}
