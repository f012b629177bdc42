/*
 * Checks the throwing rules of two dice games by drawing repeatedly and comparing the outcomes
 * that turn up. RingThrow moves two dice round a closed ring of 24 cells, while StarfishTrack
 * moves one die along an open trail of weighted cells. The draws are random, so a sample stands
 * for the set of possible results.
 */
using Veltrane.Game.Activities;
using Veltrane.Game.Activities.StarfishDice;

namespace Veltrane.Tests.Game.Activities;

public class DiceRuleTests : WorldTest
{
    [Theory]
    [InlineData(23, 1, 11)]
    [InlineData(24, 2, 12)]
    [InlineData(12, 14, 24)]
    public void Two_dice_reach_eleven_cells_and_always_add_up_to_the_hops(int from, int nearest, int farthest)
    {
        Assert.Equal(Enumerable.Range(nearest, farthest - nearest + 1), RingThrow.Candidates(from));
        foreach (var target in RingThrow.Candidates(from))
        {
            var throws = Enumerable
                .Range(0, 80)
                .Select(_ => RingThrow.ByIndexGetDicePoint(from, target)!)
                .Distinct()
                .ToList();
            Assert.All(throws, dice => Assert.Equal((target, target), (dice.To, dice.Path.Last())));
            Assert.All(throws.SelectMany(dice => (int[])[dice.First, dice.Second]), face => Assert.InRange(face, 1, 6));
            // Counts ordered pairs of faces: a sum of 7 has 6 - 0 = 6 of them, a sum of 2 or 12
            // has 6 - 5 = 1.
            Assert.Equal(6 - Math.Abs(7 - throws[0].Steps), throws.Count);
        }
        // The next cell, with 24 wrapping to 1, is one hop away, and two dice make at least 2.
        Assert.Null(RingThrow.ByIndexGetDicePoint(from, from % 24 + 1));
    }

    [Fact]
    public void Only_cells_with_a_weight_are_landed_on()
    {
        // From 22 the dice reach 24 and 1 to 10, so 23 (1 hop) and 11 (13 hops) drop out despite
        // their weight.
        Assert.Equal(
            [3, 9],
            Outcomes(() => RingThrow.ByWeightGetNextPoint(22, cell => cell is 3 or 9 or 23 or 11 ? 1 : 0)!.Value)
        );
        Assert.Null(RingThrow.ByWeightGetNextPoint(1, _ => 0));
        // The first weight belongs to cell 1, so the seventh lies beyond one die from cell 0.
        Assert.Equal([1, 6], Outcomes(() => StarfishTrack.GetDiceNumber([50, 0, 0, 0, 0, 50, 50], 0, rollsMade: 2)));
        Assert.Equal([1, 2], Outcomes(() => StarfishTrack.GetDiceNumber([9, 9, 9], 1, rollsMade: 2)));

        static IEnumerable<int> Outcomes(Func<int> draw) =>
            Enumerable.Range(0, 100).Select(_ => draw()).Distinct().Order();
    }

    /// <summary>
    /// The first roll goes to cell 3, the heaviest at 40. The second goes on to cell 6 (weight 10)
    /// although cell 5 weighs 25, so it does not simply take the heaviest cell ahead.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 3)]
    [InlineData(3, 1, 3)]
    [InlineData(3, 0, StarfishTrack.NoRoll)]
    public void The_first_two_rolls_of_the_trail_are_fixed_by_its_weights(int cell, int rollsMade, int steps) =>
        Assert.Equal(steps, StarfishTrack.GetDiceNumber([10, 20, 40, 5, 25, 10], cell, rollsMade));
}
