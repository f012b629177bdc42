/*
 * Builds a fixed help sheet of three pictures, each paired with a text key; nothing in it depends
 * on the box, which is why OpenWindow ignores its arguments.
 */
namespace Veltrane.Game.Map;

/// <summary>How star boxes work.</summary>
public sealed class MapStarBoxTipInfoPanel : UiWindow
{
    public override void OpenWindow(object?[] param) { }

    [Template(nameof(MapStarBoxTipInfoPanel), PrefabType.UI)]
    private static Node Build() =>
        Kit.HelpSheet<MapStarBoxTipInfoPanel>(
            "STAR_BOX_TITLE",
            [
                (Kit.Picture("Icons/Star", 150), "STAR_BOX_HELP_STARS"),
                (Kit.Picture("MapBox/baoxiang_4", 190), "STAR_BOX_HELP_UPGRADE"),
                (StarBoxRewardItem.Fan(130), "STAR_BOX_HELP_PICK"),
            ]
        );
}
