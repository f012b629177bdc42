/*
 * Lets a simulated player live through one day and reads the day's totals from career.Today. One
 * journey starts fresh, the other starts at level 64 without lives or coins.
 */
using Veltrane.Dev.Career;
using Veltrane.Game.Home;

namespace Veltrane.Tests.Journeys.Endurance;

/// <summary>Short slices of <c>./dev career</c>.</summary>
public sealed class CareerJourneys
{
    [Journey]
    public void A_new_player_gets_through_a_first_day_without_buying_or_waiting(Player player)
    {
        var career = new CareerPlayer(player);

        career.PlayDay(levels: 15);

        // Starting at level 1, fifteen levels won lead to level 16.
        Assert.Equal(16, career.Today.Level);
        Assert.Equal(TimeSpan.Zero, career.Today.Waited);
    }

    [Journey]
    public void A_player_with_no_life_and_no_coin_gets_on_by_waiting_for_the_timed_coins(Player player)
    {
        player.GoHome(level: 64, coins: 0);
        PlayerItemManager.ResetItemCount(commonRewardType.life, 0);
        TimingCoinSystem.Restart();
        var career = new CareerPlayer(player);

        career.PlayDay(levels: 1);

        Assert.True(career.Today is { Attempts: > 0, Waited.Ticks: > 0 });
    }
}
