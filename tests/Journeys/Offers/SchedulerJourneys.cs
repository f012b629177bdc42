/*
 * Checks the rules by which GameActivityController picks offers: on which days, after what pause,
 * at which levels and in what order. Most journeys call its static methods directly with isOpen:
 * false and compare the returned offer ids, where 0 means that none is due. Withdraw takes an
 * offer away again so that the next choice can be tested. The last journey goes through
 * WindowsTaskManager instead and looks at the window that really opens.
 */
using Veltrane.Game.Activities.Offers;
using Veltrane.Game.Shop;
using static Veltrane.Game.Activities.Offers.GameActivityController;

namespace Veltrane.Tests.Journeys.Offers;

public class SchedulerJourneys
{
    /// <summary>
    /// Kind 1 lists single dates as month and day and is no span: November 29 is off between 11,28
    /// and 12,30. Kind 2 uses the day of the month, and kind 3 the weekday with Sunday as 0, so
    /// Sunday, March 7, is on and Saturday, March 6, is off. Kind 4 also wants a level above
    /// minLevel: 31 passes, 30 does not. Kind 0 is off here.
    /// </summary>
    [Theory]
    [InlineData(1, "12,22;12,26", "2027-12-26", true)]
    [InlineData(1, "12,22;12,26", "2027-11-24", false)]
    [InlineData(1, "11,28;12,30", "2027-11-29", false)]
    [InlineData(2, "0,1", "2027-05-01", true)]
    [InlineData(2, "0,1;0,3", "2027-05-04", false)]
    [InlineData(3, "0,5;0,0", "2027-03-07", true)]
    [InlineData(3, "0,5;0,0", "2027-03-06", false)]
    [InlineData(4, "0,6", "2027-03-06", true, 31)]
    [InlineData(4, "0,6", "2027-03-06", false, 30)]
    [InlineData(0, "0,6", "2027-03-06", false)]
    public void The_calendar_knows_an_offers_days(int openType, string dates, string day, bool isOn, int level = 1)
    {
        var row = new FGameActivityInfo { openType = openType, OpenLevel = [new() { minLevel = 30 }] };
        foreach (var date in dates.Split(';').Select(date => date.Split(',')))
            row.DateTime.Add(new() { month = int.Parse(date[0]), day = int.Parse(date[1]) });
        Assert.Equal(isOn, IsOfferDay(row, DateTime.Parse(day), level));
    }

    [Journey]
    public void A_freeze_depends_on_the_kind_of_offer_and_on_why_it_ended(Player player)
    {
        const int offer = 551;
        player.GoHome();
        // AtOnce is the answer right after closing, Later the answer once freezeTime, in minutes,
        // has run out. A sold kind 3 stays closed even then, while sold kinds 4 and 5 skip the
        // freeze. Kind 4 does freeze when its time runs out. All cases reuse one offer, so each
        // closing has to replace the state of the one before.
        var row = GameFestivalActivityC.Infos[offer];
        (int Kind, CloseType Why, bool AtOnce, bool Later)[] cases =
        [
            (1, CloseType.BuyOver, false, true),
            (6, CloseType.TimeOver, false, true),
            (2, CloseType.TimeOver, false, true),
            (3, CloseType.BuyOver, false, false),
            (4, CloseType.BuyOver, true, true),
            (4, CloseType.TimeOver, false, true),
            (5, CloseType.BuyOver, true, true),
        ];
        foreach (var expected in cases)
        {
            row.type = expected.Kind;
            CloseItemActivity(offer, expected.Why);
            var atOnce = CheckOpenActivity(offer);
            player.Host.SkipTime(TimeSpan.FromMinutes(row.freezeTime + 1));
            Assert.Equal(expected, (expected.Kind, expected.Why, atOnce, CheckOpenActivity(offer)));
        }
    }

    [Journey]
    public void Limited_offers_go_by_level_and_above_200_by_one_group_a_day(Player player)
    {
        player.GoHome(level: 20);
        // While 549 is open no second offer is chosen. Once bought it stays out, even after it is
        // withdrawn.
        Assert.Equal([549, 0], [Choose(), Choose()]);
        entity.AddBuyFinishActivity(549);
        Withdraw(549);
        Assert.Equal(0, Choose());

        MapDataEntity.Current.LevelID = 201;
        foreach (var today in (int[])[553, 554, 555, 556, 557, 553])
        {
            // Clearing the closed list stands for a new day. Five groups take turns, so the sixth
            // round is back at 553, and a group withdrawn on its day gets no replacement.
            CleanCloseActivityList();
            Assert.Equal(today, Choose());
            Withdraw(today);
            Assert.Equal(0, Choose());
        }

        static int Choose() => CheckOpenLimitPurchaseActivity(isOpen: false);
    }

    [Journey]
    public void The_big_coin_pack_gets_three_days_in_a_bracket_and_then_open_offers_take_turns(Player player)
    {
        player.GoHome(level: 20);
        List<int> shown = [];
        foreach (var level in (int[])[100, 101, 101, 101, 101, 300])
        {
            MapDataEntity.Current.LevelID = level;
            ChageBigDayCount();
            shown.Add(CheckNextOpenActivity(isOpen: false));
            Withdraw(230);
            Assert.Equal(0, CheckNextOpenActivity(isOpen: false));
        }
        // Level 100 is still too low. Level 101 gets offer 230 on three counted days and nothing
        // on the fourth, and level 300 lies in another bracket, where the count starts afresh.
        Assert.Equal([0, 230, 230, 230, 0, 230], shown);

        foreach (var offer in (int[])[551, 1012, 561, 9])
            OpenActivity(offer, isOpen: false, isTop: false);
        // 1012 was opened too but gets no turn here; the other three rotate in the order of
        // opening and start over.
        Assert.Equal([551, 561, 9, 551], Enumerable.Range(0, 4).Select(_ => CheckNextOpenActivity(isOpen: false)));
    }

    [Journey]
    public void Every_tenth_level_brings_one_pop_up_and_a_launch_none(Player player)
    {
        player.Arrive(level: 20, () => PlayerBuyMangr.buyData.ToDayLevelCont = 9);
        player.Wait(5);
        Assert.True(player.IsMapIdle);

        Assert.Null(PopupAfter(levels: 0));
        Assert.IsType<FirstPurchasePackPanel>(PopupAfter(levels: 1));
        Assert.Null(PopupAfter(levels: 9));
        Assert.IsType<PurchaseDayRewardPanel>(PopupAfter(levels: 1));
        GameCouponMangr.Instance.SetCouponCoinfig(1, ECouponType.ShopCoupon);
        Assert.IsType<ShopCouponPanel>(PopupAfter(levels: 10));
        // The coupon is still there, but others have waited for longer.
        Assert.False(PopupAfter(levels: 10) is null or ShopCouponPanel);

        // Adds finished levels and reports the window that a return to the map brings, or null.
        // From 9, the calls reach 9, 10, 19, 20, 30 and 40, and a window comes just at the
        // multiples of ten. The window is read before DropPopups, which clears the map for the
        // next call.
        UiWindow? PopupAfter(int levels)
        {
            PlayerBuyMangr.buyData.ToDayLevelCont += levels;
            EventListenerManager.Trigger(EGameEvet.GameToHome, true);
            WindowsTaskManager.Instance.NoteArrival();
            Assert.InRange(WindowsTaskManager.Instance.GetTackCount(), 0, 1);
            WindowsTaskManager.Instance.OpenNextWindow();
            player.Wait(1);
            var popup = UIManager.Instance.CurTopActiveUI?.Get<UiWindow>();
            player.DropPopups();
            return popup;
        }
    }
}
