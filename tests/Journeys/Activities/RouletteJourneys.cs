/*
 * Drops balls into the roulette and checks where they lead: points, chests, the slot machine, a
 * rain of free balls, the offer and the final board. Most journeys open the panel, set
 * ballTapCount in the live record and use Drop, which rigs a table row before it lets the ball go.
 * Points are read from the ranking board and balls from the player's items, so both can be checked
 * without the panel. Journeys with two launches run the same method again after a restart and
 * branch on player.Launch. The last journey leaves the panel out and drives the game controller
 * itself.
 */
using Veltrane.Game.Activities;
using Veltrane.Game.Activities.Roulette;

namespace Veltrane.Tests.Journeys.Activities;

public sealed class RouletteJourneys
{
    /// <summary>
    /// Pocket numbers for Player.Rig. Pocket 1 adds 10 points and pocket 11 adds 200, while pocket
    /// 5 adds none and starts a rain that counts down from five seconds.
    /// </summary>
    private const int EndlessPocket = 5;
    private const int PocketOfTen = 1;
    private const int PocketOfTwoHundred = 11;

    private static int Balls => PlayerItemManager.GetItemCount(commonRewardType.rouletteBall);

    private static int Score => RankingController.RankData[ERankingType.Roulette].self_rankinglist.num;

    [Journey]
    public void VIP_points_leave_the_ball_counter_alone(Player player)
    {
        var counter = player.OpenRoulette(balls: 30).Node.GetInChildren<TokenButton>()!.Node.FindDeep("Amount")!;

        // The amount of a different item changes while the counter is on screen, and the wait
        // gives a wrong update time to show.
        PlayerItemManager.SetChangeItemCount(commonRewardType.vipValue, 100);
        player.Wait(1.5f);

        Assert.Equal("30", counter.Require<Label>().Text);
    }

    [Journey(Launches = 2)]
    public void A_rain_of_free_balls_goes_on_after_a_restart(Player player)
    {
        if (player.Launch == 1)
        {
            player.OpenRoulette();
            // At a count of 0 the next ball would be the player's first, which goes to the slot
            // machine. A count of 1 lets the rigged pocket decide.
            ActivityEntity.Current.RouletteActivityData!.ballTapCount = 1;
            Drop(player, EndlessPocket);
            player.WaitToSee("00:05");
            return;
        }
        player.EnterActivity<RouletteActivitySystem>(EGameActivityId.Roulette);
        player.WaitToSee("00:05");
    }

    [Journey]
    public void The_first_ball_wins_three_sevens_and_an_endless_pocket_rains_free_balls(Player player)
    {
        player.LeaveGuides(EGuideID.LunPanprogress);
        var panel = player.OpenRoulette();
        player.DropBall();
        var reels = player
            .WaitFor<UIRouletteSlotMachinePanel>()
            .Node.GetAllInChildren<SlotRankActivityRollingController>();
        player.WaitUntil(() => reels.TrueForAll(reel => !reel.IsMove));
        player.Wait(0.5f);
        Assert.Equal([7, 7, 7], reels.Select(reel => reel.OnPayLine));
        player.ClaimReward();
        // The player starts with 20 balls, spends one and wins 20, which makes 39. The slot must
        // be closed as well before another ball is dropped.
        player.WaitUntil(() => Balls == 20 - 1 + 20 && !panel.isInSlot);

        Drop(player, PocketOfTen);
        player.WaitForGuide(EGuideID.LunPanprogress);
        Assert.True(panel.Game!.isPauseGame);
        player.FollowGuide();

        Drop(player, EndlessPocket);
        // A rig stays on the row for later balls, so without this change the free balls would aim
        // at the endless pocket again.
        Player.Rig(RouletteActivity_CoinC.Infos[2], PocketOfTen);
        player.WaitToSee("00:05");
        // A stray free ball opens the slot, which may or may not bring an award to claim. The loop
        // ends once ten seconds pass without another visit to the slot.
        while (player.TryWaitUntil(() => panel.isInSlot, seconds: 10))
        {
            player.WaitUntil(() => !panel.isInSlot || player.IsActive<UIGeneralAward>());
            if (panel.isInSlot)
                player.ClaimReward();
            player.WaitUntil(() => !panel.isInSlot);
        }
        // The rain costs nothing, and a ball that strays into the slot can win more.
        Assert.True(Balls >= 37, $"{Balls} balls are left");
        // The ball before the guide scored 10, and the rain adds 10 for each of some 28 to 39
        // balls.
        Assert.InRange(Score, 10 + 28 * 10, 10 + 39 * 10);
    }

    [Journey(Launches = 2)]
    public void A_chest_pays_once_and_a_ball_still_rolling_at_closing_counts(Player player)
    {
        var panel = player.OpenRoulette();
        var (record, coins) = (panel.Activity.Record!, player.Coins);
        if (player.Launch == 1)
        {
            record.ballTapCount = 1;
            // Four balls of 200 make 800 points, enough for the first chest, which pays 600 coins.
            for (var ball = 0; ball < 4; ball++)
                Drop(player, PocketOfTwoHundred);
            player.ClaimReward();
            player.WaitUntil(() => player.Coins == coins + 600);
            Drop(player, PocketOfTen);
            player.Tap("Close");
            player.Wait(1);
            player.Quit();
            return;
        }
        player.Wait(2);
        // The 810 points are the 800 from the first launch and the 10 of the ball that was rolling
        // when the panel closed. The chest stays marked as opened, so no award comes up again.
        Assert.Equal((810, true, false), (Score, record.openchest1, player.IsActive<UIGeneralAward>()));
    }

    [Journey]
    public void A_ball_on_its_way_to_free_balls_wins_them_though_the_panel_closes(Player player)
    {
        var record = player.OpenRoulette().Activity.Record!;
        record.ballTapCount = 1;
        Drop(player, EndlessPocket);
        player.Tap("Close");
        player.WaitUntilGone<UIRoulettePanel>();
        Assert.Equal(5, record.waitSpawnBallTime);

        player.PassTime(RouletteActivitySystem.Current!.GetCountDownTime());
        player.DropPopups();
        player.TapEntrance(EGameActivityId.Roulette);
        player.WaitFor<UIRouletteRankingPanel>();
        // Free time that was won but not played is neither spent nor turned into points after the
        // end.
        Assert.Equal((0, 5), (Score, record.waitSpawnBallTime));
    }

    [Journey]
    public void Balls_still_rolling_at_the_end_count_and_the_final_board_waits_for_their_chest(Player player)
    {
        var panel = player.OpenRoulette();
        panel.Activity.Record!.ballTapCount = 1;
        RankingController.AddScore(ERankingType.Roulette, 700);
        // Four seconds are left, so the ball is dropped within the run and is still on its way
        // when the run ends.
        player.PassTime(panel.Activity.GetCountDownTime() - TimeSpan.FromSeconds(4));

        Drop(player, PocketOfTwoHundred);
        player.ClaimReward();

        player.WaitFor<UIRouletteRankingPanel>();
        // One of 20 balls is spent, and its 200 points lift 700 to 900, which opens the chest.
        Assert.Equal((19, 900, true), (Balls, Score, panel.Activity.Record.openchest1));
    }

    [Journey]
    public void The_fiftieth_ball_brings_the_offer_and_an_empty_hand_the_rules_and_a_video(Player player)
    {
        var panel = player.OpenRoulette(balls: 1);
        // The next ball is the fiftieth. It is also the only one in hand, so the free video is not
        // on offer until it has been dropped.
        panel.Activity.Record!.ballTapCount = 49;
        Assert.False(player.CanTap("ARCADE_FREE"));

        Drop(player, PocketOfTen);
        // The roulette panel has a Close button too, so this one is looked up inside the offer.
        player.Tap(player.WaitFor<UIRoulettePurchasePanel>().Node.FindDeep("Close")!);
        player.WaitUntil(() => Score == 10);
        player.DropBall();
        player.WaitFor<UIRouletteTip>();
        player.Tap("Backdrop");
        player.WatchVideo("ARCADE_FREE");
        player.ClaimReward();

        player.WaitUntil(() => Balls is >= 30 and <= 49);
        Assert.Equal(51, panel.Activity.Record.ballTapCount);
    }

    [Journey]
    public void Every_ball_of_a_shower_reaches_its_pocket_soon_and_few_stray_into_the_slot(Player player)
    {
        const int balls = 400;
        player.StartActivity<RouletteActivitySystem>(EGameActivityId.Roulette).Record!.ballTapCount = 1;
        var (ctrl, reached, most) = (new RouletteGameCtrl(), new List<string>(), 0);
        EventListenerManager.Register(
            EGameEvet.RouletteEnterDropArea,
            (point, _) => reached.Add($"{((Node)point!).Name}")
        );
        ctrl.EnterGame(new Node().Spawn(), game => game.debug = true);
        player.WaitUntil(() => ctrl.Game != null);

        for (var ball = 0; ball < balls; ball++)
        {
            // Targets go round from 1 to the number of pockets, so each pocket gets nearly the
            // same share of the 400 balls.
            ctrl.Game!.designTargetId = ball % RouletteTable.Pockets + 1;
            ctrl.Game.GenerateBall(isTap: false);
            player.Step(9);
            most = Math.Max(most, ctrl.Game.BallsInPlay.Count);
        }
        player.Wait(5);

        Assert.Equal(balls, reached.Count);
        // Some two in a hundred do, more or fewer by the seed.
        Assert.InRange(reached.Count(name => name == RouletteTable.SlotName), 0, balls / 25);
        // With a ball every nine steps, a peak of 5 to 25 in play means that a ball takes very
        // roughly 45 to 225 steps. A higher peak would mean that balls get stuck or linger.
        Assert.InRange(most, 5, 25);
    }

    /// <summary>
    /// Sends one ball to the given pocket. The rig has to come before the drop, and callers make
    /// sure that this is not the player's first ball, which has a course of its own.
    /// </summary>
    private static void Drop(Player player, int pocket)
    {
        Player.Rig(RouletteActivity_CoinC.Infos[2], pocket);
        player.DropBall();
    }
}
