namespace Veltrane.Tests.Journeys.Effects;

public class TakerTrialJourneys
{
    [Journey]
    [Case("8H+Seaweed 6S 9D KC", "show_seaweed")]
    public void The_effect_stands_hasty_play_and_its_showcase_level(Player player, string field, string level)
    {
        EffectTrials.SurvivesInterruptions(player, field, pile: "7H 7D 2C 3C");
        EffectTrials.ShowcaseUndoesAndIsWon(player, level);
    }
}
