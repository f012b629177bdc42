/*
 * Plays paid offers and the monthly subscription as a player would, and checks what they pay. A
 * journey brings the player home at a set level, opens an offer, buys at the price shown, claims,
 * and compares coins, items or perks with the expected sum. A journey with several launches runs
 * its method once per launch, and player.Launch selects the part to play on what the earlier
 * launches saved.
 */
using Veltrane.Game.Activities.Offers;
using Veltrane.Game.Home;
using Veltrane.Game.Map;
using Veltrane.Game.Shop;

namespace Veltrane.Tests.Journeys.Offers;

public class PromotionJourneys
{
    [Journey]
    [Case(EActivityType.kFirstPurchasePack, nameof(FirstPurchasePackPanel), "$0.99", 12_000)]
    [Case(EActivityType.kFirstRecharge, nameof(FirstRechargePanel), "$0.99", 22_000)]
    [Case(EActivityType.kBuyCoin, nameof(pkUIGoldAddPanel), "$4.99", 60_000)]
    public void A_standing_offer_starts_with_its_window_and_pays_what_it_shows(
        Player player,
        EActivityType kind,
        string panel,
        string price,
        int coins
    )
    {
        player.GoHome(level: 20, coins: 0, prepare: Player.DoubleOfferCoins);
        // The window counts in hours: 50 hours are 2 days and 2 hours, so a fresh countdown
        // contains "2d 0", and skipping 50 hours at the end uses it up. It is set before the panel
        // opens because opening starts the offer; until then its button cannot be tapped.
        PromotionInfoC.Infos[(int)kind].time = 50;
        Assert.False(player.CanTap($"{kind}"));
        OpenPanelMangr.OpenUIWindow(panel);
        player.WaitToSee("2d 0");
        player.Tap("Close");

        player.Tap($"{kind}");
        player.WaitToSee(Kit.Grouped(coins));
        player.Buy(price);
        player.ClaimReward();

        // The player began with no coins, so the balance is exactly the payout.
        Assert.Equal(coins, player.Coins);
        player.WaitUntilGone<StandingOfferPanel>();
        player.Host.SkipTime(TimeSpan.FromHours(50));
        player.WaitUntilGone<pkUIBtnActivity>(seconds: 2);
    }

    [Journey]
    public void A_tip_sells_outside_the_offer_that_was_last_open_and_closes_on_its_own_purchase(Player player)
    {
        player.GoHome(level: 20);
        player.OpenOffer(561);
        player.Tap("Close");

        OpenPanelMangr.OpenUIWindow(nameof(JuicePinTuGiftBuyTip), 1, 20);
        player.Buy("$2.99");
        player.ClaimReward();
        OpenPanelMangr.ChristmasGiftBuyTip();
        player.Buy("$2.99");
        player.ClaimReward();

        Assert.Equal(140, PlayerItemManager.GetItemCount(commonRewardType.juice));
        Assert.False(player.IsActive<PinTuGiftBuyTip>() || player.IsActive<ChristmasGiftBuyTip>());
        // Offer 561 was the last one open when the tips sold. Its button must remain, which shows
        // that neither purchase was booked on it.
        Assert.Equal([561], player.OfferButtons);
    }
}

public class DailyPurchaseJourneys
{
    private const int Day = 24 * 60;

    /// <summary>Two launches a day.</summary>
    [Journey(Launches = 11, MinutesBetweenLaunches = Day / 2)]
    public void The_five_day_offer_pays_what_it_showed_once_a_day_for_five_days(Player player)
    {
        // Balances after each day, not daily payouts: 8,000 at purchase, then 3,000, 4,000, 4,000
        // and 6,000. The last entry repeats because launch 11 falls on day index 5, when nothing
        // more is due. Launches 1 and 2 give day 0, launches 3 and 4 day 1.
        int[] totals = [8000, 11_000, 15_000, 19_000, 25_000, 25_000];
        var day = (player.Launch - 1) / 2;
        if (player.Launch == 1)
        {
            player.GoHome(level: 20, coins: 0, prepare: Player.DoubleOfferCoins);
            player.OpenOffer(549);
            player.WaitToSee("8,000");
            Assert.True(player.Sees("3,000") && player.Sees("6,000"));
            player.Buy("$2.99");
            player.ClaimReward();
            Assert.Empty(player.OfferButtons);
        }
        else if (player.Launch % 2 == 1 && day < 5)
        {
            // Launches 3, 5, 7 and 9 come here, the first of their day. The second launch of a day
            // only starts up, and the unchanged total shows that it pays nothing.
            player.StartUp();
            var panel = player.WaitFor<PurchaseRewardPanel>();
            player.WaitToSee($"Golden Day {day + 1}");
            player.Tap("REWARD_CLAIM");
            // A second claim on the same panel, past the button. If it paid again, the total below
            // would be too high.
            panel.OnClaimClick();
            player.ClaimReward();
        }
        else
            player.StartUp();

        player.Wait(4);
        Assert.False(player.IsActive<PurchaseRewardPanel>() || player.IsActive<UIGeneralAward>());
        Assert.Equal(totals[day], player.Coins);
    }

    /// <summary>Both gifts of the last two days wait behind a level's reward.</summary>
    [Journey]
    public void Gifts_that_wait_over_midnight_leave_those_of_the_new_day(Player player)
    {
        const int level = 22;
        player.GoHome(level);
        LittleStageC.SetRows(
            new()
            {
                [level] = new() { level = level, Reward = [new(1002, 1)] },
                [level + 1] = new() { level = level + 1, Reward = [new(1002, 1)] },
            }
        );
        var perks = TalentController.Instance;
        perks.AddTalent(19);
        perks.AddSubscriptionTalent(3, Clock.LocalNow, isendtime: false);
        // Three days pass without a claim, so day 4 is current when the first level is won.
        for (var day = 2; day <= 4; day++)
            player.PassTime(TimeSpan.FromDays(1));
        foreach (var day in (int[])[4, 5])
        {
            player.WinNextLevel();
            player.LeaveResult();
            player.WaitFor<LevelRewardPanel>();
            // Midnight passes while the level reward is still on screen. The gift behind it must
            // keep its own day: the first round shows Golden Day 4 although day 5 has begun, and
            // the next round must still find day 5.
            player.PassTime(TimeSpan.FromDays(1));
            player.Tap("Collect");

            player.WaitFor<GetRewardByRateNowPanel>();
            player.Tap("REWARD_CLAIM");
            player.WaitToSee($"Golden Day {day}");
            player.Tap("REWARD_CLAIM");
            player.ClaimReward();
            player.DropPopups();
        }
        // The days that were missed are kept, in case the clock was wrong.
        Assert.Equal(2, perks.Entity.TalentInfos[(int)ETalentType.ETalent8].DayRewards.Count);
    }
}

public class SubscriptionJourneys
{
    private const string Ended = "You are no longer a member. These perks have ended:";

    [Journey(Launches = 4, MinutesBetweenLaunches = 25 * 60)]
    public void It_pays_daily_while_the_store_says_that_it_runs(Player player)
    {
        if (player.Launch == 1)
        {
            Subscribe(player);
            return;
        }
        player.StartUp();
        if (player.Launch < 4)
        {
            player.WaitFor<GetRewardByRateNowPanel>();
            player.Tap("REWARD_CLAIM");
            player.WaitUntilGone<GetRewardByRateNowPanel>();
        }
        player.Wait(4);
        // Launch 1 only subscribes, launches 2 and 3 pay 1000 each, and launch 4 adds nothing: 0,
        // 1000, 2000, 2000.
        Assert.Equal(1000 * Math.Min(player.Launch - 1, 2), player.Coins);
        Assert.Equal(player.Launch < 4, TalentController.Instance.CheckSubscriptionTalent());
        if (player.Launch == 3)
        {
            // The game quits before the store ends the subscription, so only the start of launch 4
            // can find out and show the notice.
            player.Quit();
            Player.Store.EndSubscription("subscription_monthly_plus");
        }
        else if (player.Launch == 4)
            Assert.True(player.Sees(Ended));
    }

    [Journey]
    public void It_outlasts_its_month_in_an_open_game_until_the_player_ends_it_in_the_store(Player player)
    {
        Subscribe(player);
        player.Tap("Close");
        // Forty days are longer than the paid month. The perk has to stay, since the store has not
        // ended the subscription.
        player.PassTime(TimeSpan.FromDays(40));
        player.DropPopups();
        Assert.True(TalentController.Instance.CheckTalentContains(ETalentType.ETalent11));

        player.TapEach("HOME_SUBSCRIPTION", "SUBSCRIPTION_MANAGE", "STORE_END");
        player.WaitToSee(Ended);
        Assert.False(TalentController.Instance.CheckTalentContains(ETalentType.ETalent11));

        player.TapEach("GAMETECH_BUTTON_START", "HOME_SUBSCRIPTION");
        player.Buy("$9.99/month");
        player.WaitToSee("Welcome! These perks are yours now:");
    }

    /// <summary>
    /// Leaves a member with the subscription window open and no coins, which the callers rely on.
    /// The button is missing until OpenSubscription is called. The first attempt is declined in the
    /// store, so the second also shows that a refusal does not block a later purchase.
    /// </summary>
    private static void Subscribe(Player player)
    {
        player.GoHome(level: 60, coins: 0, prepare: () => PlayerDataEntity.Current.OpenSubscription = 0);
        Assert.False(player.IsActive<SubscriptionBtn>());
        SubscriptionBtn.OpenSubscription();
        player.Tap("$9.99/month");
        player.Tap("STORE_DECLINE");
        player.Tap("ButtonOK");
        player.Tap("Close");

        player.Tap("HOME_SUBSCRIPTION");
        player.Buy("$9.99/month");
        player.WaitFor<SubscriptionTipPanel>();
        player.Tap("Got it!");
        player.Tap("HOME_SUBSCRIPTION");
        player.WaitToSee("You are a member!");
        Assert.False(player.Sees("$9.99/month"));
    }
}
