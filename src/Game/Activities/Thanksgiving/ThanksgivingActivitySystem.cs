using static Veltrane.Game.Activities.Thanksgiving.EThanksgivingActivityTaskType;

namespace Veltrane.Game.Activities.Thanksgiving;

/// <summary>What a holiday task counts.</summary>
public enum EThanksgivingActivityTaskType
{
    /// <summary>Visits to the panel.</summary>
    ETask = 1,

    /// <summary>Nothing: it is a package to buy.</summary>
    EBuy = 2,

    /// <summary>Won levels.</summary>
    ETask3 = 3,

    /// <summary>Wins with three stars.</summary>
    ETask4 = 4,

    /// <summary>Rewarded daily tasks.</summary>
    ETask5 = 5,

    /// <summary>Collections of the timed coins.</summary>
    ETask6 = 6,

    /// <summary>Gains of one item.</summary>
    ETask7 = 7,

    /// <summary>Star boxes opened to their last level.</summary>
    ETask8 = 8,
}

/// <summary>The <c>specialParam</c> of the holiday tasks.</summary>
public sealed class TaskParam
{
    public List<int> TaskIds = [];

    /// <summary>How many are shown at a time.</summary>
    public int TaskCount;
}

/// <summary>The holiday tasks: a queue that play anywhere advances, and that is claimed strictly in its order.</summary>
[Activity(EGameActivitType.Thanksgiving)]
public sealed class ThanksgivingActivitySystem
    : BaseGameActivitySystem<ThanksgivingActivityData, TaskParam>,
        IDeedCounter
{
    private static readonly int[] LoginsWithPopUp = [1, 3, 5];

    public override ActivityTheme Theme { get; } =
        new("THANKSGIVING_NAME", "Thanksgiving/turkey", Tone.Gold)
        {
            PitchKey = "THANKSGIVING_PITCH",
            Music = "bgm_thanksgiving",
        };

    public override QueueID? PanelWindow => QueueID.ThanksgivingActivity;

    public List<TasksInfoData> GetTaskList() => Record?.TaskInfoDatas ?? [];

    public override bool IsHaveRed() => Record?.FirstUnclaimed()?.IsFinished() == true;

    /// <summary>The gift for a visit waits to be taken.</summary>
    public bool IsPlayAnimator() => IsHaveRed() && Record!.FirstUnclaimed()!.type == (int)ETask;

    /// <summary>Adds to every task of a type, also to those that do not show yet.</summary>
    public void ChageTaskInfo(EThanksgivingActivityTaskType _type, int value, int finishCount)
    {
        if (!CheckOpen())
            return;
        foreach (
            var task in GetTaskList()
                .Where(task => task.type == (int)_type && task.value == value && !task.IsFinished())
        )
        {
            task.finishNum += Math.Min(finishCount, task.maxFinishNum - task.finishNum);
            Record!.SetChange();
            UpdateRed();
        }
    }

    public void CountDeed(PlayerDeed deed, int value, int count) =>
        ChageTaskInfo(
            deed switch
            {
                PlayerDeed.LevelWon => ETask3,
                PlayerDeed.ThreeStars => ETask4,
                PlayerDeed.DailyTaskRewarded => ETask5,
                PlayerDeed.TimedCoinsTaken => ETask6,
                PlayerDeed.ItemGained => ETask7,
                PlayerDeed.StarBoxFinished => ETask8,
                _ => throw new ArgumentOutOfRangeException(nameof(deed), deed, null),
            },
            value,
            count
        );

    /// <summary>Claims a finished task whose turn it is, and owes its rewards; null for any other. The last ends the run.</summary>
    public OwedRewards? Claim(TasksInfoData task)
    {
        if (task != Record?.FirstUnclaimed() || task.IsPaidStep() || !task.IsFinished())
            return null;
        Record!.Claim(task);
        var rewards = ThanksgivingTaskC.GetDataByID(task.id)?.Reward ?? [];
        rewards.ForEach(reward => TGATrackManager.ItemChangeDot(reward.Id, reward.Num, Item_position.payreward));
        UpdateRed();
        if (Record.FirstUnclaimed() == null)
            HideActivity();
        return OwedRewards.Owe(rewards);
    }

    public override void CheckToHomeOpen(bool isBattle)
    {
        if (!isBattle && LoginsWithPopUp.Contains(PlayerDataEntity.Current.ToDayLiginCount))
            QueueOwnPanel(EWindowTaskType.ENormal, ActivityId);
    }

    public override void OpenHomeEntrance()
    {
        if (State == EActivityState.EActivityEndRetain)
            OpenPanelMangr.OpenUIGeneralActivityOverPanel(ActivityId, CloseActivity);
        else
            base.OpenHomeEntrance();
    }

    protected override IEnumerable<OwedRewards> ClaimReached()
    {
        while (Record!.FirstUnclaimed() is { } task && Claim(task) is { } prize)
            yield return prize;
    }

    protected override bool IsUsable(TaskParam param) => param.TaskCount == ThanksgivingActivityPanel.MaxItemCount;

    protected override void StartRun(ThanksgivingActivityData record)
    {
        (record.LevelId, record.TaskCount) = (MapLevel, Param.TaskCount);
        record.TaskInfoDatas =
        [
            .. Param
                .TaskIds.Select(ThanksgivingTaskC.GetDataByID)
                .OfType<FThanksgivingTaskData>()
                .Select(row => new TasksInfoData
                {
                    id = row.taskId,
                    type = row.taskType,
                    buyItemId = row.buyItemID,
                    value = row.valueNum,
                    maxFinishNum = row.finishNum,
                }),
        ];
    }
}
