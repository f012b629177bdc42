using Veltrane.Game.Shop;

namespace Veltrane.Game.Activities;

/// <summary>Warns that giving the level up loses its tokens, and the win streak that multiplies them.</summary>
public sealed class ContinuousWinActivityExit : LeaveWarning
{
    private readonly List<Image> icons = [];

    /// <summary>Opens the warning for the first running activity that wants one; false when none does.</summary>
    public static bool TryOpen(Action exit)
    {
        var collector = GameActivitySystemManager
            .Running<ICardElementCollect>()
            .Find(activity => activity.WarnsOnLeaving && activity.GetCollectConfig() != null);
        if (collector != null)
            OpenPanelMangr.OpenUIWindow(nameof(ContinuousWinActivityExit), exit, collector.GetCollectItemId());
        return collector != null;
    }

    /// <param name="param">The way out, and the token's item id.</param>
    public override void OpenWindow(object?[] param)
    {
        base.OpenWindow(param);
        icons.ForEach(icon => ItemIcon.Show(icon, (int)param[1]!));
    }

    [Template(nameof(ContinuousWinActivityExit), PrefabType.UI)]
    private static Node Build() =>
        Dialog<ContinuousWinActivityExit>(
            "COLLECT_LEAVE_TEXT",
            panel =>
                Kit.Box(
                    240,
                    130,
                    Kit.Glow(240),
                    Kit.Picture("Icons/Gift", 92).Turned(-16).At(48, -10).Named("icon (1)").Set<Image>(panel.icons.Add),
                    Kit.Picture("Icons/Gift", 120).Turned(8).At(-24, 0).Named("icon").Set<Image>(panel.icons.Add)
                )
        );
}
