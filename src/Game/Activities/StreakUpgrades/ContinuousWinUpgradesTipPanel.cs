/*
 * Builds a help sheet of four pictures with their text keys, covering a win, the gift, the free
 * items and a loss; the content is fixed, so opening it needs no parameters.
 */
namespace Veltrane.Game.Activities.StreakUpgrades;

/// <summary>How the streak gifts are played.</summary>
public sealed class ContinuousWinUpgradesTipPanel : UiWindow
{
    public override void OpenWindow(object?[] param) { }

    /// <summary>
    /// The gift stands on its node and grows upwards, so it is lowered by 86 inside a wrapper node
    /// to sit level with the other pictures.
    /// </summary>
    [Template(nameof(ContinuousWinUpgradesTipPanel), PrefabType.UI, UiType = UiType.FullTop)]
    private static Node Build() =>
        Kit.HelpSheet<ContinuousWinUpgradesTipPanel>(
            "STREAK_GIFTS_TITLE",
            [
                (Kit.Picture("Icons/Trophy", 170), "WIN_STREAK_HELP_WIN"),
                (new Node("Gift", GiftBox.Build(0.78f, step: 3).At(0, -86)), "STREAK_GIFTS_HELP_BOX"),
                (
                    Kit.Row(
                        -14,
                        Kit.Picture("ItemIcon/iconItem_1002", 116),
                        Kit.Picture("ItemIcon/iconItem_1003", 130)
                    ),
                    "STREAK_GIFTS_HELP_FREE"
                ),
                (Kit.Picture("Result/SadStarfish", 170), "WIN_STREAK_HELP_LOSS"),
            ]
        );
}
