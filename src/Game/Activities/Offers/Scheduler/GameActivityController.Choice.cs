using Veltrane.Game.Activities.WishingWheel;

namespace Veltrane.Game.Activities.Offers;

// Choosing the offer to open. Each choice answers the offer's id, or 0, and shows its panel at once with isOpen.
public sealed partial class GameActivityController
{
    private const int BigGold = (int)ItemActivityType.FIRST_BIG_GOLD;
    private const int LastLevelWithoutBigGold = 100;
    private const int LastBigGoldDay = 2;

    /// <summary>The open offer whose turn is next in the rotation.</summary>
    public static int ShowNextId { get; private set; }

    private static bool HoldsCoupon => GameCouponDataEntiy.Current.Holds(ECouponType.ShopCoupon);

    /// <summary>The wishing wheel is only worth showing while it can be spun.</summary>
    private static bool IsWorthShowing(FGameActivityInfo row) =>
        row.id != (int)ItemActivityType.WishingWheel
        || PlayerItemManager.GetItemCount(commonRewardType.WishingWheel) >= WishingWheelSpinC.GetDataByID(1)?.consume;

    /// <summary>A limited offer in which nothing was ever bought: by map level at first, later one a day by group.</summary>
    public static int CheckOpenLimitPurchaseActivity(bool isOpen)
    {
        if (HoldsCoupon)
            return 0;
        var candidates = GameFestivalActivityC
            .GetDataList()
            .Where(row =>
                IsLimited(row)
                && !GetLimitPurchase(row.id)
                && CheckOpenActivityGroup(row.id)
                && CheckOpenActivity(row.id)
            );
        return Open(
            MapLevel > Config.ActivityOpen200 ? TakeTodaysOffer(candidates) : OfferForLevel(candidates),
            isOpen
        );
    }

    public static int OpenFestivalActivity(bool isOpen) =>
        Open(
            GameFestivalActivityC
                .GetDataList()
                .Find(row => KindOf(row) == ActivityType.Type1 && CheckOpenDate(row.id) && CheckOpenActivity(row.id))
                ?.id
                ?? 0,
            isOpen
        );

    /// <summary>Whether a player who has never paid is still to see the big coin pack today.</summary>
    public static bool IsBigGoldDue() =>
        !HoldsCoupon
        && PlayerDataEntity.Current.payCount == 0
        && MapLevel > LastLevelWithoutBigGold
        && entity is { BuyBigGold: 0, BigDayCount: <= LastBigGoldDay }
        && RowOf(BigGold) is { isCloseActivity: 0 }
        && CheckOpenActivity(BigGold);

    public static int OpenBigGoldActivity(bool isOpen)
    {
        if (!IsBigGoldDue())
            return 0;
        entity.BuyBigGold = 1;
        return Open(BigGold, isOpen);
    }

    /// <summary>The big coin pack, else a calendar offer, else the next of those that are open.</summary>
    public static int CheckNextOpenActivity(bool isOpen)
    {
        if (OpenBigGoldActivity(isOpen) is not 0 and var pack)
            return pack;
        if (OpenFestivalActivity(isOpen) is not 0 and var festival)
            return festival;
        var next = ShowOpenActivity(isOpen);
        if (next != 0)
            ReportFailure("fail_other");
        return next;
    }

    /// <summary>Takes the open offers in turn, from the first again when the one that was due has closed.</summary>
    public static int ShowOpenActivity(bool isOpen)
    {
        var offers = GetNormalActivityOpenList();
        if (offers.Count == 0)
            return 0;
        var turn = Math.Max(offers.IndexOf(ShowNextId), 0);
        ShowNextId = offers.Count == 1 ? 0 : offers[(turn + 1) % offers.Count];
        return Open(offers[turn], isOpen);
    }

    private static List<int> GetNormalActivityOpenList() =>
        [
            .. OpenRows
                .Where(row => KindOf(row) is not (ActivityType.Type4 or ActivityType.Type10) && IsWorthShowing(row))
                .Select(row => row.id),
        ];

    private static int TakeTodaysOffer(IEnumerable<FGameActivityInfo> candidates)
    {
        var today = candidates.FirstOrDefault(row =>
            row.group == entity.DayOpenActivityGroup && entity.IsDayOpenActivityGroup != 1
        );
        if (today != null)
            entity.IsDayOpenActivityGroup = 1;
        return today?.id ?? 0;
    }

    private static int OfferForLevel(IEnumerable<FGameActivityInfo> candidates)
    {
        const int fiveDays = (int)ItemActivityType.PurchaseDaysReward;
        var offer = candidates.FirstOrDefault(row =>
            row.OpenLevel.Exists(range => range.minLevel <= MapLevel && MapLevel < range.maxLevel)
        );
        if (offer?.id == (int)ItemActivityType.LimiActivity1 && ConstConfig.mData.openPurchaseReward == 1)
            return CheckOpenActivity(fiveDays) ? fiveDays : 0;
        return offer?.id ?? 0;
    }

    private static int Open(int id, bool isOpen)
    {
        DebugEx.Log("CheckNextActivity  chose {0}", id);
        if (id != 0)
            OpenActivity(id, isOpen, isTop: false);
        return id;
    }
}
