/*
 * Puts each character prop through two trials from EffectTrials: hasty play on a sketched field,
 * then its showcase level, which is undone and won. A case pairs the sketch with the level's name.
 */
using Veltrane.Game.Battle;
using Veltrane.Tests.Journeys.Effects;

namespace Veltrane.Tests.Journeys.Props;

public class CharacterTrialJourneys
{
    [Journey]
    [Case("8H 9S+Butterfly 6S+Butterfly KC [Butterfly]", "show_butterfly")]
    [Case("8H+Pumpkin [Pumpkin:1]/9S 2D 9D KC", "show_pumpkin_cart")]
    [Case("8H+MedicinalLiquid 9S+MedicinalLiquid KC [Mermaid:3]@4,2,0", "show_mermaid")]
    [Case("8H@-3,-1.2 9S@0,0.5 KC@3,2.2 [GoHome:PathStep]@0,0,9", "show_tortoise")]
    [Case("8H@0,0 9S@0,9 KC@2,9 [MoveUpBoard:Boards2]@0,0,9", "show_move_up")]
    [Case("8H/[Collect1] 9S/[Collect1] KC", "show_creatures")]
    public void The_prop_stands_hasty_play_and_its_showcase_level(Player player, string field, string level)
    {
        EffectTrials.SurvivesInterruptions(player, field, pile: "7H 7D 2C 3C");
        EffectTrials.ShowcaseUndoesAndIsWon(player, level, isLastChance: IsGoalNear);
    }

    /// <summary>
    /// Passed on as a callback, so it reads the board when asked: one potion or one path card is
    /// left before the goal.
    /// </summary>
    private static bool IsGoalNear() =>
        PropsOf<MermaidController>().Exists(mermaid => mermaid.collectNum == 1)
        || PropsOf<SceneGoHomeController>().Exists(path => path.CardChilds.Count == 1);
}
