/*
 * Builds the panel's node tree and keeps, in fields, the nodes that the game changes later. Build
 * joins the start screen, the table with its chute and grid, the frame that Surround adds and the
 * results window. The table and the results start hidden; the game code slides the first in and
 * switches the second on. Taps lead back to PlayBtn, BingoCellClick and CloseResults.
 */
namespace Veltrane.Game.Activities.Bingo;

public sealed partial class BingoActivityPanel
{
    private const string BallIcon = "ItemIcon/iconItem_1061";
    private const string PointsIcon = "ItemIcon/iconItem_1062";
    /// <summary>
    /// The distance between the centres of neighbouring cells: 104 + 2 = 106, which leaves a gap of
    /// 2.
    /// </summary>
    private const float Pitch = BingoCell.Size + 2;

    /// <summary>
    /// Filled by Grid in order of position, column by column from the top. ShowCard pairs it with
    /// the card's cells and ShowLines indexes it by position, so this order must match the card's.
    /// With five cells to a side, position 7 is column 1, row 2, and sits at (-106, -48).
    /// </summary>
    private readonly List<BingoCell> cells = [];
    /// <summary>
    /// This and the nodes below are set by Into while the tree is built, so they are not to be read
    /// before Build has run.
    /// </summary>
    private BingoCallingArea callingArea = null!;
    private Node startScreen = null!;
    private Node table = null!;
    private Node results = null!;
    private Node winnings = null!;
    private PriceTag price = null!;
    private Image CellBg = null!;
    private Image TitleBg = null!;

    /// <summary>The five balls that spell the game, each in the colour of its block of numbers.</summary>
    internal static IEnumerable<Node> Letters(float size) =>
        "BINGO".Select(
            (letter, block) =>
                GameScene.Swaying(
                    Kit.Picture($"BingoPanel/ball{block}", size)
                        .AddChildren(
                            Kit.Value($"{letter}", TextLook.Heading.Sized(size * 0.5f).Colored(Palette.Navy)).At(0, 0)
                        ),
                    block % 2 == 0 ? 6 : -6,
                    2.4f
                )
        );

    /// <summary>
    /// The panel itself is handed to the lambda, so the parts can bind their taps to it and fill
    /// its fields. The empty node "pointTop1" draws nothing: it marks the point above the grid from
    /// which BringInCard lets the markers fly in.
    /// </summary>
    [Template(nameof(BingoActivityPanel), PrefabType.UI)]
    private static Node Build() =>
        GameScene.Build<BingoActivityPanel>(
            "BingoPanel/scene",
            panel =>
                [
                    Kit.Twinkles(1300, 240).At(Edge.Top, 0, -130),
                    GameScene.Swaying(Kit.Picture("BingoPanel/caller", 250), 2, 3).At(Edge.BottomRight, -130, 150),
                    panel.StartScreen().Into(out panel.startScreen),
                    Kit.Box(
                            0,
                            0,
                            BingoCallingArea.Build().At(-310, 0).Into(out panel.callingArea),
                            panel.Grid().At(115, 0)
                        )
                        .Hidden()
                        .Into(out panel.table),
                    new Node().At(Edge.Top, 115, 40).Part("pointTop1"),
                    .. panel.Surround(
                        TokenButton.Build<PkUIBtnBall>(190),
                        BallIcon,
                        PointsIcon,
                        (Kit.Picture(BallIcon, 150), "BINGO_RULE_EARN"),
                        (BingoCallingArea.Ball(42, 140), "BINGO_RULE_TAP"),
                        (Kit.Picture("BingoPanel/entrance", 170), "BINGO_RULE_LINE"),
                        (Kit.Picture("Icons/Trophy", 150), "ARCADE_RULE_RANK")
                    ),
                    panel.Results().FadingIn().Hidden().Into(out panel.results),
                ]
        );

    /// <summary>
    /// The price tag is kept in a field because Show sets the cost on it from the current settings
    /// and points the first guide at its node.
    /// </summary>
    private Node StartScreen() =>
        Kit.Box(
            0,
            0,
            Kit.Rays(700).At(0, 30),
            Kit.Picture("BingoPanel/stand", 400, 250).At(0, -50),
            BingoCallingArea.Cage(300).At(0, 50),
            Kit.Row(6, Letters(112)).At(0, 270),
            Kit.Plate("Kit/Pill", 860, 64, scale: 1.3f)
                .At(0, -196)
                .AddChildren(Kit.Text("BINGO_TIP", TextLook.Light).Sized(810, 40))
                .Named("Tip"),
            Kit.PriceButton(PlayBtn, BallIcon, "RANK_PLAY", size: Kit.BigButton)
                .At(0, -296)
                .Named("PlayBtn")
                .Into(out price)
        );

    /// <summary>
    /// The row of winnings is empty until ShowWinnings fills it. The backdrop and the button both
    /// call CloseResults, which just hides the window; the wait in ShowWinnings notices that and
    /// lets the end of the game go on.
    /// </summary>
    private Node Results() =>
        Kit.Layer(
            "Results",
            Kit.Backdrop(CloseResults),
            Kit.Window(
                "BINGO_NAME",
                Kit.Medium,
                [
                    Kit.Heading("STAGE_QUIT_LEVEL_YOUWON"),
                    Kit.Row(30).Into(out winnings),
                    Kit.Footer(Kit.Primary("ACTIVITY_CONTINUE", CloseResults)),
                ],
                ribbon: Tone.Blue
            ),
            Kit.Confetti()
        );

    /// <summary>Each block of numbers is a column under its letter.</summary>
    private Node Grid() =>
        Kit.Box(
                0,
                0,
                [
                    Kit.Picture("BingoPanel/gridbg1").Into(out CellBg),
                    Kit.Picture("BingoPanel/groove1").At(0, 272).Into(out TitleBg),
                    .. Letters(84).Select((letter, block) => letter.At((block - 2) * Pitch, 272)),
                    .. Enumerable
                        .Range(0, BingoCard.CellCount)
                        .Select(position =>
                            BingoCell
                                .Build(BingoCellClick)
                                .At((position / BingoCard.Side - 2) * Pitch, 164 - position % BingoCard.Side * Pitch)
                                .Set<BingoCell>(cells.Add)
                        ),
                ]
            )
            .Named("GridArea");
}
