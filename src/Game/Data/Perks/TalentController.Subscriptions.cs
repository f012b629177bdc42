namespace Veltrane.Game.Data;

// Perks that last as long as a subscription in the store.
public sealed partial class TalentController
{
    private const int Weekly = 1;
    private const int Monthly = 2;

    /// <summary>Kept on the device, as the store's subscriptions are, from the first report of one until its end is told.</summary>
    private const string SubscriberKey = "Subscriber";

    /// <summary>A subscription has ended, and the player has yet to be told.</summary>
    private bool isEndUntold;

    /// <summary>The store reports an active subscription, so its perks stay even past the end that we know.</summary>
    public bool IsSubscribed { get; set; }

    public bool CheckSubscriptionTalent() => IsLoaded && Entity.SubscriptionTalent.Count > 0;

    /// <summary>Grants or extends a subscription's perks.</summary>
    /// <param name="purchaseTime">When it was bought or, with <paramref name="isendtime"/>, when it ends.</param>
    public void AddSubscriptionTalent(int subscriptionId, DateTime purchaseTime, bool isendtime)
    {
        if (SubscriptionConfigC.GetDataByID(subscriptionId) is not { } subscription)
            return;
        Entity.SetChange();
        var end = isendtime ? purchaseTime : EndOfRunningPeriod(subscription.type, purchaseTime);
        if (end <= Now)
            return;
        foreach (
            var row in subscription.TalentIds.Select(id => TalentConfigC.GetDataByID(id.Value)).OfType<FTalentData>()
        )
        {
            var held = Subscribed((ETalentType)row.type);
            if (held?.EndTime >= end)
                continue;
            Entity.SubscriptionTalent[row.type] = new TalentInfo
            {
                id = row.id,
                type = row.type,
                EndTime = end,
                DayRewards = held?.DayRewards ?? SubscriptionDayRewards(row, isendtime ? null : purchaseTime),
            };
        }
        Prefs.SetInt(SubscriberKey, 1);
        isEndUntold = false;
    }

    /// <summary>No subscription runs. If one did, its end will be told.</summary>
    public void ClearSubscriptionTalent()
    {
        Entity.SubscriptionTalent = [];
        isEndUntold = Prefs.Has(SubscriberKey);
        TellOfEnd();
    }

    private void TellOfEnd()
    {
        if (!isEndUntold || WindowsTaskManager.Instance.IsWaiting(QueueID.SubscriptionTipPanel))
            return;
        var notice = Queue(QueueID.SubscriptionTipPanel, true);
        notice.IsDue = () => isEndUntold;
        notice.Opened = () =>
        {
            Prefs.Remove(SubscriberKey);
            isEndUntold = false;
        };
    }

    private static DateTime EndOfRunningPeriod(int period, DateTime bought)
    {
        if (period is not (Weekly or Monthly))
            return bought;
        var end = bought;
        do end = period == Weekly ? end.AddDays(7) : end.AddMonths(1);
        while (end <= Now);
        return end;
    }

    private List<DayReward> SubscriptionDayRewards(FTalentData row, DateTime? bought)
    {
        if ((ETalentType)row.type != ETalentType.ETalent3)
            return [];
        var settled = Cooldown.Start(new[] { Entity.SubscriptionRewardTime, bought }.Max() ?? Now, Now);
        Entity.SubscriptionRewardTime = settled;
        return [new DayReward { time = settled, Rewards = [.. row.Rewards] }];
    }

    private void ExpireSubscription()
    {
        if (!IsSubscribed && Entity.SubscriptionTalent.Values.FirstOrDefault()?.EndTime < Now)
            ClearSubscriptionTalent();
    }
}
