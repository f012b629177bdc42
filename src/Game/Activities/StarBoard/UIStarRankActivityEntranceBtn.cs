/*
 * Registers a UI cell template under the class's own name and leaves its construction to BuildFor.
 */
namespace Veltrane.Game.Activities.StarBoard;

/// <summary>The star board's entrance.</summary>
public sealed class UIStarRankActivityEntranceBtn : LevelBoardEntrance
{
    [Template(nameof(UIStarRankActivityEntranceBtn), PrefabType.UI, UiType = UiType.Cell)]
    private static Node Build() => BuildFor<UIStarRankActivityEntranceBtn>();
}
