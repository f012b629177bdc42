/*
 * Drives the player through the challenge windows and takes named pictures on the way. The shots
 * set up their own challenge first, so they don't build on one another. Within a shot the order
 * matters: a tap starts a window or an animation, a wait lets it settle, and only then is the
 * picture taken.
 */
using Veltrane.Game.Activities;
using Veltrane.Game.Battle;

namespace Veltrane.Dev.Shots.Activities;

/// <summary>The two challenges with their tasks, and the advanced challenge.</summary>
internal static class AdventureShots
{
    [Shot]
    private static void Jungle(Player player)
    {
        player.OpenChallenge(passed: 9);
        player.Wait(1);
        player.Snap("challenge");
        player.Tap("Stage9");
        player.WaitFor<LevelStartPanel>();
        player.Wait(1);
        player.Snap("challenge-rescue-start");
        player.Tap("STAGE_START_BUTTON");
        player.WaitFor<ChallengeActivityTip>();
        player.Wait(0.6f);
        player.Snap("challenge-task-tip");
        player.WaitForPlay();
        player.Snap("challenge-rescue");
        // Giving up is the short way to a lost result, without playing the hand out.
        player.GiveUp();
        player.WaitForResult();
        player.Snap("challenge-rescue-lost");
    }

    [Shot]
    private static void Frost(Player player)
    {
        player.OpenChallenge(id: EGameActivityId.ChallengeTask);
        player.Wait(1);
        player.Snap("challenge-frost-guide");
        player.Tap("FishGuide");
        player.WaitFor<LevelStartPanel>();
        player.Wait(1);
        player.Snap("challenge-frost-start");
        // The start window opened by the guide has to be closed before the boxes and stages behind
        // it can be tapped.
        player.Tap("Close");
        player.Wait(1);
        player.Tap("Box1");
        player.Tap("Stage3");
        player.Wait(0.3f);
        player.Snap("challenge-frost");
        player.Tap("Stage1");
        player.PressPlay();
        player.Snap("challenge-chain");
    }

    [Shot]
    private static void OutOfReach(Player player)
    {
        player.OpenChallenge(id: EGameActivityId.ChallengeTask);
        player.Tap("FishGuide");
        player.WaitFor<LevelStartPanel>();
        // The hand is dealt while the start window is open, before play is pressed, so that the
        // level begins with these known cards.
        Player.DealAdventureSketch("8H 9S KC 4D 3S JC 6C", "7C");
        player.PressPlay();
        // The shot depends on this merge bringing up a GameTextTip, which the next line waits for.
        player.Merge("8H 9S");
        player.WaitFor<GameTextTip>();
        player.Wait(0.5f);
        player.Snap("challenge-out-of-reach");
    }

    [Shot]
    private static void Advanced(Player player)
    {
        // Two wins leave the fourth button locked, which the second picture needs.
        player.OpenAdvancedChallenge(won: 2, chapter: 1);
        player.Wait(1);
        player.Snap("advanced-challenge");
        player.Tap("LevelBtn4");
        player.Wait(0.5f);
        player.Snap("advanced-challenge-locked");
        player.Tap("Help");
        player.Wait(1);
        player.Snap("advanced-challenge-help");
    }

    [Shot]
    private static void AdvancedLastChapter(Player player)
    {
        player.OpenAdvancedChallenge(won: 5, chapter: 2);
        // Taken without a wait, so that it comes before the reward panel is waited for.
        player.Snap("advanced-challenge-cleared");
        player.WaitFor<CommonOpenBoxRewardPanel>();
        player.Wait(1.5f);
        player.Snap("advanced-challenge-chest");
        player.Tap("REWARD_CLAIM");
        // Waits for the text made with the number 4, not for a fixed time, as claiming the reward
        // has to play out first.
        player.WaitToSee(StrUtil.GetText("CHALLENGE_STAGE_ENTER", 4));
        player.Wait(0.5f);
        player.Snap("advanced-challenge-night");
    }
}
