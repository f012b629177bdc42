/*
 * Ties names to the offer ids that are cast to int for row lookups and matched against saved
 * records, so a changed number points the code at another offer.
 */
namespace Veltrane.Game.Activities.Offers;

/// <summary>The offers that the code names, by their row in the table of offers.</summary>
public enum ItemActivityType
{
    HALF_DISCOUNT = 1,
    THANKSGIVING_OFFER = 2,
    UNMISSABLE_DEAL = 3,
    BLACK_FRIDAY_DEAL = 4,
    CHRISTMAS_COINS = 5,
    CHRISTMAS_GIFT = 6,
    MONTH_COINS = 7,
    SUPER_MONTH_SALE = 8,
    WEEKEND_COINS = 9,
    SUPER_WEEKEND_SALE = 10,
    BONUS_GIFT = 100,
    PROCESS_BOOSTER = 101,
    FIRST_RECHARGE_COIN = 200,
    FIRST_RECHARGE_PACK = 201,
    FIRST_BIG_GOLD = 230,
    PACK_OF_PROPS = 300,
    PACK_OF_LIVES = 301,
    CLEAR_UP_OBSTACLES = 304,
    PurchaseDaysRewardInstall = 547,
    LimiActivity1Install = 548,
    PurchaseDaysReward = 549,
    LimiActivity1 = 550,
    OPEN_CARD = 580,
    /// <summary>
    /// OpenOfferOf falls back on this for Type6, and only while its record is open.
    /// </summary>
    CHAPTER_ACTIVITY = 561,
    WishingWheel = 586,
    PACK_OF_PULS = 1011,
    PACK_OF_TIKETS = 1012,
    PACK_OF_START = 1013,
}
