/*
 * Follows limited offers from their button on the map through payment to the reward, including
 * offers that run out, freeze, or are paid for just as the game ends. Calls without a receiver,
 * such as OpenActivity or CheckActivityTime, come from GameActivityController through the static
 * using. A purchase has two steps: the store takes the payment, then a verdict on it releases the
 * reward that ClaimReward collects. Several journeys wedge an event between those steps, and
 * others carry the state over to a later launch.
 */
using Veltrane.Game.Activities;
using Veltrane.Game.Activities.Offers;
using Veltrane.Game.Battle;
using static Veltrane.Game.Activities.Offers.GameActivityController;

namespace Veltrane.Tests.Journeys.Offers;

public class LimitedOfferJourneys
{
    private const int Trio = 551,
        BonusChest = 552;

    [Journey]
    public void Each_package_of_a_trio_greys_and_the_third_ends_the_offer(Player player)
    {
        // Offer coins are doubled, so the first package shows 16,000 for its 8000, and all three
        // together pay 156,000 from a start of 0.
        player.GoHome(level: 70, coins: 0, prepare: Player.DoubleOfferCoins);
        player.OpenOffer(Trio);
        player.WaitToSee("16,000");

        foreach (var price in (string[])["$1.99", "$4.99"])
        {
            player.Buy(price);
            player.ClaimReward();
            player.WaitUntil(() => player.CanTap("Close"));
            Assert.False(player.CanTap(price));
        }
        player.Buy("$9.99");
        player.ClaimReward();

        player.WaitUntilGone<BaseActivityPanel>();
        Assert.Empty(player.OfferButtons);
        Assert.Equal(2 * (8000 + 22_000 + 48_000), player.Coins);
        CleanCloseActivityList();
        // A result of 0 means that no offer was opened, so the finished trio does not come
        // straight back.
        Assert.Equal(0, CheckOpenLimitPurchaseActivity(isOpen: false));
    }

    [Journey(Launches = 2)]
    public void An_offer_paid_for_as_the_game_ended_gives_all_that_it_sells(Player player)
    {
        // Only the first launch sets the balance. Passing null later keeps the saved coins, so the
        // 10,000 can come only from the purchase.
        player.GoHome(level: 250, coins: player.Launch == 1 ? 0 : null);
        if (player.Launch == 1)
        {
            player.OpenOffer(Trio);
            // Sells straight through the store, past the panel, and the launch ends before
            // anything is claimed. The next launch has to hand the goods over and count the offer
            // as bought.
            Player.Store.Sell(GameActivityItemInfoC.GetDataByID(GetBuyItems(Trio)[0].itemID)!.androidIAP);
            return;
        }
        player.ClaimReward();
        Assert.Equal(10_000, player.Coins);
        Assert.True(GetLimitPurchase(Trio));
    }

    [Journey]
    public void An_offer_that_runs_out_under_its_open_panel_still_gives_what_that_shows(Player player)
    {
        player.GoHome(level: 250, coins: 0);
        player.OpenOffer(Trio);
        // Six hours is the offer's whole run, so its button goes, but the panel that is already
        // open must go on selling what it shows.
        player.Host.SkipTime(TimeSpan.FromHours(6));
        player.WaitUntil(() => player.OfferButtons is [], seconds: 2);
        Assert.True(player.Sees("10,000"));

        player.Buy("$1.99");
        player.ClaimReward();

        Assert.Equal(10_000, player.Coins);
    }

    [Journey]
    [Case(Trio, "$1.99")]
    [Case(549, "$2.99")]
    public void A_package_that_is_sold_once_can_be_paid_for_again_only_if_the_server_refuses(
        Player player,
        int offer,
        string price
    )
    {
        player.GoHome(level: 70);
        player.OpenOffer(offer);
        // With the server down, the purchase stays undecided and its price must stay grey. The
        // waiting entry is then altered before the server returns, so that the answer is a refusal
        // and the price can be tapped again.
        player.StopServer();
        player.Buy(price);

        player.WaitUntil(() => player.CanTap("Close"));
        Assert.False(player.CanTap(price));
        PlayerDataEntity.Current.VerificationInfos[0].gpSig = "";
        player.RestartServer();
        player.WaitUntil(() => player.CanTap(price), seconds: 20);
    }

    /// <summary>It runs for six hours from 10:00, and is then frozen for two.</summary>
    [Journey(Launches = 3, MinutesBetweenLaunches = 7 * 60 - 10)]
    public void An_offer_that_runs_out_goes_and_returns_only_after_its_freeze(Player player)
    {
        player.GoHome(level: 70, prepare: () => GameFestivalActivityC.Infos[Trio].freezeTime = 120);
        // Launches are 410 minutes apart. The second falls at 16:50, within the freeze from 16:00
        // to 18:00, and finds no offer; the third, at 23:40, finds the trio again.
        Assert.Equal(player.Launch == 2 ? 0 : Trio, CheckOpenLimitPurchaseActivity(isOpen: false));
        if (player.Launch != 1)
            return;

        // Leaving off the last digit accepts 05:59:50 to 05:59:59, so a few seconds spent on the
        // way do not matter.
        player.WaitToSee("05:59:5");
        player.Host.SkipTime(TimeSpan.FromHours(6));
        player.WaitUntil(() => player.OfferButtons is [], seconds: 2);
    }

    [Journey]
    public void Buttons_stand_in_their_rows_order_with_the_newer_of_two_equals_first(Player player)
    {
        player.GoHome(level: 70);
        foreach (var offer in (int[])[561, Trio, 1012, 549, 589])
        {
            OpenActivity(offer, isOpen: false, isTop: false);
            // The pause sets the openings apart in time, which the rule of newer first relies on.
            // The result differs from the order of opening: 549 was opened fourth but stands
            // first, and 589 gets no button.
            player.Wait(0.2f);
        }
        Assert.Equal([549, Trio, 561, 1012], player.OfferButtons);
    }

    [Journey]
    public void One_coin_short_at_the_start_panel_the_ticket_offer_opens_and_nothing_is_taken(Player player)
    {
        player.GoHome(level: 70, coins: StageCost(player) - 1);
        // With no lives left and one coin too few, neither way into the level is open, so Play
        // must lead to the offer.
        PlayerItemManager.SetChangeItemNun(commonRewardType.life, 0);
        var coins = player.Coins;
        player.OpenStartPanel(70);

        player.Tap("Play");

        Assert.Equal(1012, player.WaitFor<BaseActivityPanel>().activityid);
        Assert.Equal((coins, false), (player.Coins, BattleCenter.CurBattling));
        player.Buy("$1.99");
        player.ClaimReward();
        // The purchase is proved by use: the same start panel must now let the player in.
        player.PressPlay();
    }

    [Journey]
    public void An_offer_whose_panel_was_left_before_the_verdict_still_ends(Player player)
    {
        player.GoHome(level: 70);
        player.OpenOffer(561);
        // Pays in single taps instead of through Buy, because the panel has to be removed after
        // the payment is registered and before its verdict comes.
        player.Tap("$4.99");
        player.Tap("STORE_PAY");
        player.WaitUntil(() => PlayerDataEntity.Current.VerificationInfos.Count > 0);
        UIManager.Instance.RemvoeCurTopRootUI();

        player.ClaimReward();

        Assert.Equal(CloseType.BuyOver, GetCloseActivityInfo(561)?.closeType);
    }

    [Journey]
    [Case(true)]
    [Case(false)]
    public void The_bonus_chest_unlocks_with_both_purchases_and_pays_once(Player player, bool endsWithIt)
    {
        player.GoHome(level: 70, coins: 0, prepare: Player.DoubleOfferCoins);
        // The two cases differ in whether the offer closes once its items are sold or stays on the
        // map after the chest has been opened.
        GameFestivalActivityC.Infos[BonusChest].hideType = endsWithIt ? FGameActivityInfo.SellsEachOnce : 0;
        player.OpenOffer(BonusChest);
        player.Buy("$1.99");
        player.ClaimReward();
        player.Wait(3);
        player.Tap("Locked");
        player.WaitToSee("Buy both bundles to open");
        player.Buy("$4.99");
        player.ClaimReward();
        // Read after both bundles have paid, so the 10,000 below is the chest's alone.
        var coins = player.Coins;
        Assert.True(player.Sees("10,000"));

        player.Tap("GrayBtn2");
        player.ClaimReward();

        Assert.Equal(coins + 10_000, player.Coins);
        Assert.Equal(endsWithIt, GetActivityInfo(BonusChest) == null);
        if (endsWithIt)
            return;
        player.DropPopups();
        player.OpenOffer(BonusChest);
        player.WaitUntil(() => player.CanTap("Close"));
        // If the offer lives on, the chest shows up again but must not open a second time.
        Assert.False(player.CanTap("GrayBtn2"));
    }

    [Journey(Launches = 2, MinutesBetweenLaunches = 24 * 60)]
    [Case(false)]
    [Case(true)]
    public void A_bonus_chest_that_was_paid_for_waits_past_the_offers_end(Player player, bool endsBetweenPurchases)
    {
        if (player.Launch == 1)
        {
            player.GoHome(level: 70, coins: 0);
            player.OpenOffer(BonusChest);
            player.Buy("$1.99");
            player.ClaimReward();
            // In this case the time runs out after the first bundle. The second is bought from the
            // panel that is still open and must still earn the chest.
            if (endsBetweenPurchases)
            {
                player.Host.SkipTime(TimeSpan.FromHours(6));
                player.WaitUntil(() => player.OfferButtons is [], seconds: 2);
            }
            player.Buy("$4.99");
            player.ClaimReward();
            return;
        }
        player.GoHome(level: 70);
        // A day later the offer's time is long over, yet the unopened chest keeps its button.
        // Collecting it removes the button as well.
        Assert.Equal([BonusChest], player.OfferButtons);
        player.OpenOffer(BonusChest);
        var coins = player.Coins;
        player.Tap("GrayBtn2");
        player.ClaimReward();

        Assert.Equal(coins + 10_000, player.Coins);
        Assert.Empty(player.OfferButtons);
    }

    [Journey]
    public void An_activitys_offer_has_its_time_tells_it_of_closing_and_ends_with_it(Player player)
    {
        const EGameActivityId activity = (EGameActivityId)99;
        const int offer = 1003;
        player.GoHome(level: 70);
        var system = Player.OpenBareActivity<ContinuousWinData>(activity);
        // Ties the offer to the activity. This has to be in place before the buy button is added,
        // which is asked for by the activity's id and not by the offer's.
        GameActivityC.Infos[(int)activity].activityBuyId = offer;
        List<int> closed = [];
        // Notes each closing event, so the check below shows that it came exactly once and named
        // this offer.
        EventListenerManager.Register(
            EGameEvet.CloseInternalPurchase,
            (_, args) => closed.Add(((EventInt)args!).Value)
        );
        AddActivityModelBuyBtn((int)activity, isOpenPanel: false, isTop: false);
        CheckActivityTime();

        Assert.True(OpenPanelMangr.OpenActivityOffer((int)activity));
        player.Buy("$0.99");
        player.ClaimReward();
        // The first five characters are hours and minutes, so the seconds that pass between
        // reading and looking do not matter.
        player.WaitToSee(CountdownLabel.Precise(system.GetCountDownTime())[..5]);
        Assert.False(player.Sees("00:00:00"));
        player.Tap("Close");
        player.WaitUntilGone<BaseActivityPanel>();

        Assert.Equal([offer], closed);
        Assert.Equal(40, PlayerItemManager.GetItemCount(commonRewardType.juice));
        // Once the activity is marked as ended and the times are checked again, its offer must no
        // longer open.
        system.Record!.State = EActivityState.EActivityEnd;
        CheckActivityTime();
        Assert.False(OpenPanelMangr.OpenActivityOffer((int)activity));
    }

    /// <summary>
    /// Loads the save itself, because it is evaluated as an argument, before GoHome runs.
    /// </summary>
    private static int StageCost(Player player)
    {
        player.LoadSave();
        return StageInfoC.GetDataById(70)!.challengeStartCoins;
    }
}
