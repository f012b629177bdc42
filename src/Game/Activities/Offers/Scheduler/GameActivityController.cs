using Veltrane.Game.Shop;

namespace Veltrane.Game.Activities.Offers;

/// <summary>
/// Schedules the limited-time offers, which are the rows of <see cref="GameFestivalActivityC"/>. An offer is closed, open
/// or frozen, and all of that is in the save, so the operations are static. The instance only listens for the player's
/// arrivals home. This file holds the questions.
/// </summary>
public sealed partial class GameActivityController : HolmarSingleton<GameActivityController>
{
    /// <summary>The multiple to which the coins of a package are rounded up.</summary>
    public const int CoinRounding = 1000;

    private const int MostLimitedOffers = 3;

    /// <summary>The offer level that the GM panel forces; 0 for none.</summary>
    public static int debugActivityLevel { get; set; }

    public static GameActivityEntity entity => GameActivityEntity.Current;

    public static DateTime NowTime => NetTimeTool.Instance.GetLocalNetTime();

    private static int MapLevel => MapDataEntity.Current.LevelID;

    private static IEnumerable<FGameActivityInfo> OpenRows =>
        entity.ActivityInfos.Select(info => RowOf(info.activityId)).OfType<FGameActivityInfo>();

    public static OpenActivityInfo? GetActivityInfo(int id) =>
        SaveDataManager.Instance.GetData<GameActivityEntity>()?.ActivityInfos.Find(info => info.activityId == id);

    public static CloseActivityInfo? GetCloseActivityInfo(int id) =>
        SaveDataManager.Instance.GetData<GameActivityEntity>()?.CloseActivityInfos.Find(info => info.activityId == id);

    /// <summary>Whether anything was ever bought in the offer.</summary>
    public static bool GetLimitPurchase(int activityId) => entity.BuyFinishActivity.Contains(activityId);

    /// <summary>Whether the offer allows another purchase.</summary>
    public static bool CheckBuyCount(int activityId) =>
        RowOf(activityId) is { } row
        && (row.buyCount == -1 || entity.BuyFinishActivity.Count(id => id == activityId) < row.buyCount);

    /// <summary>Whether there is room for another limited offer.</summary>
    public static bool CheckLimitPurchaseCount() => OpenRows.Count(IsLimited) < MostLimitedOffers;

    /// <summary>False while the offer, or a limited offer of its group, is open.</summary>
    public static bool CheckOpenActivityGroup(int activityid) =>
        GetActivityInfo(activityid) == null
        && !OpenRows.Any(open => IsLimited(open) && open.group == RowOf(activityid)?.group);

    public static int GetActivityLevel() =>
        GameSetting.Instance.IsEnableGmMode && debugActivityLevel != 0 ? debugActivityLevel : 1;

    public static List<BuyItem> GetBuyItems(int activityid) =>
        RowOf(activityid) is { } row ? GameFestivalActivityC.GetButItemList(row, GetActivityLevel()) : [];

    public static int GetOpenCount(int id) => entity.OpenCount.GetValueOrDefault(id);

    /// <summary>An activity's offer has no end of its own, and one with a gift that was earned waits for that to be taken.</summary>
    public static bool IsEndTime(OpenActivityInfo info) =>
        RowOf(info.activityId) is not { } row
        || (!IsSoldInActivity(row) && EndOf(info, row) <= NowTime && !GetBuyItems(row.id).Exists(IsEarnedGift));

    /// <summary>Whether none of the activities that sell the offer is running.</summary>
    public static bool CheckModeIsClose(FGameActivityInfo activityInfo) =>
        !SellersOf(activityInfo).Any(system => system.CheckActivityOpen());

    /// <summary>Whether an activity's offer has outlived it, so that what it sells is of no more use.</summary>
    public static bool HasSellerEnded(int id) => RowOf(id) is { } row && SellersOf(row).Any() && CheckModeIsClose(row);

    /// <summary>What an open offer has left, which for an activity's offer is the activity's time; never negative.</summary>
    public static TimeSpan GetTimeLeft(int id)
    {
        if (GetActivityInfo(id) is not { } info || RowOf(id) is not { } row)
            return TimeSpan.Zero;
        var times = IsSoldInActivity(row)
            ? SellersOf(row).Select(system => system.GetCountDownTime())
            : [EndOf(info, row) - NowTime];
        return times.LastOrDefault(left => left > TimeSpan.Zero);
    }

    public static string GetEndTimeStr(int id) => CountdownLabel.Precise(GetTimeLeft(id));

    /// <summary>Whether today is one of a calendar offer's days. None is until the server has told the time.</summary>
    public static bool CheckOpenDate(int id) =>
        NetTimeTool.Instance.IsGetNetDone && RowOf(id) is { } row && IsOfferDay(row, NowTime, MapLevel);

    public static bool IsOfferDay(FGameActivityInfo row, DateTime day, int mapLevel)
    {
        if (row.DateTime is not [var first, ..])
            return false;
        var last = row.DateTime.ElementAtOrDefault(1) ?? first;
        var isWithinDays = first.day <= day.Day && day.Day <= last.day;
        var isWeekday = (int)day.DayOfWeek == first.day || (int)day.DayOfWeek == last.day;
        return (OpenType)row.openType switch
        {
            OpenType.OpenType1 => first.month == day.Month && last.month == day.Month && isWithinDays,
            OpenType.OpenType2 => isWithinDays,
            OpenType.OpenType3 => isWeekday,
            OpenType.OpenType4 => isWeekday && mapLevel > (row.OpenLevel.FirstOrDefault()?.minLevel ?? 0),
            _ => false,
        };
    }

    /// <summary>Scales coins to a map level, and rounds them up to a multiple of <paramref name="integer"/>.</summary>
    public static int GetActivityCoinCount(int levelId, int num, int integer = CoinRounding)
    {
        var scaled = (int)((float)num * ActivityCoinRewardbetC.BetAt(levelId) / ActivityCoinRewardbetC.Whole);
        return (scaled + integer - 1) / integer * integer;
    }

    /// <summary>Whether the campaign that brought the player bears a label.</summary>
    public static bool CheckCampaign(string campaign) =>
        campaign != UserManager.UserInstall
        && SaveDataManager.Instance.GetData<AFPlayerDataEntity>()?.GetUserconversionData()?.campaign is [_, ..] name
        && name.Contains(campaign, StringComparison.Ordinal);

    /// <summary>Whether the row is an activity's own offer, which lives as long as that runs.</summary>
    public static bool IsSoldInActivity(FGameActivityInfo row) => row.ActivityModel.Count > 0;

    private static FGameActivityInfo? RowOf(int id) => GameFestivalActivityC.GetDataByID(id);

    private static IEnumerable<BaseGameActivitySystem> SellersOf(FGameActivityInfo row) =>
        row
            .ActivityModel.Select(model =>
                GameActivitySystemManager.GetSystemByActivityBuyId<BaseGameActivitySystem>(model.modelId)
            )
            .OfType<BaseGameActivitySystem>();

    private static ActivityType KindOf(FGameActivityInfo row) => (ActivityType)row.type;

    private static bool IsLimited(FGameActivityInfo row) => KindOf(row) == ActivityType.Type6;

    private static bool IsBought(BuyItem package) =>
        PlayerBuyMangr.buyData.FinishActivityBuyIds.ContainsKey(package.itemID);

    /// <summary>Whether everything that unlocks a free package is paid for, and the package not yet taken.</summary>
    private static bool IsEarnedGift(BuyItem package) =>
        GameActivityItemInfoC.GetDataByID(package.itemID) is { FinishIds: { Count: > 0 } needed }
        && !IsBought(package)
        && needed.TrueForAll(id =>
            PlayerBuyMangr.buyData.FinishActivityBuyIds.ContainsKey(id.Value) || PlayerBuyMangr.IsAwaited(id.Value)
        );

    private static DateTime EndOf(OpenActivityInfo info, FGameActivityInfo row)
    {
        // No offer outlasts its time because the clock has been set back since it opened.
        if (info.openTime > NowTime)
        {
            info.openTime = NowTime;
            entity.SetChange();
        }
        return info.openTime.AddMinutes(row.time);
    }
}
