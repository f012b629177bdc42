/*
 * Plays the coin pusher on its live physics board and compares three figures: coins on the board,
 * tokens held and the player's own ranking score. OpenPusher gives the panel, whose Game holds the
 * coins, and MoveCoin puts a coin where it will score, so that no journey relies on luck. As coins
 * need time to fall, the checks poll with WaitUntil or let some seconds pass first. The rest
 * covers what surrounds the board: rules and offer, the spin, tokens won in levels, and the
 * closing once time is up.
 */
using Veltrane.Game.Activities;
using Veltrane.Game.Activities.CoinPusher;

namespace Veltrane.Tests.Journeys.Activities;

public sealed class CoinPusherJourneys
{
    private static int Tokens => PlayerItemManager.GetItemCount(commonRewardType.pushCoin);

    /// <summary>
    /// Looked up afresh on each read, which lets WaitUntil poll it while a coin is still falling.
    /// </summary>
    private static int Score => RankingController.RankData[ERankingType.PUSHCOIN].self_rankinglist.num;

    [Journey(Launches = 2)]
    public void Coins_cost_a_token_score_as_they_leave_and_lie_where_they_lay_after_a_restart(Player player)
    {
        var coins = player.OpenPusher().Game!.Coins;
        // The profile folder outlives the restart, so this file carries the coin positions from
        // the first launch to the second.
        var note = Path.Combine(player.Host.ProfileFolder, "layout.json");
        if (player.Launch == 2)
        {
            var before = StoredJson.Read<List<SavedVector3>>(File.ReadAllText(note))!;
            // These are the figures that the first launch ended with: 54 - 2 scored + 1 dropped =
            // 53 coins, 40 - 1 = 39 tokens, and 20 + 50 = 70 points.
            Assert.Equal((53, 39, 70), (coins.Count, Tokens, Score));
            // Coins may come back in another order, so a saved place only needs some coin within
            // 0.002 of it.
            Assert.All(
                before,
                place => Assert.Contains(coins, coin => Vector3.Distance(coin.Position, place) < 0.002f)
            );
            return;
        }

        // ToList fixes the positions now. A lazy query would read them after the wait and compare
        // the coins with themselves.
        var opening = coins.Select(coin => coin.Position).ToList();
        player.Wait(9);
        Assert.Equal((54, 40), (coins.Count, Tokens));
        Assert.All(
            coins.Zip(opening),
            pair => Assert.Equal(0, Vector3.Distance(pair.First.Position, pair.Second), 0.001f)
        );

        // The place at which a coin leaves decides its points: this one at x = 0.157 brings 20,
        // the next one at the centre brings 50.
        Player.MoveCoin(coins.First(), new Vector3(0.157f, 0.27f, 0.42f));
        player.WaitUntil(() => Score == 20);
        Player.MoveCoin(coins.First(), new Vector3(0, 0.18f, 0.5f));
        player.WaitUntil(() => Score == 70);
        // The press and the drop together cost one token and add one coin.
        player.PressMachine(opening[20]);
        player.DropCoin();
        player.Wait(10);
        Assert.Equal((53, 39), (coins.Count, Tokens));

        File.WriteAllText(note, StoredJson.Write(coins.Select(coin => (SavedVector3)coin.Position)));
        player.Tap("Close");
        // Gravity is global, so the machine has to put back the usual value when it closes.
        Assert.Equal(Dynamics.UsualGravity, Dynamics.Gravity);
        player.Quit();
    }

    [Journey]
    public void Without_tokens_the_rules_come_first_and_then_the_offer_and_no_press_reaches_the_board_under_them(
        Player player
    )
    {
        player.LeaveGuides((EGuideID)121);
        var game = player.OpenPusher(tokens: 0).Game!;
        Assert.True(game.isPauseGame);
        player.FollowGuide();

        // With no tokens, the first attempt to drop a coin shows the rules and the next one the
        // offer. The board is paused under both.
        player.DropCoin();
        player.WaitFor<UIPushCoinTip>();
        Assert.True(game.isPauseGame);
        player.Tap("Backdrop");
        player.DropCoin();
        player.WaitFor<UILuckyPusherPanel>();
        player.Buy("$0.99");
        player.ClaimReward();
        // Two outcomes are accepted after the purchase: the game runs on, or the offer is back
        // with its price and has to be closed.
        player.WaitUntil(() => !game.isPauseGame || player.CanTap("$0.99"));
        if (game.isPauseGame)
            player.Tap("Close");
        player.Wait(1);

        player.WaitFor<UIPushCoinPanel>().OnClickTip();
        player.Wait(1);
        // This press may do no more than close the rules. The 54 coins and the 100 tokens would
        // both change if it reached the board.
        player.DropCoin();
        player.WaitUntilGone<UIPushCoinTip>();
        Assert.Equal((54, 100, false), (game.Coins.Count, Tokens, game.isPauseGame));
    }

    [Journey]
    [Case(1, 10, 0)]
    [Case(3, 0, 200)]
    [Case(0, 0, 0)]
    public void A_coin_in_the_bucket_spins_and_closing_the_spin_early_still_pays(
        Player player,
        int symbol,
        int drops,
        int won
    )
    {
        var panel = player.OpenPusher();
        var (coins, dropped) = (player.Coins, 0);
        Player.Rig(PushCoinActivity_CoinC.Infos[1], symbol);
        // Registered before the coin sinks, so that every coin the spin drops is counted. Symbol 1
        // gives 10 drops, symbol 3 gives 200 coins and symbol 0 gives nothing.
        EventListenerManager.Register(EGameEvet.CoinCountReflash, (_, _) => dropped++);

        player.SinkCoinInBucket(panel);
        Player.MoveCoin(panel.Game!.Coins.First(), new Vector3(0, 0.18f, 0.5f));
        panel.Game.Coins.First().Require<RigidBody>().Enabled = true;
        player.Tap(player.WaitFor<UIPushCoinSlotMachinePanel>().Node.FindDeep("Close")!);
        // Checked right after the early close: the saved layout already lacks both the bucket coin
        // and the scored one, 54 - 2 = 52.
        Assert.Equal((50, 52), (Score, PushCoinLocalActivityEntity.Current.ActivityData.coinDatas.Count));
        player.SitThroughSpin(() => panel.isInSlot);
        player.Wait(2.5f);

        Assert.Equal((drops, 40, coins + won, false), (dropped, Tokens, player.Coins, panel.Game.isPauseGame));
    }

    [Journey]
    public void Tokens_that_still_wait_at_the_end_are_left_for_the_exchange(Player player)
    {
        var pusher = player.OpenPusher().Activity;
        player.Tap("Close");
        player.WaitUntilGone<UIPushCoinPanel>();
        player.PassTime(pusher.GetCountDownTime());
        player.DropPopups();
        // Set only after the end, so the tap on the entrance is what could use the tokens up. It
        // must open the ranking and leave all 25.
        pusher.Record!.waitSpawnCoinCount = 25;

        player.TapEntrance(EGameActivityId.PushCoin);
        player.WaitFor<UIPushCoinRankingPanel>();
        Assert.Equal(25, pusher.Record.waitSpawnCoinCount);
    }

    [Journey]
    public void A_streak_of_wins_puts_more_tokens_on_each_marked_card(Player player)
    {
        var pusher = player.StartActivity<PushCoinActivitySystem>(
            EGameActivityId.PushCoin,
            level: Player.SketchLevel,
            prepare: () => GameActivityC.Infos[(int)EGameActivityId.PushCoin].openParam = "1"
        );
        pusher.Record!.WinCount = 2;

        player.StartLevel("8H 9S", "7C", Collecting.SampleActivity.Markable(0, 1));
        player.WinWithStars("8H 9S", stars: 2);

        // The streak stands at 2 when the level starts. The two marked cards bring 12 tokens on
        // top of the first 40, and the win raises the streak to 3.
        Assert.Equal(40 + 2 * 2 * 3, Tokens);
        Assert.Equal(3, pusher.Record.WinCount);
    }

    [Journey]
    [Case("Rank")]
    [Case("ARCADE_MORE")]
    public void When_time_runs_out_under_a_window_the_final_board_follows_pays_and_closes_the_machine(
        Player player,
        string opensWindow
    )
    {
        var panel = player.OpenPusher();
        Player.MoveCoin(panel.Game!.Coins.First(), new Vector3(0, 0.18f, 0.5f));
        player.WaitUntil(() => Score == 50);
        player.Wait(1);
        var coins = player.Coins;

        player.Tap(opensWindow);
        player.Wait(3);
        player.PassTime(panel.Activity.GetCountDownTime());
        // The ranking window has to be closed by hand before the end can follow. In the other case
        // nothing is tapped, and the window must be gone by itself.
        if (opensWindow == "Rank")
            player.Tap("Close");
        player.WaitForGuide(EGuideID.PushCoinEnd);
        player.FollowGuide();
        player.Tap("bgContinueButton");
        player.ClaimReward();

        player.WaitUntilGone<UIPushCoinPanel>();
        Assert.False(player.IsActive<UILuckyPusherPanel>());
        Assert.Equal(EActivityState.EActivityEnd, panel.Activity.State);
        Assert.Equal(0, Tokens);
        // The 40 unused tokens are exchanged at 5 coins each, which makes 200. The check is a
        // lower bound because the ranking may pay coins as well.
        Assert.True(player.Coins >= coins + 40 * 5);
    }
}
