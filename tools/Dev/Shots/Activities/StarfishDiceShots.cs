/*
 * Pictures the starfish trail, the shop for dice, the result after a level and the first visit.
 * Trail enters with dice, starfish and a cell already given, whereas Result and FirstVisit only
 * start the activity and reach its windows by playing a level or tapping the entrance. The counts
 * live in the static DiceActivityData, which the scripts also write to directly.
 */
using Veltrane.Game.Activities;
using Veltrane.Game.Activities.StarfishDice;

namespace Veltrane.Dev.Shots.Activities;

/// <summary>The starfish trail, and the shop of both track games.</summary>
internal static class StarfishDiceShots
{
    [Shot]
    private static void Trail(Player player)
    {
        player.EnterStarfishDice(dice: 14, starfish: 7, cell: 18);
        player.Wait(2);
        player.Snap("starfish-dice");
        // Fixes the throw before the button is tapped; the waits then catch the roll at 1.1
        // seconds and the prize at 4.1.
        Player.RigStarfishDice(23);
        player.Tap("BtShaiZi");
        player.Wait(1.1f);
        player.Snap("starfish-dice-roll");
        player.Wait(3);
        player.Snap("starfish-dice-prize");
        player.Tap("Help");
        player.Wait(0.5f);
        player.Snap("starfish-dice-help");
        // The dice are taken away before the shop opens, so that closing it without buying leaves
        // the trail with none for the last picture.
        DiceActivityData.DiceCount = 0;
        player.TapEach("HowToPlayClose", "Gift");
        player.Wait(1);
        player.Snap("dice-shop");
        player.Tap("Close");
        player.Wait(1);
        player.Snap("starfish-dice-empty");
    }

    [Shot]
    private static void Result(Player player)
    {
        // Level 26 is given here and again to the start panel, so the activity is running for the
        // very level that is played.
        player.StartActivity<DiceActivitySystem>(EGameActivityId.DiceActivity, level: 26);
        (DiceActivityData.CollectionItem, DiceActivityData.DiceCount) = (7, 2);
        player.OpenStartPanel(26);
        player.PressPlay();
        player.PlayLevel();
        // The level's ending has to run before this window appears, hence the limit of 20 seconds.
        player.WaitFor<UiDiceCollection>(seconds: 20);
        player.Wait(1.8f);
        player.Snap("starfish-dice-result");
    }

    [Shot]
    private static void FirstVisit(Player player)
    {
        player.LeaveGuides(EGuideID.DiceMaxReward, EGuideID.DiceUse);
        var trail = player.StartActivity<DiceActivitySystem>(EGameActivityId.DiceActivity);
        OpenPanelMangr.OpenUIWindow(nameof(MeiRenYuDiceActivityOpenRemind), trail);
        player.Wait(1);
        player.Snap("starfish-dice-reminder");
        player.Tap("Close");
        player.TapEntrance(EGameActivityId.DiceActivity);
        player.WaitForGuide(EGuideID.DiceMaxReward);
        player.Snap("starfish-dice-summit");
        player.FollowGuide();
        player.Tap("REWARD_CLAIM");
        player.WaitForGuide(EGuideID.DiceUse);
        player.Snap("starfish-dice-guide");
    }
}
