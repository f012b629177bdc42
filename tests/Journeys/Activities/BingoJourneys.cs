/*
 * Plays bingo on a card of 25 cells, stored row by row, so that 0 to 4 is the top row and 0, 6,
 * 12, 18, 24 a diagonal. OpenBingo starts from the entrance, while ResumeBingo prepares a card
 * with opened cells, bombs and called balls. Daub taps a called cell and returns its index; lines
 * and bombs then pay out over time, which is why the journeys wait before they compare. Payouts go
 * to the player's coins and to the ranking score, and RigLines has to run before a line is made
 * for its coins to be known.
 */
using Veltrane.Game.Activities;
using Veltrane.Game.Activities.Bingo;
using Veltrane.Game.Activities.Offers;

namespace Veltrane.Tests.Journeys.Activities;

public sealed class BingoJourneys
{
    private const int LineCoins = 70;
    private const int LinePoints = 100;

    private static int Score => RankingController.RankData[ERankingType.BINGO].self_rankinglist.num;

    [Journey]
    public void The_first_game_is_paid_once_makes_a_line_and_ends_in_the_offer(Player player)
    {
        var bingo = player.OpenBingo(balls: 60);
        var coins = player.Coins;
        RigLines();

        player.TapEach("PlayBtn", "PlayBtn", "Close");
        var card = bingo.Card!;
        // A game costs 25 balls, and although the button was tapped twice it was paid once: 60 -
        // 25 = 35.
        Assert.Equal(35, bingo.Activity.Tokens);
        // Cells 6 and 18 are the diagonal's last two in the scripted order, so when both are
        // completed the first line is made.
        while (!card.Cells[18].completed || !card.Cells[6].completed)
            player.Daub(bingo);
        player.WaitUntil(() => player.Coins == coins + LineCoins, seconds: 15);
        player.WaitToSee("That was the last ball!", seconds: 160);
        player.WaitFor<BaseActivityPanel>();

        // Checked again after the last ball, as the line must not pay a second time when the game
        // ends.
        Assert.Equal(coins + LineCoins, player.Coins);
        Assert.False(bingo.Activity.Record!.bingoArchivedData.isPlay);
    }

    [Journey]
    public void Nobody_who_has_played_the_gift_is_told_of_it(Player player)
    {
        player.LeaveGuides(EGuideID.BingoFirstEnterActivity);
        var bingo = player.StartActivity<BingoRankActivitySystem>(EGameActivityId.Bingo, tokens: 0);
        // Sets the count to the price of a game, which marks the gift as played. The guide was
        // left open above, so this count alone keeps it away.
        bingo.Record!.showCount = bingo.Param.DiceCost;

        player.TapEntrance(EGameActivityId.Bingo);
        player.WaitFor<BingoActivityPanel>();

        // A guide would need some time to appear, so its absence is checked over three seconds and
        // not at once.
        Assert.False(player.TryWaitUntil(() => player.IsGuided, seconds: 3));
    }

    [Journey]
    public void The_script_waits_for_its_taps_also_after_the_panel_was_closed(Player player)
    {
        var bingo = player.OpenBingo();
        player.Tap("PlayBtn");
        player.Wait(30);
        player.TapEach("Close", "HowToPlayClose", "Close");
        player.TapEntrance(EGameActivityId.Bingo);
        player.Wait(30);
        // Of the 25 balls one has been shown, and neither the two long waits nor closing the panel
        // has called another.
        Assert.True(player.Sees("24 left"));

        int[] tapped = [player.Daub(bingo), player.Daub(bingo), player.Daub(bingo), player.Daub(bingo)];
        player.WaitToSee("20 left", seconds: 15);

        // The script runs along the diagonal: four taps bring four more balls, from 24 left to 20,
        // and the last one shown belongs to cell 18, which completes the line.
        Assert.Equal([12, 0, 24, 6], tapped);
        Assert.Equal(bingo.Card!.Cells[18].count, bingo.Card.Shown[^1]);
    }

    [Journey]
    public void Overlapping_lines_and_bombs_all_pay_and_a_game_without_balls_ends(Player player)
    {
        var bingo = player.ResumeBingo(
            card =>
            {
                // Opens the top and bottom rows except for cells 0 and 20. Both are among the
                // called balls, so tapping them completes two lines.
                card.Cells[1..5].Concat(card.Cells[21..25]).ToList().ForEach(card.Open);
                card.Cells[11].isBomb = card.Cells[13].isBomb = true;
            },
            called: [0, 11, 13, 20]
        );
        var (coins, cells) = (player.Coins, bingo.Card!.Cells);
        // Starts at minus the points of the cells opened in advance. Adding the points of all
        // completed cells at the end then leaves those earned in this game.
        var points = -PointsOf(cells);
        RigLines();

        for (var tap = 0; tap < 4; tap++)
            player.Daub(bingo);
        player.WaitUntil(() => player.CanTap("PlayBtn") || player.IsActive<BaseActivityPanel>(), seconds: 30);

        // Eight cells were opened in advance, four were tapped, and the two bombs opened one more
        // each.
        Assert.Equal(8 + 4 + 2, cells.Count(cell => cell.completed));
        Assert.Equal((coins + 2 * LineCoins, points + PointsOf(cells) + 2 * LinePoints), (player.Coins, Score));
    }

    [Journey]
    public void Closing_right_after_taps_loses_no_points_bomb_or_line(Player player)
    {
        var bingo = player.ResumeBingo(
            card =>
            {
                card.Cells[1..5].ForEach(card.Open);
                card.Cells[12].isBomb = true;
            },
            called: [0, 12]
        );
        var (coins, cells) = (player.Coins, bingo.Card!.Cells);
        var points = -PointsOf(cells);
        RigLines();

        player.Daub(bingo);
        player.Daub(bingo);
        // No wait comes between the taps and the close, so the bomb and the line are still being
        // played out when the panel goes.
        player.Tap("Close");
        player.TapEntrance(EGameActivityId.Bingo);
        player.WaitToSee("That was the last ball!");

        // Four cells opened in advance, two tapped and one from the bomb, whose effect has to
        // survive the close.
        Assert.Equal(4 + 2 + 1, cells.Count(cell => cell.completed));
        Assert.Equal((coins + LineCoins, points + PointsOf(cells) + LinePoints), (player.Coins, Score));
    }

    [Journey(Launches = 2)]
    public void A_bomb_opens_its_cell_though_the_game_is_closed_while_its_fuse_burns(Player player)
    {
        if (player.Launch == 1)
        {
            // The first launch ends right after the tap. The second must find two cells completed:
            // the bomb's own and the one it opens.
            player.Daub(player.ResumeBingo(card => card.Cells[12].isBomb = true, called: 12));
            return;
        }
        player.EnterActivity<BingoRankActivitySystem>(EGameActivityId.Bingo);

        Assert.Equal(2, player.WaitFor<BingoActivityPanel>().Card!.Cells.Count(cell => cell.completed));
    }

    [Journey]
    public void Balls_come_from_streaks_in_the_shipped_levels(Player player)
    {
        var bingo = player.StartActivity<BingoRankActivitySystem>(EGameActivityId.Bingo, tokens: 0);

        // Which level gives balls depends on how it plays out, so up to six are tried, from 46 to
        // 51, and the loop ends at the first balls.
        for (var level = 46; level < 52 && bingo.Tokens == 0; level++)
        {
            player.EnterLevel(level);
            player.PlayLevel();
            player.LeaveResult();
        }

        Assert.NotEqual(0, bingo.Tokens);
    }

    [Journey]
    public void The_end_of_the_run_stops_a_game_and_leads_through_the_final_board(Player player)
    {
        var bingo = player.OpenBingo().Activity;
        player.Tap("PlayBtn");
        player.Daub(player.WaitFor<BingoActivityPanel>());
        // Switched off so that no guide stands between the end of the run and the final board.
        GameSetting.Instance.EnableNoviceGuide = false;

        player.PassTime(bingo.GetCountDownTime());
        player.Tap("bgContinueButton");
        player.ClaimReward();
        player.WaitUntilGone<BingoActivityPanel>();

        Assert.Equal(EActivityState.EActivityEnd, bingo.State);
    }

    /// <summary>
    /// Completed cells alone carry points; opened in advance or by tap makes no difference here.
    /// </summary>
    private static int PointsOf(List<CellData> cells) => cells.Where(cell => cell.completed).Sum(cell => cell.integral);

    /// <summary>
    /// Leaves a single reward with a single weight, so a line cannot draw anything but LineCoins.
    /// It changes the shared config table, not a copy.
    /// </summary>
    private static void RigLines() =>
        (BingoRewardC.Infos[0].Reward, BingoRewardC.Infos[0].Prop) = (
            [new(commonRewardType.coin, LineCoins)],
            [new() { Value = 1 }]
        );
}
