namespace Veltrane.Game.Activities.StreakUpgrades;

/// <summary>Shows the free helpers that giving the level up would cost.</summary>
public sealed class ContinuousWinUpgradesExit : LeaveWarning
{
    private Node items = null!;

    /// <param name="param">The way out, and the unlocked items.</param>
    public override void OpenWindow(object?[] param)
    {
        base.OpenWindow(param);
        GiftBox.ShowItems(items, (List<int>)param[1]!, 140);
    }

    [Template(nameof(ContinuousWinUpgradesExit), PrefabType.UI)]
    private static Node Build() =>
        Dialog<ContinuousWinUpgradesExit>("STREAK_GIFTS_LEAVE_TEXT", panel => Kit.Row().Into(out panel.items));
}
