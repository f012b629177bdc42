/*
 * Lays out the help sheet as four pairs of picture and text key, with no logic of its own;
 * GemRankingPanel names this class as its help window, and the gem icon is shared with
 * GemRankActivitySystem.
 */
namespace Veltrane.Game.Activities.GemBoard;

/// <summary>How the gem board is played.</summary>
public sealed class GemRankIntroducePanel : BaseUiWindow
{
    [Template(nameof(GemRankIntroducePanel), PrefabType.UI, UiType = UiType.SecondTop)]
    private static Node Build() =>
        Kit.HelpSheet<GemRankIntroducePanel>(
            "GEM_BOARD_NAME",
            [
                (Kit.Picture(GemRankActivitySystem.GemIcon, 160), "GEM_BOARD_HELP"),
                (Kit.Picture("GemBoard/streak", 220), "GEM_BOARD_HELP_STREAK"),
                (Kit.Picture("Chests/box3opened", 190), "RANK_HELP_BOXES"),
                (Kit.Picture("GemBoard/poster", 210), "RANK_HELP_PRIZE"),
            ]
        );
}
