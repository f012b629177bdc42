/*
 * Offers a spin inside a dialog and leaves the purchase itself to the wheel's rules. The type
 * argument chooses those rules, so a subclass adds only its template and its wheel's emblem. Build
 * creates the labels empty, and OpenWindow fills them from the row that the rules hold at that
 * moment. The button calls Buy on the same rules, and the callback given to it closes the window.
 */
namespace Veltrane.Game.Activities.Wheels;

/// <summary>Sells one spin of a paid wheel by showing its big prize.</summary>
public abstract class SpinOfferPanel<TSystem> : UiWindow
    where TSystem : PaidWheelSystem<TSystem>, new()
{
    private Label coinNum = null!;
    private Label buyPrice = null!;

    /// <summary>
    /// The shared instance, so the offer and the wheel behind it work on the same row and the same
    /// purchase.
    /// </summary>
    private static TSystem Rules => DravikSingletion<TSystem>.Instance;

    public override void OpenWindow(object?[] param)
    {
        // Without a row there is nothing to sell: the labels keep their texts and no showing is
        // reported.
        if (Rules.Row is not { } row)
            return;
        coinNum.Text = Kit.Grouped(row.TopPrize);
        // A missing price leaves the button without a text.
        buyPrice.Text = PaidWheelPurchase.PriceOf(row.PayId) ?? "";
        GameDotting.SetAfDotting(EAfDottingType.super_spin_nowwindow);
    }

    public void CloseClick() => CloseUIWindow(isAnimator: false);

    /// <summary>
    /// The labels are caught while the tree is built, the price being the text of the button
    /// itself, so OpenWindow can rely on both.
    /// </summary>
    protected static Node Build<T>(string emblem)
        where T : SpinOfferPanel<TSystem>, new() =>
        Kit.Dialog<T>(
            "WHEEL_STAY_TITLE",
            Kit.Medium,
            panel =>
                [
                    Kit.Row(
                        40,
                        Kit.Showpiece(emblem, 220),
                        Kit.Column(
                            Kit.Heading("WHEEL_STAY_TEXT", 340),
                            Kit.Amount("Icons/Coin", "", TextLook.Prize).Into(out panel.coinNum)
                        )
                    ),
                    Kit.Footer(
                        Kit.Primary("", panel.ButtonSpinBuy, Kit.BigButton)
                            .Named("ButtonSpinBuy")
                            .Into(out panel.buyPrice)
                    ),
                ],
            onClose: panel => panel.CloseClick(),
            ribbon: Tone.Purple
        );

    private void ButtonSpinBuy()
    {
        GameDotting.SetAfDotting(EAfDottingType.super_spin_nowwindow_click);
        // The click alone leaves the window open; reporting success and closing wait for the
        // callback.
        Rules.Buy(() =>
        {
            GameDotting.SetAfDotting(EAfDottingType.super_spin_nowwindow_success);
            CloseClick();
        });
    }
}

/// <summary>Shown once to a player who is about to leave the cheaper wheel unspun.</summary>
public sealed class UIPayTurntableBuy : SpinOfferPanel<PayTurntableSystem>
{
    [Template(nameof(UIPayTurntableBuy), PrefabType.UI, UiType = UiType.SecondTop)]
    private static Node Build() => Build<UIPayTurntableBuy>(PaidWheelTier.Super.Emblem);
}

/// <summary>The same for the offer's dearer wheel. Nothing opens it.</summary>
public sealed class UIPayTurntableBuy599 : SpinOfferPanel<PayTurntable599System>
{
    [Template(nameof(UIPayTurntableBuy599), PrefabType.UI, UiType = UiType.SecondTop)]
    private static Node Build() => Build<UIPayTurntableBuy599>(PaidWheelTier.Mega.Emblem);
}
