/*
 * Puts each counting effect through the shared trials: hasty taps and undos on a small field, then
 * random play, undoing and winning on its showcase level.
 */
using Veltrane.Game.Battle;

namespace Veltrane.Tests.Journeys.Effects;

public class CounterTrialJourneys
{
    [Journey]
    [Case("8H+Joker 9S+Joker 10D JC 3C", "show_clown")]
    [Case("8H+ChangeBig 10S+ChangeSmall 2D+ChangeBig KC", "show_change")]
    [Case("8H 9D 10S+ColorLock JC+ColorLock 3C/?", "show_colour_lock")]
    [Case("8H+KeyCard 6S+LockCard 9D+KeyCard 8C KC", "show_key_lock")]
    [Case("8H 9S+CurtainVariant 9D+CurtainVariant KC", "show_reed_curtain")]
    [Case("?+MirrorCard 8S ?+MirrorCard KC", "show_mirror")]
    public void The_effect_stands_hasty_play_and_its_showcase_level(Player player, string field, string level)
    {
        EffectTrials.SurvivesInterruptions(player, field, pile: "7H 7D 2C 3C");
        EffectTrials.ShowcaseUndoesAndIsWon(player, level);
    }

    [Journey]
    public void So_does_the_curtain_whose_swapped_face_is_never_returned(Player player)
    {
        // Picks out the curtain's lines of the board picture, which are then left out when the
        // boards before and after undoing are compared. The other cards must still be restored
        // exactly.
        static bool IsCurtain(string line) => line.Contains(nameof(AdditionalEffectID.Curtain));

        EffectTrials.SurvivesInterruptions(player, "8H 9S+Curtain 9D+Curtain KC", "7H 7D 2C 3C", lasting: IsCurtain);
        EffectTrials.ShowcaseUndoesAndIsWon(player, "show_curtain", IsCurtain);
    }
}
