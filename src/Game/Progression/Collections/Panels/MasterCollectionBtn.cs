using Veltrane.Game.Home;

namespace Veltrane.Game.Progression.Collections;

/// <summary>The collection's button on the home screen. Its bar takes in the cards that levels have brought, tier by tier.</summary>
public sealed class MasterCollectionBtn : Component
{
    private const float WholeBarSeconds = 2;

    private MasterCollectionSliderInfo view = null!;
    private Label time = null!;
    private ParticleEmitter arrival = null!;

    /// <summary>The first guide is running, and leads to the overview instead of the tiers.</summary>
    private bool openMasterCollectionPanel;

    /// <summary>False while cards are pending, so that they still count for a suit whose time ran out meanwhile.</summary>
    private bool checkEndTime;

    private static MasterCollectionMargr Manager => MasterCollectionMargr.Instance;

    private static MasterCollectionEntity Entity => MasterCollectionMargr.Entity;

    public static Node Build()
    {
        var button = new MasterCollectionBtn();
        var root = HomeEntrance.Button("MasterCollection/item_3", "HOME_ALBUM", button.OpenAchievement, Tone.Purple);
        var face = root.Child("Face");
        button.view = MasterCollectionSliderInfo.OnButton(face);
        face.AddChildren(
            Kit.Value("", TextLook.Outlined.Sized(17)).At(Edge.Top, 0, -9).Into(out button.time),
            Kit.SparkleBurst(80).Hidden().Into(out button.arrival)
        );
        return root.With(button);
    }

    /// <summary>Runs at each arrival, once the home screen has decided whether the button shows.</summary>
    public void Init()
    {
        (openMasterCollectionPanel, checkEndTime) = (false, Manager.addCollectionCount < 1);
        CancelCalls();
        if (!Node.Active)
            return;

        if (Entity.OpenModel == 0)
            Entity.InitData();
        // The game may have ended between the last tier's count and the end of its animation.
        Manager.CheckNextCollection();
        RefershCountDownTime();
        CallEvery(1, 1, RefershCountDownTime);
        InitView();
    }

    /// <summary>True when the first guide has started.</summary>
    public bool CheckGuide()
    {
        if (!Node.ActiveInTree)
            return false;
        var guide = NoviceGuideManager
            .Instance.OpenNoviceGuideView(EGuideID.MasterCollectionBtn)
            .OnBeforeStepStart(_ => new GuideMergeEventData { GaoLiangGameObject = Node, IsTargetFree = true })
            .OnComplete(() =>
            {
                if (openMasterCollectionPanel)
                    OpenAchievement();
            });
        return openMasterCollectionPanel = guide != null;
    }

    public void OpenAchievement()
    {
        DebugEx.Log("开启成就界面。。{0}", MasterCollectionMargr.CollectionIndex);
        OpenPanelMangr.OpenUIWindow(
            openMasterCollectionPanel ? nameof(MasterCollectionPanel) : nameof(MasterCollectionRewardPanel)
        );
        openMasterCollectionPanel = false;
    }

    /// <summary>Answers the cards that have flown here.</summary>
    public void Welcome()
    {
        arrival.Node.Active = true;
        arrival.Play();
        Node.KillTweens();
        Node.Scaled(1.2f).ScaleTo(1, 0.4f).Eased(Ease.OutBack);
        AudioManager.PlaySound("GetGInger");
    }

    /// <summary>Moves the pending cards into the save, with one run of the bar for each tier that they touch.</summary>
    public void StartCoroutineFill(Action? action)
    {
        if (Manager.addCollectionCount < 1 || MasterCollectionMargr.Tier is not { } tier)
        {
            Manager.addCollectionCount = 0;
            action?.Invoke();
            checkEndTime = true;
            RefershCountDownTime();
            return;
        }

        var (index, (done, span)) = (MasterCollectionMargr.CollectionIndex, MasterCollectionMargr.Progress);
        done = Math.Min(done + Manager.addCollectionCount, span);
        var isReached = Manager.ApplyPending(tier);
        var (bar, share) = (view.slider, (float)done / span);
        bar.Label.Text = $"{done}/{span}";
        AudioManager.PlaySound("albumFill");
        Tween
            .Value(bar.Value, share, (share - bar.Value) * WholeBarSeconds, value => bar.Value = value)
            .OnComplete(() =>
            {
                if (isReached)
                    CompleteTier(index);
                StartCoroutineFill(action);
            });
    }

    public void InitView() => view.Init();

    protected override void OnDisable() => CancelCalls();

    private void CompleteTier(int index)
    {
        Manager.CheckNextCollection();
        TGATrackManager.AddKeyEvent(
            "collect_level",
            "collect_level_type",
            Entity.CollectionType,
            "collect_level_num",
            index + 1
        );
        InitView();
    }

    private void RefershCountDownTime()
    {
        var hasChanged = checkEndTime && Manager.CheckTimeEnd();
        time.Text = MasterCollectionMargr.GetEndTimeStr();
        if (!hasChanged)
            return;
        InitView();
        EventListenerManager.Trigger(EGameEvet.MasterCollectionOpenNext, null);
    }
}
