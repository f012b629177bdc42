/*
 * Runs leaderboard windows against the session's server: how the own row climbs, when a rank is
 * paid, and what happens when the connection is gone. StartBingo opens a run and scores the player
 * up to a rank; Open shows the bingo board and returns it once it is there. The lists and the last
 * seen rank live in the shared RankingController.RankData, so a case has to bring them into shape
 * before it opens the window.
 */
using Veltrane.Game.Activities;
using Veltrane.Game.Activities.Balloons;
using Veltrane.Game.Activities.Bingo;
using Veltrane.Game.Activities.CoinPusher;

namespace Veltrane.Tests.Journeys.Activities;

public sealed class LeaderboardWindowJourneys
{
    private const ERankingType Bingo = ERankingType.BINGO;

    [Journey]
    public void The_own_row_climbs_from_its_last_rank_and_stays_in_view(Player player)
    {
        StartBingo(player, rank: 25);
        Open(player);
        // Closing the window leaves 25 as the last seen rank, from which the climb to 4 starts at
        // the next opening.
        player.CloseLeaderboard();
        player.ScoreUpTo(Bingo, 4);

        var window = Open(player);
        var pinned = window.Node.Descendants().Single(node => node.Name == "UserItem").Require<RankingItem>();
        player.Wait(1);
        // Close is tapped a second after the opening, and the steps below still need the window,
        // so the tap must not end it.
        player.Tap("Close");
        Assert.Equal((true, 25), (pinned.Node.ActiveInTree, pinned.GetRankLevel()));
        Assert.False(player.CanTap(window.OwnRow!));

        player.WaitUntil(() => window.IsIdle);
        player.Tap(window.OwnRow!);
        player.WaitToSee($"x{Kit.Grouped(Leaderboards.RewardOf(Bingo, 4)[0].Num)}");
        Assert.False(pinned.Node.Active);

        // Scrolling the own row out of view brings the pinned copy back, now with rank 4.
        player.Scroll(Player.AimAt(window.OwnRow!)!.Value, -8);
        player.Wait(1);
        Assert.Equal((true, 4, 175), (pinned.Node.Active, pinned.GetRankLevel(), pinned.Node.AnchoredPosition.Y));
        Assert.False(player.IsActive<RewardsInfoTip>());
    }

    [Journey]
    [Case(0)]
    [Case(31)]
    public void A_rank_that_the_list_lacks_leaves_a_list_that_closes(Player player, int rank)
    {
        StartBingo(player, rank: 10);
        var remembered = RankingController.RankData.BingoLostRankInfo = new RankUserInfo { rankLevel = 12 };
        // Ranks 0 and 31 have no row in the list, so OwnRow is null, and closing must leave the
        // remembered rank object in place.
        RankingController.RankData[Bingo].self_rankinglist.ranking = rank;

        Assert.Null(Open(player).OwnRow);
        player.Wait(3);
        player.CloseLeaderboard();

        Assert.Same(remembered, RankingController.RankData.BingoLostRankInfo);
    }

    [Journey]
    public void The_game_is_paused_only_while_the_window_is_there_and_never_waits_for_a_dead_server(Player player)
    {
        player.GoHome();
        Player.OpenBareActivity<BalloonActivityData>(EGameActivityId.Balloon);
        List<object?> pauses = [];
        EventListenerManager.Register(EGameEvet.BalloonPausePanel, (isPaused, _) => pauses.Add(isPaused));
        Leaderboards.Open(ERankingType.Balloon, nameof(UIBalloonRankingPanel));
        player.WaitFor<UIBalloonRankingPanel>();
        player.Session.Server!.Dispose();
        player.CloseLeaderboard();

        var hasFailed = false;
        Leaderboards.Open(ERankingType.Roulette, nameof(UIBalloonRankingPanel), failed: () => hasFailed = true);
        player.WaitUntil(() => hasFailed);

        // One pause comes from opening and one release from closing. The second opening fails on
        // the dead server and must add neither.
        Assert.Equal([true, false], pauses);
    }

    [Journey]
    public void A_game_shows_how_the_others_have_played_on(Player player)
    {
        player.StartActivity<PushCoinActivitySystem>(EGameActivityId.PushCoin);
        var best = player.FetchBoard(ERankingType.PUSHCOIN).rankinglist_list[0].num;
        player.PassTime(TimeSpan.FromHours(12));

        player.TapEntrance(EGameActivityId.PushCoin);

        // The wait is the check: it ends only when the top score has grown past the one fetched
        // before twelve hours went by.
        player.WaitUntil(() => RankingController.RankData[ERankingType.PUSHCOIN].rankinglist_list[0].num > best);
    }

    [Journey]
    public void A_rank_is_paid_only_from_the_final_list(Player player)
    {
        var bingo = StartBingo(player, rank: 2);
        Open(player);
        bingo.EndingKeep();
        player.Wait(5);
        player.CloseLeaderboard();

        player.Host.IsOnline = false;
        Leaderboards.Open(Bingo, nameof(BingoRankPanel));
        player.WaitFor<UnconnectInternetPanel>();
        Assert.False(player.IsActive<BingoRankPanel>());
        player.Host.IsOnline = true;
        // Retry is tapped only after the client has noticed the network again; before that the
        // request could fail once more.
        player.WaitUntil(() => HttpNetController.CurHttpNetState != EHttpNetState.NoNetwork);
        player.Tap("Retry");

        player.WaitForGuide(EGuideID.BinGoRankEnd);
    }

    [Journey(Launches = 2)]
    public void An_ending_cut_off_after_its_reward_only_exchanges_and_closes_the_next_time(Player player)
    {
        const int balls = (int)commonRewardType.bingoball;
        var bingo = StartBingo(player, rank: 2);
        var coins = player.Coins;
        // The body runs once per launch. The first pays the rank reward and stops offline before
        // the exchange; the second goes on from the saved state and may add only the exchange of
        // the 7 balls.
        if (player.Launch == 1)
        {
            PlayerItemManager.SetChangeItemCount(balls, 7);
            bingo.EndingKeep();
            Open(player);
            player.WaitForGuide(EGuideID.BinGoRankEnd);
            player.FollowGuide();
            player.Host.IsOnline = false;
            player.Tap("bgContinueButton");
            player.WaitFor<UIGeneralAward>();
            Assert.Equal(coins + Leaderboards.RewardOf(Bingo, 2)[0].Num, player.Coins);
            return;
        }

        var closings = 0;
        EventListenerManager.Register(EGameEvet.CloseBingoPanel, (_, _) => closings++);
        GameSetting.Instance.EnableNoviceGuide = false;
        Open(player);
        player.Tap("bgContinueButton");
        player.WaitUntilGone<BingoRankPanel>();

        Assert.Equal(coins + 7 * ItemInfoC.GetDataByID(balls)!.exchangeRate, player.Coins);
        Assert.Equal((1, 1), (closings, player.FetchBoard(Bingo).self_rankinglist.state));

        // The calendar may have opened the next run already, because this one has ended inside its window.
        bingo.CloseActivity();
        bingo.OpenActivity();
        // A reopened run must have neither a paid mark nor rows; either one alone fails the check.
        Assert.False(bingo.Record!.RankRewardPaid || RankingController.RankData[Bingo].HasRows());
    }

    private static BingoRankActivitySystem StartBingo(Player player, int rank)
    {
        var bingo = player.StartActivity<BingoRankActivitySystem>(EGameActivityId.Bingo, tokens: 0);
        player.ScoreUpTo(Bingo, rank);
        return bingo;
    }

    private static BingoRankPanel Open(Player player)
    {
        Leaderboards.Open(Bingo, nameof(BingoRankPanel));
        return player.WaitFor<BingoRankPanel>();
    }
}
