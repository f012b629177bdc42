using Veltrane.Game.Progression.Pass;
using Veltrane.Game.Shop;

namespace Veltrane.Game.Activities.Offers;

// The pop-ups that sell something when the player arrives home.
public sealed partial class GameActivityController
{
    private static WindowsTaskManager Queue => WindowsTaskManager.Instance;

    public override void InitInstance() => EventListenerManager.Register(EGameEvet.GameToHome, GameToHome);

    /// <summary>Called before the first home screen, so that the controller exists and listens.</summary>
    public void Init() { }

    /// <summary>The home queue's entry for whichever offer is next. True when one has opened.</summary>
    public static bool CheckQueueOpen() => CheckNextOpenActivity(isOpen: true) != 0;

    /// <summary>Queues the pop-up of an offer or, given 0, of one of its kind that is open already.</summary>
    public static bool CheckAddWindow(int activityId, ActivityType activityType)
    {
        var offer = activityId >= 1 ? activityId : OpenOfferOf(activityType);
        if (offer != 0)
            Queue.AddWindowInfo(GetBuyActivityTask(offer, activityType));
        return offer != 0;
    }

    public static BuyActivityTask GetBuyActivityTask(int activityId, ActivityType activityType)
    {
        const QueueID entry = QueueID.FirstRechargeCoinPanel;
        var task = new BuyActivityTask { ActivityId = activityId, WindowId = entry };
        task.InitData();
        task.QueueSort =
            (WindowQueueC.GetDataByID((int)entry)?.uiSort ?? 0) + (activityType == ActivityType.Type1 ? 1 : 0);
        return task;
    }

    /// <summary>Whether offers have their turn. After a level this uses up the levels counted since the last one.</summary>
    public static bool CheckOpenGoldAddData(bool isBackHome)
    {
        var firstLevel = ConstConfig.mData.activityOpenLevel;
        if (!CheckLimitPurchaseCount())
            return false;
        if (isBackHome && MapLevel == firstLevel)
            return MapDataEntity.Current.LeverStarCount.GetValueOrDefault(firstLevel) > 0;
        return MapLevel > firstLevel && (!isBackHome || PlayerBuyMangr.CheckLevelCount());
    }

    protected override void OnDestroy() => EventListenerManager.Remove(EGameEvet.GameToHome, GameToHome);

    private static void GameToHome(object? backFromLevel, EventArgs? args)
    {
        var (rules, isBack) = (ConstConfig.mData, backFromLevel is true);
        var hasTurn = CheckOpenGoldAddData(isBack);
        if (isBack && !hasTurn && PlayerItemManager.GetCoinCout() >= rules.checkMinCoin)
            return;

        if ((isBack ? rules.battleToHomeCheck : rules.loginGameCheck) is not [_, ..] checks)
            return;

        var queued = isBack && hasTurn && OfferIntroduction.TryQueue() ? 1 : 0;
        foreach (var check in InTurn(checks).TakeWhile(_ => queued < rules.checkMaxCount))
        {
            if (!TryPopup(check))
                continue;
            queued++;
            entity.PopupTurns = [.. entity.PopupTurns.Except([(int)check]), (int)check];
        }
    }

    /// <summary>
    /// What the player has not seen for longest comes first, or else an offer of one weekday would never come to someone
    /// whose coupon falls on the same day.
    /// </summary>
    private static List<ECheckType> InTurn(string checks) =>
        [.. checks.Select(digit => (ECheckType)(digit - '0')).OrderBy(check => entity.PopupTurns.IndexOf((int)check))];

    private static bool TryPopup(ECheckType check) =>
        check switch
        {
            ECheckType.ECheckType1 => CheckAddWindow(CheckOpenLimitPurchaseActivity(false), ActivityType.Type6),
            ECheckType.ECheckType2 => CheckAddWindow(OpenFestivalActivity(false), ActivityType.Type1),
            ECheckType.ECheckType5 => HoldsCoupon && AddPopup(EWindowTaskType.EShopCoupon, QueueID.ShopCouponPanel),
            ECheckType.ECheckType7 => PassCheckMangr.CheckAddWindow() == 1,
            ECheckType.ECheckType8 => AddPopup(EWindowTaskType.EShop, QueueID.ShopPanel),
            _ => false,
        };

    private static bool AddPopup(EWindowTaskType type, QueueID window)
    {
        Queue.AddWindowInfo(Queue.GetTaskInfo(type, window));
        return true;
    }

    private static int OpenOfferOf(ActivityType kind)
    {
        if (kind != ActivityType.Type6)
            return OpenRows.FirstOrDefault(row => KindOf(row) == kind && IsWorthShowing(row))?.id ?? 0;
        return OpenRows.FirstOrDefault(row => IsLimited(row) || StandsInForLimited(row))?.id
            ?? GetActivityInfo((int)ItemActivityType.CHAPTER_ACTIVITY)?.activityId
            ?? 0;

        static bool StandsInForLimited(FGameActivityInfo row) =>
            (ItemActivityType)row.id
                is >= ItemActivityType.PurchaseDaysRewardInstall
                    and <= ItemActivityType.PurchaseDaysReward;
    }
}
