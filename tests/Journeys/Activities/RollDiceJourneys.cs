/*
 * Plays the dice race from the first coupon spent to the payout after the end, mostly through the
 * panel's buttons and once through the system alone. Each journey sets up its own race, changes
 * the live record or the reward rows where it needs a known outcome, and then compares the record
 * with the screen or the player's coins. A roll on the panel is animated, so its totals are read
 * only after IsMove has dropped or a later guide or panel has appeared.
 */
using Veltrane.Game.Activities;
using Veltrane.Game.Activities.Offers;
using Veltrane.Game.Activities.RollDice;
using Veltrane.Game.Home;

namespace Veltrane.Tests.Journeys.Activities;

public class RollDiceJourneys
{
    private const EGameActivityId Id = EGameActivityId.RollDice;

    [Journey]
    public void A_doubled_roll_costs_scores_and_pays_double_and_enough_points_bring_a_league(Player player)
    {
        var race = player.EnterRollDice(coupons: 100);
        // Coins are read before either roll, so the 490 further down is what both rolls pay
        // together.
        var (board, strip, coins) = (player.WaitFor<RingBoard>(), player.WaitFor<LeagueStrip>(), player.Coins);
        race.Record!.CoinRewardBet1 = 12_345;
        player.Tap("DoubleBtn");
        player.RollTo(9);
        player.Tap("RollDiceButton");
        Assert.False(player.CanTap("Close"));
        player.WaitUntil(() => !race.IsMove);
        // The doubled roll takes 40 of the 100 coupons. It goes 8 steps from cell 1 to cell 9, and
        // 160 points make 20 a step.
        Assert.Equal((60, 8, 9, 160), (race.Tokens, board.ShownSteps, board.ShownCell, race.Record.activityIntegral));

        // The next roll starts while the first one's coins and points are still in the air.
        player.RollTo(11);
        player.WaitUntil(() => !race.IsMove);
        // Another 40 coupons go, and the 2 steps from cell 9 to cell 11 add 40 points to the 160.
        Assert.Equal(
            (20, 2, 200, coins + 490),
            (race.Tokens, board.ShownSteps, race.Record.activityIntegral, player.Coins)
        );
        Assert.True(player.Sees("Matching"));
        player.WaitUntil(() => strip.isMatch, seconds: 20);
        Assert.Equal((30, 200), (strip.Shown.Count, race.League.Board.OwnRow()!.num));
        Assert.False(player.Sees("Matching"));

        // The last coupons do not cover another doubled roll, but they do cover a plain one.
        Assert.Equal(1, race.DoubleNum);
        player.RollTo(13);
        player.WaitUntil(() => !race.IsMove);
        // The plain roll has used up the coupons, so this press brings up a panel instead of a
        // roll.
        player.Tap("RollDiceButton");
        player.WaitFor<BaseActivityPanel>();
    }

    [Journey]
    public void Lap_targets_pay_in_turn_and_a_new_run_starts_from_the_first_cell(Player player)
    {
        var race = player.StartActivity<RollDiceActivitySystem>(Id, tokens: 2000);
        List<string> paid = [];
        // These rolls call the system directly, so no animation has to be awaited. LapPrize is
        // null on a roll that reaches no target, and the list checks the order of the prizes as
        // well as their content.
        while (race.Record!.AllRound < 8)
        {
            if (race.Roll()!.LapPrize is { } prize)
                paid.Add($"{race.Record.AllRound}={prize.Items[0]}");
        }
        Assert.Equal(["1=1008:100", "3=1008:500", "7=1009:1", "8=1008:100"], paid);

        // No row has the rank level of these.
        PlayerDataEntity.Current.HistoricalRanking = new() { [1] = 900, [2] = 900 };
        // The race must stand away from the first cell before it closes, or CurPoint 1 in the new
        // run would prove nothing.
        race.Record.CurPointIndex = 7;
        race.CloseActivity();
        player.WaitUntil(race.CheckOpen);
        Assert.Equal((1, 0, 2, 0), (race.CurPoint, race.CurTurn, race.CurTask, race.Tokens));
        Assert.True(race.Record.matchScore > 0);
    }

    [Journey]
    public void Holding_the_button_as_the_guide_says_rolls_on_until_it_is_tapped(Player player)
    {
        player.LeaveGuides(EGuideID.RollDiceFirstEnterActivity);
        var race = player.EnterRollDice(coupons: 1000);
        // Each prize lands while the next roll is under way.
        foreach (var cell in DiceMapRewardC.GetDataList())
            (cell.rewardtype, cell.Reward) = (FDiceMapRewardtData.Flies, [new(race.TokenId, 1)]);
        player.WaitForGuide(EGuideID.RollDiceFirstEnterActivity);
        player.Hold(player.WaitFor<UIRollDiceRankActivitySpinBtnLogic>().Node, 9);
        player.WaitUntil(() => race.Record!.rollDiceCount == 5, seconds: 20);
        player.Tap("RollDiceButton");
        // The count is 5 when the button is tapped, so a repeat that went on would show up as a
        // sixth roll during this wait.
        player.Wait(10);
        Assert.Equal(5, race.Record!.rollDiceCount);
    }

    [Journey]
    public void A_new_player_is_guided_to_the_points_and_the_bet_before_a_hold_repeats(Player player)
    {
        player.LeaveGuides(EGuideID.RollDiceFristGetIntegral, EGuideID.RollDiceDouble);
        var race = player.EnterRollDice(coupons: 200);
        // With one rewardtype on all cells, the guides do not depend on where a roll happens to
        // land.
        DiceMapRewardC.GetDataList().ForEach(row => row.rewardtype = 0);
        player.Hold(player.WaitFor<UIRollDiceRankActivitySpinBtnLogic>().Node, 3.2f);
        player.WaitForGuide(EGuideID.RollDiceFristGetIntegral);
        player.FollowGuide();
        Assert.Equal(1, race.Record!.rollDiceCount);

        player.Tap("RollDiceButton");
        player.WaitForGuide(EGuideID.RollDiceDouble);
        player.FollowGuide();
        player.Tap("Close");
        player.WaitUntilGone<UIRollDiceRankActivityPanel>();
    }

    [Journey]
    public void After_the_end_a_press_brings_the_rank_reward_and_the_exchange_once(Player player)
    {
        var race = player.EnterRollDice(coupons: 30);
        race.League.AddPoints(300);
        player.Wait(1);
        player.PassTime(race.GetCountDownTime());
        var coins = player.Coins;

        player.Tap("RollDiceButton");
        player.WaitForGuide(EGuideID.RollDiceEnd);
        // The rank is read before the guide is followed, because the presses after it claim the
        // reward and finish the run.
        var reward = Leaderboards.RewardOf(ERankingType.ROLLDICE, race.League.Board.self_rankinglist.ranking)[0];
        player.FollowGuide();
        player.TapEach("bgContinueButton", "REWARD_CLAIM");
        player.WaitFor<UIGeneralExchangProps>();
        player.WaitUntilGone<UIRollDiceRankActivityPanel>();

        // The 300 is the exchange of the 30 unused coupons at 10 coins each. The sum is exact, so
        // anything paid twice would fail here.
        Assert.Equal((EActivityState.EActivityEnd, coins + reward.Num + 300), (race.State, player.Coins));
        Assert.Contains(race.Record!.starttime, PlayerDataEntity.Current.HistoricalRanking.Keys);
        Assert.Null(pkUIHomePanel.ActivityEntrance(Id));
    }
}
