namespace Veltrane.Game.Data;

// The perks that pay day by day, and their pop-ups on the home screen.
public sealed partial class TalentController
{
    public const int PurchaseRewardDays = 5;

    /// <summary>The daily reward is due; set at login and spent when its pop-up opens.</summary>
    public bool GetTalentReward { get; private set; }

    /// <summary>The same for the five-day purchase.</summary>
    public bool GetPurchaseReward { get; private set; }

    /// <summary>An interstitial followed the last level, so the subscription that removes them may be offered.</summary>
    public bool OpenSubscription { get; set; }

    public void CheckGetReward(ETalentType type)
    {
        var isDue = DueDays(type, Now).Any();
        if (type == ETalentType.ETalent8)
            GetPurchaseReward = isDue;
        else if (type == ETalentType.ETalent3)
            GetTalentReward = isDue;
    }

    /// <summary>Takes the rewards of a perk that were due at a moment. The caller credits them.</summary>
    public List<GeneralItemData> GetTalentRewards(ETalentType type, DateTime moment)
    {
        var rewards = DueRewards(type, moment);
        if (type == ETalentType.ETalent3)
            SpendDailyRewards(moment);
        else if (type == ETalentType.ETalent8)
            SpendPurchaseReward(moment);
        Entity.SetChange();
        return rewards;
    }

    /// <summary>A missed day pays nothing, but is kept: it may only look missed while the clock is wrong.</summary>
    private static bool HasOnlyMissedDays(TalentInfo perk) =>
        perk.DayRewards is [_, ..] days && days.TrueForAll(day => day.time.Date < Now.Date);

    /// <summary>The next reward is never further off than tomorrow, unless the perk was bought while the clock was ahead.</summary>
    private void BringDaysBack(TalentInfo perk)
    {
        // A clock from before the player's first day is no reason to move what will be due when it is right.
        var isClockLost = NetTimeTool.Instance.GetUTCTimeStamp() < PlayerDataEntity.Current.FirstLoginTime;
        if (isClockLost || perk.DayRewards is not [_, ..] days)
            return;
        var next = days.Min(day => day.time.Date);
        Cooldown.Left(
            next,
            Now.Date,
            TimeSpan.FromDays(1),
            tomorrow =>
            {
                days.ForEach(day => day.time -= next - tomorrow);
                perk.EndTime -= next - tomorrow;
                Entity.SetChange();
            }
        );
    }

    private int PurchaseDay(DateTime moment) =>
        PurchaseRewardDays - ((Bought(ETalentType.ETalent8)?.EndTime ?? moment).Date - moment.Date).Days;

    private IEnumerable<DayReward> DueDays(ETalentType type, DateTime moment)
    {
        var bought =
            Entity.TalentInfos.GetValueOrDefault((int)type)?.DayRewards.Where(day => day.time.Date == moment.Date)
            ?? [];
        return type switch
        {
            ETalentType.ETalent3 => bought
                .Reverse()
                .Concat(Subscribed(type)?.DayRewards.Where(day => day.time.Date < moment.Date) ?? []),
            ETalentType.ETalent8 => bought.Take(1),
            _ => [],
        };
    }

    private List<GeneralItemData> DueRewards(ETalentType type, DateTime moment) =>
        GeneralItemData.Merge(DueDays(type, moment).SelectMany(day => day.Rewards));

    private void SpendDailyRewards(DateTime moment)
    {
        var days = DueDays(ETalentType.ETalent3, moment).ToList();
        if (Entity.TalentInfos.GetValueOrDefault((int)ETalentType.ETalent3) is { } perk)
        {
            perk.DayRewards.RemoveAll(days.Contains);
            if (perk.DayRewards.Count == 0)
                Entity.TalentInfos.Remove(perk.type);
        }
        foreach (var day in Subscribed(ETalentType.ETalent3)?.DayRewards.FindAll(days.Contains) ?? [])
            Entity.SubscriptionRewardTime = day.time = moment;
    }

    private void SpendPurchaseReward(DateTime moment)
    {
        if (DueDays(ETalentType.ETalent8, moment).FirstOrDefault() is not { } today)
            return;
        Entity.TalentInfos[(int)ETalentType.ETalent8].DayRewards.Remove(today);
        if (today.Rewards.Count == 0)
            return;
        var items = string.Concat(today.Rewards.Select(item => $"|{item.Id}:{item.Num}"));
        TGATrackManager.AddKeyEvent("5_days_purchase", $"get_day{PurchaseDay(moment)}_reward", items);
    }

    private void GameToHome(object? backFromLevel, EventArgs? args)
    {
        if (GetTalentReward)
            QueueRewards(ETalentType.ETalent3, QueueID.TalentReward);
        if (GetPurchaseReward)
            QueueRewards(ETalentType.ETalent8, QueueID.PurchaseRewardPanel);
        TellOfEnd();
        if (backFromLevel is true && OpenSubscription && MayOfferSubscription())
            Queue(QueueID.SubscriptionPanel).IsDue = MayOfferSubscription;
        OpenSubscription = false;
    }

    private bool MayOfferSubscription() =>
        FunctionOpenManager.Instance.GetIsOpenFunction(FunctionOpenID.Subscription)
        && !GameCouponDataEntiy.Current.Holds(ECouponType.ShopCoupon)
        && !CheckSubscriptionTalent()
        && PlayerDataEntity.Current.OpenSubscription == 0
        && (UserDataEntity.Current.IsNewUser || !PlayerDataEntity.Current.GetPlayerPayState());

    /// <summary>The day's reward stays with the perk until its pop-up has opened, which quitting may prevent.</summary>
    private void QueueRewards(ETalentType type, QueueID window)
    {
        // Midnight may pass before it opens, and brings a reward of its own.
        var moment = Now;
        if (WindowsTaskManager.Instance.IsWaiting(window) || DueRewards(type, moment) is not { Count: > 0 } rewards)
            return;

        Queue(window, rewards, PurchaseDay(moment)).Opened = () =>
        {
            GetTalentRewards(type, moment);
            CheckGetReward(type);
        };
    }

    private static BaseWindowTask Queue(QueueID window, params object[] parameters)
    {
        var queue = WindowsTaskManager.Instance;
        var task = queue.GetTaskInfo(EWindowTaskType.ENormal, window, parameters);
        queue.AddWindowInfo(task);
        return task;
    }
}
