/*
 * Keeps the player's perks in the saved TalentDataEntity and answers whether one is active and for
 * how long. AddTalent writes bought perks into TalentInfos, subscription perks lie in
 * SubscriptionTalent, and Held looks at both. OnUpdate looks at intervals for a perk that has run
 * out and hands it to Expire. A grant needs the save to be loaded, because Entity throws until
 * then, while CheckTalentContains just answers false.
 */
namespace Veltrane.Game.Data;

/// <summary>Grants perks, lets them run out and answers which are active.</summary>
public sealed partial class TalentController : HolmarSingleton<TalentController>
{
    private const int FramesBetweenExpiryChecks = 20;

    /// <summary>The column of the day rewards from which the five-day purchase pays its later days.</summary>
    public const int FiveDayRewardLevel = 2;

    public TalentDataEntity Entity => TalentDataEntity.Current;

    private static bool IsLoaded => SaveDataManager.Instance.GetData<TalentDataEntity>() != null;

    private static DateTime Now => NetTimeTool.Instance.GetLocalNetTime();

    /// <summary>The perk that makes a start booster free.</summary>
    public ETalentType GetItemTalentType(int itemId) =>
        (commonRewardType)itemId switch
        {
            commonRewardType.Hurricane => ETalentType.ETalent5,
            commonRewardType.dice => ETalentType.ETalent6,
            commonRewardType.bigBossCard => ETalentType.ETalent7,
            _ => ETalentType.ETalent0,
        };

    public override void InitInstance() => EventListenerManager.Register(EGameEvet.GameToHome, GameToHome);

    /// <summary>Called at login so that the controller exists, and listens, before the first home screen.</summary>
    public void Init() { }

    public bool CheckTalentContains(ETalentType type) => Held(type) != null;

    /// <summary>Grants a row of the perk table. A timed perk that is already running runs that much longer.</summary>
    public void AddTalent(int id)
    {
        Entity.SetChange();
        if (TalentConfigC.GetDataByID(id) is not { } row)
            return;
        var type = (ETalentType)row.type;
        if (type == ETalentType.ETalent3)
            TGATrackManager.AddKeyEvent("loading_booster");

        // A timed perk that has ended stays in the record. It is dropped here, or TryAdd would
        // keep the old entry and isNew would be false.
        if (Bought(type) == null)
            Entity.TalentInfos.Remove(row.type);
        var isNew = Entity.TalentInfos.TryAdd(
            row.type,
            new TalentInfo
            {
                id = id,
                type = row.type,
                EndTime = Now,
            }
        );
        var perk = Entity.TalentInfos[row.type];
        // One that ended while the game was closed may still be held.
        if (IsTimed(type))
        {
            // With 10 minutes left and a row of 30, the perk ends in 40 minutes and Length becomes
            // 40; an ended perk gets just the 30 from now.
            perk.EndTime = (perk.EndTime > Now ? perk.EndTime : Now).AddMinutes(row.time);
            perk.Length = perk.EndTime - Now;
        }
        else if (type == ETalentType.ETalent3)
            AddDayRewards(perk, row.days, _ => row.Rewards);
        else if (type == ETalentType.ETalent8 && isNew)
        {
            // The first day's reward comes with the purchase itself.
            AddDayRewards(perk, row.days - 1, ahead => PurchaseDayRewardC.GetDayReward(ahead + 1, FiveDayRewardLevel));
            // A row of 5 days pays on the next four days, from day rows 2 to 5, and ends four days
            // on. PurchaseDay counts back from that end: 5 - 4 = 1 today, 5 on the last day.
            perk.EndTime = perk.EndTime.AddDays(row.days - 1);
        }

        EventListenerManager.Trigger(EGameEvet.AddTalentType, (int)type);
        ReportGrant(type, id);
    }

    public void RemoveTalent(ETalentType type)
    {
        if (!CheckTalentContains(type))
            return;
        // Only the bought perk goes; a subscription's perk of the same type stays active.
        Entity.TalentInfos.Remove((int)type);
        Entity.SetChange();
        EventListenerManager.Trigger(EGameEvet.RemoveTalentType, (int)type);
    }

    /// <summary>The time that a perk has left, as "59:05" or "01:03:00". Whole days are not shown.</summary>
    public string GetTalentEndTime(ETalentType type)
    {
        var left = TimeLeft(type);
        return left.ToString(left.Hours < 1 ? @"mm\:ss" : @"hh\:mm\:ss");
    }

    public void QuitSaveData()
    {
        if (CheckTalentContains(ETalentType.ETalent2))
            PlayerDataEntity.Current.ExitGameLifeTalentTimeSeconds = (int)TimeLeft(ETalentType.ETalent2).TotalSeconds;
    }

    protected override void OnUpdate()
    {
        if (Clock.Frame % FramesBetweenExpiryChecks != 0 || !IsLoaded)
            return;
        // One perk per check: the search is over before Expire changes the dictionary, and others
        // that have run out wait for later checks, as does the subscription.
        if (Entity.TalentInfos.Values.FirstOrDefault(HasRunOut) is { } perk)
            Expire((ETalentType)perk.type);
        else
            ExpireSubscription();
    }

    protected override void OnDestroy() => EventListenerManager.Remove(EGameEvet.GameToHome, GameToHome);

    private static bool IsTimed(ETalentType type) =>
        type is ETalentType.ETalent1 or ETalentType.ETalent2 or (>= ETalentType.ETalent4 and <= ETalentType.ETalent7);

    private static void AddDayRewards(TalentInfo perk, int days, Func<int, List<GeneralItemData>?> rewardsDaysAhead)
    {
        // Starts at 1, so nothing falls on today: 3 days means tomorrow and the two days after.
        for (var ahead = 1; ahead <= days; ahead++)
            perk.DayRewards.Add(
                new DayReward { time = Now.AddDays(ahead), Rewards = [.. rewardsDaysAhead(ahead) ?? []] }
            );
    }

    private TalentInfo? Bought(ETalentType type) =>
        Entity.TalentInfos.GetValueOrDefault((int)type) is { IsHeld: true } perk && !HasOnlyMissedDays(perk)
            ? perk
            : null;

    private TalentInfo? Subscribed(ETalentType type) => Entity.SubscriptionTalent.GetValueOrDefault((int)type);

    /// <summary>
    /// A bought perk hides a subscription's perk of the same type, even one that ends later.
    /// </summary>
    private TalentInfo? Held(ETalentType type) => IsLoaded ? Bought(type) ?? Subscribed(type) : null;

    /// <summary>
    /// A held perk can be past its end, until the next expiry check or while the store still
    /// reports the subscription; it then has zero left, not a negative time.
    /// </summary>
    private TimeSpan TimeLeft(ETalentType type) =>
        Held(type) is { } perk && perk.EndTime > Now ? perk.EndTime - Now : TimeSpan.Zero;

    private bool HasRunOut(TalentInfo perk)
    {
        var type = (ETalentType)perk.type;
        if (type is ETalentType.ETalent3 or ETalentType.ETalent8)
        {
            // These perks end when their last reward is struck off, whatever EndTime says.
            BringDaysBack(perk);
            return perk.DayRewards.Count == 0;
        }
        var wasHeld = perk.IsHeld;
        // Older saves lack the length.
        if (IsTimed(type) && perk.FollowClock(Now, perk.Length == default ? TimeSpan.MaxValue : perk.Length))
            Entity.SetChange();
        // Only the change from held to not held counts, so an ended perk that stays in the record
        // is not expired again at every check.
        return wasHeld && !perk.IsHeld;
    }

    private void Expire(ETalentType type)
    {
        if (IsTimed(type))
            // It stays in the record, for it may come back.
            EventListenerManager.Trigger(EGameEvet.RemoveTalentType, (int)type);
        else
            RemoveTalent(type);
        if (type == ETalentType.ETalent2)
            PlayerDataEntity.Current.ExitGameLifeTalentTimeSeconds = Entity.StartGameCount = 0;
    }

    private void ReportGrant(ETalentType type, int id)
    {
        // Read after the extension, so it includes the time just granted.
        var left = GetTalentEndTime(type);
        if (type == ETalentType.ETalent2)
            TGATrackManager.AddKeyEvent("get_free_ticket", "free_ticket_id", id, "free_time_sum", left);
        else if (type == ETalentType.ETalent4)
            TGATrackManager.AddKeyEvent("get_extra_coin", "extra_coin_id", id, "extra_coin_sum", left);
    }
}
