/*
 * Builds the scene of the card table and the lookups by which the panel later refreshes it.
 * TableGenerate walks a grid one row and one column larger than the cards, and Cell puts a card or
 * a reward button on each place and files it under that place. The remaining fields are filled
 * through Into while the tree is built, so they are null until Build has run.
 */
namespace Veltrane.Game.Activities.CardTable;

public sealed partial class UICollectCardPanel
{
    private const float squareSpace = 6;
    private const float TableX = 78;

    /// <summary>
    /// Keyed by row in x (0 to 3) and column in y (0 to 12), which makes 52 entries.
    /// </summary>
    private readonly Dictionary<CardPlace, UICardTableTemp> cards = [];
    /// <summary>
    /// Keyed by the places just outside the cards: x = 4 under a column, y = 13 at the end of a
    /// row, both for the corner. That makes 18 entries.
    /// </summary>
    private readonly Dictionary<CardPlace, UIBtnTableTemp> buttons = [];
    private ProgressBar collected = null!;
    private ProgressBar spinProgress = null!;
    /// <summary>
    /// Does not start when the panel is enabled; CelebrateFullTable plays it.
    /// </summary>
    private ParticleEmitter confetti = null!;
    private Node spinDot = null!;
    private Node inputMask = null!;
    private Node rules = null!;

    [Template(nameof(UICollectCardPanel), PrefabType.UI)]
    private static Node Build() =>
        GameScene.Build<UICollectCardPanel>(
            "CardTable/scene",
            panel =>
                [
                    GameScene.Swaying(Kit.Picture("CardTable/lantern"), 6, 3.2f).At(Edge.Top, -350, 0),
                    GameScene.Swaying(Kit.Picture("CardTable/lantern"), -6, 3.6f).At(Edge.Top, 420, 0),
                    Kit.Picture("CardTable/table").At(TableX, -66).AddChildren(panel.TableGenerate()),
                    GameScene.Swaying(Kit.Picture("CardTable/cat", 190), 1.5f, 4).At(Edge.BottomLeft, 92, 108),
                    Kit.Bubble(Edge.Left, Kit.Body("CARD_TABLE_RULE_EARN", 400), Kit.Body("CARD_TABLE_RULE_WHEEL", 400))
                        .At(-243, -168)
                        .Into(out panel.rules),
                    Kit.Ribbon("CARD_TABLE_NAME", 560).Pin(Edge.Top, TableX, -6),
                    Kit.Progress(260).At(Edge.Top, TableX, -124).Into(out panel.collected),
                    Kit.Countdown(190).At(Edge.TopLeft, 118, -50).Into(out panel.TimeLeft),
                    Kit.CloseButton(panel.CloseUI).Pin(Edge.TopRight, -20, -16),
                    Kit.HelpButton(panel.OnClickTip).Pin(Edge.TopRight, -104, -20),
                    panel.WheelButton().At(Edge.Left, 88, 70),
                    Kit.Confetti().Into(out panel.confetti).Set<ParticleEmitter>(shower => shower.PlayOnEnable = false),
                    Kit.HitArea().Stretch().Hidden().Into(out panel.inputMask),
                ]
        );

    /// <summary>
    /// Centres the 5 by 14 grid on the table, with a step of 79 by 109 (card size plus
    /// squareSpace). Row 0, column 0 lies 6.5 steps left and 2 steps up, at (-513.5, 218); the
    /// corner mirrors it at (513.5, -218).
    /// </summary>
    private IEnumerable<Node> TableGenerate() =>
        from row in Enumerable.Range(0, mBoardRowCount + 1)
        from column in Enumerable.Range(0, mBoardColCount + 1)
        let at = new Vector2(column - mBoardColCount / 2f, mBoardRowCount / 2f - row)
            * (UICardTableTemp.Size + new Vector2(squareSpace))
        select Cell(new(row, column)).At(at.X, at.Y);

    /// <summary>
    /// A place is a card only if both coordinates are inside the board. So (2, 5) is a card, while
    /// (2, 13) rewards row 2, (4, 5) rewards column 5 and (4, 13) is the super reward.
    /// </summary>
    private Node Cell(CardPlace place) =>
        place is { x: < mBoardRowCount, y: < mBoardColCount }
            ? UICardTableTemp.Build(place).Set<UICardTableTemp>(card => cards[place] = card)
            : UIBtnTableTemp
                .Build(super: place == Corner, () => OnClickTabelBtn(place))
                .Named($"Reward{CollectCardActivitySystem.GetTableIndex(place)}")
                .Set<UIBtnTableTemp>(button => buttons[place] = button);

    private Node WheelButton()
    {
        // One full turn at even speed ends where it began, so the loop shows no jerk.
        var turn = new Clip("Turn", 14, loop: true).Turn("", (0, 0), (14, -360, Ease.Linear));
        return Kit.Tappable(
                Kit.Box(
                    156,
                    230,
                    Kit.Picture("CardTable/helm", 156).At(0, 36).With(new ClipPlayer(turn)),
                    Kit.Text("WHEEL_SPIN", TextLook.Outlined).Sized(150, 34).At(0, -54),
                    Kit.Progress(124, Tone.Gold).At(14, -92).Into(out spinProgress),
                    Kit.Picture(UICollectCardTurntablePanel.TokenIcon, 54).At(-54, -92),
                    Kit.RedDot().At(Edge.TopRight, -20, -24).Into(out spinDot)
                ),
                OnClickTurntable
            )
            .Named("Wheel");
    }
}
