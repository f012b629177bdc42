/*
 * Tests the three daily task slots: how tasks finish, pay, are replaced and expire. Most journeys
 * hand out known tasks with GiveTasks as pairs of task id and progress, then win a level or let
 * time pass. Record is the live save entity, so progress can also be set in it directly, and the
 * panels, badge and tips are compared with it. The last journey uses the shipped table instead.
 */
using Veltrane.Game.Activities;
using Veltrane.Game.Battle;
using Veltrane.Game.Progression.DailyTasks;

namespace Veltrane.Tests.Journeys.Progression;

public class DailyTaskJourneys
{
    private const int WinFive = 11,
        TwentyStreaks = 22,
        EightyRed = 51,
        EightyBlack = 61;

    private static DailyTasksDataEntity Record => DailyTasksMangr.tasksData;

    [Journey]
    public void Finished_tasks_come_up_at_home_pay_once_and_are_replaced(Player player)
    {
        Player.AllowProgressionPopups();
        player.LeaveGuides(EGuideID.TaskReset);
        // WinFive stands at 4 of 5 and EightyRed at 79 of 80, so one win finishes both, while
        // TwentyStreaks stays open.
        player.GoHome(13, prepare: () => Player.GiveTasks((WinFive, 4), (TwentyStreaks, 0), (EightyRed, 79)));
        (DailyTasksC.Infos[WinFive].Reward[0].count, DailyTasksC.Infos[EightyRed].Reward[0].count) = (100, 50);
        player.WinNextLevel();
        player.LeaveResult();

        var board = player.WaitFor<pkUIDailyTaskPanel>();
        var panel = player.WaitFor<DailyTaskRewardPanel>(seconds: 2);
        var coins = player.Coins;
        player.Tap("DAILY_TASK_COLLECT");
        // Collects a second time right after the tap; the payment must remain 100 + 50 = 150.
        panel.CollectClick();
        player.ClaimReward();
        player.WaitForGuide(EGuideID.TaskReset);
        player.FollowGuide();

        Assert.Equal(coins + 150, player.Coins);
        // Both finished tasks have been replaced, and the open one has kept its place in the
        // middle slot.
        Assert.Equal((3, TwentyStreaks), (Record.GetUnFinishTaskCount(), Record.TasksInfo[1].taskId));
        Assert.All(Record.TasksInfo, task => Assert.True(task.Row()!.difficulty >= 2));
        Assert.Equal(3, board.Node.GetAllInChildren<DailyTaskItem>().Count);
        player.Tap("Close");
        player.WaitUntilGone<pkUIDailyTaskPanel>();
    }

    [Journey]
    public void A_task_left_uncollected_is_claimed_from_its_note_but_only_on_its_day(Player player)
    {
        // Two tasks are finished from the start. Closing the reward panel leaves them uncollected,
        // so that one can be claimed from its note and the other left for the badge to count.
        player.GoHome(13, prepare: () => Player.GiveTasks((WinFive, 5), (TwentyStreaks, 20), (EightyRed, 0)));
        var coins = player.Coins;
        player.Tap("HOME_TASKS");
        player.Tap(player.WaitFor<DailyTaskRewardPanel>().Node.FindDeep("Close")!);

        player.Tap("REWARD_CLAIM");
        player.ClaimReward();
        var badge = player.WaitFor<BtnDailyTask>().Node.GetInChildren<CountBadge>(includeInactive: true)!;
        Assert.Equal((coins + 400, 1), (player.Coins, badge.Count));
        Assert.Equal((3, null), (Record.TasksInfo.Count, Record.GetTaskInfoData(WinFive)));

        // Now two finished tasks wait uncollected. The new day must take both away: three
        // unfinished tasks, a badge of 0, and no finished or outdated note on the open panel.
        Record.GetTaskInfoData(EightyRed)!.finishCount = 80;
        player.PassTime(TimeSpan.FromDays(1));
        Assert.Equal((3, 0), (Record.GetUnFinishTaskCount(), badge.Count));
        var notes = World.FindAll<DailyTaskItem>();
        Assert.Equal((3, false), (notes.Count, notes.Any(note => note.IsFinish() || note.IsOutdated)));
    }

    [Journey]
    public void Progress_is_shown_over_the_button_and_then_the_map_goes_on(Player player)
    {
        Player.AllowProgressionPopups();
        player.GoHome(13, prepare: () => Player.GiveTasks((WinFive, 0), (TwentyStreaks, 0), (EightyBlack, 4)));
        player.WinNextLevel();
        player.LeaveResult();

        var button = player.WaitFor<BtnDailyTask>();
        // Three tasks are running but only two tips may appear. One of them takes EightyBlack from
        // 4 to 5.
        player.WaitUntil(() => button.Node.GetAllInChildren<TaskInfoTip>().Count == 2);
        player.WaitToSee("5/80");
        player.WaitFor<LevelStartPanel>();
        Assert.False(player.IsActive<TaskInfoTip>());
    }

    [Journey(Launches = 2)]
    public void A_running_activity_brings_a_task_that_lasts_as_long_as_it_does(Player player)
    {
        // Started in both launches, because the task is tied to the activity's id and must still
        // match it after the restart.
        var dice = player.StartActivity<BaseGameActivitySystem>(EGameActivityId.DiceActivity);
        if (player.Launch == 1)
        {
            // Tasks are drawn again while the activity runs, which gives one slot to it. The 7
            // items earned next count for that task, and the second launch must find them saved.
            Record.ClearTask();
            Record.ResetTask();
            PlayerItemManager.SetChangeItemCount(commonRewardType.haixing, 7);
        }

        var task = Assert.Single(Record.TasksInfo, task => task.activityId > 0);
        Assert.Equal((dice.ActivityId, 7), (task.activityId, task.finishCount));
        player.Tap("HOME_TASKS");
        player.WaitToSee("Earn 50 Starfish");
        if (player.Launch == 1)
            return;

        player.Tap("Close");
        // Once the activity is hidden, resetting its task fills the slot with an ordinary one,
        // whose activityId is 0.
        dice.HideActivity();
        Record.ResetActivityTask();
        Assert.Equal([0, 0, 0], Record.TasksInfo.Select(task => task.activityId));
    }

    [Journey]
    public void The_shipped_table_fills_every_slot_at_every_tier(Player player)
    {
        player.GoHome(12);
        for (var round = 0; round < 30; round++)
        {
            Assert.Equal([0, 1, 2], Record.TasksInfo.Select(task => task.taskIndex));
            Assert.Distinct(Record.TasksInfo.Select(task => task.taskType));
            // The largest int finishes a task whatever its goal, so the reset below replaces all
            // three.
            Record.TasksInfo.ForEach(task => task.finishCount = int.MaxValue);
            // Cycles through 0, 1 and 2, so the refill is tried ten times with each count of
            // finished tasks.
            Record.FinishTaskCount = round % 3;
            Record.ResetFinishTask();
        }
    }
}
