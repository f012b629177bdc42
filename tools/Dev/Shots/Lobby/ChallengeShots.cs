/*
 * Plays through the star box, the advert coin windows and the task challenge, picturing the stages
 * on the way. The shots begin by putting the player in a known place, then tap controls by name,
 * so a renamed control or text key breaks the step that taps it. The local Snap waits before
 * picturing, while a direct player.Snap takes the screen at once, where a wait has already brought
 * it to the right moment.
 */
using Veltrane.Game.Map;

namespace Veltrane.Dev.Shots.Lobby;

/// <summary>The star boxes, the advert coin windows and the task challenge.</summary>
public static class ChallengeShots
{
    [Shot]
    public static void StarBoxAhead(Player player)
    {
        player.GoToStarBox(18, 3, 3, 2, 2, 2, 1, 1);
        player.ScrollMapTo(player.Map.StarBox!.Node);
        player.Tap(player.Map.StarBox!);
        Snap(player, "starbox-ahead");
        player.Tap("Help");
        Snap(player, "starbox-help");
        player.DropPopups();
        // Level 18 is the one GoToStarBox was given, so this win is what sets off the slider and
        // then the upgrade panel.
        player.StartLevel("8H", "7C 2D", level: 18);
        player.WinWithStars("8H", 3);
        player.LeaveResult();
        player.WaitFor<MapStarSlider>(seconds: 40);
        Snap(player, "starbox-slider");
        player.WaitFor<MapStarBoxUpLevelPanel>();
        Snap(player, "starbox-upgraded", after: 4.5f);
    }

    [Shot]
    public static void StarBoxPick(Player player)
    {
        player.GoToStarBox(21);
        Snap(player, "starbox-node");
        player.Tap(player.Map.StarBox!);
        Snap(player, "starbox-panel", after: 2);
        player.Tap("Open");
        Snap(player, "starbox-tip");
        player.Tap("STAR_BOX_OPEN_NOW");
        // Three picks are pictured first, and the fourth, card 8, leads to the reveal.
        player.PickStarBoxCards(1, 4, 11);
        Snap(player, "starbox-pick");
        player.PickStarBoxCards(8);
        Snap(player, "starbox-revealed", after: 3);
    }

    [Shot]
    public static void AdvertCoins(Player player)
    {
        player.GoHome();
        OpenPanelMangr.OpenUIWindow(nameof(OrdinaryADPanel));
        Snap(player, "advert-coins");
        player.Tap("Close");
        // The first window must be gone before the second opens, or both could be in the picture.
        player.WaitUntilGone<OrdinaryADPanel>();
        OpenPanelMangr.OpenUIWindow(nameof(AdvancementADPanel));
        Snap(player, "advert-coins-double", after: 1.5f);
    }

    [Shot]
    public static void TaskLevel(Player player)
    {
        player.OpenTaskChallenge(won: 7);
        Snap(player, "challenge-map");
        // With 7 won, level 10010 is still locked while 10009 offers its start window.
        player.Tap("10010");
        Snap(player, "challenge-locked");
        player.Tap("10009");
        Snap(player, "challenge-start");
        player.Tap("Close");
        player.StartChallengeLevel(10009);
        Snap(player, "challenge-level");
        player.GiveUp();
        player.WaitForResult();
        Snap(player, "challenge-lost");
        player.LeaveResult();
        player.Tap("BtClose");
        Snap(player, "challenge-entrance");
    }

    [Shot]
    public static void TaskChapter(Player player)
    {
        player.OpenTaskChallenge(won: 14);
        // Six cards are dealt: three are merged, then two more, which leaves 2S for the winning
        // move.
        player.StartChallengeLevel(10015, "10H JH QH KH AH 2S", "9C 2D");
        player.Merge("10H JH QH");
        Snap(player, "challenge-progress");
        player.Merge("KH AH");
        Snap(player, "challenge-task-done");
        player.WinWithStars("2S", 3);
        player.WaitForResult();
        player.Snap("challenge-won");
        player.LeaveResult();
        // The count starts at 14, so 15 shows that this win has been stored.
        player.WaitUntil(() => TaskChallengeChapterSystem.Instance.CountWon(1) == 15, what: "the win to be recorded");
        player.Snap("challenge-recorded");
        Snap(player, "challenge-chest", after: 2.2f);
        player.Tap("REWARD_CLAIM");
        // While there is no map instance the comparison is false, so the wait goes on instead of
        // failing.
        player.WaitUntil(() => UITaskChallengeMap.Instance?.CurChapterId == 2, what: "the next chapter");
        Snap(player, "challenge-chapter-2");
        player.Tap("LeftArrow");
        Snap(player, "challenge-sealed");
    }

    private static void Snap(Player player, string name, float after = 1)
    {
        player.Wait(after);
        player.Snap(name);
    }
}
