/*
 * Rolls the dice of four activities through ButtonHabit, which taps while the red dot shows; only
 * the starfish game also notes its progress, for which its data must be present.
 */
using Veltrane.Game.Activities;
using Veltrane.Game.Activities.StarfishDice;

namespace Veltrane.Dev.Career;

internal sealed class StarfishDiceHabit() : ButtonHabit(EGameActivityId.DiceActivity, "BtShaiZi")
{
    public override string Progress(BaseGameActivitySystem activity) =>
        $"cell {((DiceActivityData)activity.BaseActivityData!).PosIndex}";
}

internal sealed class MermaidDiceHabit() : ButtonHabit(EGameActivityId.MermaidDice, "BtDice");

internal sealed class RollDiceHabit() : ButtonHabit(EGameActivityId.RollDice, "RollDiceButton");

internal sealed class SocialDiceHabit() : ButtonHabit(EGameActivityId.SocialDice, "RollDiceButton");
