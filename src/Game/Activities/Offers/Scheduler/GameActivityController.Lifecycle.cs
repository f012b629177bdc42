namespace Veltrane.Game.Activities.Offers;

// Opening, closing and freezing an offer, and what a new day changes.
public sealed partial class GameActivityController
{
    private const int WishesAtOpening = 20;
    private const int FirstDailyGroup = 2,
        LastDailyGroup = 6;

    /// <summary>Whether the offer may open now. A freeze that has passed is forgotten.</summary>
    public static bool CheckOpenActivity(int activityid)
    {
        if (
            RowOf(activityid) is not { isCloseActivity: not 1 } row
            || !UIManager.IsExitAsset(row.uiFileName)
            || !UIManager.IsExitAsset(row.btnFile)
            || !CheckBuyCount(activityid)
        )
            return false;
        if (GetActivityInfo(activityid) is { } open)
        {
            if (KindOf(row) != ActivityType.Type4 || !IsEndTime(open))
                return KindOf(row) == ActivityType.Type4;

            // The map sweeps such offers up, but a player can go from level to level for longer than they last.
            CloseItemActivity(activityid, CloseType.TimeOver);
        }
        if (GetCloseActivityInfo(activityid) is not { } closed)
            return true;

        var hasThawed = closed.closeTime.AddMinutes(row.freezeTime) < NowTime;
        bool? mayReopen = KindOf(row) switch
        {
            ActivityType.Type1 or ActivityType.Type6 => hasThawed,
            ActivityType.Type2 or ActivityType.Type3 => hasThawed && closed.closeType == CloseType.TimeOver,
            ActivityType.Type4 => hasThawed || closed.closeType == CloseType.BuyOver,
            _ => null,
        };
        if (mayReopen == true)
            RemoveCloseActivity(closed);
        else if (mayReopen == false)
            ReportFailure("fail_freeze");
        return mayReopen != false;
    }

    /// <summary>Starts the offer unless it is running.</summary>
    /// <param name="isOpen">Show its panel. An activity's offer is only shown once it is running.</param>
    /// <param name="isTop">Show it on the top canvas.</param>
    public static void OpenActivity(int activityId, bool isOpen, bool isTop)
    {
        if (ShowableRow(activityId) is not { } row)
            return;
        if (GetActivityInfo(activityId) is not { } info)
        {
            info = StartRecord(row);
            if (KindOf(row) == ActivityType.Type10 || IsSoldInActivity(row))
                return;
            EventListenerManager.Trigger(EGameEvet.OpenActivity, info, new EventBool(isTop));
            OpenActivityInitData(info);
        }
        if (isOpen)
            ShowPanel(row, info, isTop);
    }

    /// <summary>Shows the offer's panel, with a record that nobody is told of if it has none.</summary>
    public static void OpenNotDataActivity(int activityId, bool isTop)
    {
        if (ShowableRow(activityId) is { } row)
            ShowPanel(row, GetActivityInfo(activityId) ?? StartRecord(row), isTop);
    }

    public static void OpenChapterActivity() =>
        OpenActivity((int)ItemActivityType.CHAPTER_ACTIVITY, isOpen: false, isTop: false);

    /// <summary>Opens the offer that accompanies an activity, if it has one.</summary>
    /// <param name="modelId">The activity's id in the calendar.</param>
    public static void AddActivityModelBuyBtn(int modelId, bool isOpenPanel, bool isTop)
    {
        if (GameActivityC.GetBuyActivityId(modelId) is >= 1 and var offer)
            OpenActivity(offer, isOpenPanel, isTop);
    }

    public static void RemoveActivityModelBuyBtn(int modelId) => Withdraw(GameActivityC.GetBuyActivityId(modelId));

    /// <summary>Takes an open offer away without freezing it.</summary>
    public static void Withdraw(int activityId)
    {
        if (GetActivityInfo(activityId) is not { } info)
            return;
        RemvoeOpenActivity(info);
        EventListenerManager.Trigger(EGameEvet.CloseActivity, activityId);
    }

    /// <summary>Freezes an offer. One that ran out is frozen from its end, however much later that is noticed.</summary>
    public static void CloseItemActivity(int activityid, CloseType closeType)
    {
        var info = GetActivityInfo(activityid);
        RemvoeOpenActivity(info);
        RemoveCloseActivity(GetCloseActivityInfo(activityid));
        var since =
            closeType == CloseType.TimeOver && info != null && RowOf(activityid) is { } row
                ? EndOf(info, row)
                : NowTime;
        AddCloseActivity(
            new()
            {
                activityId = activityid,
                closeType = closeType,
                closeTime = since,
            }
        );
    }

    /// <summary>Closes the offers that have run out, and drops those whose row or activity has gone.</summary>
    public static void CheckActivityTime()
    {
        foreach (var info in Enumerable.Reverse(entity.ActivityInfos).ToList())
        {
            if (info.activityId == 0 || RowOf(info.activityId) is not { } row)
                RemvoeOpenActivity(info);
            else if (KindOf(row) == ActivityType.Type10)
                continue;
            else if (IsSoldInActivity(row))
                RemvoeOpenActivity(CheckModeIsClose(row) ? info : null);
            else if (IsEndTime(info) || row.isCloseActivity == 1)
                CloseItemActivity(info.activityId, CloseType.TimeOver);
        }
    }

    /// <summary>After a purchase: closes the offer if it is bought out, and answers whether its panel should go.</summary>
    public static bool CheckBuyClose(int activityid)
    {
        if (RowOf(activityid) is not { } row)
        {
            DebugEx.LogError($"购买关闭没有查找到对应活动ID=> {activityid}");
            return true;
        }
        var isBoughtOut =
            row.hideType == FGameActivityInfo.EndsWithAnyPurchase
            || (row.hideType == FGameActivityInfo.SellsEachOnce && GetBuyItems(activityid).TrueForAll(IsBought));
        if (!isBoughtOut)
            return false;
        EventListenerManager.Trigger(EGameEvet.CloseActivity, activityid);
        CloseItemActivity(activityid, CloseType.BuyOver);
        return true;
    }

    /// <summary>After a purchase in an offer that has run out: opens it again if a gift that was earned waits in it.</summary>
    public static void ReopenForGift(int activityid)
    {
        if (GetBuyItems(activityid).Exists(IsEarnedGift))
            OpenActivity(activityid, isOpen: false, isTop: false);
    }

    /// <summary>Counts a showing of the offer's panel or, after a purchase, starts that count over.</summary>
    public static void AddOpenCount(int id, bool isReset)
    {
        if (!isReset || entity.OpenCount.ContainsKey(id))
            entity.OpenCount[id] = isReset ? 0 : GetOpenCount(id) + 1;
        entity.SetChange();
    }

    /// <summary>On a new login day: ends every freeze, and gives the next group of limited offers its turn.</summary>
    public static void CleanCloseActivityList()
    {
        entity.CloseActivityInfos = [];
        if (MapLevel <= Config.ActivityOpen200)
            return;
        var next = entity.DayOpenActivityGroup + 1;
        entity.IsDayOpenActivityGroup = 0;
        entity.DayOpenActivityGroup = next is > FirstDailyGroup and <= LastDailyGroup ? next : FirstDailyGroup;
    }

    /// <summary>On a new login day: counts it for the big coin pack, which gets three days in each bracket of levels.</summary>
    public static void ChageBigDayCount()
    {
        var bracket = MapLevel switch
        {
            >= 600 => 100,
            >= 300 => 2,
            > LastLevelWithoutBigGold => 1,
            _ => 0,
        };
        entity.BuyBigGold = 0;
        entity.BigDayCount++;
        if (bracket > entity.CleanBigDayCount)
            (entity.CleanBigDayCount, entity.BigDayCount) = (bracket, 0);
        if (PlayerDataEntity.Current.payCount != 0)
            entity.DayNotBuyCount++;
    }

    public static void AddOpenActivity(OpenActivityInfo info) => entity.ActivityInfos = [.. entity.ActivityInfos, info];

    public static void RemvoeOpenActivity(OpenActivityInfo? info)
    {
        if (info != null && entity.ActivityInfos.Remove(info))
            entity.SetChange();
    }

    public static void AddCloseActivity(CloseActivityInfo info) =>
        entity.CloseActivityInfos = [.. entity.CloseActivityInfos, info];

    public static void RemoveCloseActivity(CloseActivityInfo? info)
    {
        if (info != null && entity.CloseActivityInfos.Remove(info))
            entity.SetChange();
    }

    private static FGameActivityInfo? ShowableRow(int id)
    {
        var row = RowOf(id);
        if (row == null || UIManager.IsExitAsset(row.uiFileName))
            return row;
        DebugEx.Log("CheckNextActivity  UI 资源不完整！");
        return null;
    }

    private static OpenActivityInfo StartRecord(FGameActivityInfo row)
    {
        var info = new OpenActivityInfo
        {
            activityId = row.id,
            openTime = NowTime,
            activityLevel = row.id == BigGold ? 1 : GetActivityLevel(),
            levelId = MapLevel,
            sortType = row.sortType,
        };
        AddOpenActivity(info);
        return info;
    }

    private static void ShowPanel(FGameActivityInfo row, OpenActivityInfo info, bool isTop) =>
        OpenPanelMangr.OpenUIWindow(
            row.uiFileName,
            isTop ? UIMatchType.TAuto : UIManager.PlaceOf(row.uiFileName).Fit,
            UiType.Top,
            info
        );

    /// <summary>Each run of the wishing wheel starts with fresh wishes and its guide.</summary>
    private static void OpenActivityInitData(OpenActivityInfo info)
    {
        const commonRewardType wishes = commonRewardType.WishingWheel;
        if (info.activityId != (int)ItemActivityType.WishingWheel)
            return;
        PlayerDataEntity.Current.WishingWheelTurntablePlayCount = 0;
        TGATrackManager.ItemChangeDot((int)wishes, WishesAtOpening, Item_position.wishing_wheel_over_write);
        PlayerItemManager.SetChangeItemCount(wishes, WishesAtOpening, overWrite: true);
        PlayerGuideDataEntity.Current.ClearDataByID((int)EGuideID.WishingSpin);
    }

    private static void ReportFailure(string failType) =>
        TGATrackManager.TGATrackEvent(
            ETGAEvent.ActivityFailType,
            new() { ["Activity_failed_date"] = NowTime, ["failType"] = failType }
        );
}
