/*
 * Climbs the gift card ladder, where each level asks for one card and the run's curResult decides
 * whether that card loses. Journeys set curResult just before a pick to force a loss, and then
 * continue for coins, give up or restart the game. A climb is started free or bought, and ends by
 * cashing out, giving up or reaching level 12. The checks follow the ladder's State and Run, the
 * player's items, and what becomes of a climb when the activity ends around it.
 */
using Veltrane.Game.Activities;
using Veltrane.Game.Activities.GiftCards;
using Veltrane.Game.Shop;

namespace Veltrane.Tests.Journeys.Activities;

public class GiftCardJourneys
{
    private const int Coin = (int)commonRewardType.coin;

    [Journey]
    public void A_continue_wins_the_level_and_doubles_in_price_and_cashing_out_starts_the_wait(Player player)
    {
        player.LeaveGuides(EGuideID.GIFT_CARD_3, EGuideID.GIFT_CARD_4, EGuideID.GIFT_CARD_17, EGuideID.GIFT_CARD_18);
        var grab = player.EnterActivity<GiftCardGrabActivitySystem>(EGameActivityId.GiftCardGrab);
        // Keeps chance losses out, so that the losses are those the journey sets itself.
        Player.RuleOutBadLuck(grab);
        player.Tap("FreeStart");
        player.PickGiftCard(0);
        var run = grab.Ladder.Run;

        // The two calls run from left to right, so the first continue costs 1000 and the second
        // 2000.
        Assert.Equal([1000, 2000], [LoseAndContinue(), LoseAndContinue()]);
        player.WaitForGuide(EGuideID.GIFT_CARD_4);
        player.FollowGuideStep();
        player.WaitForGuide(EGuideID.GIFT_CARD_17);
        player.FollowGuide();
        // Worked out before cashing out, as what is held plus what is due, so that afterwards the
        // holdings alone can be compared with it.
        var due = run.curGifts.ConvertAll(gift => PlayerItemManager.GetItemCount(gift.Id) + gift.Num);
        player.CashOutGifts();
        player.WaitForGuide(EGuideID.GIFT_CARD_18);
        player.FollowGuide();

        Assert.Equal(due, run.curGifts.ConvertAll(gift => PlayerItemManager.GetItemCount(gift.Id)));
        Assert.True(player.Sees("02:59:"));
        player.WatchVideo("Video");
        // The video takes an hour off the wait of three, which leaves two hours to pass before the
        // next free start.
        player.WaitToSee("01:59:");
        player.PassTime(TimeSpan.FromHours(2));
        player.Tap("FreeStart");
        Assert.Equal((GiftCardGrabStateType.Free, 1), (grab.Ladder.State, grab.Ladder.Run.curLevel));

        // Loses the current level, pays to go on and wins it with another card. Returns the coins
        // this cost, which is the price of the continue. The card that lost can't be picked a
        // second time.
        int LoseAndContinue()
        {
            var (level, before) = (run.curLevel, player.Coins);
            run.curResult = GiftLadder.Loss;
            player.PickGiftCard(3);
            player.FollowGuide();
            player.Tap("ACTIVITY_CONTINUE");
            Assert.False(player.CanTap("GiftCard3") || player.CanTap("GIFT_CARD_COLLECT"));
            player.PickGiftCard(1);
            Assert.Equal(level + 1, run.curLevel);
            return before - player.Coins;
        }
    }

    [Journey]
    public void Coins_that_only_equal_the_price_open_the_shop_and_giving_up_pays_nothing(Player player)
    {
        var grab = player.ClimbGiftCards(toLevel: 6);
        // The overwrite leaves exactly 1000, the price of the first continue. The shop opens, so a
        // player needs more than the price and not just as much.
        PlayerItemManager.SetChangeItemCount(Coin, 1000, overWrite: true);
        grab.Ladder.Run.curResult = GiftLadder.Loss;
        player.PickGiftCard(0);

        player.Tap("ACTIVITY_CONTINUE");
        player.WaitFor<ShopPanel>();
        player.TapEach("Close", "GIFT_CARD_GIVE_UP");
        var answer = World.Find<UIGiftCardGrabPanel>()!.Node.FindDeep("GIFT_CARD_LOSE_ALL")!;
        // Taps the spot of the answer at once, without waiting for it to be ready. A hasty second
        // tap must not give up the climb, so the state is still Free.
        player.TapAt(UIManager.CameraUI.WorldToScreen(answer.Position).XY());
        Assert.Equal(GiftCardGrabStateType.Free, grab.Ladder.State);
        // From level 6 the next safe level is 8, hence 2 to go.
        player.WaitToSee("Levels to go: 2");
        player.Tap("GIFT_CARD_LOSE_ALL");

        Assert.Equal((1000, GiftCardGrabStateType.Main), (player.Coins, grab.Ladder.State));
    }

    [Journey(Launches = 2)]
    public void A_restart_neither_dodges_a_loss_nor_takes_the_gifts(Player player)
    {
        if (player.Launch == 1)
        {
            // The first launch stops right after the losing pick, with the loss neither paid for
            // nor accepted.
            player.ClimbGiftCards(toLevel: 5).Ladder.Run.curResult = GiftLadder.Loss;
            player.PickGiftCard(2);
            return;
        }
        var grab = player.EnterActivity<GiftCardGrabActivitySystem>(EGameActivityId.GiftCardGrab);
        var coins = player.Coins;
        // The loss is still pending after the restart, so the gifts can't be collected until the
        // continue is paid.
        Assert.False(player.CanTap("GIFT_CARD_COLLECT"));
        player.Tap("ACTIVITY_CONTINUE");
        Assert.Equal((false, true), (player.CanTap("GiftCard2"), player.CanTap("GIFT_CARD_COLLECT")));

        player.PickGiftCard(0);

        Assert.Equal((coins - 1000, 6), (player.Coins, grab.Ladder.Run.curLevel));
    }

    [Journey]
    [Case(false)]
    [Case(true)]
    public void A_bought_climb_starts_once_and_may_be_finished_after_the_end(Player player, bool returns)
    {
        var grab = player.EnterActivity<GiftCardGrabActivitySystem>(EGameActivityId.GiftCardGrab);
        Player.RuleOutBadLuck(grab);
        player.Buy("$1.99");
        player.ClaimReward();
        // The purchase was used up by the climb that started, so none is left in store.
        Assert.Equal((GiftCardGrabStateType.Pay, 0), (grab.Ladder.State, grab.Record!.ClimbsBought));

        if (returns)
        {
            player.PickGiftCard(0);
            player.Tap("Close");
            player.Wait(1);
        }
        // Time runs out during the climb, either with the panel open or after it was closed with
        // one card picked. Both ways the climb may go on to its end.
        player.PassTime(grab.GetCountDownTime());
        if (returns)
            player.TapEntrance(EGameActivityId.GiftCardGrab);
        var (run, coins) = (grab.Ladder.Run, player.Coins);
        // Stops at level 12, whose pick is made below, since that one leads to the claim. The
        // remainder keeps the card index below GiftLadder.Cards.
        while (run.curLevel < 12)
            player.PickGiftCard(run.curLevel % GiftLadder.Cards);
        player.TapEach("GiftCard0", "ClaimBtn", "bgContinueButton");

        player.WaitUntilGone<UIGiftCardGrabPanel>();
        Assert.Equal(coins + Leaderboards.CoinsIn(run.curGifts), player.Coins);
        // A bought climb doesn't start the wait for the next free one.
        Assert.Equal((EActivityState.EActivityEnd, false), (grab.State, grab.Ladder.FreeWait > TimeSpan.Zero));
    }

    [Journey]
    [Case(false)]
    [Case(true)]
    public void A_bought_climb_that_its_run_cut_off_before_the_first_card_begins_in_the_next(Player player, bool isLost)
    {
        var grab = player.EnterActivity<GiftCardGrabActivitySystem>(EGameActivityId.GiftCardGrab);
        player.Buy("$1.99");
        player.ClaimReward();
        player.Tap("Close");
        player.WaitUntilGone<UIGiftCardGrabPanel>();
        if (isLost)
            grab.Ladder.Lose(card: 0);

        // Ends the run before a winning card was picked. An untouched climb is carried over to the
        // next run and opens as Pay, while one that was lost is gone.
        grab.CloseActivity();
        player.TapEntrance(EGameActivityId.GiftCardGrab);
        player.WaitFor<UIGiftCardGrabPanel>();
        player.Wait(2);

        Assert.Equal(isLost ? GiftCardGrabStateType.Main : GiftCardGrabStateType.Pay, grab.Ladder.State);
    }

    [Journey]
    public void Only_a_super_level_is_safe_and_the_decoys_tell_the_same(Player player)
    {
        var grab = player.StartActivity<GiftCardGrabActivitySystem>(EGameActivityId.GiftCardGrab);
        grab.Param.FirstFunc = [1, 1, 1];
        var ladder = grab.Ladder;
        ladder.TryStartFree();
        ladder.ResetCurLevelData();
        // This level could have been lost, so the cards left over show a failing one.
        Assert.Contains(ladder.Win().Decoys, card => card.Id == GiftLadder.failItemId);

        PlayerItemManager.SetChangeItemCount(Coin, 900_000);
        List<int> safe = [];
        GrabWin win;
        do
        {
            // A level set to lose is lost and continued first, so its failing card is already out
            // when the win shows the decoys. A safe level has none to show. That is why no win in
            // this loop may reveal one.
            if (ladder.Run.curResult == GiftLadder.Loss)
                Assert.True(ladder.Lose(0) && ladder.TryContinue());
            else
                safe.Add(ladder.Run.curLevel);
            // Keeps losses from adding up from level to level.
            ladder.Run.loseCount = 0;
            win = ladder.Win();
            Assert.DoesNotContain(win.Decoys, card => card.Id == GiftLadder.failItemId);
        } while (win.Payout == null);

        Assert.Equal([4, 8, 12], safe);
        Assert.Contains(win.Decoys, card => card is { Id: Coin, Num: 12_500 });
        // Gifts of the same kind are merged, so an id appears once in the payout.
        Assert.Distinct(win.Payout.Items.Select(gift => gift.Id));
    }
}
