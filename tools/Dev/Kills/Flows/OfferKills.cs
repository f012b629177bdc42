/*
 * Builds the flows for gifts tied to offers, subscriptions, prompts and logins. Prepare makes a
 * gift due by editing purchase records, flags or the clock, and Steps then buys or claims. Claim
 * taps a button and takes the reward that follows, TakeDayReward brings up a daily reward by hand,
 * and GiftOfLogin is the common shape of the gifts that appear at login. Marks reads the saved
 * state again on each call, and several marks are null while the offer or talent is missing.
 */
using Veltrane.Game.Activities.Offers;
using Veltrane.Game.Home;
using Veltrane.Game.Shop;

namespace Veltrane.Dev.Kills.Flows;

/// <summary>The gifts of offers and prompts.</summary>
internal static class OfferKills
{
    /// <summary>
    /// The same id is used to read the offer's items, open the offer and read its state in Marks,
    /// so these must change together.
    /// </summary>
    private const int BonusChest = 552;

    private const int FiveDayOffer = 549;

    private static PlayerDataEntity Record => PlayerDataEntity.Current;

    /// <summary>
    /// Null until the talent has an entry, which is why Marks reads it with a null check while the
    /// second step, coming after the purchase, does not.
    /// </summary>
    private static TalentInfo? FiveDays =>
        TalentDataEntity.Current.TalentInfos.GetValueOrDefault((int)ETalentType.ETalent8);

    /// <summary>
    /// Null when the subscription talent has no entry. An entry must hold at least one day reward,
    /// because the first is taken by index.
    /// </summary>
    private static DayReward? SubscribersGift =>
        TalentDataEntity.Current.SubscriptionTalent.GetValueOrDefault((int)ETalentType.ETalent3)?.DayRewards[0];

    [Kills]
    private static PayingFlow OfferGift(Player player) =>
        new()
        {
            Prepare = () =>
            {
                player.GoHome(level: 20);
                // Records each item but the last as bought: of items A, B and C, A and B are
                // marked and C remains to be claimed. This has to happen before the offer opens,
                // so that its buttons show the last item as the next one.
                GameActivityController
                    .GetBuyItems(BonusChest)[..^1]
                    .ForEach(paid => PlayerBuyMangr.AddFinishActivityBuyId(paid.itemID));
                player.OpenOffer(BonusChest);
            },
            Steps = [() => Claim(player, "GrayBtn2")],
            Marks = () => GameActivityController.GetCloseActivityInfo(BonusChest)?.closeType,
        };

    [Kills]
    private static PayingFlow OfferGiftEarnedAfterItsEnd(Player player) =>
        new()
        {
            Prepare = () =>
            {
                player.GoHome(level: 20);
                // Just the first item counts as bought here, which leaves a paid item for the step
                // to buy.
                PlayerBuyMangr.AddFinishActivityBuyId(GameActivityController.GetBuyItems(BonusChest)[0].itemID);
                player.OpenOffer(BonusChest);
                player.Host.SkipTime(TimeSpan.FromHours(6));
                // The clock is moved with the offer still open, then the wait lasts until it has
                // no buttons in the list. The pattern matches an empty list and not null. The
                // purchase is therefore made after the offer has ended.
                player.WaitUntil(() => player.OfferButtons is []);
            },
            Steps =
            [
                () =>
                {
                    player.Buy("$4.99");
                    player.ClaimReward();
                },
            ],
            Marks = () => GameActivityController.GetActivityInfo(BonusChest) != null,
        };

    [Kills]
    private static PayingFlow FiveDayPurchaseAndReward(Player player) =>
        new()
        {
            Prepare = () =>
            {
                player.GoHome(level: 20);
                player.OpenOffer(FiveDayOffer);
            },
            Steps =
            [
                () =>
                {
                    player.Buy("$2.99");
                    player.ClaimReward();
                },
                () =>
                {
                    // The first day's reward is dated now so that it is due without waiting. This
                    // works in the second step because the purchase in the first creates the
                    // talent.
                    FiveDays!.DayRewards[0].time = GameActivityController.NowTime;
                    TakeDayReward(player, ETalentType.ETalent8, "REWARD_CLAIM", "ClaimBtn");
                },
            ],
            Marks = () => (Record.payCount, FiveDays?.DayRewards.Count),
        };

    [Kills]
    private static PayingFlow SubscriptionsDailyGift(Player player) =>
        new()
        {
            Prepare = () =>
            {
                player.GoHome(level: 20);
                PurchaseManager.Instance.Buy(SubscriptionPerks.Plan.buyItemId, _ => { }, "");
                player.Tap("STORE_PAY");
                // The talent is checked until it is active, and a day is passed after that, so
                // that a new daily gift is due. Marks compares the date alone, so two times on the
                // same day read as equal.
                player.WaitUntil(TalentController.Instance.CheckSubscriptionTalent);
                player.PassTime(TimeSpan.FromDays(1));
            },
            Steps = [() => TakeDayReward(player, ETalentType.ETalent3, "REWARD_CLAIM")],
            Marks = () => SubscribersGift?.time.Date,
        };

    [Kills]
    private static PayingFlow EmailPrompt(Player player) =>
        new()
        {
            Prepare = () =>
            {
                player.GoHome(level: 20);
                // The flag is cleared before the prompt opens, so that Marks can show it being
                // set.
                Record.UiCollectionEmail = false;
                OpenPanelMangr.OpenUIWindow(nameof(UiCollectionEmail));
            },
            Steps = [() => Claim(player, "EMAIL_SEND")],
            Marks = () => Record.UiCollectionEmail,
        };

    /// <summary>
    /// The free coins and the video coins are separate steps with a counter each, so the marks tell
    /// which of the two was taken.
    /// </summary>
    [Kills]
    private static PayingFlow DailyFreeCoins(Player player) =>
        new()
        {
            Prepare = () =>
            {
                player.GoHome(level: 20);
                player.Tap("HOME_FREE_COINS");
            },
            Steps = [() => player.Tap("TakeCoins"), () => player.WatchVideo("WatchForCoins")],
            Marks = () =>
                (CoinGetRvDataEntity.Current.FreeCoinGetCount, CoinGetRvDataEntity.Current.WatchRVToGetCoinCount),
        };

    [Kills]
    private static PayingFlow RecallGift(Player player) =>
        GiftOfLogin(player, () => Player.StayAway(days: 7), UiUserRecall.IsOpen);

    /// <summary>
    /// The stored version is set to a very low one, so that the login sees an update since then.
    /// </summary>
    [Kills]
    private static PayingFlow UpdateGift(Player player) =>
        GiftOfLogin(player, () => Record.LastVersion1 = "0.0.1", () => PlayerBuyMangr.isUdapteRewsrdByQueue);

    /// <summary>It begins at the login that makes the gift due, well before its pop-up.</summary>
    private static PayingFlow GiftOfLogin(Player player, Action past, Func<bool> isDue) =>
        new()
        {
            Prepare = () =>
            {
                player.GivePast(level: 20);
                // Runs after GivePast so that its change is made on the prepared save and not
                // overwritten by it. The same isDue then serves as the wait and as the mark.
                past();
                player.WaitUntil(isDue);
            },
            Steps = [() => Claim(player, "REWARD_CLAIM")],
            Marks = () => isDue(),
        };

    /// <summary>The day is spent when its pop-up opens, so that is part of the step.</summary>
    private static void TakeDayReward(Player player, ETalentType perk, params string[] taps)
    {
        // Walks through a return to the home screen by hand: the perk's reward is checked first,
        // then the arrival is announced and noted, and then the next waiting window is opened. The
        // check must come first, or there may be no reward window to open. The taps follow in the
        // order given.
        TalentController.Instance.CheckGetReward(perk);
        EventListenerManager.Trigger(EGameEvet.GameToHome, false);
        WindowsTaskManager.Instance.NoteArrival();
        WindowsTaskManager.Instance.OpenNextWindow();
        player.TapEach(taps);
    }

    private static void Claim(Player player, string button)
    {
        player.Tap(button);
        player.ClaimReward();
    }
}
