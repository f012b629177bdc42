/*
 * Plays the tile-linking activity: guided first stage, clock, milestone spins, helpers and the pay
 * for a cleared stage. OpenLinlink starts a game, mostly from a small layout built by LinlinkGame
 * with chosen seconds or points, and LinkPair removes one pair from the board. The clock is read
 * from panel.timeDown and the points from the shared ranking data through Score, so a case can
 * time a link or a closing and then check what was paid.
 */
using Veltrane.Game.Activities;
using Veltrane.Game.Activities.Linlink;
using Veltrane.Game.Activities.Offers;

namespace Veltrane.Tests.Journeys.Activities;

public sealed class LinlinkJourneys
{
    private static int Score => RankingController.RankData[ERankingType.Linlink].self_rankinglist.num;

    [Journey]
    public void The_first_stage_is_walked_cleared_and_paid_once(Player player)
    {
        player.LeaveGuides(EGuideID.LinlinkFirstEnterActivity, EGuideID.LinlinkTurntable);
        var panel = player.OpenLinlink();
        var coins = player.Coins;
        player.WaitForGuide(EGuideID.LinlinkFirstEnterActivity);
        player.FollowGuide();
        player.TapEach("start1", "Close");
        Assert.Equal(25, panel.Activity.Tokens);

        foreach (var card in "c1 h2 h3 h4".Split(' '))
        {
            player.WaitUntil(() => panel.GuidedTile?.idText == LinlinkBoard.CodeOf(card));
            // d5 is not the guided tile, so this tap must change nothing; the clock stands at 149
            // through all four guided pairs.
            player.Tap("d5");
            Assert.Equal(149, panel.timeDown);
            player.LinkPair(panel);
            if (card != "c1")
                continue;
            player.WaitForGuide(EGuideID.LinlinkTurntable);
            player.FollowGuide();
        }

        while (panel.Puzzle?.FindHint() != null)
            player.LinkPair(panel);
        player.WaitUntil(() => player.CanTap("Next"));
        // The score is the sum of the two amounts shown: 200 + 150 = 350.
        Assert.Equal(("200", "150", 350), (Text("chipCount"), Text("TimechipCount"), Score));
        player.TapEach("Next", "Next");
        player.WaitFor<UILinlinkTurntablePanel>();

        Assert.Equal((coins + 300, "Round 2"), (player.Coins, Text("level")));

        string Text(string part) => panel.Part<Label>(part).Text;
    }

    [Journey]
    public void A_milestone_stops_the_clock_for_one_spin(Player player)
    {
        // 290 points and the 10 of one pair reach 300, where the spin opens; the second pair
        // brings 310 and must not open another.
        var panel = player.OpenLinlink(Player.LinlinkGame("h1 h1 s2 s2 d3 d3", points: 290));
        var coins = player.Coins;
        // With 70 coins in each sector, the payout does not depend on where the wheel stops.
        LinkSpinC.Infos[1].SpinPro.ForEach(sector => (sector.Id, sector.Num) = ((int)commonRewardType.coin, 70));

        player.LinkPair(panel);
        player.Tap("ButtonSpin");
        var seconds = panel.timeDown;
        player.Tap("REWARD_CLAIM");
        player.WaitUntilGone<UILinlinkTurntablePanel>();
        // The clock must go on from the second at which the spin held it, without a jump for the
        // time spent there.
        player.WaitUntil(() => panel.timeDown == seconds - 1, seconds: 1);
        player.LinkPair(panel);
        player.Wait(3);

        Assert.Equal((coins + 70, false), (player.Coins, player.IsActive<UILinlinkTurntablePanel>()));
    }

    [Journey]
    public void A_board_closed_under_flying_stars_comes_back_and_is_cleared_by_its_last_link(Player player)
    {
        var panel = player.OpenLinlink(Player.LinlinkGame("h1 h1 s2 s2", seconds: 40));
        var coins = player.Coins;

        player.LinkPair(panel);
        player.Tap("Close");
        player.TapEntrance(EGameActivityId.Linlink);
        player.Wait(1);
        Assert.Equal(2, panel.Tiles.Count(tile => tile.Node.Active));
        player.LinkPair(panel);
        player.Tap("Close");

        player.WaitUntil(() => player.IsMapIdle);
        // Two pairs bring 2 * 10 points and a bonus of 100, and the 300 coins are paid although
        // the panel was closed right after the last link.
        Assert.Equal((coins + 300, 4, 20 + 100), (player.Coins, panel.Activity.Record!.curStage, Score));
    }

    [Journey]
    public void Time_up_pays_no_bonus_and_the_first_stage_is_walked_again(Player player)
    {
        // Delegates joined by + run in order, so this one sets stage 1 and guide step 4 after
        // LinlinkGame's own set-up and has the last word.
        var panel = player.OpenLinlink(
            Player.LinlinkGame("h1 h1 s2 s2", seconds: 4)
                + (record => (record.curStage, record.LinlinkData.GuideStep) = (1, 4))
        );

        player.WaitUntil(() => panel.timeDown == 1);
        player.Wait(0.4f);
        // The pair is linked in the last second with another pair left, so time runs out: 10
        // points and no bonus.
        player.LinkPair(panel);
        player.TapEach("Replay", "start1");
        player.WaitUntil(() => panel.GuidedTile != null);

        Assert.Equal((10, LinlinkBoard.CodeOf("c1")), (Score, panel.GuidedTile!.idText));
    }

    [Journey]
    public void A_stage_cleared_in_its_last_second_counts_and_pays_however_the_panel_goes(Player player)
    {
        var panel = player.OpenLinlink(Player.LinlinkGame("h1 h1", seconds: 4));
        var (coins, record) = (player.Coins, panel.Activity.Record!);

        player.WaitUntil(() => panel.timeDown == 1);
        player.Wait(0.4f);
        player.LinkPair(panel);
        player.WaitUntil(() => player.CanTap("Next"));
        Assert.Equal((10 + 50, coins), (Score, player.Coins));
        // Closing the panel directly skips the Next button; the 300 coins, still unpaid at this
        // point, have to come anyway.
        panel.CloseUIWindow();
        player.Wait(1);

        Assert.Equal((coins + 300, 4), (player.Coins, record.curStage));
    }

    [Journey]
    public void Helpers_cost_more_each_time_and_a_hint_without_a_pair_is_kept(Player player)
    {
        const string wall = "d1 d2 d3 d4 d5 d6 d7 d8 d9 d10";
        // The run of ten different cards separates the two h1, the only pair, so the hint finds
        // nothing and its stock of 3 stays.
        var panel = player.OpenLinlink(Player.LinlinkGame($"s2 h1 s3 . . . . . . . {wall} s4 h1"));
        var coins = player.Coins;

        player.Tap("HelpHint");
        player.WaitToSee("No pair can be linked");
        Assert.Equal(3, PlayerItemManager.GetItemCount(commonRewardType.linlinkSeekItem));
        for (var shuffle = 0; shuffle < 3 + 5; shuffle++)
            player.Tap("Rearrange");
        // Three shuffles come from the stock, and the next five cost 200, 300, 400, 600 and 600,
        // together 2100.
        Assert.Equal(coins - 200 - 300 - 400 - 600 - 600, player.Coins);

        // One coin short of the price of 600, the shuffle opens a panel instead, and the clock
        // stands still while it is up.
        PlayerItemManager.SetChangeItemCount(commonRewardType.coin, 599, overWrite: true);
        player.Tap("Rearrange");
        player.WaitFor<BaseActivityPanel>();
        var seconds = panel.timeDown;
        player.Wait(3);
        Assert.Equal((599, seconds), (player.Coins, panel.timeDown));
    }

    [Journey]
    public void A_double_press_pays_for_one_helper_and_they_do_nothing_while_the_last_stars_fly(Player player)
    {
        var panel = player.OpenLinlink(Player.LinlinkGame("h1 h1"));
        player.TapEach("HelpHint", "HelpHint", "Rearrange");
        player.TryTap("Rearrange");
        var stock = Stock();
        Assert.Equal((2, 2), stock);
        player.Wait(0.5f);

        player.LinkPair(panel);
        // The single & makes both taps happen even if the first returns false; && would skip the
        // second.
        Assert.True(player.TryTap("Rearrange") & player.TryTap("HelpHint"));

        Assert.Equal(stock, Stock());

        static (int, int) Stock() =>
            (
                PlayerItemManager.GetItemCount(commonRewardType.linlinkSeekItem),
                PlayerItemManager.GetItemCount(commonRewardType.linlinkRearrangeItem)
            );
    }
}
