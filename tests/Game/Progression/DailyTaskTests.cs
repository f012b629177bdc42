using Veltrane.Game.Progression.DailyTasks;
using static Veltrane.Game.Progression.DailyTasks.TaskTonditionTyte;

namespace Veltrane.Tests.Game.Progression;

public class DailyTaskTests : SavedGameTest
{
    private static DailyTasksDataEntity Record => DailyTasksMangr.tasksData;

    private static int[] Ids => [.. Record.TasksInfo.Select(task => task.taskId).Order()];

    [Isolated]
    public void Reports_advance_matching_tasks_until_they_are_finished()
    {
        Begin(Row(1, TonditionTyteCWin), Row(2, TonditionTyteAddItem, value: 1008));

        DailyTasksMangr.SetTasksData(TonditionTyteCWin, 0, -1);
        DailyTasksMangr.SetTasksData(TonditionTyteAddItem, 1009, 5);
        DailyTasksMangr.SetTasksData(TonditionTyteAddItem, 1008, 0);
        Assert.Equal(0, DailyTasksMangr.GetFinishTip());

        DailyTasksMangr.SetTasksData(TonditionTyteAddItem, 1008, 14);
        DailyTasksMangr.SetTasksData(TonditionTyteAddItem, 1008, -9);
        DailyTasksMangr.SetTasksData(TonditionTyteCWin, 0, 2);
        DailyTasksMangr.SetTasksData(TonditionTyteCWin, 0, -1);
        Assert.Equal([0, 14], Ids.Select(id => Record.GetTaskInfoData(id)!.finishCount));
        Assert.Equal([1, 2], Record.FinishTips.Keys);
        Assert.Equal(1, DailyTasksMangr.ShowTipCount());

        MapDataEntity.Current.LevelID = 12;
        DailyTasksMangr.SetTasksData(TonditionTyteCWin, 0, 1);
        Assert.Equal(0, Record.GetTaskInfoData(1)!.finishCount);
    }

    [Isolated]
    public void The_draw_passes_over_what_is_too_hard_too_early_hidden_or_not_running()
    {
        FTaskData[] rows = [.. Enumerable.Range(1, 6).Select(id => Row(id, (TaskTonditionTyte)id))];
        (rows[1].difficulty, rows[2].openLevel, rows[3].isHide, rows[4].activityID, rows[5].inpurchaseid) = (
            3,
            13,
            1,
            9,
            9
        );
        Begin(rows);
        Assert.Equal([1], Ids);

        DailyTasksMangr.SetTasksData(TonditionTyteWin, 0, 10);
        Record.FinishTaskCount = 1;
        Record.ResetFinishTask();
        Assert.Equal([2], Ids);
    }

    [Isolated]
    public void An_activitys_task_outlasts_midnight_but_not_its_activity()
    {
        Begin(Row(1, TonditionTyteWin), Row(2, TonditionTyteComb));
        Record.TasksInfo.ForEach(task => task.finishCount = 4);
        Record.GetTaskInfoData(2)!.activityId = 9;

        Host.SkipTime(TimeSpan.FromDays(1));
        Assert.Equal("00:00:00", DailyTasksMangr.GetResetTaskTime().dayTime);
        Assert.Equal([0, 4], Ids.Select(id => Record.GetTaskInfoData(id)!.finishCount));

        Record.InfoTask();
        Assert.Equal([0, 0], Ids.Select(id => Record.GetTaskInfoData(id)!.finishCount));
    }

    private static FTaskData Row(int id, TaskTonditionTyte type, int value = 0) =>
        new()
        {
            taskId = id,
            taskType = (int)type,
            difficulty = 1,
            valueNum = value,
            finishNum = 10,
        };

    [Isolated]
    public void The_coins_of_a_task_grow_with_the_price_of_a_level()
    {
        var (coins, undo) = ((int)commonRewardType.coin, (int)commonRewardType.goBackItem);
        var task = Row(1, TonditionTyteWin);
        task.Reward = [new() { itemId = coins, count = 40 }, new() { itemId = undo, count = 1 }];
        StageInfoC.SetText("stageInfo", "id\tchallengeStartCoins\r\n13\t250\r\n");
        Begin(task);

        Assert.Equal([(coins, 80), (undo, 1)], Record.TasksInfo[0].Rewards().Select(reward => (reward.Id, reward.Num)));
    }

    private static void Begin(params FTaskData[] rows)
    {
        DailyTasksC.SetRows(rows.ToDictionary(row => row.taskId));
        FunctionOpenC.SetRows(
            new()
            {
                [1] = new() { id = 1, function_inf = 12 },
            }
        );
        Start();
        ConstConfig.mData.benchmark = 100;
        MapDataEntity.Current.LevelID = 13;
        Record.InfoTask();
    }
}
