/*
 * Autoplays the guided first level and then one that cannot be won.
 */
namespace Veltrane.Tests.Journeys.Battle;

public class AutoplayJourneys
{
    [Journey]
    public void A_new_player_gets_through_the_first_level_with_its_guides(Player player)
    {
        player.StartUp();

        Assert.True(player.PlayLevel().Won);
    }

    [Journey]
    public void The_longer_run_is_taken_and_a_hopeless_level_is_given_up_unpaid(Player player)
    {
        // From 7C the run 8H 9S 10D takes three taps and leaves 6C and 3S, while 6C would be a
        // dead end after one.
        player.StartLevel("6C 8H 9S 10D 3S", "7C");

        var outcome = player.PlayLevel();

        Assert.Equal((false, 3, 2), (outcome.Won, outcome.Taps, outcome.FieldLeft));
    }
}
