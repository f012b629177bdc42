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

    /// <summary>Which day of the five-day purchase it is.</summary>
    public int PurchaseDay =>
        PurchaseRewardDays - ((Bought(ETalentType.ETalent8)?.EndTime ?? Now).Date - Now.Date).Days;

    public void CheckGetReward(ETalentType type)
    {
        var isDue = DueDays(type).Any();
        if (type == ETalentType.ETalent8)
            GetPurchaseReward = isDue;
        else if (type == ETalentType.ETalent3)
            GetTalentReward = isDue;
    }

    /// <summary>Takes today's rewards of a perk. The caller credits them.</summary>
    public List<GeneralItemData> GetTalentRewards(ETalentType type)
    {
        var (rewards, strikeOff) = DueRewards(type);
        strikeOff();
        return rewards;
    }

    private static bool IsForToday(DayReward reward) => reward.time.Date == Now.Date;

    private static bool IsFromAnEarlierDay(DayReward reward) => reward.time.Date < Now.Date;

    /// <summary>A missed day pays nothing, but is kept: it may only look missed while the clock is wrong.</summary>
    private static bool HasOnlyMissedDays(TalentInfo perk) =>
        perk.DayRewards is [_, ..] days && days.TrueForAll(IsFromAnEarlierDay);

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

    private IEnumerable<DayReward> DueDays(ETalentType type)
    {
        var bought = Bought(type)?.DayRewards.Where(IsForToday) ?? [];
        return type switch
        {
            ETalentType.ETalent3 => bought
                .Reverse()
                .Concat(Subscribed(type)?.DayRewards.Where(IsFromAnEarlierDay) ?? []),
            ETalentType.ETalent8 => bought.Take(1),
            _ => [],
        };
    }

    /// <summary>Today's rewards, and what strikes off just these, be it after midnight.</summary>
    private (List<GeneralItemData> Rewards, Action StrikeOff) DueRewards(ETalentType type)
    {
        var (days, moment, purchaseDay) = (DueDays(type).ToList(), Now, PurchaseDay);
        var rewards = GeneralItemData.Merge(days.SelectMany(day => day.Rewards));
        return (rewards, StrikeOff);

        void StrikeOff()
        {
            var perk = Entity.TalentInfos.GetValueOrDefault((int)type);
            perk?.DayRewards.RemoveAll(days.Contains);
            if (type == ETalentType.ETalent3 && perk is { DayRewards: [] })
                Entity.TalentInfos.Remove(perk.type);
            foreach (var day in Subscribed(type)?.DayRewards.FindAll(days.Contains) ?? [])
                Entity.SubscriptionRewardTime = day.time = Cooldown.Start(moment, Now);
            Entity.SetChange();
            if (type != ETalentType.ETalent8 || rewards.Count == 0)
                return;
            var items = string.Concat(rewards.Select(item => $"|{item.Id}:{item.Num}"));
            TGATrackManager.AddKeyEvent("5_days_purchase", $"get_day{purchaseDay}_reward", items);
        }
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
        var (rewards, strikeOff) = DueRewards(type);
        if (WindowsTaskManager.Instance.IsWaiting(window) || rewards.Count == 0)
            return;

        var (task, owner) = (Queue(window, rewards, PurchaseDay), Entity);
        task.IsDue = () =>
        {
            if (Entity == owner)
                return true;
            // An account's progress has taken the place of this one, and has days of its own.
            QueueRewards(type, window);
            return false;
        };
        task.Opened = () =>
        {
            strikeOff();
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
