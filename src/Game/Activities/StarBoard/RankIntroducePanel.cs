/*
 * Builds the star board's help sheet from three pairs of a picture and a text key: the stars, the
 * boxes and the prize.
 */
namespace Veltrane.Game.Activities.StarBoard;

/// <summary>How the star board is played.</summary>
public sealed class RankIntroducePanel : BaseUiWindow
{
    [Template(nameof(RankIntroducePanel), PrefabType.UI, UiType = UiType.SecondTop)]
    private static Node Build() =>
        Kit.HelpSheet<RankIntroducePanel>(
            "STAR_BOARD_NAME",
            [
                (Kit.Picture("Icons/Star", 160), "STAR_BOARD_HELP"),
                (Kit.Picture("Chests/box3opened", 190), "RANK_HELP_BOXES"),
                (Kit.Picture("StarBoard/poster", 210), "RANK_HELP_PRIZE"),
            ]
        );
}
