/*
 * Puts seven effects through two shared trials: interrupted play on a small field, then the
 * undoing and winning of the effect's showcase level. The timer limits are raised beforehand and
 * hold for both trials.
 */
using Veltrane.Game.Battle;

namespace Veltrane.Tests.Journeys.Effects;

public class GiftTrialJourneys
{
    [Journey]
    [Case("8H+CountdownTimeBomb 6S 9D KC", "show_viper")]
    [Case("8H+Pirate 6S 9D KC", "show_pirate")]
    [Case("8H+ShurikenBlock 6S 9D KC", "show_eel")]
    [Case("8H+JackPot 6S 9D KC", "show_jackpot")]
    [Case("8H+BowAndArrow 9D 3C/4D big10C", "show_bow")]
    [Case("8H+KangarooGiftCard 6S 9D KC", "show_kangaroo")]
    [Case("8H/?+AddCardPackage:3/2S 9D KC", "show_package")]
    public void The_effect_stands_hasty_play_and_its_showcase_level(Player player, string field, string level)
    {
        // What a clock destroys is never returned, so these must not run out.
        player.StartLevel("8H", "7C");
        // The time limit sits at index 1 for this effect and at index 2 for the pirate.
        AdditionalEffectC.GetDataByID(AdditionalEffectID.CountdownTimeBomb)!.specialParameterList[1] = "9999";
        AdditionalEffectC.GetDataByID(AdditionalEffectID.Pirate)!.specialParameterList[2] = "9999";

        EffectTrials.SurvivesInterruptions(player, field, pile: "7H 7D 2C 3C");
        EffectTrials.ShowcaseUndoesAndIsWon(player, level);
    }
}
