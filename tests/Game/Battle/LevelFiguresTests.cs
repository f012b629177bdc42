/*
 * Checks four level figures: difficulty from the help used, template weights eased after failures,
 * the place of a leftover card and the days since the last login. Each theory passes literal rows
 * to one method and compares the result. EaseWeights and ComputeOfflineDay are called for their
 * effect, so those tests read the changed list and the static OfflineDay afterwards.
 */
using Veltrane.Game.Battle;

namespace Veltrane.Tests.Game.Battle;

public class LevelFiguresTests
{
    [Theory]
    [InlineData(0, 5, 3, 1)]
    [InlineData(0, 0, 0, 8)]
    [InlineData(1, 1, 3, 4)]
    [InlineData(1, 3, 3, 5)]
    [InlineData(1, 2, 2, 5)]
    [InlineData(2, 3, 1, 7)]
    [InlineData(1, 4, 3, 8)]
    public void A_level_was_the_harder_the_more_help_it_took(int purchases, int merges, int stars, int difficulty) =>
        Assert.Equal(difficulty, GameDataCenter.GetDifficulty(purchases, merges, stars));

    /// <summary>
    /// The sum is kept: after four failures the 40 gives up 6, which reach the earlier weights as
    /// 1, 1 and 4.
    /// </summary>
    [Theory]
    [InlineData(4, new[] { 10, 20, 30, 40 }, new[] { 11, 21, 34, 34 })]
    [InlineData(1, new[] { 50, 50 }, new[] { 50, 50 })]
    [InlineData(2, new[] { 94, 6 }, new[] { 94, 6 })]
    [InlineData(5, new[] { 50, 50 }, new[] { 50, 50 })]
    public void Failing_shifts_weight_to_the_easier_templates(int failed, int[] before, int[] after)
    {
        var weights = before.Select(weight => new IntClass { Value = weight }).ToList();

        GameDataCenter.EaseWeights(weights, failed);

        Assert.Equal(after, weights.Select(weight => weight.Value));
    }

    /// <summary>
    /// Seven cards make a row of three above a row of four, so index 2 ends the upper row and index
    /// 3 starts the lower one, 1.9 further down.
    /// </summary>
    [Theory]
    [InlineData(0, 4, -2.25f, 0.5f)]
    [InlineData(2, 7, 1.5f, 1.45f)]
    [InlineData(3, 7, -2.25f, -0.45f)]
    [InlineData(11, 12, 2.25f, -1.4f)]
    public void Leftover_cards_line_up_with_the_longer_rows_below(int index, int count, float x, float y) =>
        Assert.True(Vector3.Distance(new(x, y, 0), new CollectCardMoveData().SetPos(index, count).pos) < 0.001f);

    /// <summary>
    /// The values are milliseconds: 86400999 - 1000 is one short of a day and counts as 0, while an
    /// unreadable login also gives 0.
    /// </summary>
    [Isolated]
    [Case("86400999", "1000", 0)]
    [Case("86401000", "1000", 1)]
    [Case("1800000000000", "yesterday", 0)]
    public void Days_away_are_whole_days_between_two_readable_logins(string now, string before, int days)
    {
        GameDataCenter.ComputeOfflineDay(now, before);

        Assert.Equal(days, GameDataCenter.OfflineDay);
    }
}
