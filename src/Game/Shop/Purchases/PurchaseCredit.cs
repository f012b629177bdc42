/*
 * Turns one verified purchase into rewards, payment records and reports. Run counts the payment,
 * lists the rewards, grants them and then reports, an order that matters because listing fills
 * paidCoins, which the reports use. Preview and CoinsNow create an instance just to price coins,
 * so the store's dialog and the credit share ScaleCoins. Where the offer has a PurchaseRule, that
 * rule can replace the scaling, the reward list and the reward window.
 */
using Veltrane.Game.Activities;
using Veltrane.Game.Activities.Offers;
using Veltrane.Game.Map;
using Veltrane.Game.Progression.Achievements;

namespace Veltrane.Game.Shop;

/// <summary>All that follows from one verified purchase: its items, the payment records and the reports.</summary>
/// <param name="shown">The limited-time offer as its panel shows it, even if it has run out since.</param>
internal sealed class PurchaseCredit(BuyVerificationInfo entry, FActivityItemInfo offer, OpenActivityInfo? shown = null)
{
    /// <summary>
    /// WithWish rounds up to a multiple of this: 250 coins at 130 percent make 325, then (325 + 99)
    /// / 100 * 100 = 400, while an exact 300 stays 300.
    /// </summary>
    private const int WheelRounding = 100;
    /// <summary>
    /// Compared with the entry's ActivityId, not with the id of the offer.
    /// </summary>
    private const int FiveDayOffer = 549;
    private const int FiveDayPerk = 19;

    private readonly PurchaseRule? rule = PurchaseRule.Of(offer);
    /// <summary>
    /// Summed up by RewardOf while ListRewards runs. It is 0 before that, and stays 0 for a
    /// subscription, whose rewards are not listed.
    /// </summary>
    private int paidCoins;

    private static PlayerDataEntity Player => PlayerDataEntity.Current;

    private PurchaseType Type => (PurchaseType)offer.purchaseType;

    /// <summary>
    /// The offer passed in wins over the lookup. Null when none was passed and the entry has no
    /// activity, or when the lookup finds none.
    /// </summary>
    private OpenActivityInfo? OpenOffer =>
        shown ?? (entry.ActivityId == 0 ? null : GameActivityController.GetActivityInfo(entry.ActivityId));

    /// <summary>What buying an offer now would give, for the store's dialog. A feature's own rule may not know yet.</summary>
    public static StoreBasket Preview(FActivityItemInfo offer, OpenActivityInfo? shown)
    {
        var credit = new PurchaseCredit(new BuyVerificationInfo(), offer, shown);
        // No rule counts as paying as listed, hence the comparison with false. A rule that does
        // not pay as listed leaves the basket empty.
        var items = offer.Items.Where(item =>
            credit.rule?.PaysAsListed != false && !ConstConfig.IsHideVipReward(item.itemID)
        );
        return new StoreBasket(credit.Type, [.. items.Select(item => new GeneralItemData(item.itemID, CountOf(item)))]);

        // Prices through ScaleCoins rather than RewardOf, which would also send purchase events.
        int CountOf(PackageInfo item) =>
            item.itemID == (int)commonRewardType.coin ? credit.ScaleCoins(item.itemCount) : item.itemCount;
    }

    /// <summary>What the offer's coins come to on the present terms; 0 when it has none.</summary>
    public static int CoinsNow(BuyVerificationInfo entry, FActivityItemInfo offer, OpenActivityInfo? shown) =>
        offer.Items.Find(item => item.itemID == (int)commonRewardType.coin) is { } coins
            ? new PurchaseCredit(entry, offer, shown).ScaleCoins(coins.itemCount)
            : 0;

    /// <summary>A percentage of some coins, as the wishing wheel's offer shows and pays it.</summary>
    public static int WithWish(int coins, int percent) =>
        (coins * percent / 100 + WheelRounding - 1) / WheelRounding * WheelRounding;

    public void Run()
    {
        AchievementMangr.SetAchievementData(EAchievementType.EAchievement15, 1);
        PlayerBuyMangr.AddFinishActivityBuyId(offer.id);
        EventListenerManager.Trigger(EGameEvet.BuyFinish);
        CountPayment();

        // A subscription skips ListRewards, and with it the rule's Pay, but goes through all the
        // steps below with an empty list.
        var rewards = offer.productType == (int)ProductKind.Subscription ? [] : ListRewards();
        // Empty when there are no rewards, which ConcludeLimitedOffer tests for.
        var rewardText = string.Concat(rewards.Select(reward => $"|{reward}"));
        Grant(rewards);
        TGATrackManager.AddKeyEvent("end_pay_add_reward", "userid", PurchaseReports.UserId, "addcoincount", paidCoins);
        DebugEx.Log($"rewardstr == {rewardText}");

        var payment = PurchaseReports.Payment(entry, paidCoins);
        payment["pay_source"] = entry.OpenType;
        // Can add fields to payment, so it must run before ReportCredited sends it.
        Conclude(payment, rewardText);
        PurchaseReports.ReportCredited(entry, payment);
        EventListenerManager.Trigger(EGameEvet.PurchaseProcessingResult, entry.productId);
        Player.SetCloudMessage();
        ActivityEntity.Current.OpenRecords<IPurchaseRecord>().ForEach(record => record.OnPurchase(entry));
    }

    private static void CountPayment()
    {
        // The checks below read payCount after this call, taking 1 as the first payment.
        Player.AddPayCount();
        if (Player.payCount is >= 2 and <= 5)
            GameDotting.SetAfDotting($"pay_success_over_{Player.payCount}");

        var (user, now) = (UserDataEntity.Current, NetTimeTool.Instance.GetLocalNetTime());
        if (Player.payCount == 1)
        {
            GameVipMangr.vip.VipCondition = 0;
            user.First_pay_time = now.ToString("yyyy-MM-dd HH:mm:ss");
            // The first payment has no earlier one to measure from. Later ones report the
            // interval, unless the stored stamp cannot be parsed.
            Describe(ETGAUserEvent.first_paytime, user.First_pay_time, ETGAUserSetType.setOnce);
        }
        else if (long.TryParse(user.Pay_time, out var last))
            Describe(
                ETGAUserEvent.latest_paytimeinterval,
                TolvikTools.Format(now - NetTimeTool.ConvertToLocalDateTime(last))
            );
        // Written after the interval above has used the previous stamp, and as plain digits so
        // that the next payment can parse it.
        user.Pay_time = $"{NetTimeTool.Instance.GetUTCTimeStamp()}";
        GameActivityController.entity.DayNotBuyCount = 0;
        GameActivityController.entity.SetChange();
        Describe(ETGAUserEvent.latest_totalrecharge_times, Player.payCount);
        Describe(ETGAUserEvent.latest_totalrecharge_amount, Player.PayNum);

        static void Describe(ETGAUserEvent property, object value, ETGAUserSetType how = ETGAUserSetType.set) =>
            TGATrackManager.TGATrackUserResourceInfoByEvent(property, value, how);
    }

    /// <summary>The window only shows the items, because it may have to wait its turn, and the game may end first.</summary>
    private void Grant(List<GeneralItemData> rewards)
    {
        rewards.ForEach(reward => TGATrackManager.ItemChangeDot(reward.Id, reward.Num, Item_position.pay));
        // Without a rule the callback does nothing and the general award window is used.
        OpenPanelMangr.CreditAndShow(
            rewards,
            () => rule?.OnRewardsShown(),
            rule?.RewardWindow ?? nameof(UIGeneralAward)
        );
        GameActivitySystemManager.ExchangeLate(rewards);
    }

    /// <summary>
    /// Offers with a known activity pass the level stored with it; other callers pass the player's
    /// current map level.
    /// </summary>
    private static int ToLevel(int level, int coins) => GameActivityController.GetActivityCoinCount(level, coins);

    private List<GeneralItemData> ListRewards()
    {
        // ToList makes RewardOf run once per item. Left as a query, each pass over it would add to
        // paidCoins and send the events again.
        var items = offer.Items.Where(item => !ConstConfig.IsHideVipReward(item.itemID)).Select(RewardOf).ToList();
        // Pay comes after the items are built, so paidCoins counts the offer's own coins, whatever
        // list the rule returns.
        return rule?.Pay(entry, items) ?? items;
    }

    private GeneralItemData RewardOf(PackageInfo item)
    {
        DebugEx.Log("Harnsey.Purchase  add itemid:{0} count:{1} ", item.itemID, item.itemCount);
        var count = item.itemCount;
        switch ((commonRewardType)item.itemID)
        {
            case commonRewardType.coin:
                // Coins fixed in the entry win over the present terms: an entry of 1200 pays 1200
                // even if the coupon has ended since. Without them the price is worked out now.
                paidCoins += count = entry.Coins > 0 ? entry.Coins : ScaleCoins(count);
                // Passes the listed count, not the scaled one, since the bonus is worked out from
                // it.
                if (Type == PurchaseType.SHOP)
                    ReportVipBonus(item.itemCount);
                TGATrackManager.AddCoinEvent("purchase", count);
                break;
            case commonRewardType.life:
                TGATrackManager.AddLiveEvent("purchase", count);
                break;
            case commonRewardType.vipValue:
                TGATrackManager.AddKeyEvent("add_vip", "add_vip_type", "buy", "vip_get_number", count);
                break;
        }
        return new(item.itemID, count);
    }

    /// <summary>
    /// The rule's own scaling goes first, and a null from it falls through to the table, where the
    /// first match wins. An activity or wheel purchase with no activity id pays as listed; one
    /// whose activity can no longer be found is scaled by the player's current level.
    /// </summary>
    private int ScaleCoins(int coins) =>
        rule?.ScaleCoins(coins)
        ?? (Type, OpenOffer) switch
        {
            (PurchaseType.SHOP, _) => WithShopBonuses(coins),
            (PurchaseType.ACTIVITY, { } open) => ToLevel(open.levelId, coins),
            (PurchaseType.WISHINGWHEEL, { } open) => WithWish(ToLevel(open.levelId, coins), open.mdiscount),
            (PurchaseType.ACTIVITY or PurchaseType.WISHINGWHEEL, _) when entry.ActivityId == 0 => coins,
            _ => ToLevel(MapLevelController.mapData.LevelID, coins),
        };

    /// <summary>
    /// VIP comes first and the coupon applies to its result: if VIP makes 1100 of 1000, a coupon of
    /// 150 percent gives 1650. ShopPurchase compares this sum with the entry's coins to tell
    /// whether the coupon was used, so a change here affects that too.
    /// </summary>
    private static int WithShopBonuses(int coins)
    {
        var withVip = GameVipMangr.Instance.GetBenifitReward(coins, EBenifitType.EBenifit5);
        return GameCouponMangr.Instance.ShopCouponRow?.Apply(withVip) ?? withVip;
    }

    private static void ReportVipBonus(int coins)
    {
        // Leaves the coupon out, so the report holds the VIP share alone; without a gain nothing
        // is sent.
        var withVip = GameVipMangr.Instance.GetBenifitReward(coins, EBenifitType.EBenifit5);
        if (withVip > coins)
            TGATrackManager.AddKeyEvent("buy_vip", "vip_coin", withVip - coins);
    }

    /// <summary>Tells the feature that sold the offer.</summary>
    private void Conclude(Dictionary<string, object?> payment, string rewardText)
    {
        // A type without a case, or an ACTIVITY purchase with no activity id, adds nothing here.
        switch (Type)
        {
            case PurchaseType.LIFETIME:
                GameDotting.SetAfDotting(EAfDottingType.lucky_gift_buy_success);
                GameDotting.SetAfDotting(EAfDottingType.energy_unlimited_buy_success);
                break;
            case PurchaseType.SHOP:
                GameDotting.SetAfDotting(EAfDottingType.coin_buy_success);
                break;
            case PurchaseType.ACTIVITY when entry.ActivityId != 0:
                ConcludeLimitedOffer(payment, rewardText);
                break;
        }
    }

    private void ConcludeLimitedOffer(Dictionary<string, object?> payment, string rewardText)
    {
        payment["pay_downtime"] = GameActivityController.GetEndTimeStr(entry.ActivityId);
        // Read before AddOpenCount resets the count further down.
        payment["pay_showtime"] = GameActivityController.GetOpenCount(entry.ActivityId);
        payment["pay_activityId"] = entry.ActivityId;
        if (entry.ActivityId == FiveDayOffer)
        {
            // The perk below is added even when there is no reward text to report.
            if (rewardText != "")
                TGATrackManager.AddKeyEvent("5_days_purchase", "get_day1_reward", rewardText);
            TalentController.Instance.AddTalent(FiveDayPerk);
        }
        EventListenerManager.Trigger(EGameEvet.ActivityFinishBuy, entry.ActivityId);
        PurchaseReports.Attribute(offer.id, offer.aFBuyFinish, nameof(offer.aFBuyFinish));
        GameActivityController.AddOpenCount(entry.ActivityId, isReset: true);
        GameActivityController.entity.AddBuyFinishActivity(entry.ActivityId);
        // The offer's panel closes it, but the verdict can come after the panel, or the process, has gone.
        if (OpenOffer != null)
            GameActivityController.CheckBuyClose(entry.ActivityId);
        else
            GameActivityController.ReopenForGift(entry.ActivityId);
    }
}
