/*
 * Checks the weighted draws and the slots that the two wheel tables derive from their text. The
 * draws are random, so AssertChances repeats each one and compares shares within a tolerance.
 * Entries numbers its entries by position, which lets an Id be compared directly with an index
 * into the expected percentages. Wheel rows are parsed from text and have no usable slots until
 * InitData has run.
 */
using Veltrane.Game.Activities;
using Veltrane.Game.Activities.Wheels;

namespace Veltrane.Tests.Game.Configuration;

public class DrawTests : WorldTest
{
    private const int Draws = 10_000;

    [Theory]
    [InlineData(new[] { 2, 0, 3 }, new[] { 40, 0, 60 })]
    [InlineData(new[] { 0, 0, 4 }, new[] { 0, 0, 100 })]
    [InlineData(new[] { 0, 0 }, new[] { 0, 0 })]
    public void The_range_and_cumulative_draws_follow_the_weights(int[] weights, int[] percents)
    {
        var entries = Entries(weights);

        // An empty draw becomes -1, which matches no index, so weights that are all 0 must yield
        // nothing for every entry.
        AssertChances(percents, () => RandomData.DrawByRange(entries)?.Id ?? -1);
        AssertChances(percents, () => RandomData.RandomByWeight(weights));
    }

    /// <summary>
    /// The extra chance is one unit of the total: weights 2 and 3 give 3/5 and 2/5, and a first
    /// weight of 0 still gets 1/5. With a total of 100, the weights 29 and 20 leave half of the
    /// draws without an entry.
    /// </summary>
    [Theory]
    [InlineData(new[] { 2, 3 }, null, new[] { 60, 40 })]
    [InlineData(new[] { 0, 5 }, null, new[] { 20, 80 })]
    [InlineData(new[] { 29, 20 }, 100, new[] { 30, 20 })]
    public void The_subtraction_draw_gives_the_first_entry_an_extra_chance(int[] weights, int? total, int[] percents)
    {
        var entries = Entries(weights);

        AssertChances(percents, () => RandomData.DrawBySubtraction(entries, entry => entry.Pro, total)?.Id ?? -1);
    }

    [Fact]
    public void A_wheel_gets_a_band_for_each_slot()
    {
        var wheel = TableText.Rows<FSpin_CoinCData>("id SpinPro", "1 1008,500,10;1002,1,0;1003,2,30")[1];

        wheel.InitData();

        // Each band starts where the last one ended, so the slot of weight 0 gets the empty band
        // from 10 to 10, and the last bound equals the total.
        Assert.Equal(
            [(1008, 500, 0, 10), (1002, 1, 10, 10), (1003, 2, 10, 40)],
            wheel.SpinPro.Select(slot => (slot.Id, slot.Num, slot.MinWeight, slot.MaxWeight))
        );
        Assert.Equal(40, wheel.TotalWeight);
    }

    [Fact]
    public void A_reward_text_becomes_weighted_slots()
    {
        // A bar separates slots and a semicolon the rewards within one. The weights 60 and 40 pair
        // with the slots by position and add up to bounds of 60 and 100.
        var wheel = PaidWheel("1008,500;1021,1|1008,1000");

        wheel.InitData();

        Assert.Equal(
            [("1008:500 1021:1", 60), ("1008:1000", 100)],
            wheel.SpinPro.Select(slot => (string.Join(' ', slot.rewards), slot.MaxWeight))
        );
    }

    /// <summary>
    /// The last case is well formed in itself but supplies one slot for the two weights that
    /// PaidWheel sets.
    /// </summary>
    [Theory]
    [InlineData("1008,500|1008,1000;")]
    [InlineData("1008,500|")]
    [InlineData("1008,500|1008,x")]
    [InlineData("1008,500")]
    public void A_faulty_reward_text_is_refused(string reward) =>
        Assert.Throws<FormatException>(PaidWheel(reward).InitData);

    private static FPaySpin_CoinCData PaidWheel(string reward) =>
        TableText.Rows<FPaySpin_CoinCData>("id Prop reward", $"1 60;40 {reward}")[1];

    private static List<RewardProData> Entries(int[] weights) =>
        [.. weights.Select((weight, index) => new RewardProData { Id = index, Pro = weight })];

    private static void AssertChances(int[] percents, Func<int> draw)
    {
        var drawn = Enumerable.Range(0, Draws).Select(_ => draw()).ToList();
        foreach (var (index, percent) in percents.Index())
            Assert.Equal(
                percent,
                100.0 * drawn.Count(result => result == index) / Draws,
                tolerance: percent == 0 ? 0 : 2.0
            );
    }
}
