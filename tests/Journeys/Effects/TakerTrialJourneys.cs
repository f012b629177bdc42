/*
 * Puts seven card-taking and field-changing effects through two shared trials: interrupted play on
 * a small field, then the undoing and winning of the showcase level.
 */
using Veltrane.Game.Battle;

namespace Veltrane.Tests.Journeys.Effects;

public class TakerTrialJourneys
{
    [Journey]
    [Case("8H+Seaweed 6S 9D KC", "show_seaweed")]
    [Case("8H+SeaweedMoster 6S+Seaweed 9D+Seaweed 6C KC", "show_seaweed_monster")]
    [Case("8H+StepsBomb/9S 6S KC", "show_step_bomb")]
    [Case("8H+FrozenCard 6S 9D KC", "show_frozen_card")]
    [Case("8H+Slug 6S 9D KC", "show_slug")]
    [Case("?+BlackHoleCard/9S 6S KC", "show_black_hole")]
    [Case("8H+Snowman 6S 9D KC", "show_snowman")]
    public void The_effect_stands_hasty_play_and_its_showcase_level(Player player, string field, string level)
    {
        EffectTrials.SurvivesInterruptions(player, field, pile: "7H 7D 2C 3C");
        EffectTrials.ShowcaseUndoesAndIsWon(player, level, isLastChance: IsBombAboutToGoOff);
    }

    /// <summary>
    /// True while a step bomb on the field has exactly one step left, so that one more step sets it
    /// off. The trial gets it as a predicate, since the answer changes from move to move.
    /// </summary>
    private static bool IsBombAboutToGoOff() =>
        BattleCenter
            .GetFieldOperationCards()
            .Exists(card => card.CurEffect is StepBombAdditionalEffectContoller { m_SurplusStep: 1 });
}
