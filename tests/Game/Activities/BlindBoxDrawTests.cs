/*
 * Checks which doll and grade a blind box gives, using weights that leave only one possible result
 * for each list.
 */
using Veltrane.Game.Activities.BlindBox;

namespace Veltrane.Tests.Game.Activities;

public class BlindBoxDrawTests : WorldTest
{
    /// <summary>Each list of weights can yield only one doll: 1, 2 or 3.</summary>
    private static readonly FBlindBoxSpinSerieData Series = new()
    {
        Dollid = Numbers(1, 2, 3, 4),
        changetime = 3,
        musttime = 6,
        EquityA = Numbers(5, 0, 0, 0),
        EquityB = Numbers(0, 5, 0, 0),
        EquityC = Numbers(0, 0, 5, 0),
    };

    /// <summary>
    /// Openings up to 3 use EquityA, up to 6 EquityB, and beyond that EquityC. When sincePity
    /// reaches 6, a missing doll, here 4, is given whatever the weights say; with none missing the
    /// weights decide, but the grade is still Pity.
    /// </summary>
    [Theory]
    [InlineData(3, 3, true, 1, DollGrade.Early)]
    [InlineData(4, 4, true, 2, DollGrade.Late)]
    [InlineData(6, 6, true, 4, DollGrade.Pity)]
    [InlineData(6, 6, false, 2, DollGrade.Pity)]
    [InlineData(7, 1, true, 3, DollGrade.Late)]
    public void The_weights_change_with_the_openings_and_pity_gives_a_missing_doll(
        int openings,
        int sincePity,
        bool lacksOne,
        int doll,
        DollGrade grade
    ) => Assert.Equal((doll, grade), BlindBoxDraw.Pick(Series, openings, sincePity, lacksOne ? [4] : []));

    private static List<IntClass> Numbers(params int[] values) =>
        [.. values.Select(value => new IntClass { Value = value })];
}
