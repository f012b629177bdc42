/*
 * Shows a fixed sheet of three pictured rules on earning cards, completing lines and using the
 * wheel; everything is set when the template is built, so opening it has nothing to refresh.
 */
namespace Veltrane.Game.Activities.CardTable;

/// <summary>How the card table is played.</summary>
public sealed class UICollectCardTip : UiWindow
{
    public override void OpenWindow(object?[] param) { }

    [Template(nameof(UICollectCardTip), PrefabType.UI)]
    private static Node Build() =>
        Kit.HelpSheet<UICollectCardTip>(
            "ACTIVITY_HOW_TO_PLAY",
            [
                (Kit.Picture("CardTable/entrance", 170), "CARD_TABLE_RULE_EARN"),
                (Kit.Picture("Icons/CoinsLarge", 170), "CARD_TABLE_RULE_LINES"),
                (Kit.Picture("CardTable/helm", 170), "CARD_TABLE_RULE_WHEEL"),
            ]
        );
}
