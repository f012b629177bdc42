/*
 * Covers the panel shown before a level: what a start costs in lives and coins, which boosters are
 * offered and chosen, and when they are paid for. Most tests call Open, which fixes the prices and
 * the purse, then tap boosters or Play and compare lives, coins and item counts. The choice is
 * kept in GameDataCenter.StareSkillList and the bet in PlayerDataEntity.Current.BattleDouble; both
 * outlive a single panel, so several tests check that they are reset. Choosing a booster only
 * changes the coins shown, while the start changes the real balance.
 */
using Veltrane.Game.Activities;
using Veltrane.Game.Activities.Offers;
using Veltrane.Game.Battle;
using Veltrane.Game.Home;
using static Veltrane.Game.Core.commonRewardType;

namespace Veltrane.Tests.Journeys.LevelFlow;

public class StartPanelJourneys
{
    /// <summary>
    /// Tests that tap a booster button use BoosterLevel. GuidedLevel stands for the panel without
    /// boosters, where the price of a start has to follow the same rules.
    /// </summary>
    private const int GuidedLevel = 4;
    private const int BoosterLevel = 12;

    [Journey]
    public void The_home_screen_takes_no_tap_while_the_level_loads(Player player)
    {
        player.Tap(player.OpenStartPanel(13).Node.FindDeep("Footer")!.Children.First(button => button.Active));
        player.WaitUntilGone<LevelStartPanel>();

        // The gear is awaited as the first thing that can be tapped again. If the home screen
        // still took taps, the state would be LobbyFinish at this moment.
        player.WaitUntil(() => player.CanTap("Gear"));

        Assert.NotEqual(EGameFsmState.LobbyFinish, GameMain.CurGameFsmState);
    }

    /// <summary>
    /// A start needs two lives and each missing one costs 300. No lives cost 600 coins, one life is
    /// taken along with 300 coins, and five lives lose two and cost no coins.
    /// </summary>
    [Journey]
    [Case(GuidedLevel, 0, 0, 600)]
    [Case(GuidedLevel, 1, 1, 300)]
    [Case(BoosterLevel, 1, 1, 300)]
    [Case(BoosterLevel, 5, 2, 0)]
    public void A_start_takes_lives_and_coins_for_the_missing_ones(
        Player player,
        int level,
        int lives,
        int livesTaken,
        int coinsTaken
    )
    {
        Open(player, level, coins: 1000, lives);
        // With nothing to pay there is no price to look for, so that case skips the check.
        Assert.True(coinsTaken == 0 || player.Sees($"{coinsTaken}"));

        player.PressPlay();

        Assert.Equal((lives - livesTaken, 1000 - coinsTaken), (player.Lives, player.Coins));
        Assert.Equal(level, GameDataCenter.OpenLevelID);
    }

    [Journey]
    public void One_coin_short_nothing_is_taken_and_a_life_that_arrives_replaces_the_coins(Player player)
    {
        Open(player, BoosterLevel, coins: 299, lives: 1);
        // This has to follow Open, which sets the count of this booster to 0.
        PlayerItemManager.SetChangeItemNun(Hurricane, 2);
        player.Tap("Booster1");

        player.Tap("Play");
        // With one life the start costs 300, and 299 coins bring up an offer instead. Neither the
        // life nor the chosen booster may be gone after it.
        CloseOffer(player);
        Assert.Equal((1, 299, 2), (player.Lives, player.Coins, PlayerItemManager.GetItemCount(Hurricane)));

        PlayerItemManager.SetChangeItemCount(life, 1);
        Assert.False(player.Sees("300"));
        // Of two quick taps only one may count: two lives and one of the two boosters are used,
        // and the 299 coins stay.
        TapPlayTwice(player);
        Assert.Equal((0, 299, 1), (player.Lives, player.Coins, PlayerItemManager.GetItemCount(Hurricane)));
        Assert.Equal([(int)Hurricane], GameDataCenter.StareSkillList);
    }

    [Journey]
    public void On_the_panel_without_boosters_too_a_life_that_arrives_replaces_its_coins(Player player)
    {
        Open(player, GuidedLevel, coins: 1000, lives: 0);
        PlayerItemManager.SetChangeItemCount(life, 1);
        // With one life now there, one is missing instead of two, so the price falls from 600 to
        // 300 while the panel is open.
        player.WaitToSee("300");

        player.PressPlay();

        Assert.Equal((0, 700), (player.Lives, player.Coins));
    }

    [Journey]
    public void A_bought_booster_is_only_paid_for_by_the_start(Player player)
    {
        Open(player, BoosterLevel, coins: 300, lives: 5);

        player.Tap("Booster1");
        // The label shows 300 - 200 = 100 as if the booster were paid for, though the purse still
        // holds 300.
        WaitForCoinLabel(player, "100");
        // The second booster costs 150 and only 100 are left after the first, so an offer opens
        // and the choice stays as it was.
        player.Tap("Booster2");
        CloseOffer(player);
        Assert.Equal([(int)Hurricane], GameDataCenter.StareSkillList);
        player.Tap("Booster1");
        WaitForCoinLabel(player, "300");

        player.Tap("Booster1");
        // Changing the bet drops a booster that was to be bought with coins. The bet is put back
        // to 1 before the booster is chosen again.
        PlayerDataEntity.Current.BattleDouble = 2;
        Assert.Empty(GameDataCenter.StareSkillList);
        PlayerDataEntity.Current.BattleDouble = 1;

        player.Tap("Booster1");
        WaitForCoinLabel(player, "100");
        // As a guide that points at the home screen does.
        UIManager.Instance.RemvoeCurTopRootUI();
        player.WaitToSee("300");
        player.OpenStartPanel(BoosterLevel);

        // Closing the panel has to drop the choice too, so the reopened panel shows the full 300
        // again.
        player.Tap("Booster1");
        player.Tap("Close");
        player.WaitUntilGone<LevelStartPanel>();
        player.OpenStartPanel(BoosterLevel);
        WaitForCoinLabel(player, "300");
        Assert.Empty(GameDataCenter.StareSkillList);
        Assert.Equal(300, player.Coins);

        player.Tap("Booster2");
        TapPlayTwice(player);
        // Five lives cover the start, so only the booster's 150 is taken, and only once despite
        // the two taps.
        Assert.Equal(150, player.Coins);
        Assert.Equal([(int)bigBossCard], GameDataCenter.StareSkillList);
    }

    [Journey]
    [Case("5D KS", 1)]
    [Case("5D KS/8H+Seaweed", 2)]
    public void An_item_that_clears_obstacles_is_on_sale_only_where_the_table_has_some(
        Player player,
        string field,
        int onSale
    )
    {
        const int LevelWithShears = 22;
        player.GoHome(LevelWithShears);
        // The list of items on sale is replaced before the panel opens, since the panel builds its
        // buttons from it. The shears should show only when the dealt table holds an obstacle,
        // which gives two buttons with the seaweed and one without.
        StageInfoC.GetDataById(LevelWithShears)!.CanUsePropID =
        [
            new() { skillID = (int)bigBossCard },
            new() { skillID = (int)shears },
        ];
        player.DealSketch(LevelWithShears, field, pile: "7C 2D");

        player.OpenStartPanel(LevelWithShears);

        Assert.Equal(onSale, World.FindAll<pkUIBtnSkillCardChoose>().Count);
    }

    [Journey]
    public void A_panel_that_is_opened_again_offers_the_same(Player player)
    {
        const int LevelWithShears = 24;
        player.GoHome(LevelWithShears);
        PlayerItemManager.SetChangeItemNun(Hurricane, 1);
        player.OpenStartPanel(LevelWithShears);
        var offered = Offered();
        // The slot is found by its item, as its position among the offered ones is not fixed here.
        player.Tap(World.FindAll<pkUIBtnSkillCardChoose>().Single(slot => slot.itemID == (int)Hurricane));
        player.Tap("Close");
        player.WaitUntilGone<LevelStartPanel>();
        player.OpenStartPanel(LevelWithShears);

        // Makes sure the shears are among the offers, so that the comparison below covers them.
        // That comparison is of ordered arrays and fails on a changed order as well.
        Assert.Contains((int)shears, offered);
        Assert.Equal(offered, Offered());

        static int[] Offered() => [.. World.FindAll<pkUIBtnSkillCardChoose>().Select(slot => slot.itemID)];
    }

    [Journey]
    public void A_level_entered_without_a_panel_gets_nothing_chosen_on_one_and_none_opens_over_it(Player player)
    {
        Open(player, BoosterLevel, coins: 300, lives: 5);
        PlayerItemManager.SetChangeItemNun(Hurricane, 2);
        player.Tap("Booster1");
        // Unlike the bought booster in the test above, one the player owns stays chosen when the
        // bet is raised. That leaves both a choice and a bet that could leak into the next level.
        PlayerDataEntity.Current.BattleDouble = 3;
        Assert.Equal([(int)Hurricane], GameDataCenter.StareSkillList);
        player.Tap("Close");
        player.WaitUntilGone<LevelStartPanel>();

        // The marker is still on its way to the early level when Play enters it.
        player.TapLevel(GuidedLevel);
        player.Wait(0.05f);
        player.Tap("pkUIBtnNextLevel");
        player.WaitForPlay();

        // The early level is entered at bet 1 and takes none of the five lives, whatever was set
        // on the closed panel.
        Assert.Equal(
            (GuidedLevel, 1, 5),
            (GameDataCenter.OpenLevelID, PlayerDataEntity.Current.BattleDouble, player.Lives)
        );
        Assert.Empty(GameDataCenter.StareSkillList);
        // A panel that was still due to open for the tapped level would appear within this second.
        player.Wait(1);
        Assert.False(player.IsActive<LevelStartPanel>());
    }

    [Journey]
    public void A_raised_bet_is_lowered_to_what_the_purse_covers(Player player)
    {
        const int Level = 30;
        player.StartActivity<BaseGameActivitySystem>(EGameActivityId.DiceActivity, level: Level);
        PlayerDataEntity.Current.BattleDouble = 3;
        // One life plus the coins for one missing life cover two lives in all. The purse is filled
        // before the panel opens, as the bet is lowered on opening.
        PlayerItemManager.SetChangeItemNun(life, 1);
        PlayerItemManager.SetChangeItemNun(coin, StageInfoC.GetDataById(Level)!.challengeStartCoins);

        player.OpenStartPanel(Level);

        Assert.Equal(2, PlayerDataEntity.Current.BattleDouble);
    }

    [Journey]
    public void A_level_won_with_a_booster_does_not_count_as_won_unaided(Player player)
    {
        const int CountedLevel = 60;
        player.GoHome(CountedLevel);
        PlayerDataEntity.Current.IsUseChuiFengCard = true;
        PlayerItemManager.SetChangeItemNun(Hurricane, 1);
        player.RecoverLives();
        player.OpenStartPanel(CountedLevel);
        player.Tap("Booster1");
        player.PressPlay();

        // Ends the level as won at once, since only the booster used at the start matters for the
        // count.
        BattleCenter.EndAsWon();
        player.WaitForResult();

        Assert.Equal([-1, -1], PlayerDataEntity.Current.UseItemCount());
    }

    [Journey]
    public void A_booster_that_the_furthest_level_does_not_sell_is_not_free_elsewhere(Player player)
    {
        const int Die = 1007;
        player.OpenTaskChallenge(won: 0);
        // The price is removed from the furthest level while another one is opened. A lookup that
        // relied on the furthest level would find no entry, yet the booster must still cost 1000.
        StageInfoC.GetDataById(MapDataEntity.Current.LevelID)!.StarBoosterCoins.RemoveAll(price => price.itemId == Die);

        player.Tap("10001");
        player.WaitFor<LevelStartPanel>();

        Assert.Equal(1000, GameDataCenter.ActiveMode.GetEnterGameCardPrice(Die));
    }

    [Journey]
    public void Perks_make_the_start_and_a_booster_free_while_they_last(Player player)
    {
        Open(player, BoosterLevel, coins: 0, lives: 0);
        PlayerItemManager.SetChangeItemNun(Hurricane, 2);
        PlayerItemManager.SetChangeItemCount(bigBossCardTime15, 1);
        PlayerItemManager.SetChangeItemCount(HurricaneTime15, 1);
        PlayerItemManager.SetChangeItemCount(freeTicket2, 1);
        // The two timed perks put their boosters on the list without a tap, though there are no
        // coins.
        Assert.Equal(2, GameDataCenter.StareSkillList.Count);

        // Ending one perk early must take its booster off the list and leave the other.
        TalentController.Instance.RemoveTalent(TalentController.Instance.GetItemTalentType((int)bigBossCard));
        TapPlayTwice(player);

        Assert.Equal([(int)Hurricane], GameDataCenter.StareSkillList);
        // The count is still 2 after the start, so the perk and not the stock supplied the
        // booster.
        Assert.Equal(2, PlayerItemManager.GetItemCount(Hurricane));
    }

    [Journey]
    public void The_video_halves_the_coins_for_ten_minutes(Player player)
    {
        Open(player, GuidedLevel, coins: 1000, lives: 0);

        // Reports the video as watched without playing one. Two missing lives cost 600, so half is
        // 300.
        EventListenerManager.Trigger(EGameEvet.AvFinishPlay, GameAdType.game_start);
        player.WaitToSee("09:59");
        Assert.Equal(300, EntryCost.Current.Coins);

        // Time is skipped rather than waited for, and once the tip is gone the full price has to
        // apply again.
        player.Host.SkipTime(TimeSpan.FromMinutes(10));
        player.WaitUntilGone<StarGameAvTip>(seconds: 2);
        Assert.Equal(EntryCost.Current.FullCoins, EntryCost.Current.Coins);
    }

    [Journey]
    public void The_notice_of_full_lives_leads_to_the_start_panel(Player player)
    {
        player.GoHome(BoosterLevel);
        OpenPanelMangr.OpenUIWindow(nameof(pkUILifeFullPanel));

        player.Tap("Play");

        player.WaitFor<pkUIStartGamePanel>();
        player.WaitToSee($"Level {BoosterLevel}");
    }

    /// <summary>A start takes two lives, a missing life costs 300 coins, and the first two boosters 200 and 150.</summary>
    private static void Open(Player player, int level, int coins, int lives)
    {
        // The save is loaded before the tables are changed, and the prices are set before the
        // panel opens. Lives, coins and boosters are set only afterwards, so the open panel has to
        // take up the new values, for which the closing wait leaves time.
        player.LoadSave();
        LevelbetC.GetDataByID(1)!.ticket = 2;
        var stage = StageInfoC.GetDataById(level)!;
        stage.challengeStartCoins = 300;
        stage.StarBoosterCoins =
        [
            new() { itemId = (int)Hurricane, coin = 200 },
            new() { itemId = (int)bigBossCard, coin = 150 },
        ];
        player.OpenStartPanel(level);
        PlayerItemManager.SetChangeItemNun(coin, coins);
        PlayerItemManager.SetChangeItemNun(life, lives);
        PlayerItemManager.SetChangeItemNun(Hurricane, 0);
        PlayerItemManager.SetChangeItemNun(bigBossCard, 0);
        player.Wait(1.5f);
    }

    /// <summary>
    /// Looks only at labels inside the panel's coin button, because the same number can also stand
    /// elsewhere on the panel as a price.
    /// </summary>
    private static void WaitForCoinLabel(Player player, string text)
    {
        var balance = player.WaitFor<LevelStartPanel>().Node.GetInChildren<pkUIBtnCoin>()!;
        player.WaitUntil(() => balance.Node.GetAllInChildren<Label>().Exists(label => label.Text == text), seconds: 2);
    }

    /// <summary>
    /// The point is worked out once, before the first tap, so the second tap hits the same spot
    /// even if the button has stopped reacting by then.
    /// </summary>
    private static void TapPlayTwice(Player player)
    {
        var play = player.WaitFor<LevelStartPanel>().Node.FindDeep("STAGE_START_BUTTON")!;
        player.WaitUntil(() => player.CanTap(play));
        var point = Player.AimAt(play)!.Value;
        player.TapAt(point);
        player.TapAt(point);
        player.WaitUntilGone<LevelStartPanel>();
    }

    /// <summary>
    /// Waits for the offer first, as the start panel beneath has a Close button of its own.
    /// </summary>
    private static void CloseOffer(Player player)
    {
        player.WaitFor<BaseActivityPanel>();
        player.Tap("Close");
    }
}
