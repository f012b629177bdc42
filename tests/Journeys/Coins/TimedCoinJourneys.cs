/*
 * Checks the timed coin gift on the home map: its sum, the wait between gifts, the boxes filled by
 * collecting, and the guides and panels that can get in its way. Most journeys go home, open the
 * gift through Collect and compare the balance, with the saved player data and TimingCoinSystem as
 * shared state. CollectNext skips the remaining wait first, and AwaitIdleMap lets the follow-up
 * panels close before the next step. WinMapProp wins a level that holds a map prop.
 */
using Veltrane.Game.Battle;
using Veltrane.Game.Home;
using Veltrane.Game.Map;

namespace Veltrane.Tests.Journeys.Coins;

public sealed class TimedCoinJourneys
{
    private static PlayerDataEntity Saved => PlayerDataEntity.Current;

    /// <summary>
    /// The perk adds half and the video doubles. With the perk, (1800 + 300) x 1.5 + 100 = 3250;
    /// with the video, (1800 + 100) x 2 + 300 = 4100; with both, (2700 + 100) x 2 + 450 = 6050.
    /// </summary>
    [Theory]
    [InlineData(false, false, 2200)]
    [InlineData(true, false, 3250)]
    [InlineData(false, true, 4100)]
    [InlineData(true, true, 6050)]
    public void The_perk_spares_the_props_and_the_video_spares_the_extras(bool perk, bool video, int total) =>
        Assert.Equal(total, new TimedCoinGift(Base: 1800, Extras: 300, Props: 100, perk, video).Total);

    [Journey]
    public void Collections_pay_restart_the_clock_and_lead_through_the_boxes(Player player)
    {
        player.GoHome(level: 12, coins: 0);
        // Base divided by the present multiple is what one unit is worth, so this sets the
        // multiple that brings the base to 1850. The gifts below pay 1800, which shows that the
        // sum is rounded down.
        ConstConfig.mData.timingCoinMultiple =
            1850f / (TimedCoinGift.Current.Base / ConstConfig.mData.timingCoinMultiple);

        Collect(player);
        player.Tap("Got it");
        Assert.Equal(1800, player.Coins);
        // The clock has restarted at 30 minutes and shows 29:5x. Tapping the widget before the
        // time is up must open nothing.
        player.WaitToSee("29:5");
        player.Tap(nameof(UITimingCoin));
        player.Wait(1);
        Assert.False(player.IsActive<UICollectCoin>());

        CollectNext(player);
        AwaitIdleMap(player);
        CollectNext(player);
        player.WaitFor<UIGeneralAward>();
        // Two gifts of 1800 and a box of 1000 are in the balance here. The third gift is added
        // only after the box's award has been claimed, which makes 5400 + 1000.
        Assert.Equal(3600 + 1000, player.Coins);
        player.Tap("Claim");
        AwaitIdleMap(player);
        Assert.Equal(5400 + 1000, player.Coins);

        // As after a game that ended before the full bar's box was opened.
        Saved.BoxColloctCount = MapCollection.Row.collectNum;
        CollectNext(player);
        player.Tap("Open");
        Assert.False(player.CanTap("Open"));
        player.Tap("Claim");
        player.WaitUntilGone<UIGeneralAward>();
        // The fourth gift brings 6400 to 8200, the box adds its own reward, and the bar starts
        // again at zero.
        Assert.Equal((8200 + MapCollection.Row.Reward[0].Num, 0), (player.Coins, Saved.BoxColloctCount));

        PlayerItemManager.SetChangeItemCount(commonRewardType.coin, -77);
        player.WaitToSee(Kit.Grouped(player.Coins));
    }

    [Journey]
    public void A_clock_set_back_a_year_costs_no_more_than_one_wait(Player player)
    {
        // A due time one year ahead is what a save holds after the clock has been set back a year.
        // Skipping a single cooldown must be enough, so the wait has to be capped.
        player.GoHome(level: 12, prepare: () => Saved.NextGetTimingCoinTime = Clock.LocalNow.AddYears(1));
        Assert.False(TimingCoinSystem.IsDue);

        player.Host.SkipTime(TimeSpan.FromSeconds(ConstConfig.mData.timingCoinCD));

        player.WaitToSee("Collect");
    }

    [Journey]
    [Case(3)]
    [Case(999)]
    public void A_player_with_nothing_can_collect_before_the_feature_opens_and_past_the_last_level(
        Player player,
        int level
    )
    {
        player.GoHome(level: 3, coins: 0, () => PlayerItemManager.ResetItemCount(commonRewardType.life, 0));
        // The level is changed only after arriving home, so the gift has to cope with a level that
        // it was not prepared for.
        MapDataEntity.Current.LevelID = level;
        Collect(player);
        player.WaitUntil(() => player.Coins >= 500);
    }

    [Journey]
    public void The_widget_is_introduced_on_arriving_at_its_level(Player player)
    {
        player.LeaveGuides(EGuideID.TimingCoinEntrance);
        player.GivePast(7);
        Saved.UiTimeCoinOpen = false;
        player.StartUp();
        player.WaitFor<UICollectCoinOpen>();
        player.Wait(1);
        player.TapAt(new Vector2(200, 200));
        Assert.False(player.Sees("The tide brings"));
        player.WaitForGuide(EGuideID.TimingCoinEntrance);
        player.FollowGuide();
        Collect(player);
        player.Tap("Got it");
    }

    [Journey]
    public void Play_pressed_at_once_leads_on_past_the_introduction(Player player)
    {
        player.LeaveGuides(EGuideID.TimingCoinEntrance);
        player.GoHome(level: 7);
        Saved.UiTimeCoinOpen = false;
        player.DealSketch(7, field: "8H", pile: "7C");
        player.TapLevel(7);
        player.PressPlay();
        player.WinWithStars("8H", 3);
        player.LeaveResult();
        player.Tap("Level 8");
        player.WaitFor<UICollectCoinOpen>();
        player.Wait(1);
        // This tap closes the introduction. The earlier tap on Level 8 must not be lost, so its
        // start panel has to follow without another tap.
        player.TapAt(new Vector2(200, 200));

        player.WaitFor<LevelStartPanel>();
        Assert.Equal(8, GameDataCenter.GameStageLevelID);
    }

    [Journey]
    public void A_map_prop_a_new_chapter_and_the_perk_each_end_the_wait(Player player)
    {
        player.GoHome(level: 13);
        var before = TimedCoinGift.Current.Total;
        TimingCoinSystem.Restart();
        WinMapProp(player);
        player.Tap("Collect");
        player.WaitUntilGone<CollectPropToCoin>();
        Assert.Equal([CollectPropsLevelC.GetDataList()[0].itemId], Saved.TimeCoinCollectProps);
        // Winning the prop makes the gift due at once and raises its total by 50.
        Assert.Equal((true, before + 50), (TimingCoinSystem.IsDue, TimedCoinGift.Current.Total));
        player.WaitFor<pkUIStartGamePanel>(30);

        // The clock is restarted before each further cause; otherwise the gift would still be due
        // from the one before and the check would prove nothing.
        TimingCoinSystem.Restart();
        EventListenerManager.Trigger(EGameEvet.UITimingForceRefresh);
        player.Wait(2.1f);
        Assert.True(TimingCoinSystem.IsDue && Saved.CollectLastReward);

        TimingCoinSystem.Restart();
        PlayerItemManager.SetChangeItemCount(commonRewardType.coinRecover, 4);
        Assert.True(TimingCoinSystem.IsDue);
        TimingCoinSystem.Restart();
        // With the perk the wait is 15 minutes, half of the usual 30.
        Assert.Equal(15, TimingCoinSystem.TimeLeft.TotalMinutes, 1);
    }

    [Journey]
    public void A_guide_that_takes_a_map_prop_off_the_screen_does_not_stop_the_gifts(Player player)
    {
        player.GoHome(level: 13);
        WinMapProp(player);
        // Takes the prop's panel away without its Collect button being pressed, so whatever would
        // have followed from that button never runs.
        UIManager.Instance.RemvoeCurTopRootUI();

        Collect(player);

        player.WaitFor<GetRewardSlotRankPanel>();
    }

    [Journey]
    public void The_start_panel_pictures_the_map_prop_ahead(Player player)
    {
        player.LoadSave();
        var prop = CollectPropsLevelC.GetDataList()[0];

        var panel = player.OpenStartPanel(prop.level);

        var picture = Sprite.Named($"{ItemIcon.Atlas}/{ItemInfoC.GetDataByID(prop.itemId)!.icon}");
        Assert.Contains(panel.Node.GetAllInChildren<Image>(), image => image.Sprite == picture);
    }

    [Journey]
    public void With_props_and_the_perk_the_panel_counts_to_what_it_pays(Player player)
    {
        player.GoHome(level: 20, coins: 0);
        PlayerItemManager.SetChangeItemCount(Saved.TimeCoinCollectProps[0], 1);
        TalentController.Instance.AddTalent(TalentConfigC.GetDataList().Single(row => row.type == 10).id);
        player.Tap(nameof(UITimingCoin));
        var panel = player.WaitFor<UICollectCoin>();
        // Gives the count-up time to reach its final number. The label is read before Collect is
        // tapped, since the panel does not outlast the payment.
        player.Wait(4);
        var shown = panel.Part<Label>("firstCountShow").Text;

        player.Tap(panel.UI["Collect"]);
        player.WaitFor<GetRewardSlotRankPanel>();

        // The player began with no coins, so the whole balance is the gift and must equal the
        // number shown.
        Assert.Equal($"x{Kit.Grouped(player.Coins)}", shown);
    }

    [Journey]
    public void The_guide_to_the_halved_wait_does_not_cost_the_gift(Player player)
    {
        player.LeaveGuides(EGuideID.CoinTimeTalent);
        player.GoHome(level: 12, coins: 0);
        PlayerItemManager.SetChangeItemCount(commonRewardType.coinRecover, 4);
        // The expected sum is read before collecting, so that the guide to the perk cannot
        // influence it.
        var gift = TimedCoinGift.Current.Total;
        Collect(player);
        player.Tap("Got it");
        Assert.Equal(gift, player.Coins);
        player.WaitForGuide(EGuideID.CoinTimeTalent);
    }

    private static void WinMapProp(Player player)
    {
        // Changes the first row of the shared table so that level 13 holds the prop. The sketch is
        // then dealt as that level, and winning it leads to the prop's panel.
        CollectPropsLevelC.GetDataList()[0].level = 13;
        player.StartLevel(field: "8H 9S", pile: "7C 2D", level: 13);
        player.WinWithStars("8H 9S", 1);
        player.LeaveResult();
        player.WaitFor<CollectPropToCoin>(30);
    }

    private static void Collect(Player player)
    {
        player.Tap(nameof(UITimingCoin));
        // The button is looked up inside the panel because the widget on the map also says Collect
        // when a gift is due.
        player.Tap(player.WaitFor<UICollectCoin>().UI["Collect"]);
    }

    private static void CollectNext(Player player)
    {
        player.Host.SkipTime(TimingCoinSystem.TimeLeft);
        player.WaitToSee("Collect");
        Collect(player);
    }

    private static void AwaitIdleMap(Player player)
    {
        // The panel must be seen to open first; waiting only for its absence could succeed before
        // it had appeared.
        player.WaitFor<GetRewardSlotRankPanel>();
        player.WaitUntilGone<GetRewardSlotRankPanel>();
        player.Wait(1);
        Assert.False(player.IsActive<UIFirstBoxRewardGuide>());
    }
}
