using Veltrane.Game.Map;

namespace Veltrane.Game.Progression.Collections;

/// <summary>The collector's album, open on its desk. Its two spreads are the overview and the list of tiers.</summary>
public abstract class AlbumPanel : UiWindow
{
    protected MasterCollectionSliderInfo SliderInfo = null!;

    /// <summary>The buttons work. They do not before the guides are over, nor once one has been pressed.</summary>
    protected bool isOpenBtn;

    private Label entTime = null!;

    public override void OpenWindow(object?[] param)
    {
        isOpenBtn = true;
        this.Listen(MasterCollectionOpenNext, EGameEvet.MasterCollectionOpenNext);
        MasterCollectionOpenNext();
        RefershCountDownTime();
        CallEvery(1, 1, RefershCountDownTime);
        AudioManager.PlaySound("albumPage");
    }

    public void CloseUi()
    {
        if (isOpenBtn)
            CloseUIWindow();
        isOpenBtn = false;
    }

    public void StartGame() => LeaveFor(MapPanel.Play);

    protected static Node Build<T>(Func<T, Node[]> spread)
        where T : AlbumPanel, new() =>
        Kit.Page<T>(
            "COLLECTOR_TITLE",
            panel =>
                [
                    Kit.Picture("MasterCollection/album").At(0, -44),
                    .. spread(panel),
                    Kit.Pill("Icons/Clock").Pin(Edge.TopLeft, 20, -22).Into(out panel.entTime),
                ],
            panel => panel.CloseUi(),
            Tone.Purple,
            "MasterCollection/desk"
        );

    /// <summary>Runs a guide that points at a part, and goes on when it has ended or will not run.</summary>
    protected static void Guide(EGuideID id, Node part, Action? next = null)
    {
        var guide = NoviceGuideManager
            .Instance.OpenNoviceGuideView(id)
            .OnBeforeStepStart(_ => new GuideMergeEventData { GaoLiangGameObject = part })
            .OnComplete(next);
        if (guide == null)
            next?.Invoke();
    }

    /// <summary>Shows the running suit: at the opening, and when its time runs out meanwhile.</summary>
    protected virtual void MasterCollectionOpenNext() => SliderInfo.Init();

    /// <summary>Closes the album and opens something else, before the pop-up queue can.</summary>
    protected void LeaveFor(Action open)
    {
        if (!isOpenBtn)
            return;
        isOpenBtn = false;
        WindowsTaskManager.Instance.LeaveFor(this, open, isAnimator: true);
    }

    protected override void OnDisable() => CancelCalls();

    private void RefershCountDownTime() => entTime.Text = MasterCollectionMargr.GetEndTimeStr();
}
