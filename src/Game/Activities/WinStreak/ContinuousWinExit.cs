/*
 * Adds a row of shells to the common leave warning. Building fills the list, and each opening
 * lights as many shells as the battle's win count.
 */
using Veltrane.Game.Battle;

namespace Veltrane.Game.Activities.WinStreak;

/// <summary>Shows the shells that giving the level up would cost.</summary>
public sealed class ContinuousWinExit : LeaveWarning
{
    private readonly List<Node> shells = [];

    public override void OpenWindow(object?[] param)
    {
        base.OpenWindow(param);
        StreakArt.Light(shells, GameDataCenter.WinCount);
    }

    [Template(nameof(ContinuousWinExit), PrefabType.UI)]
    private static Node Build() =>
        Dialog<ContinuousWinExit>("WIN_STREAK_LEAVE_TEXT", panel => StreakArt.Shells(112, panel.shells));
}
