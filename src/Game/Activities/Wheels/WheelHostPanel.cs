namespace Veltrane.Game.Activities.Wheels;

/// <summary>One wheel with its buttons, as a <see cref="WheelHostPanel"/> shows it.</summary>
public abstract class WheelView : BaseUI
{
    /// <summary>The middle of the wheel, and that of the column to its left.</summary>
    protected const float WheelX = 60,
        PitchX = -450;

    /// <summary>The background that goes with it.</summary>
    public abstract string Scene { get; }

    protected WheelHostPanel Host => Node.GetInParents<WheelHostPanel>()!;

    /// <summary>The view has arrived on screen.</summary>
    public abstract void MoveOver();

    protected static Node Headline(string key) =>
        Kit.Text(key, TextLook.Prize.Sized(62)).Sized(400, 160).At(PitchX, 200);

    protected Node Assemble(params Node[] parts) => Kit.Layer(GetType().Name, parts).Hidden().With(this);
}

/// <summary>A full screen that shows one wheel at a time, and can slide on to the next.</summary>
public abstract class WheelHostPanel : UiWindow
{
    private const float SlideSeconds = 1;

    private Image scene = null!;
    private Image nextScene = null!;
    private WheelView shown = null!;

    public override void OpenPanelOver() => shown.MoveOver();

    public void CloseClick() => CloseUIWindow(isAnimator: false);

    protected static Node Build<T>(Func<T, IEnumerable<Node>> views)
        where T : WheelHostPanel, new() =>
        Kit.Panel<T>(
            panel =>
                [
                    Kit.Layer(
                            "Screen",
                            [
                                Kit.Plate("Wheels/Beach").Stretch().Blocking().Into(out panel.scene),
                                Kit.Plate("Wheels/Beach").Stretch().Into(out panel.nextScene),
                                .. views(panel),
                            ]
                        )
                        .FadingIn(),
                ],
            PanelMotion.None
        );

    /// <summary>Starts an opening with one view in its place, wherever the last opening has left them.</summary>
    protected void Show(WheelView view)
    {
        scene.Show(view.Scene);
        nextScene.Alpha = 0;
        Bring(view, 0);
    }

    protected void SlideTo(WheelView next)
    {
        var (leaving, distance) = (shown.Node, Node.Size.X);
        Bring(next, distance);
        nextScene.Show(next.Scene);
        leaving.GetOrAdd<CanvasGroup>().Interactable = false;
        Tween
            .Sequence()
            .Then(leaving.MoveLocalXTo(-distance, SlideSeconds).Eased(Ease.OutBack))
            .With(next.Node.MoveLocalXTo(0, SlideSeconds).Eased(Ease.OutBack))
            .With(nextScene.FadeTo(1, SlideSeconds))
            .Then(Arrive)
            .For(this);

        void Arrive()
        {
            leaving.Active = false;
            scene.Show(next.Scene);
            nextScene.Alpha = 0;
            next.MoveOver();
        }
    }

    protected override void OnDisable()
    {
        Tween.KillAll(this);
        Node.GetAllInChildren<WheelView>(includeInactive: true).ForEach(view => view.Node.Active = false);
    }

    private void Bring(WheelView view, float x)
    {
        shown = view;
        (view.Node.Active, view.Node.LocalPosition) = (true, new Vector3(x, 0, 0));
        view.Node.GetOrAdd<CanvasGroup>().Interactable = true;
        view.Init();
    }
}
