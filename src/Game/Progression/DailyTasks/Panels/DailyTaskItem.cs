using Veltrane.Game.Activities;

namespace Veltrane.Game.Progression.DailyTasks;

/// <summary>One task as a note on the board: what to do, how far it is, and what it pays.</summary>
public sealed class DailyTaskItem : Component
{
    /// <summary>From one note to the next.</summary>
    public const int ItmeW = 300;

    private Image TaskBG = null!,
        Icon = null!;
    private Label TaskName = null!,
        TextTip = null!;
    private ProgressBar taskSlider = null!;
    private Node RewardNode = null!,
        claimButton = null!,
        finishMark = null!;
    private TaskInfoData InfoData = null!;
    private FTaskData taskData = null!;

    public int TaskIndex { get; private set; }

    /// <summary>Whether the task on show is no longer one of the day's.</summary>
    public bool IsOutdated => Node.Active && !DailyTasksMangr.tasksData.TasksInfo.Contains(InfoData);

    private bool CanClaim => InfoData.IsClaimable() && !IsOutdated;

    public static Node Build()
    {
        var item = new DailyTaskItem();
        return Kit.Picture("DailyTasks/bg_1")
            .Named(nameof(DailyTaskItem))
            .Into(out item.TaskBG)
            .With(item)
            .AddChildren(
                Kit.Picture("DailyTasks/win", 116).At(0, 108).Into(out item.Icon),
                Kit.Value("", TextLook.Body).Sized(226, 70).At(0, 2).Into(out item.TaskName),
                Kit.Progress(220).At(0, -56).Into(out item.taskSlider),
                Kit.Row(14).At(0, -124).Into(out item.RewardNode),
                Kit.Stamped(Kit.Picture("Kit/Tick", 76)).At(92, 150).Into(out item.finishMark),
                Kit.Primary("REWARD_CLAIM", item.OnClaimClick, Kit.SmallButton).At(0, -208).Into(out item.claimButton),
                Kit.Value("", TextLook.Outlined.Sized(16)).At(0, 206).Into(out item.TextTip)
            );
    }

    /// <summary>Shows the task at a position of the day's list, or nothing when there is none.</summary>
    public void Init(int taskIndex)
    {
        TaskIndex = taskIndex;
        var task = DailyTasksMangr.tasksData.TasksInfo.ElementAtOrDefault(taskIndex);
        Node.Active = task?.Row() != null;
        if (!Node.Active)
            return;

        (InfoData, taskData) = (task!, task!.Row()!);
        Icon.Show($"DailyTasks/{taskData.icon}");
        TaskBG.Show($"DailyTasks/{taskData.bg}");
        TaskName.SetKey(taskData.nameKey, Kit.Grouped(taskData.finishNum), ItemName(taskData));
        taskSlider.Show(task.finishCount, taskData.finishNum);
        ItemIcon.ShowAll(RewardNode.Scaled(0.85f), task.Rewards());
        (finishMark.Active, claimButton.Active) = (task.IsFinish(), false);
        TextTip.Text = GameSetting.Instance.IsEnableGmMode
            ? $"id:{task.taskId} 难度：{taskData.difficulty} 类型：{taskData.taskType}"
            : "";
    }

    /// <summary>Shows whichever task is in its place now, with a button if that can be claimed.</summary>
    public void RestInit()
    {
        Init(TaskIndex);
        claimButton.Active = Node.Active && CanClaim;
    }

    public bool IsFinish() => Node.Active && InfoData.IsFinish();

    /// <summary>The item that the task is about, if it is about one.</summary>
    private static string ItemName(FTaskData task) =>
        ItemInfoC.Infos.GetValueOrDefault(task.valueNum) is { } item ? StrUtil.GetText(item.nameKey) : "";

    public void OnClaimClick()
    {
        if (!CanClaim)
            return;

        // The board pins the task that takes its place when the reward window has closed.
        (InfoData.isReward, Node.Active) = (true, false);
        DailyTasksMangr.tasksData.ResetClaimedTasks();
        GameActivitySystemManager.Report(PlayerDeed.DailyTaskRewarded);
        GameDotting.SetAfDotting(EAfDottingType.dailytask_success);
        var rewards = InfoData.Rewards();
        foreach (var coins in rewards.Where(reward => reward.IsCoins()))
            TGATrackManager.AddCoinEvent("dailytask", coins.Num);
        OpenPanelMangr.OpenUIGeneralAward(rewards);
        DailyTasksMangr.SetTasksData(TaskTonditionTyte.TonditionTyte20, 0, 1);
        EventListenerManager.Trigger(EGameEvet.TaskIsReward, null);
    }
}
