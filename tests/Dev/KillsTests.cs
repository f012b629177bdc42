/*
 * Tests the verdict on a step that was cut short, then runs real flows through the kills command
 * in a process of its own. A verdict compares what the player has with the standings before and
 * after the whole step.
 */
using Veltrane.Dev.Kills;
using Veltrane.Dev.Support;

namespace Veltrane.Tests.Dev;

/// <summary>The judgement of <c>./dev kills</c>, and a slice of its flows.</summary>
public sealed class KillsTests
{
    /// <summary>The step takes one of five stars, sets its mark and pays 100 coins.</summary>
    [Theory]
    [InlineData(5, 0, "open", Verdict.Sound)]
    [InlineData(4, 100, "claimed", Verdict.Sound)]
    [InlineData(4, 0, "claimed", Verdict.Lost)]
    [InlineData(5, 0, "claimed", Verdict.Lost)]
    [InlineData(4, 200, "claimed", Verdict.Doubled)]
    [InlineData(5, 100, "open", Verdict.Doubled)]
    public void Only_all_or_none_of_a_step_is_sound(int stars, int coins, string mark, Verdict expected)
    {
        // Before the step there are 5 stars and 0 coins, after it 4 and 100. With 4 and 0 the star
        // is spent for nothing, so the reward is lost; with 5 and 100 the coins are there and the
        // step can still be taken again, so it is doubled.
        Assert.Equal(expected, Having(stars, coins, mark).Judge(Having(5, 0, "open"), Having(4, 100, "claimed")));

        static Standing Having(int stars, int coins, string mark) =>
            new(new() { [1019] = stars, [1008] = coins }, mark);
    }

    [Theory]
    [InlineData("HomeKills.StarChest")]
    [InlineData("HomeKills.TimedCoinsWithVideoAndMilestone")]
    [InlineData("MapKills.ChallengeStage")]
    [InlineData("ShopKills.VipGiftAndOffer")]
    public async Task No_kill_loses_or_doubles_a_reward(string flow)
    {
        var outcome = await ChildProcess.Run(typeof(Player).Assembly, TimeSpan.FromMinutes(10), "kills", flow);

        Assert.True(outcome.Succeeded, outcome.Output);
        Assert.EndsWith("flows 1 lost 0 doubled 0", outcome.Output.TrimEnd());
    }
}
