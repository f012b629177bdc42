namespace Veltrane.Game.Guides;

/// <summary>
/// The tutorial's overlay, which shows one step above every other panel. A strong step lets the player do nothing but
/// tap its target, for as long as that can be tapped; a weak one goes away at any tap. While it is up, no pop-up opens.
/// </summary>
public sealed partial class pkUIUserGuide : UiWindow
{
    public static readonly Vector2 TipsPanelPos1 = new(37, 196);

    private const float ShortestWait = 0.01f;
    private const float HintRise = 100;
    private const float HintSeconds = 2;
    private const float LongestBlock = 4;
    private const float BlockCheckPeriod = 0.5f;
    private const float LookPeriod = 0.2f;

    private GuideMergeEventData data = null!;
    private Button? nextBtn;
    private Tween? closingIn;
    private float blockedSeconds;

    public static pkUIUserGuide? Instance { get; set; }

    /// <summary>Where the step points; null while it points at nothing.</summary>
    public GuideMaskParam? Hole { get; private set; }

    public bool IsWeak => data.ShowButton;

    /// <summary>The tip has found its place and has finished popping up, and the spotlight has closed in.</summary>
    public bool IsSettled => (IsWeak ? weakTip : strongTip).IsSettled && closingIn is not { IsActive: true };

    private float WaitSeconds => data.CurStepData?.dailyTime ?? 0;

    private Node? Widget =>
        data.GaoLiangGameObject.Alive() is { } node && node.GetInParents<Canvas>() != null ? node : null;

    public override bool IsAutoOpenPanel() => false;

    /// <param name="param">One <see cref="GuideMergeEventData"/>.</param>
    public override void OpenWindow(object?[] param)
    {
        (Instance, data, Hole, closingIn) = (this, (GuideMergeEventData)param[0]!, null, null);
        Node.Stretch();
        EventListenerManager.Trigger(EGameEvet.Guide_hideMask, this);
        dailyMask.Active = dailyMaskAnim.Active = false;
        uiMask.Node.Active =
            !IsWeak && data.CurStepData != null && GuideFsm.CurStepData?.showType == GuideFsm.GeneralShowType;
        ContinueBg.Node.Active = weakGuide.Active = IsWeak;
        strongGuide.Active = !IsWeak;
        foreach (var veil in (HoleMask[])[uiMask, ContinueBg])
        {
            veil.Node.KillTweens();
            veil.Node.Require<EventPenetrate>().Clear();
            veil.Radius = 0;
        }

        if (IsWeak)
            StartRoutine(ShowWeakGuide());
        else
        {
            ShowStrongGuide();
            blockedSeconds = -WaitSeconds;
            CallEvery(BlockCheckPeriod, BlockCheckPeriod, GiveWayIfBlocked);
        }
        FollowScreen();
        AudioManager.PlaySound("pkaudio_uiInfoPageOpen");
    }

    public void ClickContinueBtn()
    {
        Instance = null;
        CloseGuidePanel();
        Trigger();
    }

    public void OnClickCallBack() => ClickContinueBtn();

    /// <summary>Makes way for a question that can't wait. The step comes back when that, and what it leads to, is answered.</summary>
    public void SetAside()
    {
        Node.Active = CameraManager.Instance.GuideCamera.Enabled = false;
        var (panel, window, wasFree) = (Node.Require<UiObject>(), TopWindow(), false);
        CallEvery(LookPeriod, LookPeriod, ReturnOnceFree);

        void ReturnOnceFree()
        {
            // Its level may have ended meanwhile.
            var isFree = (TopWindow() is not { } top || top == window) && pkUIWaittingPanel.Instance == null;
            var isOver = panel.Scene == null;
            if (isOver || (isFree && wasFree))
            {
                CancelCalls();
                Node.Active = !isOver;
                CameraManager.Instance.GuideCamera.Enabled = true;
                if (isOver)
                    return;
                if (TopWindow() == window)
                    OpenWindow([data]);
                else
                    ClickContinueBtn();
            }
            wasFree = isFree;
        }

        static UiObject? TopWindow() => UIManager.Instance.CurrentScene.CurTopActiveUI();
    }

    public void CloseGuidePanel() => UIManager.Instance.RemoveUI(Node);

    public void Trigger() => EventListenerManager.Trigger(EGameEvet.Guide_uiContinue, this);

    /// <summary>Answers a tap that comes before the player can have read the tip.</summary>
    public void OnClickDailyMask()
    {
        dailyMaskAnim.KillTweens();
        (dailyMaskAnim.Active, dailyMaskAnim.LocalPosition) = (true, dailyMaskPos);
        dailyMaskAnim.MoveLocalYTo(dailyMaskPos.Y + HintRise, HintSeconds);
    }

    protected override void OnDisable()
    {
        if (nextBtn != null)
        {
            nextBtn.Clicking -= MakeWayForPopups;
            nextBtn.Clicked -= OnClickCallBack;
        }
        (Instance, nextBtn) = (null, null);
        CancelCalls();
        strongFinger.Removed();
        EventListenerManager.Trigger(EGameEvet.Guide_hideMask, this);
    }

    /// <summary>Shows the step again once the window has come to rest in another shape.</summary>
    private void FollowScreen()
    {
        var (shownOn, last) = (CameraManager.Screen, CameraManager.Screen);
        CallEvery(LookPeriod, LookPeriod, Look);

        void Look()
        {
            var isAtRest = last == CameraManager.Screen;
            last = CameraManager.Screen;
            if (!isAtRest || last == shownOn)
                return;
            Node.Active = false;
            Node.Active = true;
            OpenWindow([data]);
        }
    }

    /// <summary>The target's own action comes before the step's end, and is often to open a pop-up.</summary>
    private static void MakeWayForPopups() => Instance = null;

    /// <summary>
    /// A strong step whose target is covered, disabled or gone would hold the game for good. It counts as done; on the
    /// board the mask goes, and the step waits for its move.
    /// </summary>
    private void GiveWayIfBlocked()
    {
        blockedSeconds = CanTapTarget() ? 0 : blockedSeconds + BlockCheckPeriod;
        if (blockedSeconds < LongestBlock)
            return;
        DebugEx.Log($"The target of guide step {data.CurStepData?.id} cannot be tapped.");
        ClickContinueBtn();
    }

    private bool CanTapTarget()
    {
        if (Hole == null)
            return false;
        var answering = HitTest.HandlerFor<IClickHandler>(HitTest.NodeAt(Hole.screenPos.XY()));
        return nextBtn == null ? answering != null : nextBtn.IsUsable && answering == nextBtn.Node;
    }

    /// <summary>Finds the step's target, and listens to its button if it has one.</summary>
    private GuideMaskParam? ResolveTarget()
    {
        var position = data.GaoLiangGameObject.Alive()?.Position ?? data.BeginPos;
        if (Widget is { } widget)
        {
            // One that is still popping up counts at its full size.
            var scale = Vector2.Max((widget.WorldScale / Node.WorldScale).XY(), Vector2.One);
            data.sizeDelta = widget.Rect.Size * scale;
            position = TolvikTools.UICameraWorldPosTo3DCameraWorldPos(widget.ToWorld(widget.Rect.Center.WithZ()));
            ListenTo(data.BtnObject ?? widget.GetInChildren<Button>());
        }
        if (position == GuideMergeEventData.Nowhere)
            return null;

        Hole = TolvikTools.GuideMaskInfo(Node, position, data.sizeDelta, WaitSeconds);
        Hole.maskType = data.maskType;
        return Hole;
    }

    private void ListenTo(Button? button)
    {
        nextBtn = button;
        if (button == null)
            return;
        button.Clicking += MakeWayForPopups;
        button.Clicked += OnClickCallBack;
        data.ShowButtonHoleDigging = !IsWeak || data.IsTargetFree;
    }

    /// <summary>How far from the target's middle the finger stays.</summary>
    private float FingerOffset => Widget != null ? (data.sizeDelta.Y + FingerSize.Y) / 2 : data.sizeDelta.Y;
}
