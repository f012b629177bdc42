using Veltrane.Game.Activities;

namespace Veltrane.Game.Progression.DailyTasks;

/// <summary>A task on the player's list.</summary>
public sealed class TaskInfoData
{
    public int taskId;
    public int taskType;
    public int activityId;
    public int inpurchaseid;

    /// <summary>It may pass the target, and an undo may take it below zero.</summary>
    public int finishCount;
    public bool isReward;

    /// <summary>The coins of a claim, scaled to the level of the draw; 0 leaves them as the row has them.</summary>
    public int glodCount;
    public int taskIndex;

    /// <summary>Null once the table has lost the row.</summary>
    public FTaskData? Row() => DailyTasksC.Infos.GetValueOrDefault(taskId);

    /// <summary>What a claim pays: the row's items, with coins for the level of the draw.</summary>
    public List<GeneralItemData> Rewards()
    {
        var rewards = Row()!.Rewards();
        if (glodCount > 0 && rewards.Find(reward => reward.IsCoins()) is { } coins)
            coins.Num = glodCount;
        return rewards;
    }

    public bool IsFinish() => finishCount >= Row()?.finishNum;

    public bool IsClaimable() => IsFinish() && !isReward;
}

/// <summary>A task's progress that has yet to be shown.</summary>
public sealed class TaskFinishTip
{
    public const int Running = 1;
    public const int Finished = 100;

    public int id;

    /// <summary>The count before the progress.</summary>
    public int finishCount;
    public bool isShowGuide;
    public int IsFinish = Running;
}
