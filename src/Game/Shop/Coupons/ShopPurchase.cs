namespace Veltrane.Game.Shop;

/// <summary>
/// A purchase takes the coupon that has raised its coins with it as the store delivers, so that a second one, made before
/// the first is verified, cannot use it again.
/// </summary>
[PurchaseRule(PurchaseType.SHOP)]
public sealed class ShopPurchase : PurchaseRule
{
    public override bool PaysAsListed => true;

    public override void OnDelivered(BuyVerificationInfo purchase)
    {
        var coupons = GameCouponMangr.Instance;
        if (purchase.Coins == 0 || coupons.ShopCouponRow is not { } coupon)
            return;
        // One that has come since the store's dialog opened is kept for the next purchase.
        if (
            purchase.Coins
            != PurchaseCredit.CoinsNow(purchase, GameActivityItemInfoC.GetDataByID(purchase.BuyItemId)!, shown: null)
        )
            return;
        if (coupon.close == 1)
            coupons.RemoveCoupon(coupons.GetCouponDataInfo(ECouponType.ShopCoupon)!);
        TGATrackManager.AddKeyEvent("coupon_buy", "pay_success_id", purchase.BuyItemId);
    }
}
