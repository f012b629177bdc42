namespace Veltrane.Game.Shop;

/// <summary>The little ticket that says that a shop coupon is held.</summary>
public sealed class ShopCouponTab : Component
{
    public static Node Build(float width) =>
        Wobble.Around(Kit.Picture("ShopPanel/CouponSmall", width, width / 2)).With(new ShopCouponTab());

    protected override void OnEnable() => Node.Require<Animator>().Play(Wobble.Shaking);
}
