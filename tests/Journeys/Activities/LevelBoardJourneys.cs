/*
 * Follows the star and gem boards, which are fed by levels won, from the opening of a run to its
 * prize. Most of the work is done by playing: a level is dealt, started and won, the result is
 * left, and the entrance then opens the board, where boxes and rank rewards are claimed.
 * LevelBoard.Stars and LevelBoard.Gems hold the list that the assertions read, and FetchBoard
 * brings it up to date from the server. Coins are noted before a step and compared after it, so a
 * payment made twice shows up.
 */
using Veltrane.Game.Activities;
using Veltrane.Game.Activities.GemBoard;
using Veltrane.Game.Activities.StarBoard;
using Veltrane.Game.Battle;
using Veltrane.Game.Home;

namespace Veltrane.Tests.Journeys.Activities;

public sealed class LevelBoardJourneys
{
    private const EGameActivityId Stars = EGameActivityId.StarRank;
    private const EGameActivityId Gems = EGameActivityId.GemRank;

    [Journey]
    public void A_run_of_the_star_board_goes_from_its_prompt_to_its_prize_and_the_next_starts_from_nothing(
        Player player
    )
    {
        // The clock is moved to this instant, so the run starts at a known point of the rota. The
        // next run is looked for fourteen days after the same instant.
        var opens = new DateTime(2027, 3, 8, 0, 10, 0, DateTimeKind.Utc);
        Player.FollowRota();
        player.LoadSave();
        GameActivityC.SetRows(new() { [(int)Stars] = GameActivityC.Infos[(int)Stars] });
        player.GoHome(level: 16);
        GameSetting.Instance.EnableNoviceGuide = false;
        player.PassTime(opens - Clock.UtcNow);
        var (activity, board) = (GameActivitySystemManager.GetSystem((int)Stars)!, LevelBoard.Stars);

        player.TapEntrance(Stars);
        player.DealSketch(16, "8H", "7C");
        player.Tap("RANK_PLAY");
        WinAndGoHome(player, stars: 1);
        var coins = player.Coins;
        player.TapEntrance(Stars);
        player.Tap("REWARD_CLAIM");
        player.CloseLeaderboard();
        Assert.InRange(player.Coins - coins, 500, 1000);
        var firstRank = board.List.self_rankinglist.ranking;

        player.DealSketch(17, "8H", "7C");
        player.OpenStartPanel(17);
        WinAndGoHome(player, stars: 3);
        Assert.True(activity.IsHaveRed());
        player.TapEntrance(Stars);
        player.CloseLeaderboard();
        // One star from the first win and three from the second make 4, and the visit clears the
        // red mark that was showing before it.
        Assert.Equal((4, false), (board.List.self_rankinglist.num, activity.IsHaveRed()));
        // The upper bound is firstRank - 1, so the rank must have improved: from 20, anything from
        // 1 to 19 passes.
        Assert.InRange(board.List.self_rankinglist.ranking, 1, firstRank - 1);

        // The robots have played on, so the rank that is paid is not the one last seen.
        coins = player.Coins;
        player.PassTime(activity.GetCountDownTime());
        player.TapEntrance(Stars);
        player.WaitFor<RankRewardPanel>();
        player.WaitUntilGone<RankRewardPanel>();
        Assert.Equal(coins + Leaderboards.RewardOf(ERankingType.STAR, 30)[0].Num, player.Coins);
        Assert.Null(pkUIHomePanel.RankActivityBtn);

        player.PassTime(opens.AddDays(14) - Clock.UtcNow);
        player.TapEntrance(Stars);
        player.WaitFor<RankStartGamePanel>();
        Assert.Equal(0, player.FetchBoard(ERankingType.STAR).self_rankinglist.num);
    }

    [Journey]
    public void Another_profile_on_the_server_shows_in_the_list(Player player)
    {
        player.StartOnLevelBoard(Stars, rank: 30);
        // A second client signs in under its own id and then reports 3 points; the board is
        // fetched after that, so the list can include it.
        using var other = new HttpClient { BaseAddress = new Uri(player.Session.Server!.Address) };
        other.Send(new(HttpMethod.Get, "st/auth?platform=0&openid=other"));
        other.Send(
            new(HttpMethod.Put, "st/rankinglist/type") { Content = new StringContent("""{"ranking_type":1,"num":3}""") }
        );
        player.FetchBoard(ERankingType.STAR);

        player.TapEntrance(Stars);

        player.WaitToSee("Player10002");
    }

    [Journey]
    public void Boxes_wait_for_the_rules_and_open_one_after_the_other_and_only_once(Player player)
    {
        player.StartOnLevelBoard(Stars, rank: 13);
        // The claims below rely on exactly two boxes being due, which this range of points guards.
        Assert.InRange(LevelBoard.Stars.List.self_rankinglist.num, 90, 199);
        var coins = player.Coins;

        player.TapEntrance(Stars);
        player.Tap("Help");
        // While the rules are open no box may pay; closing them lets the two boxes open in turn,
        // and a further visit pays nothing.
        player.Wait(4);
        Assert.False(player.IsActive<UIGeneralAward>());
        player.Tap("Backdrop");
        player.ClaimReward();
        Assert.False(player.WaitFor<RankingPanel>().IsIdle);
        player.ClaimReward();
        player.CloseLeaderboard();
        player.TapEntrance(Stars);
        player.Wait(6);

        Assert.Equal((coins + 2800, false), (player.Coins, player.IsActive<UIGeneralAward>()));
    }

    [Journey(Launches = 2)]
    public void After_a_reinstall_the_player_is_still_on_the_board_and_nothing_is_paid_again(Player player)
    {
        if (player.Launch == 1)
        {
            player.StartOnLevelBoard(Stars, rank: 13);
            player.TapEntrance(Stars);
            player.ClaimReward();
            player.ClaimReward();
            player.CloseLeaderboard();
            return;
        }

        // Replacing the saved board data with an empty object leaves it to the server to know what
        // was already paid.
        Prefs.SetString(nameof(GameInterface.LocalRankingListDataEntity), TolvikTools.Base64Coding("{}"));
        player.StartActivity<RankActivitySystem>(Stars);
        var coins = player.Coins;

        player.TapEntrance(Stars);
        player.CloseLeaderboard();

        Assert.Equal(coins, player.Coins);
    }

    [Journey]
    public void Gems_grow_with_the_streak_and_the_bet_and_the_board_gets_what_the_result_shows(Player player)
    {
        var gems = player.StartActivity<GemRankActivitySystem>(Gems, level: 44);
        PlayerItemManager.SetChangeItemCount(commonRewardType.coin, 5000);
        // Per unit of bet the wins bring 20 and then 60 / 2 = 30, so the streak adds 10 and the
        // bet doubles the result. The total of 80 is 20 + 60.
        foreach (var (level, bet, shown, total) in ((int, int, string, int)[])[(44, 1, "20", 20), (45, 2, "60", 80)])
        {
            Play(level, bet);
            player.WinWithStars("8H", 2);
            Assert.Equal(shown, ShownGems());
            player.LeaveResult();
            // The total is compared only after the flight has used up the board's news and the
            // popups are gone.
            player.WaitUntil(() => !LevelBoard.Gems.HasNews, what: "the gem's flight to its entrance");
            player.DropPopups();
            Assert.Equal(total, LevelBoard.Gems.List.OwnRow()?.num);
        }

        Assert.Equal(2, gems.Record!.WinCount);
        Assert.Equal([44, 45], gems.Record.completeLevelID);

        Play(level: 46, bet: 1);
        player.Tap("End");
        player.WaitFor<ContinuousWinActivityExit>();
        player.Tap("Play on");
        player.GiveUp();
        // Giving up the level shows 0 gems and sets the streak back to 0.
        Assert.Equal(("0", 0), (ShownGems(), gems.Record.WinCount));
        player.LeaveResult();

        // Level 46 was not won and still promises gems, while 45 is in completeLevelID and
        // promises none.
        Assert.Equal([true, false], ((int[])[46, 45]).Select(BetPromisesGems));

        void Play(int level, int bet)
        {
            player.DealSketch(level, "8H", "7C");
            PlayerDataEntity.Current.BattleDouble = bet;
            player.OpenStartPanel(level);
            player.PressPlay();
        }

        bool BetPromisesGems(int level)
        {
            player.OpenStartPanel(level);
            player.Wait(1);
            var promises = player.Texts.Contains("Cards");
            player.Tap("Close");
            // Waiting for the panel to go keeps the next call from reading the old one.
            player.WaitUntilGone<LevelStartPanel>();
            return promises;
        }

        string ShownGems()
        {
            player.WaitForResult();
            return player.WaitFor<GetResValue>().Node.GetInChildren<Label>()!.Text;
        }
    }

    [Journey]
    public void The_gem_boards_end_pays_its_boxes_and_is_guided_and_waits_for_no_other_device(Player player)
    {
        var gems = player.StartOnLevelBoard(Gems, rank: 1);
        // The extra 1000 lifts the score to at least 2500, enough for the three boxes claimed
        // below: 6800 comes from them and 8000 from the rank.
        RankingController.RankingPutDataRequest(ERankingType.GEM, addNum: 1000, levelId: 0);
        Assert.InRange(player.FetchBoard(ERankingType.GEM).self_rankinglist.num, 2500, int.MaxValue);
        var coins = player.Coins;
        player.PassTime(gems.GetCountDownTime());

        player.TapEntrance(Gems);
        player.ClaimReward();
        player.ClaimReward();
        player.ClaimReward();
        player.WaitForGuide(EGuideID.GemEndRank);
        // Another device writes to the same account while the guide is up; the ending must still
        // run through to its payment.
        using var other = player.OtherDevice();
        other.LogIn(PlatformServices.Device.UniqueId);
        other.Send("POST", "st/user/data", new { data = new { } });
        World.NoteFocus();
        player.Wait(2);
        player.FollowGuide();
        player.Tap("bgContinueButton");
        player.WaitFor<RankRewardPanel>();
        player.WaitUntilGone<RankRewardPanel>();

        Assert.Equal((coins + 6800 + 8000, EActivityState.EActivityEnd), (player.Coins, gems.State));
        Assert.False(LevelBoard.Stars.IsUnlocked);
    }

    [Journey]
    public void A_win_after_the_end_joins_nobody(Player player)
    {
        var stars = player.StartActivity<RankActivitySystem>(Stars);
        stars.MarkEntered();
        player.PassTime(stars.GetCountDownTime());
        // The run was entered before its time ran out, so it is retained for an ending. Stars won
        // now must not put the player on the board, and the visit ends the run without pay.
        Assert.Equal(EActivityState.EActivityEndRetain, stars.State);

        var coins = player.Coins;

        stars.OnNewStars(3);
        player.Wait(1);
        player.TapEntrance(Stars);

        player.WaitUntil(() => stars.State == EActivityState.EActivityEnd);
        player.Wait(8);
        Assert.Equal((coins, false), (player.Coins, player.IsActive<RankLevelRewardPanel>()));
    }

    /// <summary>
    /// The start panel must be open and the level dealt with 8H, the card that the win is played
    /// with.
    /// </summary>
    private static void WinAndGoHome(Player player, int stars)
    {
        player.PressPlay();
        player.WinWithStars("8H", stars);
        player.LeaveResult();
        player.DropPopups();
    }
}
