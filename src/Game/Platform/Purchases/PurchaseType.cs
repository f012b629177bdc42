namespace Veltrane.Game.Platform;

/// <summary>Where a purchase is made. In an offer's row it decides how the coins are scaled and what else follows.</summary>
public enum PurchaseType
{
    Non,
    COIN,
    LIFETIME,
    FIRST_RECHARGE,
    FIRST_PURCHASEPACK,
    PASS_CHECK,
    SHOP,
    ACTIVITY,
    CHRISTMAS_GIFT,
    DICE,
    STORAGE_PIG,
    MEIRENYU,
    HAIDIBAOZANG,
    JUCIE,
    ZHANGYU,
    WISHINGWHEEL = 16,
    Thanksgiving,
    PaidWheel,
    StartBoxTime = 30,
    GiftCardClimb = 38,
}
