/*
 * Builds the deck's node tree and fills the fields that the panel's other methods work on. Build
 * is static and receives the panel in a callback; Bar, Buff and StartButton are called on that
 * panel, so they can store their nodes in its fields. The scenery and the help sheet are fixed,
 * while the chests, the bar, the cost tags and the buff are built blank and get their content when
 * the panel is laid out.
 */
using Veltrane.Game.Map;

namespace Veltrane.Game.Activities.PirateChest;

public sealed partial class PirateTreasureChestActivityPanel
{
    private const string Musket = "ItemIcon/iconItem_1215";
    private const float BarWidth = 460;

    /// <summary>
    /// Filled by Build with three items in order. InitTreasure and TreasureShow address them by
    /// index as left, middle and right, so the count and order must stay.
    /// </summary>
    private readonly List<TreasureChestItem> TreasureChestItems = [];
    private SharkPirate Animators = null!;
    private ProgressBar Slider = null!;
    private Label boxlevel = null!;
    private Image Boxjindu = null!;
    /// <summary>
    /// The musket picture at the bar's left end, whose position is the target of the flying
    /// muskets.
    /// </summary>
    private Node itemicon1 = null!;
    /// <summary>
    /// The start button, which is also the point from which the muskets take off.
    /// </summary>
    private Node startgame = null!;
    private Node ItemParent = null!;
    private Node LifeTalentTip = null!;
    private Node LeftCount = null!;
    private Label LeftNum = null!;
    /// <summary>
    /// The coin cost tag. TryPay looks for a ClipPlayer on this very node to play the refusal, so
    /// the clip has to stay attached to it.
    /// </summary>
    private Node pkBTChallengeLine = null!;
    private Label costValue = null!;
    private Node buff = null!;
    private Label bufftime = null!;
    private UIUnlockRewardTips UIUnlockRewardTip = null!;
    private Node HowToPlayPanel = null!;

    [Template(nameof(PirateTreasureChestActivityPanel), PrefabType.UI)]
    private static Node Build() =>
        Kit.Panel<PirateTreasureChestActivityPanel>(
            panel =>
                [
                    Kit.Scenery("PirateTreasureChestActivity/deck"),
                    new Piece("Galleon", Motion.Afloat).Build(0).At(-410, 26).Scaled(0.75f),
                    Piece.Gull.Build(0.5f).At(400, 150).Scaled(0.7f),
                    Kit.Box(0, 0, Kit.Picture("PirateTreasureChestActivity/flag").With(new Sway(new(3, Tilt: 1), 0)))
                        .At(Edge.Right, -126, 146),
                    Kit.Picture("PirateTreasureChestActivity/shadow").At(0, -216),
                    SharkPirate.Build().Into(out panel.Animators),
                    .. Enumerable
                        .Range(0, 3)
                        .Select(_ => TreasureChestItem.Build().Set<TreasureChestItem>(panel.TreasureChestItems.Add)),
                    panel.Buff().At(216, -30),
                    panel.Bar().At(0, 236),
                    panel.StartButton().Pin(Edge.Bottom, 0, 18),
                    panel.Heading("PIRATE_NAME", Tone.Coral),
                    Kit.HelpButton(panel.OpenHowToPlay).Pin(Edge.TopRight, -104, -22),
                    new Node("ItemParent").Into(out panel.ItemParent),
                    UIUnlockRewardTips.Build(isBelow: true).Into(out panel.UIUnlockRewardTip),
                    HowToPlaySheet
                        .Build(
                            panel.CloseHowToPlay,
                            (Kit.Picture(Musket, 170), "PIRATE_HELP_MUSKETS"),
                            (Kit.Picture("PirateTreasureChestActivity/chest1open", 200), "PIRATE_HELP_CHEST"),
                            (DoubleSeal(170), "PIRATE_HELP_BUFF")
                        )
                        .Into(out panel.HowToPlayPanel),
                ],
            PanelMotion.Fade
        );

    /// <summary>
    /// The text scales with the seal: a size of 108 gives type of about 45, and 170 about 71.
    /// </summary>
    private static Node DoubleSeal(float size) =>
        Kit.Picture("PirateTreasureChestActivity/seal", size)
            .AddChildren(Kit.Value("x2", TextLook.Prize.Sized(size * 0.42f)).At(0, 2));

    /// <summary>
    /// The place is fixed here, so the tags made by it lie on top of one another. SetCost keeps one
    /// of the three active.
    /// </summary>
    private static Node CostTag(params Node[] content) =>
        Kit.Plate("Kit/Pill", 150, 54).At(Edge.Right, 92, 6).AddChildren(Kit.Row(6, content));

    /// <summary>
    /// The icon and the chest are stored because code uses them later: the icon as the flight's
    /// target, the chest for its picture and as the anchor of the reward tips.
    /// </summary>
    private Node Bar() =>
        Kit.Box(
            BarWidth,
            44,
            Kit.Progress(BarWidth, Tone.Gold, 44).Into(out Slider),
            Kit.Picture(Musket, 88).At(Edge.Left, -8).Into(out itemicon1),
            Kit.Tappable(Kit.Picture("PirateTreasureChestActivity/chest1", 88).Into(out Boxjindu), OpenUnlockRewardTips)
                .Named(nameof(Boxjindu))
                .At(Edge.Right, 16, 4),
            Kit.Value("", TextLook.Outlined.Sized(22)).At(Edge.Right, 16, -40).Into(out boxlevel)
        );

    /// <summary>
    /// The field takes the outer box, so that switching it off hides the seal and the countdown
    /// together.
    /// </summary>
    private Node Buff() =>
        Kit.Box(
                0,
                0,
                DoubleSeal(108).Pulsing(),
                Kit.Plate("Kit/Pill", 130, 36, scale: 0.7f)
                    .At(0, -66)
                    .AddChildren(Kit.Value("", TextLook.Light.Sized(21)).Sized(112, 28).Into(out bufftime))
            )
            .Into(out buff);

    private Node StartButton()
    {
        // Pairs of time and angle: the tag swings to 8, to -8, to 4 and back to 0 within 0.4
        // seconds. Ending at 0 leaves it straight for the next refusal.
        var refusal = new Clip("Refuse", 0.4f).Turn("", (0, 0), (0.08f, 8), (0.2f, -8), (0.32f, 4), (0.4f, 0));
        return Kit.Box(
            Kit.BigButton.X,
            Kit.BigButton.Y,
            Kit.Primary("STAGE_START_BUTTON", StartGameBtn, Kit.BigButton)
                .Named(nameof(startgame))
                .Into(out startgame)
                .Into(out LevelButton),
            CostTag(
                    Kit.Picture("ItemIcon/iconItem_1016", 52),
                    Kit.Text("PIRATE_FREE", TextLook.Light.Sized(22)).Sized(78, 32)
                )
                .Into(out LifeTalentTip),
            CostTag(Kit.Picture("Icons/Heart", 42), Kit.Text("", TextLook.Light).Into(out LeftNum)).Into(out LeftCount),
            CostTag(Kit.Picture("Icons/Coin", 42), Kit.Value("", TextLook.Light).Into(out costValue))
                .With(new ClipPlayer(refusal) { AutoPlay = false })
                .Into(out pkBTChallengeLine)
        );
    }
}
