using Veltrane.Game.Home;

namespace Veltrane.Game.Shop;

public sealed partial class UIGeneralAward
{
    private const int MostRows = 10;
    private const int MostInLine = 5;

    private static readonly Vector2 RowSpacing = new(205, 190);

    private pkUIBtnCoin BtnCoin = null!;
    private CoinRewardItem CoinRewardItem = null!;

    [Template(nameof(UIGeneralAward), PrefabType.UI, UiType = UiType.FullTop, MatchType = UIMatchType.TAuto)]
    private static Node Build() =>
        Kit.Panel<UIGeneralAward>(panel =>
            [
                Kit.Backdrop().Tinted(Palette.Backdrop.WithAlpha(0.9f)),
                Kit.Layer(
                    PanelMotions.WindowName,
                    [
                        Kit.Twinkles(1000, 420),
                        Kit.Ribbon("REWARD_TITLE", 640, Tone.Gold).At(0, 268),
                        Kit.Text("REWARD_BONUS_INFO", TextLook.Light).Sized(900, 40).At(0, -205).Part("showInfo"),
                        new Node("", ClaimButton(panel)).At(0, -285).Part("ClaimNode"),
                        .. Enumerable.Range(1, MostRows).Select(Layout),
                    ]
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

    /// <summary>The places for so many rows: one centred line, or two of which the upper is the longer.</summary>
    private static Node Layout(int count)
    {
        var upper = count > MostInLine ? (count + 1) / 2 : count;
        var top = upper == count ? 10 : 10 + RowSpacing.Y / 2;
        var places = Line(upper, top).Concat(Line(count - upper, top - RowSpacing.Y));
        return new Node("", places.Select((place, i) => place.Named($"Item ({i + 1})"))).Part($"ItemNode{count}");

        static IEnumerable<Node> Line(int length, float y) =>
            Enumerable.Range(0, length).Select(i => new Node().At((i - (length - 1) / 2f) * RowSpacing.X, y));
    }
}
