/*
 * Pictures the daily tasks in two games, one with tasks still under way and one whose tasks lead
 * to the reward panel. Board also wins a level, to show the result and the tips that follow it.
 */
using Veltrane.Game.Progression.DailyTasks;

namespace Veltrane.Dev.Shots.Progression;

/// <summary>The daily tasks: their board, their tips after a level, and their reward.</summary>
internal static class DailyTaskShots
{
    [Shot]
    private static void Board(Player player)
    {
        Player.AllowProgressionPopups();
        // Set before going home, because the script later waits for this guide to appear.
        player.LeaveGuides(EGuideID.TaskInfoUpdate);
        player.GoHome(13, prepare: () => Player.GiveTasks((11, 1), (52, 41), (33, 3_150)));
        player.Tap("HOME_TASKS");
        player.Wait(1.5f);
        player.Snap("daily-tasks");

        player.Tap("Close");
        player.WinNextLevel();
        player.Wait(3);
        player.Snap("daily-tasks-result");
        // The tips guide comes up only after the result has been left, so the wait for it follows.
        player.LeaveResult();
        player.WaitForGuide(EGuideID.TaskInfoUpdate);
        player.Wait(1);
        player.Snap("daily-tasks-tips");
    }

    [Shot]
    private static void Reward(Player player)
    {
        player.GoHome(13, prepare: () => Player.GiveTasks((13, 10), (71, 2), (22, 10)));
        player.Tap("HOME_TASKS");
        // Waits for the panel itself, as opening the board brings it up without a further tap.
        player.WaitFor<DailyTaskRewardPanel>();
        player.Wait(3);
        player.Snap("daily-tasks-reward");
        player.Tap("Close");
        player.Wait(2);
        player.Snap("daily-tasks-claim");
    }
}
