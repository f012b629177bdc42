/*
 * Shows the purchase offer in a dialog whose frame PassCheckBuyTip2 shares. Build makes the frame
 * and lets a pitch function fill the middle; OpenWindow then records how the offer came, shows the
 * price and listens for FinishPassCheckBuy. OnBuyClick only starts the purchase, and it is that
 * event which closes the window.
 */
namespace Veltrane.Game.Progression.Pass;

/// <summary>Offers the pass outside its own window, and closes when it has been bought.</summary>
public class PassCheckBuyTip : UiWindow
{
    private PriceTag numStr = null!;

    /// <summary>The last offer came by itself, which the report of a purchase tells.</summary>
    public static bool AutoPassTipBuy { get; set; }

    /// <param name="param">True when the pop-up queue has opened it.</param>
    public override void OpenWindow(object?[] param)
    {
        // Only a true in first place counts: null, an empty array or any other first value gives
        // false.
        AutoPassTipBuy = param is [true, ..];
        PassPurchase.Prepare(AutoPassTipBuy);
        numStr.Show(StrUtil.GetText("PASS_BUY", PassPurchase.Price));
        this.Listen(() => CloseUIWindow(isAnimator: false), EGameEvet.FinishPassCheckBuy);
        GameDotting.SetAfDotting(EAfDottingType.battlepass_allwindow_show);
    }

    public void OnBuyClick()
    {
        GameDotting.SetAfDotting(
            AutoPassTipBuy
                ? EAfDottingType.auto_battlepass_allwindow_buy_click
                : EAfDottingType.battlepass_allwindow_buy_click
        );
        PassPurchase.Buy();
    }

    /// <summary>
    /// T lets a derived window reuse the frame. The pitch gets the new panel, so that it can store
    /// nodes in the panel's own fields, as PassCheckBuyTip2 does.
    /// </summary>
    protected static Node Build<T>(Func<T, Node> pitch)
        where T : PassCheckBuyTip, new() =>
        Kit.Dialog<T>(
            "PASS_OFFER_TITLE",
            Kit.Large,
            panel =>
                [
                    Kit.Picture("PassCheck/poster").AddChildren(Kit.Showpiece("PassCheck/ticket", 200).Pulsing()),
                    pitch(panel),
                    Kit.Footer(Kit.PriceButton(panel.OnBuyClick, size: Kit.BigButton).Into(out panel.numStr)),
                ],
            ribbon: Tone.Gold
        );

    [Template(nameof(PassCheckBuyTip), PrefabType.UI)]
    private static Node BuildPlain() =>
        Build<PassCheckBuyTip>(_ =>
            Kit.Column(
                8,
                Perk("Icons/Crown", "PASS_PERK_STEPS"),
                Perk("PassCheck/box4closed", "PASS_PERK_CHESTS"),
                Perk("Icons/CoinsSmall", "PASS_PERK_COINS")
            )
        );

    private static Node Perk(string icon, string key) =>
        Kit.ListRow(800, Kit.Picture(icon, 48), Kit.Body(key).Growing());
}
