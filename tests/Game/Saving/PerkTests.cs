using static Veltrane.Game.Data.ETalentType;

namespace Veltrane.Tests.Game.Saving;

public class PerkTests : SavedGameTest
{
    private const int Monthly = 1;

    public PerkTests()
    {
        // Each row's id is its type.
        TalentConfigC.SetRows(
            new()
            {
                [2] = new()
                {
                    id = 2,
                    type = 2,
                    time = 60,
                },
                [3] = new()
                {
                    id = 3,
                    type = 3,
                    days = 2,
                    Rewards = [new(1008, 500), new(1009, 2)],
                },
                [8] = new()
                {
                    id = 8,
                    type = 8,
                    days = 5,
                },
                [11] = new() { id = 11, type = 11 },
            }
        );
        SubscriptionConfigC.SetRows(
            new()
            {
                [Monthly] = new() { type = 2, TalentIds = [new() { Value = 3 }, new() { Value = 11 }] },
            }
        );
        PurchaseDayRewardC.SetRows(
            Enumerable
                .Range(1, 5)
                .ToDictionary(day => day, day => new FPurchaseDayRewardData { Rewards2 = [new(1008, day)] })
        );
    }

    private static TalentController Perks => TalentController.Instance;

    [Isolated]
    public void A_second_free_ticket_adds_to_the_first_and_a_permanent_perk_stays()
    {
        ItemInfoC.SetRows(
            new()
            {
                [1044] = new() { itemType = FItemData.PerkType, Talent = [new() { Value = 2 }] },
            }
        );
        Start();
        var removed = Listen(EGameEvet.RemoveTalentType);
        Perks.AddTalent(11);
        PlayerItemManager.SetChangeItemCount(commonRewardType.freeTicket2, 1);
        Host.SkipTime(TimeSpan.FromMinutes(10));
        Assert.Equal("50:00", Perks.GetTalentEndTime(ETalent2));

        PlayerItemManager.SetChangeItemCount(commonRewardType.freeTicket2, 1);
        Perks.Entity.StartGameCount = 4;
        Assert.Equal("01:50:00", Perks.GetTalentEndTime(ETalent2));

        Pass(TimeSpan.FromMinutes(109));
        Assert.True(Perks.CheckTalentContains(ETalent2));
        Pass(TimeSpan.FromMinutes(1));
        Assert.False(Perks.CheckTalentContains(ETalent2));
        Assert.Equal([(2, null)], removed);
        Assert.Equal(0, Perks.Entity.StartGameCount);
        Assert.True(Perks.CheckTalentContains(ETalent11));
    }

    [Isolated]
    public void A_ticket_credited_as_the_game_starts_is_not_added_to_one_that_ended_meanwhile()
    {
        Start();
        Perks.AddTalent(2);
        Host.SkipTime(TimeSpan.FromDays(2));

        Perks.AddTalent(2);

        Assert.Equal("01:00:00", Perks.GetTalentEndTime(ETalent2));
    }

    /// <summary>What has run out in the open game stays gone when the clock is set back.</summary>
    [Isolated]
    [Case(30)]
    [Case(-30)]
    public void A_free_ticket_lasts_its_time_though_the_clock_was_wrong(int daysAhead)
    {
        Start();
        Perks.AddTalent(2);
        Pass(TimeSpan.FromDays(daysAhead));
        Pass(TimeSpan.FromMinutes(20) - TimeSpan.FromDays(daysAhead));
        Assert.StartsWith("39:", Perks.GetTalentEndTime(ETalent2));

        Pass(TimeSpan.FromMinutes(39.98));
        Pass(TimeSpan.FromSeconds(2));
        Pass(TimeSpan.FromMinutes(-30));
        Assert.False(Perks.CheckTalentContains(ETalent2));
    }

    [Isolated]
    public void A_free_ticket_from_a_clock_that_was_ahead_lasts_no_longer_than_any()
    {
        Start();
        Host.SkipTime(TimeSpan.FromDays(365));
        Perks.AddTalent(2);
        Pass(TimeSpan.FromDays(-365));
        Assert.True(Perks.CheckTalentContains(ETalent2));

        Pass(TimeSpan.FromHours(1));
        Assert.False(Perks.CheckTalentContains(ETalent2));
    }

    [Isolated]
    public void Daily_rewards_are_summed_and_paid_once_on_each_following_day()
    {
        Start();
        Perks.AddTalent(3);
        Perks.AddTalent(3);
        Assert.Equal("", Claim(ETalent3));

        for (var day = 1; day <= 2; day++)
        {
            Pass(TimeSpan.FromDays(1));
            Assert.Equal("1008:1000 1009:4", Claim(ETalent3));
            Assert.Equal("", Claim(ETalent3));
        }
        Assert.False(Perks.CheckTalentContains(ETalent3));
    }

    [Isolated]
    public void A_reward_a_month_away_is_not_paid_today()
    {
        TalentConfigC.Infos[3].days = 40;
        Start();
        Perks.AddTalent(3);
        Assert.Equal("", Claim(ETalent3));
    }

    [Isolated]
    public void The_five_day_purchase_loses_a_missed_day_and_ends_with_its_last()
    {
        Start();
        Perks.AddTalent(8);
        foreach (var (daysLater, expected) in ((int, string)[])[(0, ""), (1, "1008:2"), (2, "1008:4"), (1, "1008:5")])
        {
            Pass(TimeSpan.FromDays(daysLater));
            Assert.Equal(expected, Claim(ETalent8));
        }
        Pass(TimeSpan.Zero);
        Assert.False(Perks.CheckTalentContains(ETalent8));
    }

    [Isolated]
    public void The_reward_of_a_day_that_begins_while_the_game_is_open_is_due()
    {
        Start();
        Perks.AddTalent(8);
        RunSavePass();
        Assert.False(Perks.GetPurchaseReward);

        Host.SkipTime(TimeSpan.FromDays(1));
        RunSavePass();

        Assert.True(Perks.GetPurchaseReward);
    }

    /// <summary>The clock was a month ahead, at the purchase or after it, or fell back to the year 2002.</summary>
    [Isolated]
    [Case(30, 0)]
    [Case(0, 30)]
    [Case(0, -9000)]
    public void The_five_day_purchase_pays_its_days_though_the_clock_was_wrong(int daysAhead, int daysAheadLater)
    {
        Start();
        PlayerDataEntity.Current.FirstLoginTime = NetTimeTool.Instance.GetUTCTimeStamp();
        Pass(TimeSpan.FromDays(daysAhead));
        Perks.AddTalent(8);
        Pass(TimeSpan.FromDays(daysAheadLater));
        Pass(TimeSpan.FromDays(-daysAhead - daysAheadLater));

        for (var day = 2; day <= 5; day++)
        {
            Pass(TimeSpan.FromDays(1));
            Assert.Equal($"1008:{day}", Claim(ETalent8));
        }
    }

    [Isolated(Launches = 3)]
    public void A_subscription_goes_on_paying_after_a_launch_with_the_clock_ahead()
    {
        Host.SkipTime(TimeSpan.FromDays(Launch == 1 ? 30 : Launch - 1));
        Start();
        Perks.AddSubscriptionTalent(Monthly, Clock.LocalNow.AddDays(30), isendtime: true);

        Assert.Equal(Launch < 3 ? "" : "1008:500 1009:2", Claim(ETalent3));
        RunSavePass();
    }

    [Isolated]
    public void A_subscription_runs_to_the_end_of_its_period_or_while_the_store_says_so()
    {
        Start();
        Perks.AddSubscriptionTalent(Monthly, new DateTime(2026, 12, 18), isendtime: false);
        Assert.Equal(new DateTime(2027, 3, 18), Perks.Entity.SubscriptionTalent[11].EndTime);

        Perks.IsSubscribed = true;
        Pass(TimeSpan.FromDays(20));
        Assert.True(Perks.CheckTalentContains(ETalent11));
        Perks.IsSubscribed = false;
        Pass(TimeSpan.Zero);
        Assert.False(Perks.CheckSubscriptionTalent());
    }

    [Isolated(Launches = 4)]
    [Case(false)]
    [Case(true)]
    public void A_subscription_pays_once_a_day_across_restarts(bool reportedByItsEnd)
    {
        var (day, expected) = Launch switch
        {
            1 => (0, ""),
            3 => (1, ""),
            _ => (Launch / 2, "1008:500 1009:2"),
        };
        var reported = Clock.LocalNow.AddDays(reportedByItsEnd ? 30 : 0);
        Host.SkipTime(TimeSpan.FromDays(day));
        Start();
        Assert.False(Perks.CheckSubscriptionTalent());

        Perks.AddSubscriptionTalent(Monthly, reported, reportedByItsEnd);

        Assert.Equal(expected, Claim(ETalent3));
        RunSavePass();
    }

    private static void Pass(TimeSpan span)
    {
        Host.SkipTime(span);
        Host.Run(0.5f);
    }

    private static string Claim(ETalentType type)
    {
        Perks.CheckGetReward(type);
        var rewards = Perks.GetTalentRewards(type);
        Assert.Equal(rewards.Count > 0, type == ETalent3 ? Perks.GetTalentReward : Perks.GetPurchaseReward);
        return string.Join(' ', rewards);
    }
}
