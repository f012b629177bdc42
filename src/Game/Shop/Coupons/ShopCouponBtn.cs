/*
 * Combines the coupon ticket with a countdown that is refreshed each second while the button is
 * enabled. Nothing here shows the button again once UpdateTime has hidden it.
 */
namespace Veltrane.Game.Shop;

/// <summary>The held coupon with its countdown, as a button that explains it. It hides when the coupon has gone.</summary>
public sealed class ShopCouponBtn : Component
{
    private Label TimeText = null!;

    public static Node Build()
    {
        var button = new ShopCouponBtn();
        var face = Kit.Box(
            150,
            100,
            ShopCouponTab.Build(120).At(0, 16),
            Kit.Countdown(170).Scaled(0.8f).At(0, -30).Into(out button.TimeText)
        );
        return Kit.Tappable(face, OpenCoupon).Named("Coupon").With(button);
    }

    /// <summary>
    /// The 0 is a mere marker: ShopCouponPanel checks whether it got a parameter, and with one its
    /// button closes without queueing the shop.
    /// </summary>
    public static void OpenCoupon() => OpenPanelMangr.OpenUIWindow(nameof(ShopCouponPanel), 0);

    public void UpdateTime()
    {
        TimeText.Text = GameCouponMangr.Instance.GetCouponTime(ECouponType.ShopCoupon);
        if (GameCouponMangr.Instance.GetCouponDataInfo(ECouponType.ShopCoupon) == null)
            Node.Active = false;
    }

    protected override void OnEnable() => CallEvery(0, 1, UpdateTime);

    protected override void OnDisable() => CancelCalls();
}
