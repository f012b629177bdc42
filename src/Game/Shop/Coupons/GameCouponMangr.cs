namespace Veltrane.Game.Shop;

/// <summary>Activates coupons, which raise the coins of shop purchases for a while, and removes them when they end.</summary>
public sealed class GameCouponMangr : HolmarSingleton<GameCouponMangr>
{
    private const int FramesBetweenChecks = 20;

    /// <summary>The terms of the shop coupon that the player holds.</summary>
    public FCouponData? ShopCouponRow =>
        GetCouponDataInfo(ECouponType.ShopCoupon) is { } held ? GameCouponC.GetDataByID(held.CouponId) : null;

    private static GameCouponDataEntiy? Entiy => SaveDataManager.Instance.GetData<GameCouponDataEntiy>();

    private static DateTime Now => NetTimeTool.Instance.GetNetTime();

    /// <summary>Gives the coupon of the player's segment to a player who has never had one of that type.</summary>
    public void CheckOpenCoupon(ECouponType type)
    {
        // One that ran out while the game was closed must not pass for one that is held.
        FollowClock();
        var history = GameCouponDataEntiy.Current.OpenCouponId;
        if (ConstConfig.mData.coupon == 0 || history.Exists(id => GameCouponC.GetDataByID(id)?.type == (int)type))
            return;
        if (SaveDataManager.Instance.GetRfmLevel() >= 1 && GetCouponDataInfo(type) == null)
            SetCouponCoinfig(RfmConfigC.Config.couponId, type);
    }

    public void SetCouponCoinfig(int id, ECouponType type)
    {
        if (id < 1 || GameCouponC.GetDataByID(id) is not { } row || row.type != (int)type)
            return;
        var coupons = GameCouponDataEntiy.Current;
        coupons.CouponInfo.Add(
            new()
            {
                CouponId = id,
                CouponType = row.type,
                EndTime = Now.AddMinutes(row.time),
            }
        );
        coupons.OpenCouponId.Add(id);
        coupons.SetChange();
        TGATrackManager.AddKeyEvent("coupon_start", "couponid", id);
        EventListenerManager.Trigger(EGameEvet.AddShopCoupon);
    }

    public CouponDataInfo? GetCouponDataInfo(ECouponType type) => Entiy?.Held(type);

    public CouponDataInfo? GetCouponDataInfo(int id) =>
        Entiy?.CouponInfo.Find(coupon => coupon.IsHeld && coupon.CouponId == id);

    public void RemoveCoupon(CouponDataInfo coupon)
    {
        GameCouponDataEntiy.Current.CouponInfo.Remove(coupon);
        GameCouponDataEntiy.Current.SetChange();
        EventListenerManager.Trigger(EGameEvet.RemoveShopCoupon);
    }

    /// <summary>The time left as "29:59", "01:29:59" or "1d 01:00".</summary>
    public string GetCouponTime(ECouponType type) => TimeLeft(GetCouponDataInfo(type));

    public string GetCouponTime(int id) => TimeLeft(GetCouponDataInfo(id));

    protected override void OnFixedStep()
    {
        if (Clock.Frame % FramesBetweenChecks == 0)
            FollowClock();
    }

    private static void FollowClock()
    {
        foreach (var coupon in Entiy?.CouponInfo.ToList() ?? [])
        {
            var wasHeld = coupon.IsHeld;
            if (!coupon.FollowClock(Now, LengthOf(coupon)))
                continue;
            var coupons = GameCouponDataEntiy.Current;
            coupons.SetChange();
            if (coupon.IsSpent)
                coupons.CouponInfo.Remove(coupon);
            if (wasHeld && !coupon.IsHeld)
                EventListenerManager.Trigger(EGameEvet.RemoveShopCoupon);
            if (wasHeld || !coupon.IsHeld)
                continue;
            // The server will give again what it gave while the clock was ahead.
            coupons.CouponInfo.FindAll(IsFromAhead).ForEach(other => other.EndedAt = Now);
            EventListenerManager.Trigger(EGameEvet.AddShopCoupon);
        }
    }

    private static bool IsFromAhead(CouponDataInfo coupon) => coupon.EndTime - Now > LengthOf(coupon);

    private static TimeSpan LengthOf(CouponDataInfo coupon) =>
        TimeSpan.FromMinutes(GameCouponC.GetDataByID(coupon.CouponId)?.time ?? 0);

    private static string TimeLeft(CouponDataInfo? coupon)
    {
        var left = coupon?.EndTime > Now ? coupon.EndTime - Now : TimeSpan.Zero;
        return left.Days > 0 ? CountdownLabel.Precise(left) : TolvikTools.Format(left);
    }
}
