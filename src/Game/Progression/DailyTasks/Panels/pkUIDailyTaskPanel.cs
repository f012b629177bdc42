/*
 * Shows the day's tasks as notes with a countdown, and passes finished ones to the reward window.
 * OpenWindow fills the notes, then OpenPanelOver makes them swell and, if any task is finished,
 * schedules HandOver, which hides those notes and opens the other window. PassiveOpenPanelOver
 * later fills the gaps and may start a guide. OpenClose ties these steps together: while it is
 * false, CloseDaily does nothing and the close button is grey.
 */
namespace Veltrane.Game.Progression.DailyTasks;

/// <summary>The notice board with the day's tasks. Finished ones are handed over to <see cref="DailyTaskRewardPanel"/>.</summary>
public sealed class pkUIDailyTaskPanel : UiWindow
{
    private const float HandOverSeconds = 1;
    private const float StaggerSeconds = 0.1f;
    private const float GuideSeconds = 0.9f;

    private readonly List<DailyTaskItem> TaskItems = [];
    private Label ResetTime = null!;

    /// <summary>False while a hand-over or a guide is about to start.</summary>
    private bool OpenClose;

    public override void OpenWindow(object?[] param)
    {
        OpenClose = true;
        GameDotting.SetAfDotting(EAfDottingType.dailytask_show);
        // The direct call fills the clock at once. It may also renew an expired list, so it comes
        // before the notes read their tasks below.
        SetResetTime();
        CallEvery(1, 1, SetResetTime);
        foreach (var (slot, item) in TaskItems.Index())
        {
            // A swell that was cut short can leave a note at another scale, even 0.
            item.Node.Scaled(1);
            item.Init(slot);
        }
    }

    public override void OpenPanelOver()
    {
        DebugEx.Log("OpenPanelOver");
        // Slot 0 swells from 0.1 s to 0.5 s and each further slot 0.1 s later, ahead of the
        // hand-over at 1 s.
        foreach (var item in TaskItems)
            Swell(item.Node, (item.TaskIndex + 1) * StaggerSeconds, 1.1f, 0.2f, 0.2f);
        OpenClose = DailyTasksMangr.tasksData.GetFinishTastCount() == 0;
        if (!OpenClose)
            CallAfter(HandOverSeconds, HandOver);
    }

    /// <summary>Pins new notes in the places of those that were handed over.</summary>
    public override void PassiveOpenPanelOver()
    {
        DebugEx.Log("PassiveOpenPanelOver:   被动打开任务");
        // The gaps have to be noted first, since RestInit switches their notes on again.
        var gaps = TaskItems.FindAll(item => !item.Node.Active);
        TaskItems.ForEach(item => item.RestInit());
        foreach (var (count, item) in gaps.Index())
            Swell(item.Node.Scaled(0), count * StaggerSeconds + 0.01f, 1.2f, 0.4f, 0.25f);
        // The guide points at the first new note that still has to be played for; a finished one
        // is passed over.
        if (gaps.Find(item => item.Node.Active && !item.IsFinish()) is { } fresh)
            GuideTo(fresh.Node);
    }

    public void CloseDaily()
    {
        if (OpenClose)
            CloseUIWindow();
    }

    protected override void OnDisable() => CancelCalls();

    private static void Swell(Node note, float delay, float peak, float rise, float fall) =>
        Tween.Sequence().Wait(delay).Then(note.ScaleTo(peak, rise)).Then(note.ScaleTo(1, fall));

    /// <summary>At midnight the board gets the new day's notes.</summary>
    private void SetResetTime()
    {
        // Reading the time renews the list when it has run out, so only after it can the notes be
        // checked against the new tasks. One outdated note refreshes them all.
        ResetTime.Text = DailyTasksMangr.GetResetTaskTime().dayTime;
        if (TaskItems.Exists(item => item.IsOutdated))
            TaskItems.ForEach(item => item.RestInit());
    }

    private void HandOver()
    {
        OpenClose = true;
        // The tasks may have been renewed during the delay, and then there is nothing to hand
        // over.
        if (DailyTasksMangr.tasksData.GetFinishTastCount() == 0)
            return;
        // The hidden notes are the gaps that PassiveOpenPanelOver looks for.
        TaskItems.FindAll(item => item.IsFinish()).ForEach(item => item.Node.Active = false);
        OpenPanelMangr.OpenUIWindow(nameof(DailyTaskRewardPanel));
    }

    private void GuideTo(Node note)
    {
        var guide = NoviceGuideManager
            .Instance.OpenNoviceGuideView(EGuideID.TaskReset)
            .SetDelay(GuideSeconds)
            .OnBeforeStepStart(_ => new GuideMergeEventData { GaoLiangGameObject = note });
        // Closing is blocked only if a guide was opened, and only for the 0.9 s until it starts.
        // Without a guide the later call changes nothing.
        OpenClose = guide == null;
        CallAfter(GuideSeconds, () => OpenClose = true);
    }

    [Template(nameof(pkUIDailyTaskPanel), PrefabType.UI)]
    private static Node Build() =>
        Kit.Panel<pkUIDailyTaskPanel>(panel =>
            [
                Kit.Backdrop(),
                Kit.Layer(
                    PanelMotions.WindowName,
                    [
                        Kit.Picture("DailyTasks/board").At(0, -14).Blocking(),
                        Kit.Ribbon("DAILY_TASK_TITLE", 600, Tone.Blue).At(0, 282),
                        Kit.Row(
                                10,
                                Kit.Text("DAILY_TASK_RESET", TextLook.Outlined, 420),
                                Kit.Pill("Icons/Clock").Into(out panel.ResetTime)
                            )
                            .At(0, -284),
                        .. Enumerable
                            .Range(0, DailyTasksDataEntity.Slots)
                            .Select(slot =>
                                DailyTaskItem
                                    .Build()
                                    .Named($"TaskItem{slot}")
                                    .At((slot - 1) * DailyTaskItem.ItmeW, -6)
                                    .Turned((slot % 2 * 2 - 1) * -1.2f)
                                    .Set<DailyTaskItem>(panel.TaskItems.Add)
                            ),
                        Kit.CloseButton(panel.CloseDaily).With(new BusyGrey(() => !panel.OpenClose)).At(520, 250),
                    ]
                ),
            ]
        );
}
