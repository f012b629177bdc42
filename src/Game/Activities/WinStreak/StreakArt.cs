using Veltrane.Game.Battle;

namespace Veltrane.Game.Activities.WinStreak;

/// <summary>The pieces that the win streak's windows share.</summary>
internal static class StreakArt
{
    /// <summary>The flying fish, facing right. Its clips are on its child "Fish".</summary>
    public static Node Fish(float scale) =>
        new("Swimmer", FlyingFish.ForPanel()) { LocalScale = new(-scale, scale, 1) };

    /// <summary>A dull shell, under a golden one that the caller switches on when its win has been earned.</summary>
    public static Node Shell(float size, int index, List<Node> won)
    {
        won.Add(new Node($"shell ({index})", Kit.Glow(size * 1.7f), Kit.Picture("ContinuousWin/ShellWon", size)));
        return Kit.Picture("ContinuousWin/ShellToWin", size).AddChildren(won[^1]);
    }

    public static Node Shells(float size, List<Node> won) =>
        Kit.Row(8, Enumerable.Range(0, ContinuousWinActivitySystem.Goal).Select(index => Shell(size, index, won)));

    public static void Light(List<Node> shells, int wins)
    {
        foreach (var (index, shell) in shells.Index())
            shell.Active = index < wins;
    }
}
