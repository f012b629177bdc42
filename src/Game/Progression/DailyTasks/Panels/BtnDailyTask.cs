/*
 * Puts the tasks' entrance on the home screen, with a badge for finished tasks and a stack of
 * progress cards that stays hidden until the pop-up queue reaches its step. OpenModelQueuePanel
 * takes that signal, ShowTaskFinishTip fills the cards, and timed calls lead through
 * ExplainAndClose to CloseTips, which hands the queue on. Waiting tips live in the shared record
 * and hold their finished tasks back from the badge, so it is recounted once they are cleared.
 */
using Veltrane.Game.Home;

namespace Veltrane.Game.Progression.DailyTasks;

/// <summary>The tasks' button on the home screen. After a level it shows which of them advanced, as a step of the pop-up queue.</summary>
public sealed class BtnDailyTask : Component
{
    private const string Appear = "EFF_UI_RenWuJinDuTiShi_01";
    private const string Vanish = "EFF_UI_RenWuJinDuTiShi_02";
    /// <summary>
    /// The first three count from the same moment in ShowTaskFinishTip: the cards start to appear
    /// at 0.2 s, have full size at 0.5 s, and their bars start to fill at 0.8 s.
    /// </summary>
    private const float AppearsAfter = 0.2f,
        FillsAfter = 0.8f,
        FilledAfter = 1.2f,
        StaySeconds = 1,
        VanishSeconds = 0.5f;

    private Node TipNode = null!;
    private CountBadge RedPosintNode = null!;

    private static DailyTasksDataEntity Record => DailyTasksMangr.tasksData;

    public static Node Build()
    {
        var button = new BtnDailyTask();
        var motion = new ClipPlayer(
            new Clip(Appear, 0.3f).Scale("", (0, 0), (0.3f, 1, Ease.OutBack)),
            new Clip(Vanish, 0.3f).Scale("", (0, 1), (0.3f, 0, Ease.InBack))
        );
        return HomeEntrance
            .Button("DailyTasks/entrance", "HOME_TASKS", OpenPanelMangr.OpenUIDailyTaskPanel)
            .With(button)
            .AddChildren(
                Kit.Badge().At(Edge.TopRight, -22, -16).Into(out button.RedPosintNode),
                TaskInfoTip.BuildStack().At(Edge.Top, 0, 44).With(motion).Into(out button.TipNode)
            );
    }

    /// <summary>A finished task joins the badge only after its tip has been shown.</summary>
    public void SetFinishTaskTip() =>
        RedPosintNode.Count = Record.GetFinishTastCount() - DailyTasksMangr.ShowTipCount();

    protected override void OnEnable()
    {
        this.Listen(SetFinishTaskTip, EGameEvet.RefreshUIByDataChange, EGameEvet.TaskIsReward, EGameEvet.TaskFinish);
        this.Listen(EGameEvet.HomeTaskTip, OpenModelQueuePanel);
        // While ResetAllTask is 0 and the feature is open, the list is cleared and reset; the 1
        // keeps later enables from doing it again.
        if (Record.ResetAllTask == 0 && FunctionOpenManager.Instance.GetIsOpenFunction(FunctionOpenID.EveryDayTask))
        {
            Record.ClearTask();
            Record.ResetTask();
            Record.ResetAllTask = 1;
        }
        ClearTaskTip();
        CallAfter(1, () => Record.ResetActivityTask());
    }

    protected override void OnDisable() => CancelCalls();

    private void OpenModelQueuePanel(object? sender, EventArgs? args)
    {
        if (sender is not QueueID.TaskFinishTip)
            return;
        DebugEx.Log("CheckNextActivity  TaskFinishTip!");
        ShowTaskFinishTip();
    }

    private void ShowTaskFinishTip()
    {
        this.StopListening(EGameEvet.HomeTaskTip);
        var tips = TaskInfoTip.ShowAll(TipNode, FillsAfter);
        // Clearing swaps in a new dictionary, so the list that ShowAll returned keeps its tips for
        // the timed steps below.
        DailyTasksMangr.ClearFinishTips();
        // With no card to show, no timer follows that would release the queue, so it has to move
        // on here.
        if (tips is not [.., var last])
        {
            WindowsTaskManager.Instance.OpenNextWindow();
            return;
        }
        CallAfter(AppearsAfter, () => Play(Appear));
        CallAfter(FilledAfter, () => ExplainAndClose(TipNode.Children[tips.Count - 1], last));
    }

    private void ExplainAndClose(Node card, TaskFinishTip tip)
    {
        // The second guide is tried only when the first gives none and the task is finished. A
        // guide closes the cards when it completes; without one, a timer does.
        var isGuided =
            UIManager.Instance.CurTopUICount == 0
            && (Guide(EGuideID.TaskInfoUpdate) || tip.IsFinish > TaskFinishTip.Running && Guide(EGuideID.TaskInfoTip));
        if (!isGuided)
            CallAfter(StaySeconds, CloseTips);
        // Whoever has been told here needs no guide to the button.
        else
            NoviceGuideManager.Instance.CompleteGuid(EGuideID.GuideDailyTaskEntrance);

        bool Guide(EGuideID id) =>
            NoviceGuideManager
                .Instance.OpenNoviceGuideView(id)
                .OnBeforeStepStart(_ => new GuideMergeEventData { GaoLiangGameObject = card })
                .OnComplete(CloseTips) != null;
    }

    private void CloseTips()
    {
        Play(Vanish);
        // The clip lasts 0.3 s, so the cards have shrunk away before the stack is switched off at
        // 0.5 s.
        CallAfter(VanishSeconds, WindowsTaskManager.Instance.OpenNextWindow);
        CallAfter(VanishSeconds, ClearTaskTip);
    }

    private void Play(string clip)
    {
        TipNode.Active = true;
        TipNode.Require<ClipPlayer>().Play(clip);
    }

    private void ClearTaskTip()
    {
        TipNode.Active = false;
        SetFinishTaskTip();
    }
}
