/*
 * Keeps at most one toast, held in a static field that Show compares with the wanted state.
 * Repeating the same state changes nothing. A toast destroyed elsewhere counts as absent, so the
 * next failing call builds a new one.
 */
namespace Veltrane.Game.UI;

/// <summary>Says, over everything and in the way of nothing, that progress is not reaching the disk.</summary>
public sealed class SaveWarning : Component
{
    private const int SortOrder = 2500;
    private const float Height = -40,
        HeightBelowBalances = -112;

    private static Node? shown;

    public static void Show(bool isFailing)
    {
        if (isFailing == shown.IsAlive())
            return;
        if (!isFailing)
        {
            shown?.Destroy();
            return;
        }

        var canvas = UIManager.Instance.HeightTopCanvas;
        shown = Kit.Toast("Notices/RainCloud", "SAVE_FAILING")
            .Scaled(0.66f)
            .At(Edge.Top, 0, Height)
            .With(new Canvas { OwnSorting = true, SortOrder = SortOrder }, new SaveWarning());
        // Inactive children are included, so that a part switched on later doesn't catch taps
        // either.
        shown.GetAllInChildren<Graphic>(includeInactive: true).ForEach(part => part.BlocksPointer = false);
        canvas.AddChildren(shown);
        shown.SetLayerDeep(canvas.Layer);
    }

    /// <summary>
    /// Placed anew on each update, because the main panel can open or close meanwhile; the toast
    /// then shifts by 72 units.
    /// </summary>
    protected override void OnUpdate() =>
        Node.At(Edge.Top, 0, OpenPanelMangr.IsOpenMainPanel ? HeightBelowBalances : Height);
}
