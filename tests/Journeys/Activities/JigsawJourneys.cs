/*
 * Drives the jigsaw activity through its life: fragments earned in a level, cells opened with
 * them, chests paid, the move to another floor, running out, and the exchange at the end. All
 * cases but the first start from OpenJigsaw, which sets the fragments and, where needed, the floor
 * and the open cells. They then tap as a player would and compare the outcome with coins and
 * record.
 */
using Veltrane.Game.Activities;
using Veltrane.Game.Activities.Jigsaw;

namespace Veltrane.Tests.Journeys.Activities;

public sealed class JigsawJourneys
{
    private const EGameActivityId Id = EGameActivityId.NewJigsawPuzzle;
    private const int DailyGift = 100;

    [Journey]
    public void A_shipped_level_earns_fragments_that_open_a_cell(Player player)
    {
        var jigsaw = player.StartActivity<NewJigsawPuzzleActivitySystem>(Id);
        Assert.False(jigsaw.IsHaveRed());
        // One play may bring no fragments, so up to six are made and the loop stops at the first
        // that does.
        for (var attempt = 0; attempt < 6 && jigsaw.Tokens == 0; attempt++)
        {
            player.EnterLevel(46);
            player.PlayLevel();
            player.LeaveResult();
        }

        var earned = jigsaw.Tokens;
        Assert.True(jigsaw.IsHaveRed());
        player.DropPopups();
        player.TapEntrance(Id);
        player.Tap("REWARD_CLAIM");
        player.OpenPiece(1);
        player.TapEach("Piece1", "Piece2");

        // Opening one cell costs 10: with 20 earned, 20 + 100 - 10 leaves 110.
        Assert.Equal(earned + DailyGift - 10, jigsaw.Tokens);
    }

    [Journey]
    [Case(1, 2)]
    [Case(5, 1)]
    public void The_last_cell_pays_the_big_chest_and_moves_on(Player player, int floor, int next)
    {
        var panel = player.OpenJigsaw(fragments: 100, floor, openCells: 14);
        var (record, coins) = (panel.Activity.Record!, player.Coins);
        var listed = new JigsawFloor(record, floor).RewardOf(5)[0].Num;
        record.CoinRewardBet1 = 15_000;

        player.OpenPiece(15);
        player.ClaimReward();
        if (next == 1)
            player.Tap("ButtonEnd");
        player.WaitToSee("Finish this painting to win");
        player.WaitUntil(() => !panel.IsShowing);

        // With CoinRewardBet1 at 15,000 the chest pays one and a half times its listed number.
        // Multiplying first keeps the half: 5 * 3 / 2 is 7, while 3 / 2 alone would be 1.
        Assert.Equal((coins + listed * 3 / 2, next, next), (player.Coins, panel.Floor, record.curMaxFloor));
        // Only finishing floor 5 wraps round to floor 1 and counts a reset; floor 1 leads on to
        // floor 2.
        Assert.Equal((next == 1 ? 1 : 0, true), (record.resetCount, player.Sees("0/15")));
    }

    [Journey]
    public void A_piece_that_is_tapped_while_another_is_uncovered_comes_next(Player player)
    {
        var panel = player.OpenJigsaw(fragments: 100, openCells: 4);
        player.OpenPiece(5);
        // The tap on Piece6 has to land while piece 5 is still being uncovered; a longer wait
        // would turn this into two separate openings.
        player.Wait(0.5f);
        player.Tap("Piece6");

        player.WaitToSee("6/15");
        player.WaitUntil(() => !panel.IsShowing);
        Assert.True(new JigsawFloor(panel.Activity.Record!, 1).IsOpen(5));
    }

    [Journey]
    public void A_chest_that_was_left_on_its_way_pays_at_the_next_visit(Player player)
    {
        player.OpenJigsaw(fragments: 100, openCells: 1);
        var coins = player.Coins;

        player.OpenPiece(2);
        player.WaitToSee("2/15");
        // The window is closed after the cell has counted but before the chest has paid, which the
        // unchanged coins confirm. The second visit pays 100 and the third nothing more.
        player.Wait(0.7f);
        player.Tap("Close");
        Assert.Equal(coins, player.Coins);
        player.TapEntrance(Id);
        player.ClaimReward();
        player.TapEach("Close");
        player.TapEntrance(Id);
        player.Wait(3);

        Assert.Equal((coins + 100, false), (player.Coins, player.IsActive<UIGeneralAward>()));
    }

    [Journey]
    public void Running_out_shows_the_rules_and_then_the_offer_once(Player player)
    {
        // Nine is one fragment short of a cell's price, so both attempts open nothing and the
        // count stays at 9.
        var panel = player.OpenJigsaw(fragments: 9);

        player.OpenPiece(1);
        player.Tap("HowToPlayClose");
        player.WaitFor<JigsawPizzleBuyPanel>();
        player.Tap("Close");
        player.TapEntrance(Id);
        player.OpenPiece(1);
        player.Tap("HowToPlayClose");
        player.Wait(2);

        Assert.Equal((9, false, false), (panel.Activity.Tokens, panel.IsLive, player.IsActive<JigsawPizzleBuyPanel>()));
    }

    [Journey]
    public void The_end_of_the_run_exchanges_what_is_left(Player player)
    {
        var jigsaw = player.OpenJigsaw(fragments: 40).Activity;
        var coins = player.Coins;

        player.PassTime(jigsaw.GetCountDownTime());
        player.Tap("bgContinueButton");
        player.WaitUntilGone<UIJigsawPuzzleActivityPanel>();

        var rate = ItemInfoC.GetDataByID(jigsaw.TokenId)!.exchangeRate;
        Assert.Equal((coins + 40 * rate, 0, EActivityState.EActivityEnd), (player.Coins, jigsaw.Tokens, jigsaw.State));
    }
}
