namespace Veltrane.Game.Shop;

/// <summary>The shop coupons.</summary>
[Form("gameCoupon")]
public sealed class GameCouponC : Table<GameCouponC, FCouponData>
{
    protected override string MissMessage(int id) => $"GameCouponC not find id: {id}";
}

/// <summary>One coupon.</summary>
public sealed class FCouponData
{
    public int id;
    public int type;

    /// <summary>Minutes that it stays valid.</summary>
    public int time;

    /// <summary>The coins credited, in percent of those bought.</summary>
    public int discount;

    /// <summary>1 when the first purchase uses it up.</summary>
    public int close;

    public int Apply(int coins) => (int)((long)coins * discount / 100);
}
