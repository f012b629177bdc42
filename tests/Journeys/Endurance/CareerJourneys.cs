using Veltrane.Dev.Career;
using Veltrane.Game.Home;

namespace Veltrane.Tests.Journeys.Endurance;

/// <summary>Short slices of <c>./dev career</c>.</summary>
public sealed class CareerJourneys
{
    [Journey]
    public void A_new_player_gets_past_the_first_star_box_without_buying_or_waiting(Player player)
    {
        var career = new CareerPlayer(player);

        career.PlayUpTo(23);

        Assert.Equal(TimeSpan.Zero, career.Waited);
    }

    [Journey]
    public void A_player_with_no_life_and_no_coin_gets_on_by_waiting_for_the_timed_coins(Player player)
    {
        player.GoHome(level: 64, coins: 0);
        PlayerItemManager.ResetItemCount(commonRewardType.life, 0);
        TimingCoinSystem.Restart();
        var career = new CareerPlayer(player);

        career.PlayUpTo(65);

        Assert.True(career.Waited > TimeSpan.Zero);
    }
}
