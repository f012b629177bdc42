/*
 * Ends activity runs at awkward moments and checks that prizes, final ranks and leftover tokens
 * still turn into coins exactly as they should. A journey starts a run, brings it to a prize or a
 * rank, moves the clock by GetCountDownTime and then follows the state from EActivityEndRetain,
 * where something is still open, to EActivityEnd. Reach writes the winning state straight into an
 * activity's record, so a prize can be due without the game being played. Several journeys switch
 * player.Host.IsOnline off around the end, because a final rank can be settled only with the
 * server.
 */
using Veltrane.Game.Activities;
using Veltrane.Game.Activities.AdvancedChallenge;
using Veltrane.Game.Activities.CardTable;
using Veltrane.Game.Activities.Challenge;
using Veltrane.Game.Activities.CoinPusher;
using Veltrane.Game.Activities.GiftCards;
using Veltrane.Game.Activities.Jigsaw;
using Veltrane.Game.Activities.Linlink;
using Veltrane.Game.Activities.MermaidDice;
using Veltrane.Game.Activities.Roulette;
using Veltrane.Game.Activities.SocialDice;
using Veltrane.Game.Activities.StarBoard;
using Veltrane.Game.Activities.Thanksgiving;
using Veltrane.Game.Battle;
using Veltrane.Game.Shop;

namespace Veltrane.Tests.Journeys.Activities;

/// <summary>What a run has let the player reach is paid, whoever closes it and whatever they are doing then.</summary>
public sealed class RunEndJourneys
{
    /// <summary>
    /// Added to the countdown, this also skips the time in which an ended run stays in
    /// EActivityEndRetain for the player to come back. The countdown alone stops at the start of
    /// that time.
    /// </summary>
    private static readonly TimeSpan PastEveryKeepPeriod = TimeSpan.FromDays(3);

    /// <summary>
    /// The amounts belong to the states that Reach sets up, so a case and its branch there must
    /// change together. For PushCoin, 25 waiting coins at 5 each make 125.
    /// </summary>
    [Journey]
    [Case(EGameActivityId.ChallengeNormal, 2400)]
    [Case(EGameActivityId.AdvancedChallenge, 1500)]
    [Case(EGameActivityId.PirateTreasure, 800)]
    [Case(EGameActivityId.Thanksgiving, 500)]
    [Case(EGameActivityId.GiftCardGrab, 700)]
    [Case(EGameActivityId.Linlink, 70)]
    [Case(EGameActivityId.NewJigsawPuzzle, 100)]
    [Case(EGameActivityId.MermaidDice, 200)]
    [Case(EGameActivityId.SocialDice, 200)]
    [Case(EGameActivityId.CollectCard, 2000)]
    [Case(EGameActivityId.StarRank, 1000)]
    [Case(EGameActivityId.PushCoin, 25 * 5)]
    [Case(EGameActivityId.Roulette, 600)]
    public void What_was_reached_is_paid_to_a_player_who_never_came_for_it(Player player, EGameActivityId id, int coins)
    {
        var activity = player.StartActivity<BaseGameActivitySystem>(id);
        // Tokens left at the end are exchanged for coins, which would blur the sum. They have to
        // go before Reach, because its default branch hands out tokens as the very thing that
        // earns the prize.
        foreach (var item in activity.RunItems)
            PlayerItemManager.SetChangeItemCount(item, 0, overWrite: true);
        Reach(activity);
        var before = player.Coins;

        player.PassTime(activity.GetCountDownTime() + PastEveryKeepPeriod);
        player.Wait(1);
        // The condition also acts: on each check it presses the claim button if there is one. It
        // is met by an idle map as well, since some prizes may need no press.
        player.WaitUntil(() => player.IsMapIdle || player.TryTap("ClaimBtn"));

        // An empty Owed list shows that the prize was handed over and not just noted for later.
        Assert.Equal((EActivityState.EActivityEnd, 0), (activity.State, PlayerItemDataEntity.Current.Owed.Count));
        Assert.Equal(before + coins, player.Coins);
    }

    /// <summary>
    /// The clock passes the end while the level is being played, and the win afterwards must still
    /// count for the run. Both prizes are the same as those for the states that Reach sets up.
    /// </summary>
    [Journey]
    [Case(EGameActivityId.ChallengeNormal, 2400)]
    [Case(EGameActivityId.AdvancedChallenge, 1500)]
    public void A_level_that_outlasts_the_run_still_wins_its_prize(Player player, EGameActivityId id, int coins)
    {
        BaseGameActivitySystem activity;
        if (id == EGameActivityId.AdvancedChallenge)
        {
            activity = player.OpenAdvancedChallenge(won: 2);
            player.Tap("StartGame");
        }
        else
        {
            var challenge = player.OpenChallenge(passed: 4);
            // Stages count from 0 here and from 1 on the buttons, so LevelAt(4) is the level
            // behind Stage5. Its task becomes simply clearing the level, which the rigged win is
            // sure to do.
            StageInfoC.GetDataById(challenge.LevelAt(4))!.challengeTaskId = ChallengeNormalGameMode.ClearTask;
            player.Tap("Stage5");
            activity = challenge;
        }
        player.WaitFor<LevelStartPanel>();
        Player.DealAdventureSketch("8H", "7C 2D");
        player.PressPlay();
        player.PassTime(activity.GetCountDownTime());
        player.WinWithStars("8H", 3);
        player.LeaveResult();
        // Read after the result screen is left, so that coins from the level itself do not count
        // towards the prize.
        var before = player.Coins;

        player.Tap("bgContinueButton");
        player.ClaimReward();

        player.WaitUntil(() => player.IsMapIdle);
        Assert.Equal((before + coins, EActivityState.EActivityEnd), (player.Coins, activity.State));
        // The level was started in the activity's own mode, and the map needs the normal one back.
        Assert.Equal(EGameMode.Normal, GameDataCenter.GameMode);
    }

    /// <summary>
    /// The guide is passed as a number, because two of the cases give it as a bare one.
    /// </summary>
    [Journey]
    [Case(EGameActivityId.Bingo, (int)EGuideID.BingoFirstEnterActivity)]
    [Case(EGameActivityId.Linlink, (int)EGuideID.LinlinkFirstEnterActivity)]
    [Case(EGameActivityId.Balloon, 177)]
    [Case(EGameActivityId.PushCoin, 121)]
    [Case(EGameActivityId.NewJigsawPuzzle, (int)EGuideID.GuidZhangYuPinTuPanel)]
    [Case(EGameActivityId.Thanksgiving, (int)EGuideID.ThanksgivingTaskGuide1)]
    public void A_run_that_ends_under_a_guide_ends_after_it(Player player, EGameActivityId id, int guide)
    {
        player.LeaveGuides((EGuideID)guide);
        var activity = player.StartActivity<BaseGameActivitySystem>(id, tokens: 0);
        // An activity with a board gets a rank to settle as well. KindOf gives null for the
        // others, which skip this.
        if (Leaderboards.KindOf((int)id) is { } board)
            player.ScoreUpTo(board, rank: 3);
        player.TapEntrance(id);
        // A daily gift comes before the guide.
        player.WaitUntil(() => player.IsGuided || player.TryTap("REWARD_CLAIM"));
        player.WaitForGuide((EGuideID)guide);

        player.PassTime(activity.GetCountDownTime());
        player.Wait(2);
        // While the guide is up, the end may neither offer its button nor finish the run.
        Assert.Equal((false, EActivityState.EActivityEndRetain), (player.CanTap("bgContinueButton"), activity.State));
        player.FollowGuide();
        // Later guides are switched off, or one of them could cover the buttons of the closing
        // steps.
        GameSetting.Instance.EnableNoviceGuide = false;
        player.Tap("bgContinueButton");

        player.WaitUntil(() => activity.State == EActivityState.EActivityEnd || player.TryTap("ClaimBtn"), seconds: 30);
        player.WaitUntil(() => player.IsMapIdle || player.TryTap("ClaimBtn"), seconds: 30);
        Assert.False(player.IsGuided);
    }

    [Journey]
    [Case(EGameActivityId.PushCoin, "ARCADE_MORE")]
    [Case(EGameActivityId.Roulette, "ARCADE_MORE")]
    [Case(EGameActivityId.SlotMachine, "ARCADE_MORE")]
    [Case(EGameActivityId.TurntableRank, "NeiGou")]
    [Case(EGameActivityId.Bingo, "ARCADE_MORE")]
    [Case(EGameActivityId.Linlink, "ARCADE_MORE")]
    public void A_machine_sells_no_tokens_after_the_run(Player player, EGameActivityId id, string shop)
    {
        // With ten tokens still in hand, the entrance leads to the machine even after the end.
        var activity = player.StartActivity<BaseGameActivitySystem>(id, tokens: 10);
        activity.MarkEntered();
        player.PassTime(activity.GetCountDownTime());

        player.TapEntrance(id);
        player.WaitUntil(() => player.CanTap("Help"));

        // The button must exist somewhere in the tree. Otherwise the next check would pass just
        // because its name is wrong or the panel is missing.
        Assert.Contains(World.Roots, root => root.FindDeep(shop) != null);
        Assert.False(player.CanTap(shop));
        Assert.DoesNotContain(World.FindAll<pkUIBtnCoin>(), coins => player.CanTap(coins.Node));
    }

    /// <summary>
    /// The panel is already open when the run ends, and with no tokens there is nothing left to
    /// play.
    /// </summary>
    [Journey]
    [Case(EGameActivityId.BlindBox, "blindboxBtnClick")]
    [Case(EGameActivityId.DiceActivity, "BtShaiZi")]
    public void Who_stays_past_the_end_without_tokens_is_told_so_by_the_next_press(
        Player player,
        EGameActivityId id,
        string button
    )
    {
        var activity = player.StartActivity<BaseGameActivitySystem>(id, tokens: 0);
        PlayerDataEntity.Current.ActivityDailyReward[(int)id] = [0];
        player.TapEntrance(id);
        player.WaitUntil(() => player.CanTap(button));
        player.PassTime(activity.GetCountDownTime());

        // The first press brings the message instead of a turn, and the second one confirms it,
        // which finishes the run.
        player.TapEach(button, "ACTIVITY_CONTINUE");

        player.WaitUntil(() => player.IsMapIdle);
        Assert.Equal(EActivityState.EActivityEnd, activity.State);
    }

    /// <summary>The bare least that brings each activity to a prize that its panel would hand over.</summary>
    private static void Reach(BaseGameActivitySystem activity)
    {
        // The branch is chosen by the type of the record, not by the activity's id. A new record
        // type without a branch falls to the default and gets tokens.
        switch (activity.BaseActivityData)
        {
            case ChallengeActivityData challenge:
                challenge.OpenStageIndex = 5;
                break;
            // Three stars on each level of the current chapter complete it, which is what its 1500
            // coins are paid for.
            case AdvancedChallengeActivityData:
                var climb = ((AdvancedChallengeSystem)activity).Progress;
                climb.Chapter.ChapterLevels.ForEach(level => climb.SetChapterData(level.Value, 3, isWin: true));
                break;
            case ThanksgivingActivityData holiday:
                holiday.TaskInfoDatas[0].finishNum = holiday.TaskInfoDatas[0].maxFinishNum;
                break;
            // The round is left in its Pay state with the gifts already collected, so the 700
            // coins expected are the ones written here.
            case GiftCardGrabActivityData grab:
                (grab.data.curState, grab.data.curLevel) = ((int)GiftCardGrabStateType.Pay, 2);
                grab.data.curGifts = [new(commonRewardType.coin, 700)];
                break;
            // The points equal the price of one spin. Each sector gets the same prize, so the spin
            // pays 70 wherever it stops.
            case LinlinkRankActivityData link:
                link.GetIntegral = LinkSpinC.Infos[1].chipNum;
                LinkSpinC.Infos[1].SpinPro.ForEach(sector => (sector.Id, sector.Num) = (1008, 70));
                break;
            case NewJigsawPuzzleActivityData jigsaw:
                jigsaw.unClockPuzzleIDDic[1] = [.. Enumerable.Range(0, 3)];
                break;
            // The weight is set to exactly the first target, so reaching the value has to be
            // enough without passing it.
            case MermaidDiceActivityData mermaid:
                mermaid.curWeight = ((MermaidDiceActivitySystem)activity).Floor.RewardNum[0].Value;
                break;
            case SocialDiceActivityData town:
                town.getSuiPian = ((SocialDiceActivitySystem)activity).Level.collectNum;
                break;
            // Fills places (0, 0) to (0, ColCount - 1), which is one complete line on the table.
            case CollectCardActivityData table:
                table.cardCacheDatas = [.. Enumerable.Range(0, table.ColCount).Select(rank => new CardPlace(0, rank))];
                break;
            case StarRankActivityData:
                LevelBoard.Stars.WonLevels = 1;
                break;
            // These coins are still waiting to be dropped when the run ends and are paid at 5
            // each.
            case PushCoinActivityData pusher:
                pusher.waitSpawnCoinCount = 25;
                break;
            // The final rank counts as paid, so it adds no coins and the run need not wait for the
            // server. What remains is the chest for 800 points, worth 600.
            case RouletteActivityData roulette:
                roulette.RankRewardPaid = true;
                RankingController.AddScore(ERankingType.Roulette, 800);
                break;
            default:
                PlayerItemManager.SetChangeItemCount(activity.TokenId, 10);
                break;
        }
        // The branches write to the record directly, so the change is announced once here for all
        // of them.
        activity.BaseActivityData!.SetChange();
    }

    [Journey]
    [Case(EGameActivityId.Bingo, ERankingType.BINGO)]
    [Case(EGameActivityId.RollDice, ERankingType.ROLLDICE)]
    public void A_final_rank_that_nobody_came_to_see_is_paid_once_the_server_is_back(
        Player player,
        EGameActivityId id,
        ERankingType board
    )
    {
        var activity = player.StartActivity<BaseGameActivitySystem>(id, tokens: 0);
        // A league keeps its points in the record and on the server's board, and both must say
        // 5000. The other kind of board is simply scored up to first place.
        if (activity.BaseActivityData is LeagueActivityData league)
        {
            league.activityIntegral = 5000;
            RankingController.NewRankingPutDataRequest(board, 5000, league.matchScore);
            player.Wait(1);
        }
        else
            player.ScoreUpTo(board, rank: 1);
        activity.MarkEntered();
        var before = player.Coins;

        player.Host.IsOnline = false;
        player.PassTime(activity.GetCountDownTime() + PastEveryKeepPeriod);
        // Even past the keep period the run may not finish offline, because the rank is unknown
        // and its reward would be lost.
        Assert.Equal(EActivityState.EActivityEndRetain, activity.State);
        player.Host.IsOnline = true;
        // The long limit leaves time for the game to notice by itself that the server is back.
        player.WaitUntil(() => player.CanTap("ClaimBtn"), seconds: 40);
        player.ClaimReward();

        Assert.Equal((EActivityState.EActivityEnd, true), (activity.State, activity.BaseActivityData!.RankRewardPaid));
        // The reward depends on the rank, so the check asks only for at least one coin more.
        Assert.InRange(player.Coins, before + 1, int.MaxValue);
    }

    /// <summary>
    /// The gap is as long as the month in which the first launch is set, so the second launch falls
    /// on the same day of the next month.
    /// </summary>
    [Journey(Launches = 2, MinutesBetweenLaunches = 31 * 24 * 60)]
    public void Who_comes_back_in_the_next_run_is_paid_by_the_last_ones_board_and_starts_from_nothing(Player player)
    {
        const int bingo = (int)EGameActivityId.Bingo;
        Player.FollowRota();
        player.LoadSave();
        // Bingo is the only activity left in the table, so no other run can add coins or open a
        // panel.
        GameActivityC.SetRows(new() { [bingo] = GameActivityC.Infos[bingo] });
        player.GoHome(level: 46);
        if (player.Launch == 1)
        {
            // Moves the clock forward to a fixed moment, so the rota gives the same run however
            // the test clock started.
            player.PassTime(new DateTime(2027, 3, 5, 0, 10, 0, DateTimeKind.Utc) - Clock.UtcNow);
            // Without balls there is nothing to exchange, and the coins in the second launch come
            // from the rank alone.
            PlayerItemManager.SetChangeItemCount(commonRewardType.bingoball, 0, overWrite: true);
            RankingController.AddScore(ERankingType.BINGO, 15000);
            player.Wait(1);
            return;
        }

        // The new run's board starts at 0 instead of taking over the 15000 points. The coins are
        // the starting 5000 and the reward for rank 20, where those points ended.
        Assert.Equal(0, player.FetchBoard(ERankingType.BINGO).self_rankinglist.num);
        Assert.Equal(5000 + Leaderboards.RewardOf(ERankingType.BINGO, 20)[0].Num, player.Coins);
    }

    [Journey]
    public void Tokens_that_are_paid_for_in_a_run_and_verified_after_it_become_coins(Player player)
    {
        const int smallPack = 20341;
        var bingo = player.StartActivity<BaseGameActivitySystem>(EGameActivityId.Bingo, tokens: 0);
        var coins = player.Coins;
        PurchaseManager.Instance.Init(PurchaseType.ACTIVITY, null);
        PurchaseManager.Instance.Buy(smallPack, null, "");
        player.WaitFor<LocalStoreDialog>();
        // The store dialog is already open, so the payment itself goes through offline, and only
        // its verification stays pending in VerificationInfos.
        player.Host.IsOnline = false;
        player.Tap("STORE_PAY");
        player.WaitUntil(() => PlayerDataEntity.Current.VerificationInfos.Count == 1);
        // A run whose final rank is still to be paid would wait for the server.
        bingo.BaseActivityData!.RankRewardPaid = true;

        player.PassTime(bingo.GetCountDownTime());
        Assert.Equal(EActivityState.EActivityEnd, bingo.State);
        player.Host.IsOnline = true;
        // The tokens arrive once the purchase can be verified. The run is over by then, so they
        // are exchanged right after the claim.
        player.ClaimReward();
        player.WaitFor<UIGeneralExchangProps>();
        player.WaitUntilGone<UIGeneralExchangProps>();

        // The pack holds 50 tokens at 5 coins each, so 250 coins are added and no token stays
        // behind.
        Assert.Equal((0, coins + 50 * 5), (bingo.Tokens, player.Coins));
    }

    /// <summary>
    /// Two activities run at once: Thanksgiving has a prize due, while bingo starts without tokens.
    /// Both are closed in the middle of a level, where no panel can be shown, so the map has to
    /// catch up afterwards.
    /// </summary>
    [Journey]
    public void A_run_that_closes_during_a_level_shows_on_the_map_what_it_has_paid(Player player)
    {
        player.Schedule(EGameActivityId.Thanksgiving);
        var bingo = player.StartActivity<BaseGameActivitySystem>(EGameActivityId.Bingo, tokens: 0, level: 82);
        Reach(GameActivitySystemManager.GetSystem((int)EGameActivityId.Thanksgiving)!);
        player.DealSketch(82, "8H 9S 10D JC QH KS", "7C 2D");
        player.OpenStartPanel(82);
        player.PressPlay();
        // Five of the six cards are merged and the king stays, so the level is still going when
        // the clock jumps.
        player.Merge("8H 9S 10D JC QH");
        player.PassTime(bingo.GetCountDownTime() + PastEveryKeepPeriod);
        Assert.Equal(EActivityState.EActivityEnd, bingo.State);

        player.WinWithStars("KS", 3);
        player.LeaveResult();

        // The prize comes first and has to be claimed before the exchange panel can follow.
        player.ClaimReward();
        player.WaitFor<UIGeneralExchangProps>();
        Assert.Equal(0, bingo.Tokens);
    }

    /// <summary>The run closes at a start, when no system of it has been running yet.</summary>
    [Journey(Launches = 2, MinutesBetweenLaunches = 9 * 24 * 60)]
    public void Tokens_that_were_left_become_coins_for_a_player_who_comes_back_late(Player player)
    {
        const int balls = (int)commonRewardType.bingoball;
        player.StartActivity<BaseGameActivitySystem>(EGameActivityId.Bingo, tokens: 40);
        if (player.Launch == 1)
            return;

        // The exchange panel has to come and go first, as the balance is checked only after it.
        player.WaitUntilGone<UIGeneralExchangProps>();
        Assert.Equal(0, PlayerItemManager.GetItemCount(balls));
        Assert.Equal(5000 + 40 * ItemInfoC.GetDataByID(balls)!.exchangeRate, player.Coins);
    }

    /// <summary>
    /// The final rank is normally at hand in RankData. Here that copy is removed and the server is
    /// away at first, so the result has to be fetched again later.
    /// </summary>
    [Journey]
    [Case(EGameActivityId.Bingo, ERankingType.BINGO)]
    [Case(EGameActivityId.Roulette, ERankingType.Roulette)]
    [Case(EGameActivityId.Linlink, ERankingType.Linlink)]
    [Case(EGameActivityId.PushCoin, ERankingType.PUSHCOIN)]
    [Case(EGameActivityId.Balloon, ERankingType.Balloon)]
    [Case(EGameActivityId.OpenCard, ERankingType.OPEN_CARD)]
    [Case(EGameActivityId.StarRank, ERankingType.STAR)]
    [Case(EGameActivityId.GemRank, ERankingType.GEM)]
    public void The_result_is_paid_where_the_device_has_no_copy_of_the_board(
        Player player,
        EGameActivityId id,
        ERankingType board
    )
    {
        var activity = player.StartActivity<BaseGameActivitySystem>(id);
        player.ScoreUpTo(board, rank: 3);
        // Not each token has a row in the item table, and a missing one counts as worth 0. Ten
        // tokens are handed out only where they have a price, so the lower bound below fits both
        // kinds.
        var worth = ItemInfoC.GetDataByID(activity.TokenId)?.exchangeRate ?? 0;
        if (worth > 0)
            PlayerItemManager.SetChangeItemCount(activity.TokenId, 10, overWrite: true);
        activity.MarkEntered();
        player.PassTime(activity.GetCountDownTime());
        RankingController.RankData.Clean(board);
        GameSetting.Instance.EnableNoviceGuide = false;
        var coins = player.Coins;

        player.Host.IsOnline = false;
        player.TapEntrance(id);
        player.Wait(1);
        // Opening the entrance offline must not finish the run, because neither the device nor the
        // server can give the rank.
        Assert.Equal(EActivityState.EActivityEndRetain, activity.State);
        player.Host.IsOnline = true;
        player.WaitUntil(
            () =>
            {
                // Claiming goes first. Only while the run is still held open does the check press
                // retry, and it presses continue only if there was no retry to press, so at most
                // one button is used per round.
                if (!player.TryTap("ClaimBtn") && activity.State == EActivityState.EActivityEndRetain)
                    _ = player.TryTap("STAGE_BUTTON_RETRY") || player.TryTap("bgContinueButton");
                // Both parts are needed: the state can reach its end while award panels are still
                // open, and the map can be idle before the result has arrived.
                return activity.State == EActivityState.EActivityEnd && player.IsMapIdle;
            },
            seconds: 60
        );

        Assert.True(activity.BaseActivityData!.RankRewardPaid);
        Assert.Equal(0, activity.Tokens);
        // The tokens give a fixed minimum, for example 10 balls at 5 coins make 50 in bingo. The
        // rank reward comes on top and is checked through RankRewardPaid.
        Assert.InRange(player.Coins, coins + 10 * worth, int.MaxValue);
    }
}
