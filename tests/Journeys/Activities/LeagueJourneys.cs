/*
 * Plays the dice league from matching to payout through a LeagueStrip placed over the map. Start
 * opens the run and the strip, Score adds points and waits for the strip to rest, and Dice
 * describes the league and gives access to its board and saved record. Endings go through
 * EndingKeep and then OverLogic, with the connection cut at different moments to see what is paid
 * and what is kept.
 */
using Veltrane.Game.Activities;
using Veltrane.Game.Activities.RollDice;

namespace Veltrane.Tests.Journeys.Activities;

public sealed class LeagueJourneys
{
    private static readonly League Dice = new(
        ERankingType.ROLLDICE,
        Threshold: 100,
        saved => saved.HistoricalRanking,
        new(EGuideID.RollDiceEnd, Item_position.rolldice)
    );

    /// <summary>
    /// With five slots of 244, a rank out of view is moved to the third slot: rank 10 gives (10 -
    /// 3) * 244 = 1708. The distance is held between 0 and 25 * 244 = 6100, so ranks 29 and 30
    /// share the end of the list and rank 2 returns to the start. Rank 4 is already in view and
    /// leaves the scroll alone.
    /// </summary>
    [Theory]
    [InlineData(2, -976, 0)]
    [InlineData(30, 0, -6100)]
    [InlineData(29, 0, -6100)]
    [InlineData(10, 0, -1708)]
    [InlineData(4, 0, 0)]
    [InlineData(6, 0, -732)]
    public void A_strip_scrolls_only_to_a_rank_that_is_out_of_view(int rank, float scroll, float expected) =>
        Assert.Equal(expected, new StripGeometry(244, 5).GetRankCenterPos(rank, 30, scroll));

    [Journey]
    public void Past_the_threshold_the_league_fills_and_points_move_the_player_up(Player player)
    {
        var (strip, _) = Start(player);
        // 60 points stay under the threshold of 100 and the second 60 cross it; the player then
        // enters at the bottom, at rank 30.
        Score(player, strip, 60);
        player.Wait(12);
        Assert.False(strip.isMatch);
        Assert.True(player.Sees("Matching"));

        Score(player, strip, 60);
        player.WaitUntil(() => strip.isMatch && !strip.IsMoving, seconds: 15);
        Assert.Equal((120, 30), (Dice.Board.self_rankinglist.num, strip.OwnRow.DisplayRankLevel));

        var points = Dice.Board.rankinglist_list[9].num;
        // Adding the difference makes the total equal to that of the tenth row, and the tie goes
        // to the player: rank 10.
        Score(player, strip, points - 120);

        Assert.Equal((10, 10), (strip.OwnRow.DisplayRankLevel, Dice.Record.LastRanking));
        Assert.Equal(Enumerable.Range(1, 30), strip.Shown.Select(row => row.DisplayRankLevel).Order());
        Assert.Equal(5, strip.Shown.Count(row => player.CanTap(row.Node)));
        Assert.Equal(points, player.FetchBoard(Dice.Kind).self_rankinglist.num);
    }

    [Journey]
    public void Points_whose_report_was_lost_still_bring_a_league(Player player)
    {
        var (strip, _) = Start(player);
        player.Host.IsOnline = false;
        Score(player, strip, 120);
        player.Host.IsOnline = true;
        player.WaitUntil(() => strip.isMatch, seconds: 60);
        Assert.Equal(120, player.FetchBoard(Dice.Kind).self_rankinglist.num);
    }

    [Journey]
    public void An_ended_league_pays_its_rank_once_at_the_runs_bet_and_is_remembered(Player player)
    {
        var (strip, dice) = Start(player);
        (Dice.Record.starttime, Dice.Record.CoinRewardBet1) = (4, 12000);
        PlayerDataEntity.Current.HistoricalRanking = new()
        {
            [1] = 1,
            [2] = 2,
            [3] = 3,
        };
        Dice.AddPoints(100);
        var coins = player.Coins;
        dice.EndingKeep();

        strip.OverLogic();
        player.WaitForGuide(EGuideID.RollDiceEnd);
        // A reload in the middle of the ending must not start a second payout; the coins below
        // rise by 600 once.
        strip.ReLoadRank();
        player.FollowGuide();
        player.TapEach("bgContinueButton", "ClaimBtn");
        player.WaitUntil(() => dice.State == EActivityState.EActivityEnd);
        player.Wait(5);

        Assert.Equal(coins + 600, player.Coins);
        // The run is stored under its start time, 4, with rank 30, and the entry with the lowest
        // key drops out, so three remain.
        Assert.Equal([new(4, 30), new(2, 2), new(3, 3)], PlayerDataEntity.Current.HistoricalRanking.ToList());
        Assert.False(strip.Node.ActiveInTree || player.IsActive<UIGeneralActivityOverPanel>());
    }

    [Journey(Launches = 2)]
    public void A_promotion_by_points_scored_offline_outlasts_a_connection_that_drops_during_the_ending(Player player)
    {
        // The second launch only looks at the server: the reward state must have arrived there
        // although the first launch ended offline.
        if (player.Launch == 2)
        {
            player.GoHome();
            player.Wait(1);
            Assert.Equal(1, player.FetchBoard(Dice.Kind).self_rankinglist.state);
            return;
        }

        var (strip, dice) = Start(player);
        GameSetting.Instance.EnableNoviceGuide = false;
        Score(player, strip, 100);
        player.WaitUntil(() => strip.isMatch, seconds: 15);
        player.Host.IsOnline = false;
        Dice.AddPoints(1_000_000);
        player.Wait(1);
        player.Host.IsOnline = true;
        player.WaitUntil(() => HttpNetController.CurHttpNetState != EHttpNetState.NoNetwork);
        dice.EndingKeep();

        strip.OverLogic();
        player.WaitFor<UIGeneralActivityOverPanel>();
        player.Host.IsOnline = false;
        player.Tap("bgContinueButton");
        player.Tap("ClaimBtn");
        player.WaitFor<LeaguePromotionTipsPanel>();

        Assert.Equal(2, PlayerDataEntity.Current.LeagueRanking);
        player.Quit();
    }

    [Journey]
    public void A_failed_request_or_a_run_that_has_gone_leaves_nothing_locked_and_pays_nothing(Player player)
    {
        var (strip, dice) = Start(player);
        Dice.AddPoints(100);
        var coins = player.Coins;
        dice.EndingKeep();
        GameSetting.Instance.EnableNoviceGuide = false;

        player.Host.IsOnline = false;
        strip.OverLogic();
        player.WaitUntil(() => !strip.Ending);
        player.Host.IsOnline = true;
        player.Tap("Retry");
        player.WaitFor<UIGeneralActivityOverPanel>();
        // The run is closed while its result panel is open, so Continue finds nothing to pay and
        // the strip only goes away.
        dice.CloseActivity();
        player.Tap("bgContinueButton");
        player.WaitUntil(() => !strip.Node.ActiveInTree);

        Assert.Equal((coins, false, false), (player.Coins, strip.isGetReward, player.IsActive<UIGeneralAward>()));
    }

    private static (LeagueStrip, BaseGameActivitySystem) Start(Player player)
    {
        player.GoHome();
        var dice = Player.OpenBareActivity<RollDiceRankActivityData>(EGameActivityId.RollDice);
        var screen = Player.ShowOverMap(LeagueStrip.Across("Icons/Star", 5, 244).Into(out LeagueStrip strip));
        strip.Open(Dice, () => screen.Active = false);
        strip.Start();
        player.Wait(1);
        return (strip, dice);
    }

    private static void Score(Player player, LeagueStrip strip, int points)
    {
        var hasRested = false;
        Dice.AddPoints(points);
        // The handler is attached before ShowPoints, since a rest that came earlier would be
        // missed and the wait could not end.
        strip.Rested += _ => hasRested = true;
        strip.ShowPoints(Vector3.Zero);
        player.WaitUntil(() => hasRested);
        player.Step();
    }
}
