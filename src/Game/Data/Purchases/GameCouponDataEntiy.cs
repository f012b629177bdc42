namespace Veltrane.Game.Data;

/// <summary>The shop coupons that the player holds, and those ever granted.</summary>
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

    public bool Holds(ECouponType type) => CouponInfo.Exists(coupon => coupon.CouponType == (int)type);
}

/// <summary>A held coupon, which ends in the server's time.</summary>
public class CouponDataInfo
{
    public int CouponId;
    public int CouponType;
    public DateTime EndTime;
}

/// <summary>The kinds of coupon.</summary>
public enum ECouponType
{
    ShopCoupon = 1,
}
