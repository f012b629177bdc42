/*
 * Shows one sale and turns the player's choice into a single callback to the store. Open hands
 * over the sale, and OpenWindow fills the parts that Build created and hooks the removal of the
 * window. The buttons only record an answer and close the window; the callback is posted when the
 * node is removed. A dialog that is refused never gets that far, so Open reports that purchasing
 * is unavailable instead.
 */
namespace Veltrane.Game.Platform;

/// <summary>The till of the <see cref="LocalStore"/>. However it goes away, the store gets exactly one answer.</summary>
public sealed class LocalStoreDialog : UiWindow<LocalStoreDialog.Sale>
{
    /// <summary>Over the spinner that the game shows during a purchase.</summary>
    private const int SortOrder = 1500;
    private const int MostGoodsShown = 6;

    private Label price = null!;
    private Label goodsName = null!;
    private Node goods = null!;
    private Action? pay;
    private Action<PurchaseFailure>? fail;
    private Action? answer;
    private bool isShown;

    public sealed record Sale(StoreProduct Product, StoreBasket Basket, Action Pay, Action<PurchaseFailure> Fail);

    public static void Open(StoreProduct product, StoreBasket basket, Action pay, Action<PurchaseFailure> fail) =>
        UIManager.Instance.AddUI(
            nameof(LocalStoreDialog),
            till => till.Require<LocalStoreDialog>().Init(new Sale(product, basket, pay, fail)),
            refused: () => fail(PurchaseFailure.PurchasingUnavailable)
        );

    /// <summary>A double tap on a price must not also land on the button that comes up under it.</summary>
    public override void OpenPanelOver() => isShown = true;

    protected override void OpenWindow(Sale sale)
    {
        isShown = false;
        price.Text = sale.Product.PriceText;
        // Of eight goods only the first six get an icon; a basket without goods hides the row.
        ItemIcon.ShowAll(goods, sale.Basket.Items.Take(MostGoodsShown));
        goods.Active = sale.Basket.Items.Count > 0;
        goodsName.SetKey(NameOf(sale));
        (pay, fail, answer) = (sale.Pay, sale.Fail, null);
        // The answer is read at removal, not here. Paying has left the pay action in it and
        // declining a PaymentDeclined failure; if it is still null, the window went away without a
        // choice and the purchase counts as cancelled.
        Node.Require<UiObject>().Removed += () => World.Post(answer ?? Failing(PurchaseFailure.UserCancelled));
        Node.Require<Canvas>().SortOrder = SortOrder;
        Node.GetOrAdd<AutoSetCanvas>().SetSortOrder(SortOrder);
    }

    /// <summary>
    /// The subscription arm comes first and ignores the basket's type, so a subscription sold as
    /// PASS_CHECK is still titled as a subscription.
    /// </summary>
    private static string NameOf(Sale sale) =>
        sale.Basket.Type switch
        {
            _ when sale.Product.Kind == ProductKind.Subscription => "SUBSCRIPTION_TITLE",
            PurchaseType.PASS_CHECK => "STORE_PASS",
            PurchaseType.STORAGE_PIG => "STORE_PIGGY_BANK",
            PurchaseType.PaidWheel => "STORE_WHEEL_SPIN",
            _ => "STORE_PACK",
        };

    private Action Failing(PurchaseFailure reason) => () => fail?.Invoke(reason);

    private void Answer(Action? chosen)
    {
        // Presses are dropped until OpenPanelOver has run, those on the close button included.
        if (!isShown)
            return;
        // The first choice stands, so a second press while the window closes cannot turn a payment
        // into a refusal. Closing passes null, which leaves the answer open for the removal
        // handler to treat as a cancellation.
        answer ??= chosen;
        CloseUIWindow(isAnimator: false);
    }

    /// <summary>
    /// The heading, price and goods row are stored in the window's fields here, and OpenWindow
    /// relies on them. Their texts are placeholders that each sale replaces.
    /// </summary>
    [Template(nameof(LocalStoreDialog), PrefabType.UI, UiType = UiType.FullTop, MatchType = UIMatchType.TAuto)]
    private static Node Build() =>
        Kit.Dialog<LocalStoreDialog>(
            "STORE_TITLE",
            Kit.Medium,
            till =>
                [
                    Kit.Row(
                        24,
                        Kit.Picture("ShopPanel/img_shop_basket", 96),
                        Kit.Heading("STORE_PACK").Into(out till.goodsName),
                        Kit.Value("", TextLook.Prize).Into(out till.price)
                    ),
                    Kit.Row(8).Into(out till.goods),
                    Kit.Body("STORE_NO_CHARGE"),
                    Kit.Footer(
                        Kit.Secondary(
                            "STORE_DECLINE",
                            () => till.Answer(till.Failing(PurchaseFailure.PaymentDeclined))
                        ),
                        Kit.Primary("STORE_PAY", () => till.Answer(till.pay))
                    ),
                ],
            onClose: till => till.Answer(null),
            ribbon: Tone.Blue
        );
}
