/*
 * Lays out the wishing wheel's shop, with the wheel and the number of wishes on the left and two
 * offer cards on the right. The fields caught here are what the other half of the class works
 * with. Layers follow the order of the list: the bonus burst lies over the cards, and the confetti
 * and the bet banner come last, above everything else.
 */
using Veltrane.Game.Activities.Offers;

namespace Veltrane.Game.Activities.WishingWheel;

public sealed partial class WishingWheelBuyPanel
{
    /// <summary>
    /// The two halves mirror each other around the middle. The burst and its sparkles share GoodsX
    /// and BonusY, so moving one of these constants keeps them together.
    /// </summary>
    private const float WheelX = -330,
        GoodsX = 330,
        BonusY = 44,
        BonusScale = 0.85f;

    /// <summary>
    /// The wheel is built empty and shows no sectors until its Init is given an id.
    /// </summary>
    private UIWishingWheelTurntableController wheel = null!;
    private BetBanner banner = null!;
    private Node dispoint = null!,
        confetti = null!,
        sparkles = null!;
    /// <summary>
    /// Both start without a value, which has to be set once the panel is open.
    /// </summary>
    private Label discount = null!,
        wishes = null!;

    /// <summary>The burst that shows the bonus.</summary>
    internal static Node BonusBurst(out Label percent) =>
        Kit.Picture("ShopPanel/Burst", 170)
            .Named("dispoint")
            .Turned(-10)
            .AddChildren(
                Kit.Value("", TextLook.Title.Sized(46)).Sized(124, 58).At(0, 14).Named("Discount").Into(out percent),
                Kit.Text("WISH_MORE", TextLook.Title.Sized(24)).Sized(104, 32).At(0, -26)
            );

    /// <summary>
    /// The close button goes through AskToClose and is tied to Rules.IsMove, read through a
    /// function so that it follows the wheel's state after building. The cards get the indexes 0
    /// and 1, and only the second is golden.
    /// </summary>
    [Template(nameof(WishingWheelBuyPanel), PrefabType.UI)]
    private static Node Build() =>
        Kit.Panel<WishingWheelBuyPanel>(
            panel =>
                [
                    Kit.Layer(
                            "Screen",
                            Kit.Scenery("Wheels/Night"),
                            Kit.Twinkles(1300, 300).At(0, 220),
                            new UIWishingWheelTurntableController()
                                .Build(new WheelLook("Night", "Pearl", LampRing.Super))
                                .At(WheelX, 14)
                                .Into(out panel.wheel),
                            Kit.Pill("ItemIcon/iconItem_1067", width: 190).At(WheelX, -314).Into(out panel.wishes),
                            Kit.Ribbon("WISH_TITLE", 540, Tone.Purple).At(GoodsX - 20, 312),
                            Kit.Text("WISH_PITCH", TextLook.Outlined.Sized(27)).Sized(600, 74).At(GoodsX, 222),
                            Kit.Row(24, OfferCard.Build(0, isGolden: false), OfferCard.Build(1, isGolden: true))
                                .At(GoodsX, -62),
                            Kit.Countdown(200).At(GoodsX, -335).Into(out panel.endTime),
                            BonusBurst(out panel.discount)
                                .At(GoodsX, BonusY)
                                .Scaled(BonusScale)
                                .Into(out panel.dispoint),
                            Kit.SparkleBurst(220).At(GoodsX, BonusY).Into(out panel.sparkles),
                            Kit.CloseButton(panel.AskToClose)
                                .With(new BusyGrey(() => Rules.IsMove))
                                .Pin(Edge.TopRight, -20, -16),
                            Kit.Confetti().Into(out panel.confetti),
                            BetBanner.Build().Into(out panel.banner)
                        )
                        .FadingIn(),
                ],
            PanelMotion.None
        );
}
