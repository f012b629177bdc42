namespace Veltrane.Game.Activities;

/// <summary>Warns that giving the level up loses its tokens, and the win streak that multiplies them.</summary>
public sealed class ContinuousWinActivityExit : LeaveWarning
{
    private readonly List<Image> icons = [];

    /// <summary>Opens the warning if the level is played for an activity that wants one; false when it is not.</summary>
    public static bool TryOpen(Action exit)
    {
        var collection = CardElementCollectSystem.Instance;
        if (collection is not { IsMatching: true, CurCardElementCollect.WarnsOnLeaving: true })
            return false;
        OpenPanelMangr.OpenUIWindow(nameof(ContinuousWinActivityExit), exit, collection.ConsumeId);
        return true;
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
