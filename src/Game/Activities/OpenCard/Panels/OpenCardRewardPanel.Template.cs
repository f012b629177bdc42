/*
 * Lays out the open-card window: a table of 18 cards in two rows, the bar with the gem boxes, the
 * clock, the tickets and the effects that a turn plays. Build runs once per window and stores the
 * parts that change later in the fields here, which the rest of the class then drives. BuildCard
 * places each card by its index and gives it its share of the idle wave.
 */
using Veltrane.Game.Map;
using static Veltrane.Game.Activities.OpenCard.OpenCardActivitySystem;

namespace Veltrane.Game.Activities.OpenCard;

public sealed partial class OpenCardRewardPanel
{
    /// <summary>
    /// With MaxCount at 18 this makes two full rows; the positions in BuildCard are set for that.
    /// </summary>
    private const int Columns = 9;
    private const float CardScale = 0.94f;

    /// <summary>
    /// BuildCard adds the cards in the order of their index, so a card's position in this list is
    /// its place on the table counted from 0.
    /// </summary>
    private readonly List<StarBoxRewardItem> cards = [];
    private BoxBar boxSlider = null!;
    private ActivityClock clock = null!;
    private Label CardCount = null!,
        RoundText = null!;
    /// <summary>
    /// While inputMask is active it takes the taps meant for the window beneath, and passes them to
    /// NoteNextCard.
    /// </summary>
    private Node ADBtn = null!,
        DoubleTips = null!,
        flyingGem = null!,
        inputMask = null!;
    private ParticleEmitter sparks = null!;
    private RewardTipSlot tips = null!;

    [Template(nameof(OpenCardRewardPanel), PrefabType.UI)]
    private static Node Build() =>
        Kit.Page<OpenCardRewardPanel>(
                "OPEN_CARD_NAME",
                panel =>
                    [
                        Kit.Twinkles(1300, 140).At(0, 290),
                        Kit.Plate("OpenCard/table", 1336, 456).At(0, -72),
                        .. Enumerable.Range(0, MaxCount).Select(panel.BuildCard),
                        BoxBar.Build(GemIcon, MaxBoxCount, 750).At(20, 218).Into(out panel.boxSlider),
                        ActivityClock.Build().Pin(Edge.TopLeft, 96, -26).Into(out panel.clock),
                        Kit.HelpButton(panel.OpenCardTip).Pin(Edge.TopLeft, 24, -20),
                        Kit.Plate("OpenCard/sign", 200, 70)
                            .At(-550, 208)
                            .AddChildren(
                                Kit.Value("", TextLook.Heading.Sized(28))
                                    .Sized(170, 40)
                                    .At(0, 2)
                                    .Into(out panel.RoundText)
                            ),
                        RankButton(panel.OpenRank).At(560, 222),
                        Kit.Row(
                                Tickets(out panel.CardCount),
                                Kit.Advert("CARD_RV_BUTTON", panel.ShowAV, Kit.SmallButton).Into(out panel.ADBtn)
                            )
                            .At(0, -336),
                        Kit.Bubble("OPEN_CARD_NO_TICKETS", 520).Pin(Edge.Centre, 0, -240).Into(out panel.DoubleTips),
                        Kit.SparkleBurst(90)
                            .Set<ParticleEmitter>(burst => burst.PlayOnEnable = false)
                            .Into(out panel.sparks),
                        Kit.Picture(GemIcon, 90).AddChildren(Kit.Twinkles(90, 90)).Into(out panel.flyingGem),
                        RewardTipSlot.Build().Into(out panel.tips),
                    ],
                panel => panel.CloseUI(),
                Tone.Green,
                "OpenCard/sunset",
                ribbonWidth: 560
            )
            .Set<OpenCardRewardPanel>(panel =>
            {
                // The mask joins the panel after the page's own content, so that it lies over all
                // of it and can catch taps on the cards.
                panel.Node.AddChildren(
                    Kit.HitArea()
                        .Stretch()
                        .Named("InputMask")
                        .With(new Button(panel.NoteNextCard))
                        .Into(out panel.inputMask)
                );
                // Subscribed here, after the page is built, because the bar and the tip slot must
                // both exist by then.
                panel.boxSlider.Tapped += box => panel.tips.Show(panel.boxSlider.Box(box), RewardOf(box));
            });

    private static Node RankButton(Action open) =>
        Kit.Tappable(
                Kit.Box(
                    150,
                    112,
                    Kit.Picture("Kit/RoundGold", 96).At(0, 8),
                    Kit.Picture("Icons/Trophy", 76).At(0, 16),
                    Kit.Text("RANK_TITLE", TextLook.Outlined.Sized(21)).Sized(170, 30).At(0, -42)
                ),
                open
            )
            .Named("RandBtn");

    /// <summary>
    /// The label is handed back because its text, the ticket count, changes while the window is
    /// open.
    /// </summary>
    private static Node Tickets(out Label count) =>
        Kit.Plate("Kit/Pill", 290, 54, scale: 1.1f)
            .AddChildren(
                Kit.Picture(TicketIcon, 88).At(Edge.Left, 20, 2),
                Kit.Value("", TextLook.Light.Sized(28)).Sized(204, 40).At(28, 1).Into(out count)
            );

    /// <summary>A slow wave runs through the cards while they wait.</summary>
    private Node BuildCard(int index)
    {
        const float period = 4;
        // The quotient is the row and the remainder the column: index 11 lies in row 1, column 2.
        var (row, column) = Math.DivRem(index, Columns);
        // The wave runs diagonally, as cards with the same sum of row and column start together.
        // Index 11 starts at 0.1 + 0.12 * 3 = 0.46 seconds. The last card starts at 1.18 and is
        // down again at 1.88, well within the period, so each loop ends at rest.
        var start = 0.1f + 0.12f * (column + row);
        var wave = new Clip("Wave", period, loop: true).Y(
            "Lift",
            (0, 0),
            (start, 0),
            (start + 0.3f, 9),
            (start + 0.7f, 0)
        );
        // Only the Lift node moves with the clip, so the empty place beneath the card stays still.
        // Columns are centred on the middle one: column 0 lies at -4 * 139 = -556, column 4 at 0
        // and column 8 at 556. Row 0 is at height 28 and row 1 at -164.
        return Kit.Box(
                0,
                0,
                Kit.Picture("OpenCard/place"),
                new Node(
                    "Lift",
                    StarBoxRewardItem.Build().Named($"StarBoxRewardItem{index}").Set<StarBoxRewardItem>(cards.Add)
                )
            )
            .Scaled(CardScale)
            .At((column - (Columns - 1) / 2f) * 139, 28 - row * 192)
            .With(new ClipPlayer(wave));
    }
}
