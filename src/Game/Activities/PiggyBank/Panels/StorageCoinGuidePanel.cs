/*
 * Leads a new player to the bank's entrance. OpenWindow takes the entrance button, marks the guide
 * as done and fades in three pictures, and OnLateUpdate keeps the hole and the pointer over the
 * button. A tap there calls the entrance's OpenPanel, while the StorageCoinBtnGuide event opens
 * the bank through the window queue and closes the guide. OnDisable takes back what OpenWindow
 * switched on.
 */
namespace Veltrane.Game.Activities.PiggyBank;

/// <summary>Introduces the bank in three pictures, and leaves only its entrance to be tapped.</summary>
public sealed class StorageCoinGuidePanel : UiWindow
{
    private const int Steps = 3;
    private const float StepGap = 0.5f;
    private const float FadeSeconds = 0.6f;
    private const float HoleRadius = 70;

    private HoleMask GuideMask = null!;
    private Node pointer = null!;
    private UIStorageCoinBtn entrance = null!;

    /// <summary>
    /// Static, so it can be asked without the window at hand. It is true from OpenWindow until
    /// OnDisable.
    /// </summary>
    public static bool GuideOpen { get; private set; }

    /// <param name="param">The entrance.</param>
    public override void OpenWindow(object?[] param)
    {
        (entrance, GuideOpen) = ((UIStorageCoinBtn)param[0]!, true);
        this.Listen(EGameEvet.StorageCoinBtnGuide, StorageCoinBtnGuide);
        NoviceGuideManager.Instance.CompleteGuid(EGuideID.StorageCoinBtn);
        // Paired with the false sent in OnDisable; dropping either one would leave the listeners
        // in the wrong state.
        EventListenerManager.Trigger(EGameEvet.ActiivtyScrollview, entrance.Node, new EventBool(true));
        for (var step = 1; step <= Steps; step++)
        {
            var fade = Part<CanvasGroup>($"Node{step}");
            fade.Alpha = 0;
            // The fades overlap: picture 1 runs from 0.5 to 1.1 seconds, picture 2 from 1.0 to 1.6
            // and picture 3 from 1.5 to 2.1.
            Tween.Value(0, 1, FadeSeconds, alpha => fade.Alpha = alpha).After(step * StepGap);
        }
    }

    public void CloseUI() => CloseUIWindow(isAnimator: false);

    protected override void OnLateUpdate()
    {
        // The run can end under the guide, which would leave nothing to tap.
        if (entrance.ActivitySystem == null)
        {
            CloseUI();
            return;
        }
        // Worked out anew each frame, so the pointer and the hole follow the entrance when it
        // moves. The position is converted to this window's space, and the depth is dropped.
        pointer.LocalPosition = Node.ToLocal(entrance.Node.Position) with { Z = 0 };
        (GuideMask.Center, GuideMask.Radius) = (pointer.LocalPosition.XY(), HoleRadius);
    }

    protected override void OnDisable()
    {
        GuideOpen = false;
        EventListenerManager.Trigger(EGameEvet.ActiivtyScrollview, Node, new EventBool(false));
    }

    private void StorageCoinBtnGuide()
    {
        // The bank may have closed in the meantime; then nothing is opened, but the guide still
        // goes.
        if (entrance.ActivitySystem is { } bank && bank.CheckOpen())
            bank.OpenHomeEntranceByQueueWindow();
        CloseUI();
    }

    /// <summary>
    /// The tap area is twice HoleRadius wide and high, to match the hole. Its lambda reads entrance
    /// at the tap, since the field is not yet set while the layout is built.
    /// </summary>
    [Template(nameof(StorageCoinGuidePanel), PrefabType.UI)]
    private static Node Build() =>
        Kit.Panel<StorageCoinGuidePanel>(
            panel =>
                [
                    new Node("GuideMask")
                        .Stretch()
                        .With(panel.GuideMask = new HoleMask { Color = Palette.Backdrop.WithAlpha(0.9f) }),
                    Kit.Ribbon("PIGGY_NAME", 620, Tone.Purple).At(-130, 250),
                    Step(1, Kit.Picture("Icons/Star", 160), "PIGGY_HELP_WIN"),
                    Step(2, Kit.Picture("PiggyBank/poster", 210), "PIGGY_HELP_FILL"),
                    Step(3, Kit.Picture("Icons/CoinsLarge", 190), "PIGGY_HELP_BUY"),
                    Kit.Tappable(Kit.Box(2 * HoleRadius, 2 * HoleRadius), () => panel.entrance.OpenPanel())
                        .Named("PiggyEntrance")
                        .AddChildren(Kit.Picture("Kit/Hand", 110).At(-10, -90).Pulsing(0.12f))
                        .Into(out panel.pointer),
                ],
            PanelMotion.Fade
        );

    /// <summary>
    /// Pictures stand 310 apart around number 2, which gives x -440, -130 and 180. The part name
    /// must match the one OpenWindow looks up.
    /// </summary>
    private static Node Step(int number, Node picture, string text) =>
        Kit.Box(
                280,
                340,
                Kit.Glow(300).At(0, 60),
                picture.At(0, 60),
                Kit.Text(text, TextLook.Light).Sized(264, 120).Aligned(Edge.Top).Pin(Edge.Bottom)
            )
            .At(-130 + (number - 2) * 310, -20)
            .With(new CanvasGroup())
            .Part($"Node{number}");
}
