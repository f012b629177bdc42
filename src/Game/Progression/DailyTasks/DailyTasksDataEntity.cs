using Veltrane.Game.Activities;
using Veltrane.Game.Activities.Offers;

namespace Veltrane.Game.Progression.DailyTasks;

/// <summary>The day's tasks with their progress, and the draw that replaces them. Its times are the device's.</summary>
public sealed class DailyTasksDataEntity() : BaseEntity<DailyTasksDataEntity>(GameInterface.DailyTasksData)
{
    public const int Slots = 3;

    /// <summary>1 once the home button has drawn the list afresh, which it does once in a player's life.</summary>
    public int ResetAllTask;

    /// <summary>How often rewards were shown today. It chooses the difficulty of the next draw.</summary>
    public int FinishTaskCount;
    public DateTime TaskResetTime;

    // There are no weekly tasks, but saves hold these two.
    public DateTime WeekTaskResetTime;
    public List<TaskInfoData> WeekData = [];

    /// <summary>Sorted by slot.</summary>
    public List<TaskInfoData> TasksInfo = [];

    /// <summary>What has advanced since it was last shown, by task id; the finished tasks come last.</summary>
    public Dictionary<int, TaskFinishTip> FinishTips = [];

    /// <summary>Draws the first list, or replaces the tasks that can no longer be done.</summary>
    public void InfoTask()
    {
        if (TasksInfo.Count > 0)
        {
            Redraw(task => task.isReward || task.Row() is null or { isHide: 1 } || HasLapsed(task));
            return;
        }
        (FinishTips, WeekData) = ([], []);
        ResetTask();
    }

    /// <summary>Starts a new day. Only the tasks of activities stay.</summary>
    public void ResetTask()
    {
        (FinishTaskCount, TaskResetTime) = (0, Clock.LocalNow.Date.AddDays(1));
        List<int> slots =
            TasksInfo.Count == 0
                ? [.. Enumerable.Range(0, Slots)]
                : [.. Enumerable.Range(0, TasksInfo.Count).Where(at => TasksInfo[at].activityId == 0).Reverse()];
        TasksInfo.RemoveAll(task => task.activityId == 0);
        slots.ForEach(GetTaskInfo);
        DebugEx.Log($"Reset Task Finish! Count: {TasksInfo.Count}");
        SetChange();
        EventListenerManager.Trigger(EGameEvet.TaskFinish, null);
    }

    public void ClearTask() => (TasksInfo, FinishTips) = ([], []);

    public void ResetActivityTask() => Redraw(HasLapsed);

    /// <summary>Replaces every finished task, claimed or not.</summary>
    public void ResetFinishTask() => Redraw(task => task.IsFinish());

    /// <summary>Replaces the tasks that were claimed one by one.</summary>
    public void ResetClaimedTasks() => Redraw(task => task.isReward);

    public bool CheckAddTask(TaskTonditionTyte type) => !TasksInfo.Exists(task => task.taskType == (int)type);

    public bool CheckAddActivityTask(int activityId) =>
        !TasksInfo.Exists(task => task.activityId == activityId) && ActivityEntity.Current.IsOpen(activityId);

    public bool GetIsFinishAllTask() => GetUnFinishTaskCount() == 0;

    public TaskInfoData? GetTaskInfoData(int taskId) => TasksInfo.Find(task => task.taskId == taskId);

    public bool FinishAllReward() => TasksInfo.TrueForAll(task => task.isReward);

    /// <summary>The tasks that wait to be claimed.</summary>
    public int GetFinishTastCount() => TasksInfo.Count(task => task.IsClaimable());

    /// <summary>The position, from 1, of the first task that waits to be claimed; also 1 when none does.</summary>
    public int GetClaimIndex(EType type) =>
        Math.Max(1, 1 + (type == EType.EDayTask ? TasksInfo : WeekData).FindIndex(task => task.IsClaimable()));

    public int GetUnFinishTaskCount() => TasksInfo.Count(task => !task.IsFinish());

    public void SaveTasksData() => SetChange();

    public override void CrossDayLocal() => ResetTask();

    protected override void OnInit() => FinishTips = [];

    private static bool IsOfferRunning(int offerId) => GameActivityController.GetActivityInfo(offerId) != null;

    /// <summary>It can no longer be done. One that has been done waits to be claimed all the same.</summary>
    private static bool HasLapsed(TaskInfoData task) =>
        !task.IsClaimable()
        && (
            task.activityId > 0
                ? !GameActivitySystemManager.IsRunning(task.activityId)
                : task.inpurchaseid > 0 && !IsOfferRunning(task.inpurchaseid)
        );

    private void Redraw(Func<TaskInfoData, bool> isSpent)
    {
        foreach (var task in TasksInfo.Where(isSpent).Reverse().ToList())
        {
            TasksInfo.Remove(task);
            GetTaskInfo(task.taskIndex);
            SetChange();
        }
        EventListenerManager.Trigger(EGameEvet.TaskFinish, null);
    }

    /// <summary>Draws a task into a slot, which stays empty when no row qualifies.</summary>
    private void GetTaskInfo(int taskIndex)
    {
        var level = MapDataEntity.Current.LevelID;
        var difficulty = (ETaskDifficulty)Math.Clamp(FinishTaskCount + 1, 1, (int)ETaskDifficulty.EAll);
        var candidates = GetTaskTypeList(difficulty).FindAll(row => row.openLevel < level && row.isHide == 0);
        if (candidates.Count == 0)
            return;

        var drawn = Rng.Pick(candidates);
        var scale = (StageInfoC.GetDataById(level)?.challengeStartCoins ?? 0) / ConstConfig.mData.benchmark;
        var task = new TaskInfoData
        {
            taskId = drawn.taskId,
            taskType = drawn.taskType,
            activityId = drawn.activityID,
            inpurchaseid = drawn.inpurchaseid,
            glodCount = (drawn.Reward.FirstOrDefault()?.count ?? 0) * scale,
            taskIndex = taskIndex,
        };
        TasksInfo = [.. TasksInfo.Append(task).OrderBy(listed => listed.taskIndex)];
        FinishTips.Remove(task.taskId);
    }

    /// <summary>The rows of the conditions that the list lacks. Until the last tier, those of running events come first.</summary>
    private List<FTaskData> GetTaskTypeList(ETaskDifficulty difficulty)
    {
        var rows = Enum.GetValues<TaskTonditionTyte>()
            .Where(type => type < TaskTonditionTyte.TonditionTyte1 && CheckAddTask(type))
            .SelectMany(type => DailyTasksC.TaskTypeList.GetValueOrDefault((int)type) ?? [])
            .Select(id => DailyTasksC.Infos[id])
            .Where(row => difficulty == ETaskDifficulty.ESimple ? row.difficulty <= 2 : row.difficulty >= 2)
            .ToList();
        var plain = rows.FindAll(row => row is { activityID: < 1, inpurchaseid: < 1 });
        if (difficulty == ETaskDifficulty.EAll)
            return [.. plain, .. rows.Where(row => OfActivity(row) || OfOffer(row))];

        var bound = rows.FindAll(row => OfActivity(row) || OfOffer(row));
        return bound.Count > 0 ? bound : plain;

        bool OfActivity(FTaskData row) => row.activityID > 0 && CheckAddActivityTask(row.activityID);

        static bool OfOffer(FTaskData row) => row.inpurchaseid > 0 && IsOfferRunning(row.inpurchaseid);
    }
}

/// <summary>The tiers of the draw, which rise with each reward of the day.</summary>
public enum ETaskDifficulty
{
    ESimple = 1,
    EDifficult = 2,
    EAll = 3,
}

/// <summary>The two lists of tasks.</summary>
public enum EType
{
    EDayTask = 1,
    EWeekTask = 2,
}
