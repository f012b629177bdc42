namespace Veltrane.Game.Progression.DailyTasks;

/// <summary>Counts progress towards the day's tasks, and renews them at the device's midnight.</summary>
public static class DailyTasksMangr
{
    public static DailyTasksDataEntity tasksData => DailyTasksDataEntity.Current;

    /// <summary>Whether the wishing wheel's offer was open at the login.</summary>
    public static bool IsOpenWishingWheel { get; set; }

    /// <summary>Reports something that a task may count.</summary>
    /// <param name="value">The item, suit or rank that it concerns, or 0.</param>
    /// <param name="finishCount">Negative takes progress back, or ends a run of wins.</param>
    public static void SetTasksData(TaskTonditionTyte type, int value, int finishCount)
    {
        var opening = FunctionOpenC.Infos.GetValueOrDefault((int)FunctionOpenID.EveryDayTask);
        // A lost level credits 0 coins, which must not bring up the task to spend some.
        if (opening == null || MapDataEntity.Current.LevelID <= opening.function_inf || finishCount == 0)
            return;
        ChageTaskInfo(tasksData.TasksInfo, type, value, finishCount);
        tasksData.SaveTasksData();
    }

    public static void ChageTaskInfo(List<TaskInfoData> tasks, TaskTonditionTyte type, int value, int finishCount)
    {
        var endsRun = type == TaskTonditionTyte.TonditionTyteCWin && finishCount < 0;
        foreach (var task in tasks)
        {
            var before = task.finishCount;
            var matches = task.Row() is { } row && row.taskType == (int)type && row.valueNum == value;
            if (!matches || task.IsFinish() || endsRun && before < 1)
                continue;
            task.finishCount = endsRun ? 0 : before + finishCount;
            NoteTip(task, before);
        }
    }

    /// <summary>The time until the tasks are renewed. Renews them when that has run out.</summary>
    public static TaskResetTime GetResetTaskTime()
    {
        var left = tasksData.TaskResetTime - Clock.LocalNow;
        if (left > TimeSpan.Zero)
            return new(left.ToString(@"hh\:mm\:ss"));
        tasksData.ResetTask();
        return new();
    }

    public static void NewDayLogic()
    {
        if (Clock.LocalNow > tasksData.TaskResetTime)
            tasksData.ResetTask();
    }

    public static bool GetIsFinishAllTask() => tasksData.GetIsFinishAllTask();

    public static TaskInfoData? GetTaskInfo(int taskId) => tasksData.GetTaskInfoData(taskId);

    /// <summary>The id of the first task whose progress has yet to be shown, or 0.</summary>
    public static int GetFinishTip() => tasksData.FinishTips.FirstOrDefault(tip => !tip.Value.isShowGuide).Key;

    /// <summary>How many of the tips are of finished tasks.</summary>
    public static int ShowTipCount() => tasksData.FinishTips.Keys.Count(id => GetTaskInfo(id)?.IsFinish() == true);

    /// <summary>Drops the tips of tasks that have left the list.</summary>
    public static void CheckFinishTip() =>
        tasksData.FinishTips = tasksData.FinishTips.Where(tip => GetTaskInfo(tip.Key)?.Row() != null).ToDictionary();

    public static void ClearFinishTips() => tasksData.FinishTips = [];

    private static void NoteTip(TaskInfoData task, int before)
    {
        var tips = tasksData.FinishTips;
        tips.TryAdd(task.taskId, new TaskFinishTip { id = task.taskId, finishCount = before });
        if (task.IsFinish())
            tips[task.taskId].IsFinish = TaskFinishTip.Finished;
        tasksData.FinishTips = tips.OrderBy(tip => tip.Value.IsFinish).ToDictionary();
        DebugEx.Log("finishTip {0}", tips.Count);
    }
}

/// <summary>The time left of the day's tasks, as it is shown.</summary>
public sealed record TaskResetTime(string dayTime = "00:00:00");
