using Veltrane.Dev.Campaign;

namespace Veltrane.Tests.Dev;

public class PileFitTests
{
    [Theory]
    [InlineData("2:10/20", 0.5f, 2)]
    [InlineData("2:5/20", 0.5f, 4)]
    [InlineData("2:10/20", 0.75f, 4)]
    [InlineData("-1:20/20", 0.78f, -5)] // Always won, which says little about how far off the pile is.
    [InlineData("0:5/20 4:50/60", 0.5f, 1)]
    public void A_pile_is_fitted_to_all_that_was_measured(string measured, float winRate, int cards) =>
        Assert.Equal(cards, PileFit.Fit(measured, winRate));
}
