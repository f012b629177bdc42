/*
 * Pictures two activities that reward wins in a row, each at home and in a level. StartStreak
 * gives the number of wins and returns the activity's system, whose record a script can change
 * between pictures. The level scripts go through AskToLeave to show what leaving would cost,
 * answer that they stay, and play on to the win or the loss.
 */
using Veltrane.Game.Activities;
using Veltrane.Game.Activities.StreakUpgrades;
using Veltrane.Game.Activities.WinStreak;
using Veltrane.Game.Battle;

namespace Veltrane.Dev.Shots.Activities;

/// <summary>The two win streaks: at home, as a level starts and as it ends.</summary>
internal static class WinStreakShots
{
    /// <summary>
    /// Used both for the streak and for the level that is played, so the two cannot drift apart.
    /// </summary>
    private const int Level = 33;

    [Shot]
    private static void WinStreak(Player player)
    {
        var streak = player.StartStreak<ContinuousWinActivitySystem>(EGameActivityId.ContinuousWin, wins: 3, Level);
        player.Snap("win-streak-entrance");
        player.TapEntrance(EGameActivityId.ContinuousWin);
        player.Wait(1);
        player.Snap("win-streak");
        player.Tap("Help");
        player.Wait(1);
        player.Snap("win-streak-help");
        player.TapAt(Screen.Size / 2);
        // The tip is closed by a tap in the middle of the screen, and Close is tapped only when it
        // is gone, so that the tap lands on the window beneath.
        player.WaitUntilGone<ContinuousWinTip>();
        player.Tap("Close");

        // Changed while the window is closed; entering again shows the new count of 5.
        streak.Record!.WinCount = 5;
        player.TapEntrance(EGameActivityId.ContinuousWin);
        player.Wait(1.2f);
        player.Snap("win-streak-full");
    }

    [Shot]
    private static void WinStreakLevel(Player player)
    {
        player.StartStreak<ContinuousWinActivitySystem>(EGameActivityId.ContinuousWin, wins: 3, Level);
        player.StartLevel("8H 9S", "7C", level: Level);
        AskToLeave(player);
        player.Snap("win-streak-leave");
        player.Tap("EXIT_LEVEL_STAY");
        // The pile is a 7 and the field holds 8 and 9, so this clears the field and wins the
        // level, which brings up the reward panel.
        player.Merge("8H 9S");
        player.WaitFor<ContinuousWinReward>();
        player.Wait(1.9f);
        player.Snap("win-streak-step");
    }

    [Shot]
    private static void StreakUpgrades(Player player)
    {
        player.StartStreak<ContinuousWinUpgradesSystem>(EGameActivityId.ContinuousWinUpgrades, wins: 2, Level);
        player.Snap("streak-upgrades-entrance");
        player.TapEntrance(EGameActivityId.ContinuousWinUpgrades);
        player.Wait(1);
        player.Snap("streak-upgrades");
        player.Tap("Help");
        player.Wait(1);
        player.Snap("streak-upgrades-help");
    }

    [Shot]
    private static void StreakUpgradesLevel(Player player)
    {
        player.StartStreak<ContinuousWinUpgradesSystem>(EGameActivityId.ContinuousWinUpgrades, wins: 3, Level);
        player.OpenStartPanel(Level);
        player.Wait(1);
        player.Snap("streak-upgrades-start");
        player.Tap("STAGE_START_BUTTON");
        player.WaitFor<ContinuousWinUpgradesOpenBoxPanel>();
        player.Wait(3.4f);
        player.Snap("streak-upgrades-box");
        // Play has to have begun before a card can be drawn, as the box panel comes between the
        // start button and the board.
        player.WaitForPlay();
        player.Draw();
        player.TapTank();
        player.Snap("streak-upgrades-level");

        AskToLeave(player);
        player.Snap("streak-upgrades-leave");
        // The question is answered before giving up, so that no window lies over the board.
        player.Tap("EXIT_LEVEL_STAY");
        player.GiveUp();
        player.WaitForResult();
        player.Wait(2.2f);
        player.Snap("streak-upgrades-result");
    }

    /// <summary>
    /// Calls the battle panel's exit handler directly, so a level has to be running. It leaves the
    /// question open, and the callers close it by tapping EXIT_LEVEL_STAY.
    /// </summary>
    private static void AskToLeave(Player player)
    {
        BattleCenter.uiBattelPanel!.BtGameExit();
        player.Wait(1);
    }
}
