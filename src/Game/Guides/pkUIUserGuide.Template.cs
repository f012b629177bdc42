/*
 * Builds the overlay's node tree and fills the fields that the layout and the window logic work
 * on. The panel object comes first, because the buttons bind to its handlers and Into stores each
 * piece in its fields while the tree is put together. Strong and weak steps have a branch each,
 * and OpenWindow turns on the one it needs, so both stay built for as long as the panel lives.
 */
namespace Veltrane.Game.Guides;

public sealed partial class pkUIUserGuide
{
    private const float StrongTextWidth = 460;

    /// <summary>Narrow enough to fit beside a finger in the middle of the screen.</summary>
    private const float WeakTextWidth = 380;

    /// <summary>
    /// FingerOffset adds half this height to half the widget's: a widget 76 high keeps the finger
    /// (76 + 124) / 2 = 100 from its middle.
    /// </summary>
    private static readonly Vector2 FingerSize = new(100, 124);
    /// <summary>
    /// Each early tap puts the hint back here before it rises by HintRise, from 200 to 300.
    /// </summary>
    private static readonly Vector3 dailyMaskPos = new(0, 200, 0);

    private HoleMask uiMask = null!;
    private HoleMask ContinueBg = null!;
    private Node dailyMask = null!;
    private Node dailyMaskAnim = null!;
    private Node strongGuide = null!;
    private GuideSpeech strongTip = null!;
    private pkUIFigerGuide strongFinger = null!;
    private Node weakGuide = null!;
    /// <summary>
    /// Scaled to zero for the first LayoutFrames frames, so that the tip is laid out unseen while
    /// the target finds its place.
    /// </summary>
    private Node weakOrigin = null!;
    private Node weakBg = null!;
    private GuideSpeech weakTip = null!;
    /// <summary>
    /// Turned by the signs of its scale: a target in the lower half gives a Y scale of -1, and the
    /// hand points down.
    /// </summary>
    private Node weakFinger = null!;

    // Without a canvas of its own it keeps the order of the top canvas, above every pop-up.
    [Template(nameof(pkUIUserGuide), PrefabType.UI, UiType = UiType.FullTop, MatchType = UIMatchType.TAuto)]
    private static Node Build()
    {
        var panel = new pkUIUserGuide { strongFinger = pkUIFigerGuide.Create("StrongUIFigerGuide") };
        return new Node(
            "",
            Veil("2dUIMask", Palette.Backdrop).Into(out panel.uiMask),
            Veil("ContinueBg", Palette.Backdrop.WithAlpha(0.5f))
                .With(new Button(panel.ClickContinueBtn))
                .Into(out panel.ContinueBg),
            Kit.Layer(
                    "StrongGuide",
                    GuideSpeech.Build("StrongTips", StrongTextWidth).Into(out panel.strongTip),
                    panel.strongFinger.Node.With(new OverLiftedCards())
                )
                .Into(out panel.strongGuide),
            Kit.Layer(
                    "WeakGuide",
                    Kit.Layer(
                            "WeakOrgin",
                            Kit.Plate("Guide/Shade").Named("WeakBG").Into(out panel.weakBg),
                            GuideSpeech
                                .Build("WeakTips", WeakTextWidth, Kit.Caption("KIT_TAP_TO_CONTINUE"))
                                .Into(out panel.weakTip)
                        )
                        .Into(out panel.weakOrigin),
                    WeakFinger().Into(out panel.weakFinger)
                )
                .Into(out panel.weakGuide),
            Kit.HitArea()
                .Named("dailyMask")
                .Stretch()
                .With(new Button(panel.OnClickDailyMask))
                .Into(out panel.dailyMask),
            Kit.Text("GUIDE_WAIT", TextLook.Outlined).Named("dailyMaskAnim").Into(out panel.dailyMaskAnim)
        )
            .Stretch()
            .With(panel);
    }

    /// <summary>
    /// Both components must share the node, as OpenToTaps and OpenWindow look for the
    /// EventPenetrate on the HoleMask's own node.
    /// </summary>
    private static Node Veil(string name, Color color) =>
        new Node(name).Stretch().With(new HoleMask { Color = color }, new EventPenetrate());

    /// <summary>Unturned, it points up, with its fingertip three tenths of its width left of its middle.</summary>
    private static Node WeakFinger() =>
        Kit.Box(FingerSize.X, FingerSize.Y, Kit.Picture("Kit/Hand").At(-18, 0))
            .Named("WeakUIFigerGuide")
            .With(new OverLiftedCards())
            .With(new ClipPlayer(new Clip("Tap", 1, loop: true).Y("Hand", (0, -8), (0.4f, 6), (1, -8))));
}
