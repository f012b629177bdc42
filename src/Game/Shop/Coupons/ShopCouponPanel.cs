/*
 * Shows the held coupon's percentage and a countdown refreshed each second. How it was opened
 * decides what the button does: IsOpenShop, set in OpenWindow, makes OpenShop queue the shop
 * before closing.
 */
namespace Veltrane.Game.Shop;

/// <summary>Shows the shop coupon and its time. Opened by the home queue, without parameters, it leads on to the shop.</summary>
public sealed class ShopCouponPanel : UiWindow
{
    private Label Discount = null!,
        TimeText = null!;
    private bool IsOpenShop;

    public override void OpenWindow(object?[] param)
    {
        // True for a null or empty array; one element of any value makes it false.
        IsOpenShop = param is not [_, ..];
        // Fills the labels at once, as the timer first fires after a second.
        UpdateTime();
        CallEvery(1, 1, UpdateTime);
        TGATrackManager.AddKeyEvent("coupon_show");
    }

    public void UpdateTime()
    {
        var coupons = GameCouponMangr.Instance;
        // Once no coupon is held, both labels keep what they last showed.
        if (coupons.ShopCouponRow is { } coupon)
            (TimeText.Text, Discount.Text) = (
                coupons.GetCouponTime(ECouponType.ShopCoupon),
                StrUtil.Percent(coupon.discount)
            );
    }

    public void OpenShop()
    {
        var queue = WindowsTaskManager.Instance;
        if (IsOpenShop)
            queue.InsertWindowInfo(queue.GetTaskInfo(EWindowTaskType.ENormal, QueueID.ShopPanel));
        // Cleared so that a second press while the window closes does not queue the shop twice.
        IsOpenShop = false;
        CloseUIWindow();
    }

    /// <summary>
    /// Stops the refresh that OpenWindow started.
    /// </summary>
    protected override void OnDisable() => CancelCalls();

    [Template(nameof(ShopCouponPanel), PrefabType.UI)]
    private static Node Build() =>
        Kit.Dialog<ShopCouponPanel>(
            "COUPON_TITLE",
            Kit.Medium,
            panel =>
                [
                    Kit.Box(
                        400,
                        200,
                        Kit.Picture("ShopPanel/Coupon", 380, 200)
                            .Turned(4)
                            .AddChildren(
                                Kit.Value("", TextLook.Prize.Sized(72))
                                    .Sized(210, 96)
                                    .At(56, 2)
                                    .Into(out panel.Discount)
                            ),
                        Kit.Twinkles(420, 200)
                    ),
                    Kit.Body("COUPON_TEXT"),
                    Kit.Countdown().Into(out panel.TimeText),
                    Kit.Footer(Kit.Primary("COUPON_USE", panel.OpenShop)),
                ],
            ribbon: Tone.Gold
        );
}
