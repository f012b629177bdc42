namespace Veltrane.Game.Activities.Thanksgiving;

/// <summary>The queue of holiday tasks.</summary>
public class ThanksgivingActivityData : BaseActivityData
{
    /// <summary>The map level at the run's opening.</summary>
    public int LevelId;

    /// <summary>How many tasks are shown at a time.</summary>
    public int TaskCount = 3;
    public List<TasksInfoData> TaskInfoDatas = [];

    // Pending: thanksgiving (RestData)
    public override void AddActivityData(ActivityEntity entity) => entity.ThanksgivingActivityData = this;
}

/// <summary>One task in the queue.</summary>
public class TasksInfoData
{
    public int id;
    public int type;

    /// <summary>The package that a paid step buys.</summary>
    public int buyItemId;

    /// <summary>What a count must match, such as an item id.</summary>
    public int value;
    public int finishNum;
    public int maxFinishNum;

    /// <summary>It has been claimed.</summary>
    public bool isReward;
}
