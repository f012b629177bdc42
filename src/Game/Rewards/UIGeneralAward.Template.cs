/*
 * Builds the node tree of the reward window and works out where its rewards stand. Build stores
 * the coin counter, the coin flight and the container for layouts in the panel's fields while the
 * tree is made. Layout returns a separate node with one numbered place per reward, shrunk when
 * they would not fit at full size.
 */
namespace Veltrane.Game.Rewards;

public sealed partial class UIGeneralAward
{
    /// <summary>
    /// Up to five places in a line and two lines fit at full size; beyond either, everything
    /// shrinks in proportion. They are floats so that the divisions in ScaleIn keep their
    /// fractions.
    /// </summary>
    private const float FullSizeColumns = 5,
        FullSizeLines = 2;

    private static readonly Vector2 RowSpacing = new(205, 190);

    private pkUIBtnCoin BtnCoin = null!;
    private CoinRewardItem CoinRewardItem = null!;
    private Node layouts = null!;

    [Template(nameof(UIGeneralAward), PrefabType.UI, UiType = UiType.FullTop, MatchType = UIMatchType.TAuto)]
    private static Node Build() =>
        Kit.Panel<UIGeneralAward>(panel =>
            [
                Kit.Backdrop().Tinted(Palette.Backdrop.WithAlpha(0.9f)),
                Kit.Layer(
                    PanelMotions.WindowName,
                    Kit.Twinkles(1000, 420),
                    Kit.Ribbon("REWARD_TITLE", 640, Tone.Gold).At(0, 268),
                    Kit.Text("REWARD_BONUS_INFO", TextLook.Light).Sized(900, 40).At(0, -205).Part("showInfo"),
                    new Node("", ClaimButton(panel)).At(0, -285).Part("ClaimNode"),
                    new Node("Layouts").Into(out panel.layouts)
                ),
                pkUIBtnCoin
                    .Build()
                    .Pin(Edge.TopLeft, 22, -14)
                    .Into(out panel.BtnCoin)
                    .AddChildren(new Node().At(Edge.Left, 28).Part("TweenEndPoint")),
                CoinRewardItem.Build().Into(out panel.CoinRewardItem),
            ]
        );

    private static Node ClaimButton(UIGeneralAward panel) =>
        Kit.Primary("REWARD_CLAIM", panel.ClaimClick, Kit.BigButton)
            .Part("ClaimBtn")
            .AddChildren(new Node().Floating().Part("claimText"));

    /// <summary>
    /// The places for so many rows, in centred lines of which the upper are the longer. They take the fewest lines that
    /// leave them as large as there is room for.
    /// </summary>
    private static Node Layout(int count)
    {
        // MaxBy keeps the first of equal scales, hence the fewest lines. For 7 rewards, one line
        // gives 5/7, two give 1 and three give 2/3, so two are taken. A count of 0 still tries one
        // line, which then holds no places.
        var lines = Enumerable.Range(1, Math.Max(count, 1)).MaxBy(ScaleIn);
        var scale = ScaleIn(lines);
        var places = Enumerable.Range(0, lines).SelectMany(Line);
        return new Node($"ItemNode{count}", places.Select((place, i) => place.Named($"Item ({i + 1})")));

        // Integer division that rounds up for the upper lines: 7 rewards in 2 lines give 8 / 2 =
        // 4, then 7 / 2 = 3.
        int LengthOf(int line, int of) => (count + of - 1 - line) / of;

        float ScaleIn(int of) => Math.Min(1, Math.Min(FullSizeColumns / LengthOf(0, of), FullSizeLines / of));

        IEnumerable<Node> Line(int line)
        {
            var length = LengthOf(line, lines);
            // Lines are centred around y = 10: two at full size stand at 105 and -85. Spacing
            // shrinks with the scale, so the gaps keep their proportion to the places.
            var y = 10 + ((lines - 1) / 2f - line) * RowSpacing.Y * scale;
            return Enumerable
                .Range(0, length)
                .Select(i => new Node().At((i - (length - 1) / 2f) * RowSpacing.X * scale, y).Scaled(scale));
        }
    }
}
