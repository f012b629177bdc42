using Veltrane.Game.Battle;

namespace Veltrane.Game.Guides;

/// <summary>Runs the guides that panels, effects and props ask for, and shows the tips and the mask of every guide.</summary>
public sealed partial class NoviceGuideManager : HolmarSingleton<NoviceGuideManager>
{
    private const int LastLevelWithIdleHint = 3;

    /// <summary>Time for a panel that the guide's last tap asked for to open first.</summary>
    private const float QueueResumesAfter = 0.5f;

    private const int MostFramesToOverlay = 10;

    private NoviceGuid? mCurNoviceGuid;

    /// <summary>A guide that was asked for here is running, or waits to start.</summary>
    public bool IsRun => mCurNoviceGuid != null;

    private static bool IsGameReady =>
        GameMain.CurGameFsmState is EGameFsmState.LobbyFinish or EGameFsmState.GameResourceClear
        || BattleCenter.CurBattling;

    public static void Start(EGuideID id)
    {
        if (GuideFsm.Begin(id) is { } guide)
            ChangeCondition(guide.firstID);
        else
            UIManager.Instance.HideScreenMask();
    }

    /// <summary>Moves to a step, as a plain tip whatever its row says, or closes the guide.</summary>
    public static void ChangeCondition(int guideLibraryId)
    {
        GuideFsm.SetGuideLibraryData(guideLibraryId);
        UIManager.Instance.HideScreenMask();
        GuideFsm.Write(
            guideLibraryId == (int)GuideFsmCondition.Close ? guideLibraryId : (int)GuideFsmCondition.GeneraUI
        );
    }

    /// <summary>Gets the tutorial ready at start-up, if any of it is still to come.</summary>
    public void Init()
    {
        if (PlayerGuideDataEntity.Current.IsGuide() && GameSetting.Instance.IsEnableNoviceGuide)
            GuideFsm.Load();
    }

    /// <summary>Asks for a guide, which starts a frame later at the earliest. Null means that it will not run now.</summary>
    public NoviceGuid? OpenNoviceGuideView(EGuideID startNoviceGuideId)
    {
        if (
            !IsGameReady
            || startNoviceGuideId == EGuideID.Non
            || IsRun
            || !GameSetting.Instance.IsEnableNoviceGuide
            || !MayStart(startNoviceGuideId)
        )
            return null;

        var guide = mCurNoviceGuid = new NoviceGuid(startNoviceGuideId);
        UIManager.Instance.ShowScreenMask();
        StartRoutine(StartWhenDue(guide));
        return guide;
    }

    public bool CheckGuideIdFinish(EGuideID id) => GuideFsm.CheckGuideIdFinish(id);

    public void CompleteGuid(EGuideID id) => PlayerGuideDataEntity.Current.AddCompleteGuideID((int)id);

    /// <summary>Whether the home pop-up queue leaves room for a guide.</summary>
    public bool TackGuide() => WindowsTaskManager.Instance.CheckOpenGuide();

    /// <summary>Gives a level of the first few the hand that helps a player who hesitates.</summary>
    public void InitGuideFinger()
    {
        if (MapDataEntity.Current.LevelID <= LastLevelWithIdleHint)
            Node.GetOrAdd<GuideFinger>();
    }

    /// <summary>Shows the current step as a tip.</summary>
    public void ExecutionGuidStep()
    {
        if (GuideFsm.CurStepData is not { } step)
        {
            DebugEx.LogError($"CurStepData=null id:{GuideFsm.CurGuideData?.id}");
            return;
        }
        var tip = mCurNoviceGuid?.onBeforeStepStart?.Invoke(step.id) ?? new GuideMergeEventData();
        (tip.Info, tip.ShowButton) = (step.language, step.weak);
        EventListenerManager.Trigger(EGameEvet.Guide_uiShowTips_merge, this, tip);
    }

    /// <summary>The player has continued the current step.</summary>
    public void NextGuid()
    {
        if (GuideFsm.CurStepData is not { } step)
            return;

        mCurNoviceGuid?.onStepComplete?.Invoke(step.id);
        if (step.nextID != (int)GuideFsmCondition.Close)
        {
            GuideFsm.SetGuideLibraryData(step.nextID);
            ExecutionGuidStep();
            return;
        }
        ChangeCondition(step.nextID);
        var completed = mCurNoviceGuid?.onComplete;
        mCurNoviceGuid = null;
        completed?.Invoke();
        MainTaskProcessor.DoDelayedAction(QueueResumesAfter, ResumeQueue);
    }

    /// <summary>What came up meanwhile has waited, and the guide may have taken a pop-up away whose closing goes on.</summary>
    private static void ResumeQueue()
    {
        if (GameMain.CurGameFsmState == EGameFsmState.LobbyFinish)
            WindowsTaskManager.Instance.OpenNextWindow();
    }

    private bool MayStart(EGuideID id) => !GuideFsm.IsRun && !CheckGuideIdFinish(id) && MayShow(id);

    private bool MayShow(EGuideID id)
    {
        if (GuideInfoC.GetDataByID((int)id) is { } row)
            return row.isWindowTaskStop != 1 || TackGuide();
        DebugEx.LogError($"该引导ID{(int)id}不存在");
        return false;
    }

    private IEnumerable<Wait> StartWhenDue(NoviceGuid guide)
    {
        yield return Wait.Frame;
        if (guide.delay > 0)
            yield return Wait.Seconds(guide.delay);
        // A guide can fall due after a start-up that found none: the server's save may have taken over.
        GuideFsm.Load();
        while (GuideFsm.FSM == null)
            yield return Wait.Frame;
        if (mCurNoviceGuid != guide)
            yield break;
        StartNoviceGuid(guide);

        // Until the overlay is there, a tap would reach what it is about to explain.
        for (var frame = 0; frame < MostFramesToOverlay && mCurNoviceGuid == guide && !uIUserGuide.IsShown; frame++)
        {
            UIManager.Instance.ShowScreenMask();
            yield return Wait.Frame;
            UIManager.Instance.HideScreenMask();
        }
    }

    private void StartNoviceGuid(NoviceGuid guide)
    {
        if (!MayStart(guide.Id))
        {
            Forget();
            return;
        }
        if (guide.IsCloseAllView)
            UIManager.Instance.RemvoeCurTopRootUI();
        Start(guide.Id);
    }

    private void Forget()
    {
        if (IsRun)
            UIManager.Instance.HideScreenMask();
        mCurNoviceGuid = null;
    }
}
