/*
 * Checks how a bingo card is dealt, how numbers are drawn for it, which cells can be tapped, and
 * how finished lines are found. A card has 25 cells, and a position divided by 5 gives its block.
 * Deals and draws are random, so the tests assert rules that hold for any outcome, and the dealing
 * test repeats itself 50 times.
 */
using Veltrane.Game.Activities.Bingo;

namespace Veltrane.Tests.Game.Activities;

public sealed class BingoCardTests : WorldTest
{
    private const int PastTheScript = 5;

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_card_has_ascending_blocks_and_four_bonuses_and_bombs_apart(bool isTutorial)
    {
        for (var deal = 0; deal < 50; deal++)
        {
            var cells = BingoCard.Deal(25, isTutorial).Cells;

            // Comparing with the distinct, sorted numbers rules out repeats and wrong order at
            // once.
            Assert.Equal(cells.Select(cell => cell.count).Distinct().Order(), cells.Select(cell => cell.count));
            Assert.All(cells, (cell, position) => Assert.Equal(position / 5, BingoCard.BlockOf(cell.count)));
            // A bonus cell carries 50 on top of the usual 20 to 50, so that is taken off first.
            Assert.All(cells, cell => Assert.InRange(cell.integral - (cell.isBonus ? 50 : 0), 20, 50));
            Assert.Equal((4, 4), (cells.Count(c => c.isBonus && !c.isBomb), cells.Count(c => c.isBomb)));
            if (isTutorial)
                Assert.Equal("*o...", string.Concat(BingoCard.PositionsOf(11).Select(at => Marker(cells[at]))));
        }

        static char Marker(CellData cell) =>
            cell.isBonus ? '*'
            : cell.isBomb ? 'o'
            : '.';
    }

    [Theory]
    [InlineData(100, 25)]
    [InlineData(0, 0)]
    public void The_most_draws_never_repeat_and_hit_the_card_by_the_chance(int pro, int hitsAmongTheFirst25)
    {
        // With the most balls allowed, a chance of 0 must still find enough numbers off the card
        // for the first 25 draws, and the later ones must not repeat either.
        var card = BingoCard.Deal(BingoCard.MostBalls, isTutorial: false);

        var drawn = Enumerable.Range(0, card.allball).Select(_ => card.RandomRangeBall(PastTheScript, pro)).ToList();

        Assert.Equal(drawn, drawn.Distinct());
        Assert.Equal(hitsAmongTheFirst25, drawn[..25].Count(number => card.CellOf(number) != null));
        Assert.Equal(drawn[^4..], card.Shown);
    }

    [Fact]
    public void A_number_can_be_tapped_for_four_draws_and_an_open_cell_is_not_waited_for()
    {
        var card = BingoCard.Deal(25, isTutorial: true);
        card.Open(card.Cells[6]);
        List<bool> waits = [];

        for (var draw = 0; draw < PastTheScript; draw++)
        {
            // The flag is cleared before each draw, so waits records what that draw alone has set.
            card.Data.isGuide = false;
            card.RandomRangeBall(draw, pro: 0);
            waits.Add(card.Data.isGuide);
        }

        card.MarkTappable();
        Assert.Equal([true, true, false, false, false], waits);
        // With pro 0 chance alone would hit nothing, so these hits come from the tutorial's fixed
        // draws. Position 6 is missing because it was opened before.
        Assert.Equal([0, 18, 24], Enumerable.Range(0, 25).Where(position => card.Cells[position].isClick));
    }

    [Theory]
    [InlineData(new[] { 5, 6, 7, 8, 9 }, new[] { 1 })]
    [InlineData(new[] { 4, 8, 12, 16, 20 }, new[] { 12 })]
    [InlineData(new[] { 0, 1, 2, 3, 4, 9, 14, 19, 24 }, new[] { 0, 9 })]
    [InlineData(new[] { 0, 6, 12, 18, 23 }, new int[0])]
    public void Each_line_is_found_once(int[] open, int[] lines)
    {
        var card = BingoCard.Deal(25, isTutorial: false);
        Array.ForEach(open, position => card.Open(card.Cells[position]));

        Assert.Equal(lines, card.TakeNewLines());
        // Taking the lines also marks them as taken, so they are not handed out twice.
        Assert.Empty(card.TakeNewLines());
    }
}
