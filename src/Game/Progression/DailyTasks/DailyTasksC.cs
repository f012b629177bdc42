namespace Veltrane.Game.Progression.DailyTasks;

/// <summary>The daily tasks.</summary>
[Form("dailyTask")]
public sealed class DailyTasksC : Table<DailyTasksC, FTaskData>
{
    /// <summary>The task ids of each condition, in table order.</summary>
    public static Dictionary<int, List<int>> TaskTypeList { get; private set; } = [];

    protected override void InitData() =>
        TaskTypeList = GetDataList()
            .GroupBy(task => task.taskType, task => task.taskId)
            .ToDictionary(ids => ids.Key, ids => ids.Distinct().ToList());

    protected override string MissMessage(int id) => $"DailyTasksC not find id: {id}";
}

/// <summary>One task.</summary>
public sealed class FTaskData
{
    public int taskId;
    public string icon = "";
    public string bg = "";
    public string nameKey = "";
    public int taskType;
    public int difficulty;

    /// <summary>When positive, the activity that must be running.</summary>
    public int activityID;

    /// <summary>When positive, the offer that must be running.</summary>
    public int inpurchaseid;
    public List<TaskRewardData> Reward = [];

    /// <summary>The condition's parameter, such as an item id.</summary>
    public int valueNum;
    public int finishNum;
    public int openLevel;
    public int gameOverShow;
    public int isHide;

    public List<GeneralItemData> Rewards() =>
        Reward.ConvertAll(reward => new GeneralItemData(reward.itemId, reward.count));
}

/// <summary>An item paid for a task.</summary>
public sealed class TaskRewardData
{
    public int itemId;
    public int count;
}
