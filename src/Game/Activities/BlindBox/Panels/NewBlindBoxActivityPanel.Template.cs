/*
 * Builds the panel's node tree and fills the fields that the rest of the class works with. Two
 * cabinets are made, of which one is in view and the other waits to slide in. The counter's column
 * holds the box, the key count and the open button, and the arrows flank the cabinet. Nothing is
 * set to its starting state here: InitialInterface hides the rules, the tip and the spare cabinet,
 * and ShowFloor chooses the arrows.
 */
namespace Veltrane.Game.Activities.BlindBox;

public sealed partial class NewBlindBoxActivityPanel
{
    private const string Key = "ItemIcon/iconItem_1141";
    /// <summary>
    /// The shared x of the counter, box, key count and open button, which keeps them in one column.
    /// </summary>
    private const float CounterX = 460;

    /// <summary>
    /// ConsumableDisplay colours the key count with these; holding exactly the price counts as
    /// enough.
    /// </summary>
    private static readonly Color TooFewKeys = Color.Hex(0xff3b1b),
        EnoughKeys = Color.Hex(0x18ff00);

    /// <summary>
    /// The cabinet in view. SwitchChapter swaps it with spare, so neither field stays tied to one
    /// of the two nodes.
    /// </summary>
    private BlindBoxActivityFloor shown = null!;
    private BlindBoxActivityFloor spare = null!;
    private CounterBox Orign = null!;
    /// <summary>
    /// The same button as openButton, kept as a node for the guides to highlight.
    /// </summary>
    private Node blindboxBtnClick = null!;
    private Button openButton = null!;
    private ClipPlayer blindboxBtn1 = null!;
    /// <summary>
    /// The keys held. The price has its own label, suipianCount1, so that only this number changes
    /// colour.
    /// </summary>
    private Label suipianCount = null!;
    private Label suipianCount1 = null!;
    private Node LeftArrow = null!;
    private Node RightArrow = null!;
    /// <summary>
    /// Stands in the same place as RightArrow; ShowFloor never shows both.
    /// </summary>
    private Node RightLock = null!;
    private Node Tips = null!;
    /// <summary>
    /// An empty node whose position is where a doll's chest comes forward to.
    /// </summary>
    private Node boxPoint = null!;
    private Node HowToPlayPanel = null!;

    /// <summary>
    /// The box and the open button both call BoxClickBtn, so either starts the same show. The close
    /// button takes its busy look from IsLocked, the same test by which CloseBtn refuses a tap.
    /// </summary>
    [Template(nameof(NewBlindBoxActivityPanel), PrefabType.UI)]
    private static Node Build() =>
        Kit.Panel<NewBlindBoxActivityPanel>(
            panel =>
                [
                    Kit.Scenery("BlindBoxPanel/shop"),
                    GameScene.Standing([
                        BlindBoxActivityFloor.Build().Named("CollectGrid").Into(out panel.shown),
                        BlindBoxActivityFloor.Build().Named("CollectGrid1").Into(out panel.spare),
                        .. panel.Arrows(),
                        Kit.Picture("BlindBoxPanel/counter").At(CounterX, -232),
                        panel.OpenButton().At(CounterX, -300),
                        panel.KeyCount().At(CounterX, -206),
                        CounterBox.Build(panel.BoxClickBtn).At(CounterX, -50).Into(out panel.Orign),
                        new Node(nameof(boxPoint)).Into(out panel.boxPoint),
                    ]),
                    Kit.Ribbon("BLINDBOX_NAME", 500, Tone.Purple).Pin(Edge.Top, 316, -4),
                    pkUIBtnCoin.Build().Pin(Edge.TopLeft, 22, -14),
                    Kit.Countdown(190).Pin(Edge.TopLeft, 24, -78).Into(out panel.TimeLeft),
                    Kit.CloseButton(panel.CloseBtn)
                        .With(new BusyGrey(() => panel.IsLocked))
                        .Pin(Edge.TopRight, -20, -16),
                    Kit.HelpButton(panel.OpenHowToPlay).Pin(Edge.TopRight, -27, -98),
                    Kit.RoundButton(Key, panel.GameActivityEntranceBtn, Tone.Green, size: 80)
                        .Named("GetMore")
                        .AddChildren(Kit.Picture("Kit/Plus", 34).At(26, -24))
                        .Pin(Edge.TopRight, -16, -168)
                        .Into(out panel.Shop),
                    HowToPlaySheet
                        .Build(
                            panel.CloseHowToPlay,
                            (Kit.Picture(Key, 160), "BLINDBOX_HELP_KEYS"),
                            (Kit.Picture("BlindBoxPanel/wrapped", 170), "BLINDBOX_HELP_OPEN"),
                            (Kit.Picture("BlindBoxPanel/fox", 180), "BLINDBOX_HELP_DOLL"),
                            (Kit.Picture("Icons/CoinsLarge", 170), "BLINDBOX_HELP_SET")
                        )
                        .Into(out panel.HowToPlayPanel),
                ],
            PanelMotion.Fade
        );

    /// <summary>
    /// The lock takes taps of its own through RightClickLock, which brings up the bubble just above
    /// it.
    /// </summary>
    private Node[] Arrows()
    {
        // The arrows stand 840 apart around x -208, to the left of the counter at 460.
        const float left = -628,
            right = 212,
            y = -70;
        return
        [
            Kit.RoundButton("Kit/GlyphLeft", LeftClick).Named(nameof(LeftArrow)).At(left, y).Into(out LeftArrow),
            Kit.RoundButton("Kit/GlyphRight", RightClick).Named(nameof(RightArrow)).At(right, y).Into(out RightArrow),
            Kit.RoundButton("Kit/GlyphLock", RightClickLock, Tone.Grey)
                .Named(nameof(RightLock))
                .At(right, y)
                .Into(out RightLock),
            Kit.Box(0, 0, Kit.Bubble("BLINDBOX_LOCKED", maxWidth: 240).Pin(Edge.Bottom))
                .At(right, y + 48)
                .Into(out Tips),
        ];
    }

    /// <summary>
    /// The empty path makes the clips scale the outer box, and the button goes with it. Stop sets
    /// the scale back to 1, since Idle may be cut off anywhere up to 1.04.
    /// </summary>
    private Node OpenButton() =>
        Kit.Box(
                0,
                0,
                Kit.Primary("BLINDBOX_OPEN", BoxClickBtn, new(250, 92))
                    .Named(nameof(blindboxBtnClick))
                    .Into(out blindboxBtnClick)
                    .Into(out openButton)
            )
            .With(
                blindboxBtn1 = new ClipPlayer(
                    new Clip("Idle", 1.4f, loop: true).Scale("", (0, 1), (0.7f, 1.04f), (1.4f, 1)),
                    new Clip("Stop", 0.1f).Scale("", (0, 1))
                )
            );

    /// <summary>
    /// Both labels start empty; ConsumableDisplay writes them whenever a floor is shown or the
    /// number of keys changes.
    /// </summary>
    private Node KeyCount() =>
        Kit.Plate("Kit/Pill", 220, 56)
            .AddChildren(
                Kit.Row(
                    2,
                    Kit.Picture(Key, 50),
                    Kit.Value("", TextLook.Light.Sized(30)).Into(out suipianCount),
                    Kit.Value("", TextLook.Light).Into(out suipianCount1)
                )
            );
}
