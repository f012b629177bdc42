/*
 * Autoplays showcase levels with three start boosters, entering each level first and bringing the
 * boosters before play begins.
 */
namespace Veltrane.Tests.Journeys.Boosters;

/// <summary>Start boosters add and remove cards before the effects and props have had a move.</summary>
public class BoostedShowcaseJourneys
{
    private const int King = 1001;
    private const int Hurricane = 1003;
    private const int Dice = 1007;

    [Journey]
    [Case("bow package key_lock black_hole mirror jackpot")]
    [Case("butterfly pumpkin_cart mermaid tortoise move_up creatures")]
    [Case("treasure_box number_lock banner area_lock card_box")]
    public void A_boosted_level_can_be_played_out(Player player, string showcases)
    {
        foreach (var name in showcases.Split(' '))
        {
            player.EnterLevel($"show_{name}");
            player.BringBoosters(King, Dice, Hurricane);

            var outcome = player.PlayLevel();

            // A loss is accepted if at least one tap was made; a level that stalls at the start or
            // logs an error is not.
            Assert.True(outcome.Won || outcome.Taps > 0, name);
            Assert.Empty(player.LoggedErrors);
        }
    }
}
