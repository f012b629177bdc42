using Veltrane.Game.Activities;

namespace Veltrane.Dev.Career;

internal sealed class StarfishDiceHabit() : ButtonHabit(EGameActivityId.DiceActivity, "BtShaiZi");

internal sealed class MermaidDiceHabit() : ButtonHabit(EGameActivityId.MermaidDice, "BtDice");

internal sealed class RollDiceHabit() : ButtonHabit(EGameActivityId.RollDice, "RollDiceButton");

internal sealed class SocialDiceHabit() : ButtonHabit(EGameActivityId.SocialDice, "RollDiceButton");
