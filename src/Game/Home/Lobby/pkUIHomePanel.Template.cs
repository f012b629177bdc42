namespace Veltrane.Game.Home;

// The frame of the screen. What stands in its columns and rows is in pkUIHomePanel.Entrances.cs.
public sealed partial class pkUIHomePanel
{
    private const int OffersInView = 3;
    private const float Gap = 6;

    private pkUIBtnCoin coins = null!;
    private Node m_BlackMask = null!,
        activityNode = null!,
        jiantoushang = null!,
        jiantouxia = null!;
    private ScrollView scrollContentDi = null!;
    private CanvasGroup offerFade = null!;

    private Node CoinBtnTrans => coins.CoinIcon;

    [Template(nameof(pkUIHomePanel), PrefabType.UI, UiType = UiType.Full)]
    private static Node Build() =>
        Kit.Panel<pkUIHomePanel>(
            home =>
                [
                    Kit.Row(
                            pkUIBtnCoin.Build(opensShop: true).Into(out home.coins),
                            pkUIBtnStar.Build(),
                            pkUIBtnLife.Build()
                        )
                        .Pin(Edge.TopLeft, 22, -14),
                    Kit.Row(
                            12,
                            [
                                .. home.TopRow(),
                                Kit.IconButton(
                                    "Kit/GlyphGear",
                                    () => pkUISettingsPanel.Open(isGameing: false),
                                    size: 64
                                ),
                            ]
                        )
                        .Pin(Edge.TopRight, -20, -12),
                    Kit.Column(Gap, home.LeftColumn()).Named("LeftColumn").Pin(Edge.TopLeft, 16, -84),
                    Kit.Column(Gap, [.. home.RightColumn(), home.OfferColumn()])
                        .Named("RightColumn")
                        .Pin(Edge.TopRight, -16, -84),
                    Kit.Row(Gap * 2, home.BottomRow())
                        .Named("BottomRow")
                        .Aligned(Edge.BottomLeft)
                        .Pin(Edge.BottomLeft, 16, 14),
                    pkUIBtnNextLevel.Build().Pin(Edge.BottomRight, -26, 20),
                    Kit.Backdrop().Named("BlackMask").Hidden().Into(out home.m_BlackMask),
                    .. home.TimedCoinPlaces(),
                ],
            PanelMotion.None
        );

    private Node OfferColumn()
    {
        var (width, height) = (HomeEntrance.Size.X, (HomeEntrance.Size.Y + Gap) * OffersInView);
        return Kit.Box(
                width,
                height,
                Kit.Scroll(width, height, Kit.Column(Gap).Into(out activityNode)).Into(out scrollContentDi),
                Kit.Picture("Kit/GlyphUp", 28).At(Edge.Top, 0, 4).Hidden().Into(out jiantoushang),
                Kit.Picture("Kit/GlyphDown", 28).At(Edge.Bottom, 0, -8).Into(out jiantouxia)
            )
            .Named("Offers")
            .With(offerFade = new CanvasGroup());
    }
}
