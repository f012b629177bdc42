namespace Veltrane.Game.Data;

/// <summary>The shop coupons that the player holds or may hold again once the clock is right, and those ever granted.</summary>
public class GameCouponDataEntiy() : BaseEntity<GameCouponDataEntiy>(GameInterface.GameCoupon)
{
    public List<CouponDataInfo> CouponInfo
    {
        get;
        set => Replace(ref field, value);
    } = [];

    public List<int> OpenCouponId
    {
        get;
        set => Replace(ref field, value);
    } = [];

    public bool Holds(ECouponType type) => Held(type) != null;

    public CouponDataInfo? Held(ECouponType type) =>
        CouponInfo.Find(coupon => coupon.IsHeld && coupon.CouponType == (int)type);

    /// <summary>Takes the coupons that another copy of the save holds and has not used.</summary>
    public void TakeOver(IEnumerable<GameCouponDataEntiy> others) =>
        CouponInfo = [
            .. CouponInfo,
            .. others
                .SelectMany(other => other.CouponInfo)
                .Where(coupon => coupon.IsHeld && !CouponInfo.Exists(own => own.EndTime == coupon.EndTime)),
        ];
}

/// <summary>A coupon, which ends in the server's time.</summary>
public class CouponDataInfo : TimedHolding
{
    public int CouponId;
    public int CouponType;
}

/// <summary>The kinds of coupon.</summary>
public enum ECouponType
{
    ShopCoupon = 1,
}
