/*
 * Builds the panel's tree of nodes: the start screen, the play area with its board, clock and
 * helpers, the bar of milestones, and the end panel. Build lays these out and keeps the nodes that
 * the panel works with in fields, while labels that are only filled in now and then are named with
 * Part and looked up by that name. The buttons are wired here to StartLinlink, HelpHint,
 * Rearrange, Nextevel and Restart. Texts and milestone positions are mostly blank at this point,
 * and are set when the panel or one of its screens is shown.
 */
using Veltrane.Game.Battle;

namespace Veltrane.Game.Activities.Linlink;

public sealed partial class LinlinkRankActivityPanel
{
    private const string CouponIcon = "ItemIcon/iconItem_1063";
    private const string PointsIcon = "ItemIcon/iconItem_1050";
    private const float BoardScale = 0.9f;
    private const float BoardY = -58;

    /// <summary>
    /// Filled while PlayArea builds the cells, one for each cell of the board and in their order,
    /// so that a tile's index is the id of its data.
    /// </summary>
    private readonly List<LinlinkTile> _tiles = [];
    private Node startScreen = null!;
    private Node playArea = null!;
    private Node endPanel = null!;
    /// <summary>
    /// Hidden in the first stage, where only the walk through the pairs is shown.
    /// </summary>
    private Node helpers = null!;
    /// <summary>
    /// The coin counter on the end panel, at which the coins of a cleared stage are thrown.
    /// </summary>
    private Node purse = null!;
    /// <summary>
    /// Holds the line of a link while it shows. ShowGame empties it, in case a line was left behind
    /// by a routine that was cut short.
    /// </summary>
    private Node ParentLine = null!;
    private PriceTag price = null!;
    private Label timeLabel = null!;
    private ProgressBar slider = null!;
    private LinlinkHelper hintButton = null!;
    private LinlinkHelper shuffleButton = null!;

    /// <summary>
    /// The play area and the end panel start hidden; ShowGame, ShowStartScreen and ShowEndPanel
    /// switch between the screens. The end panel stands last in the list, after the bar and the
    /// surrounding buttons, as it is shown on top of the play area.
    /// </summary>
    [Template(nameof(LinlinkRankActivityPanel), PrefabType.UI)]
    private static Node Build() =>
        GameScene.Build<LinlinkRankActivityPanel>(
            "Linlink/scene",
            panel =>
                [
                    Petals().At(Edge.Top, 100, 20),
                    GameScene.Swaying(Kit.Picture("Linlink/frog", 210), 2.5f, 3.4f).At(Edge.BottomLeft, 112, 112),
                    panel.StartScreen().FadingIn().Into(out panel.startScreen),
                    panel.PlayArea().FadingIn().Hidden().Into(out panel.playArea),
                    panel.MilestoneBar().At(Edge.Top, -10, -42),
                    .. panel.Surround(
                        TokenButton.Build<pkUIBtnLinlinkCoupon>(190),
                        CouponIcon,
                        PointsIcon,
                        (Kit.Picture(CouponIcon, 160), "LINLINK_RULE_EARN"),
                        (Kit.Picture("Linlink/poster", 200), "LINLINK_TIP"),
                        (Kit.Picture("Linlink/wheel", 150), "LINLINK_RULE_WHEEL"),
                        (Kit.Picture("Icons/Trophy", 150), "ARCADE_RULE_RANK")
                    ),
                    panel.EndPanel().FadingIn().Hidden().Into(out panel.endPanel),
                ]
        );

    private static Node Petals() =>
        new Node("Petals").With(
            new ParticleEmitter("Scenery/Petal")
            {
                Loop = true,
                Rate = 2.5f,
                Area = new Vector2(Screen.DesignSize.X, 10),
                Direction = (235, 265),
                Speed = (60, 110),
                Life = (7, 10),
                Spin = (-90, 90),
                Tumble = (60, 200),
            }
        );

    /// <summary>
    /// A row of the end panel, with its number left blank. ShowEndPanel finds the number by the
    /// name given here, so the two have to agree.
    /// </summary>
    private static Node Tally(string key, string icon, string part) =>
        Kit.ListRow(520, Kit.Body(key).Growing(), Kit.Picture(icon, 42), Kit.Value().Sized(90, 40).Part(part));

    /// <summary>
    /// The ribbon's label is "level" and the clock's is "Level". They are two labels that differ
    /// only by case, and each is set by its own screen.
    /// </summary>
    private Node StartScreen() =>
        Kit.Layer(
            "start",
            Kit.Rays(620).At(0, 20),
            Kit.Picture("Linlink/poster", 380).At(0, 10).Pulsing(0.025f),
            Kit.Plate("Kit/RibbonGreen", 440, 92, scale: 0.8f)
                .At(0, 226)
                .AddChildren(Kit.Value("", TextLook.Title.On(Tone.Green)).Sized(290, 52).At(0, 10).Part("level")),
            Kit.Plate("Kit/Pill", 860, 64, scale: 1.3f)
                .At(0, -196)
                .AddChildren(Kit.Text("LINLINK_TIP", TextLook.Light).Sized(810, 40)),
            Kit.PriceButton(StartLinlink, CouponIcon, "RANK_PLAY", size: Kit.BigButton)
                .At(0, -296)
                .Named("start1")
                .Into(out price)
        );

    private Node PlayArea()
    {
        // The cells are laid out from the box's origin, so the origin is moved back by half the
        // distance between the first and the last cell, which centres the board. With 9 columns,
        // for instance, that is 4 pitches to the left. The scale is multiplied in because the box
        // is scaled but its own position is not.
        var corner = new Vector2(1 - LinlinkBoard.Columns, 1 - LinlinkBoard.Rows) * LinlinkBoard.Pitch * BoardScale / 2;
        var cells = Enumerable.Range(0, LinlinkBoard.CellCount);
        // ParentLine sits in the same scaled box as the tiles, so a line can be placed in the
        // board's own coordinates. Both helper buttons run UpdateSeekItemState after their action,
        // since a click can change the count held, the price of the next one, or both.
        return Kit.Layer(
            "Linlink",
            Kit.Picture("Linlink/raft").At(0, BoardY),
            Kit.Box(
                    0,
                    0,
                    [
                        .. cells.Select(_ => LinlinkTile.Build(selectedTile).Hidden().Set<LinlinkTile>(_tiles.Add)),
                        new Node("ParentLine").Into(out ParentLine),
                    ]
                )
                .Named("tileParent")
                .At(corner.X, corner.Y + BoardY)
                .Scaled(BoardScale),
            GameClock().At(Edge.Left, GameScene.Column - 4, -10),
            Kit.Layer(
                    "Helpers",
                    LinlinkHelper
                        .Build(commonRewardType.linlinkSeekItem, HelpHint + (Action)UpdateSeekItemState)
                        .Named("HelpHint")
                        .At(Edge.Right, -GameScene.Column, 10)
                        .Into(out hintButton),
                    LinlinkHelper
                        .Build(commonRewardType.linlinkRearrangeItem, Rearrange + (Action)UpdateSeekItemState)
                        .Named("Rearrange")
                        .AsSwitch()
                        .At(Edge.Right, -GameScene.Column, -150)
                        .Into(out shuffleButton),
                    TokenButton.Build<CoinCounter>(170).At(Edge.Right, -GameScene.Column + 4, -290)
                )
                .Into(out helpers)
        );
    }

    /// <summary>
    /// The beat does not play by itself: ShowTime starts it at each of the last ten seconds. It
    /// lasts one second, the same as a tick, and dips to 0.9 of the size halfway through.
    /// </summary>
    private Node GameClock() =>
        Kit.Picture("Linlink/lantern")
            .AddChildren(
                Kit.Value("", TextLook.Outlined.Sized(42))
                    .Sized(140, 56)
                    .At(0, 0)
                    .With(
                        new ClipPlayer(new Clip("Beat", 1).Scale("", (0, 1), (0.5f, 0.9f), (1, 1))) { AutoPlay = false }
                    )
                    .Into(out timeLabel),
                Kit.Value("", TextLook.Outlined.Sized(22)).Sized(124, 30).At(0, 42).Part("Level")
            );

    /// <summary>
    /// The wheels grow with their milestone, from 56 for the first to 68 for the fourth. They are
    /// all built at the middle of the bar; InitTurntable moves each to its share of the points and
    /// sets its number and tick, finding them as box1 to box4 and num1 to num4.
    /// </summary>
    private Node MilestoneBar() =>
        Kit.Progress(BarWidth, Tone.Gold)
            .Into(out slider)
            .AddChildren(
                Enumerable
                    .Range(1, Milestones)
                    .Select(milestone =>
                        Kit.Picture("Linlink/wheel", 52 + 4 * milestone)
                            .At(0, 0)
                            .Part($"box{milestone}")
                            .AddChildren(
                                Kit.Value("", TextLook.Outlined.Sized(21)).At(0, -40).Part($"num{milestone}"),
                                Kit.Picture("Kit/Tick", 40).At(18, -8)
                            )
                    )
            );

    /// <summary>
    /// One window serves both endings. ShowEndPanel leaves the coin row, the Next button and the
    /// cheers for a cleared stage, and the Replay button for a lost one. Either button leads back
    /// to the start screen, where the next game has to be paid for.
    /// </summary>
    private Node EndPanel() =>
        Kit.Layer(
            "EndPanel",
            Kit.Backdrop(),
            Kit.Window(
                "LINLINK_NAME",
                Kit.Medium,
                [
                    Kit.Value("", TextLook.Heading).Part("EndLevel"),
                    Tally("LINLINK_POINTS", PointsIcon, "chipCount"),
                    Tally("LINLINK_TIME_BONUS", PointsIcon, "TimechipCount"),
                    Tally(
                            "LINLINK_COMPLETION",
                            "Icons/Coin",
                            "COMPLETION_NUM" // Not a key
                        )
                        .Part("COMPLETION"),
                    Kit.Footer(
                        Kit.Primary("STAGE_QUIT_LEVEL_NEXT", Nextevel).Part("Next"),
                        Kit.Primary("LOBBY_FAILED_RETRY", Restart).Part("Replay")
                    ),
                ],
                ribbon: Tone.Green
            ),
            Kit.Layer(
                    "Cheers",
                    Kit.Confetti(),
                    TokenButton.Build<CoinCounter>(190).At(Edge.TopLeft, GameScene.Column + 6, -50).Into(out purse)
                )
                .Part("Cheers")
        );

    /// <summary>The coins that helpers are bought with. Unlike the home screen's, it does not lead to the shop.</summary>
    private sealed class CoinCounter() : TokenButton(commonRewardType.coin)
    {
        protected override string Format(int count) => Kit.Grouped(count);

        /// <summary>What a stage pays is counted from the landing of its first coin.</summary>
        protected override void OnChanged(object? sender, EventArgs? args)
        {
            // Spending shows at once: a drop from 1000 to 500 is passed straight on. A gain waits
            // for the first coin, and Shown and Balance are read only then, so changes made in the
            // meantime are counted too.
            if (Balance < Shown)
                base.OnChanged(sender, args);
            else
                CallAfter(CoinFlight.FirstLandsAfter, () => Count(Shown, Balance));
        }
    }
}
