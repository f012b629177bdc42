namespace Veltrane.Game.Activities.Thanksgiving;

/// <summary>The queue of holiday tasks.</summary>
public class ThanksgivingActivityData : BaseActivityData
{
    public const int UsualTaskCount = 3;

    /// <summary>The map level at the run's opening.</summary>
    public int LevelId;

    /// <summary>How many tasks are shown at a time.</summary>
    public int TaskCount = UsualTaskCount;
    public List<TasksInfoData> TaskInfoDatas = [];

    public override void RestData()
    {
        base.RestData();
        (TaskCount, TaskInfoDatas) = (UsualTaskCount, []);
    }

    /// <summary>The only task that may be claimed; null when all have been.</summary>
    public TasksInfoData? FirstUnclaimed() => TaskInfoDatas.Find(task => !task.isReward);

    public void Claim(TasksInfoData task)
    {
        task.isReward = true;
        DropClaimed();
    }

    /// <summary>Claimed tasks leave the head of the queue for as long as others wait unseen behind those that show.</summary>
    public void DropClaimed()
    {
        while (TaskInfoDatas.Count > TaskCount && TaskInfoDatas[0].isReward)
            TaskInfoDatas.RemoveAt(0);
        SetChange();
    }

    /// <summary>Claims the paid step, if it is its turn and this is its package.</summary>
    public void ChageBuyTaskInfo(int packageId)
    {
        if (FirstUnclaimed() is { } step && step.IsPaidStep() && step.buyItemId == packageId)
            Claim(step);
    }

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

    public bool IsPaidStep() => type == (int)EThanksgivingActivityTaskType.EBuy;

    public bool IsFinished() => IsPaidStep() || finishNum >= maxFinishNum;
}
