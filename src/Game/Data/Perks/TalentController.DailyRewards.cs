namespace Veltrane.Game.Data.Perks;

// The perks that pay day by day, and their pop-ups on the home screen.
public sealed partial class TalentController
{
    private const int PurchaseRewardDays = 5;

    /// <summary>The daily reward is due; set at login and spent by the next home screen.</summary>
    public bool GetTalentReward { get; private set; }

    /// <summary>The same for the five-day purchase.</summary>
    public bool GetPurchaseReward { get; private set; }

    /// <summary>An interstitial followed the last level, so the subscription that removes them may be offered.</summary>
    public bool OpenSubscription { get; set; }

    public void CheckGetReward(ETalentType type)
    {
        var isDue = Bought(type)?.DayRewards.Exists(IsForToday) == true;
        if (type == ETalentType.ETalent8)
            GetPurchaseReward = isDue;
        else if (type == ETalentType.ETalent3)
            GetTalentReward = isDue || Subscribed(type)?.DayRewards.Exists(IsFromAnEarlierDay) == true;
    }

    /// <summary>Takes today's rewards of a perk. The caller credits them.</summary>
    public List<GeneralItemData> GetTalentRewards(ETalentType type)
    {
        Entity.SetChange();
        return type switch
        {
            ETalentType.ETalent3 => GeneralItemData.Merge([.. TakeBoughtRewards(), .. TakeSubscriptionRewards()]),
            ETalentType.ETalent8 => TakePurchaseRewards(),
            _ => [],
        };
    }

    private static bool IsForToday(DayReward reward) => reward.time.Date == Now.Date;

    private static bool IsFromAnEarlierDay(DayReward reward) => reward.time.Date < Now.Date;

    private List<GeneralItemData> TakeBoughtRewards()
    {
        if (Bought(ETalentType.ETalent3) is not { } perk)
            return [];
        var rewards = perk.DayRewards.Where(IsForToday).Reverse().SelectMany(day => day.Rewards).ToList();
        perk.DayRewards.RemoveAll(IsForToday);
        if (perk.DayRewards.Count == 0)
            Entity.TalentInfos.Remove(perk.type);
        return rewards;
    }

    private List<GeneralItemData> TakeSubscriptionRewards()
    {
        var due = Subscribed(ETalentType.ETalent3)?.DayRewards.FindAll(IsFromAnEarlierDay) ?? [];
        foreach (var day in due)
            Entity.SubscriptionRewardTime = day.time = Now;
        return [.. due.SelectMany(day => day.Rewards)];
    }

    private List<GeneralItemData> TakePurchaseRewards()
    {
        if (Bought(ETalentType.ETalent8) is not { } perk || perk.DayRewards.Find(IsForToday) is not { } today)
            return [];
        perk.DayRewards.Remove(today);
        if (today.Rewards.Count > 0)
        {
            var day = PurchaseRewardDays - (perk.EndTime.Date - today.time.Date).Days;
            var items = string.Concat(today.Rewards.Select(item => $"|{item.Id}:{item.Num}"));
            TGATrackManager.AddKeyEvent("5_days_purchase", $"get_day{day}_reward", items);
        }
        return today.Rewards;
    }

    private void GameToHome(object? backFromLevel, EventArgs? args)
    {
        if (GetTalentReward)
            QueueRewards(ETalentType.ETalent3, QueueID.TalentReward);
        if (GetPurchaseReward)
            QueueRewards(ETalentType.ETalent8, QueueID.PurchaseRewardPanel);
        if (backFromLevel is true && OpenSubscription && MayOfferSubscription())
            Queue(QueueID.SubscriptionPanel);
        GetTalentReward = GetPurchaseReward = OpenSubscription = false;
    }

    private bool MayOfferSubscription() =>
        FunctionOpenManager.Instance.GetIsOpenFunction(FunctionOpenID.Subscription)
        && !GameCouponDataEntiy.Current.Holds(ECouponType.ShopCoupon)
        && !CheckSubscriptionTalent()
        && PlayerDataEntity.Current.OpenSubscription == 0
        && (UserDataEntity.Current.IsNewUser || !PlayerDataEntity.Current.GetPlayerPayState());

    private void QueueRewards(ETalentType type, QueueID window)
    {
        if (GetTalentRewards(type) is { Count: > 0 } rewards)
            Queue(window, rewards);
    }

    private static void Queue(QueueID window, params object[] parameters)
    {
        var queue = WindowsTaskManager.Instance;
        queue.AddWindowInfo(queue.GetTaskInfo(EWindowTaskType.ENormal, window, parameters));
    }
}
