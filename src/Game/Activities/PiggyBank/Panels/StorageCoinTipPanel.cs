/*
 * Shows a help sheet of three pictures with texts, the second of which carries the bank's capacity
 * as a number. Build makes that label before the panel exists and hands it over at the end, and
 * OpenWindow writes the number into it.
 */
namespace Veltrane.Game.Activities.PiggyBank;

/// <summary>How the bank works.</summary>
public sealed class StorageCoinTipPanel : UiWindow
{
    private Label capacity = null!;

    /// <param name="param">The coins that the bank can hold.</param>
    public override void OpenWindow(object?[] param) => capacity.Text = Kit.Grouped((int)param[0]!);

    /// <summary>
    /// The local label bridges the gap: the picture is an argument of HelpSheet, so the panel's own
    /// field can be set once the sheet is built.
    /// </summary>
    [Template(nameof(StorageCoinTipPanel), PrefabType.UI)]
    private static Node Build()
    {
        var full = Kit.Picture("PiggyBank/poster", 200)
            .AddChildren(Kit.Value("", TextLook.Prize.Sized(36)).At(Edge.Bottom, 0, 14).Into(out Label capacity));
        return Kit.HelpSheet<StorageCoinTipPanel>(
                "PIGGY_NAME",
                [
                    (Kit.Picture("Icons/Star", 160), "PIGGY_HELP_WIN"),
                    (full, "PIGGY_HELP_FILL"),
                    (Kit.Picture("Icons/CoinsLarge", 190), "PIGGY_HELP_BUY"),
                ]
            )
            .Set<StorageCoinTipPanel>(panel => panel.capacity = capacity);
    }
}
