/*
 * Shows a fixed help sheet of three pictures, each with its text, which UICollectCoin opens by the
 * type's name; it reads no parameters and keeps no state, so opening it needs no preparation.
 */
namespace Veltrane.Game.Home;

/// <summary>Explains that the props found on the map raise the timed gift.</summary>
public sealed class UIFirstStoryGuide : UiWindow
{
    public override void OpenWindow(object?[] param) { }

    public void CloseUI() => CloseUIWindow();

    [Template(nameof(UIFirstStoryGuide), PrefabType.UI)]
    private static Node Build() =>
        Kit.HelpSheet<UIFirstStoryGuide>(
            "TIMED_COINS_TITLE",
            [
                (Kit.Picture("UIMapCollect/yugang_sj", 150), "TIMED_COINS_INTRO"),
                (Kit.Picture("ItemIcon/iconItem_2001", 150), "MAP_PROP_INFO"),
                (Kit.Picture("Chests/box3opened", 150), "TIMED_COINS_BOX_GUIDE"),
            ],
            panel => panel.CloseUI()
        );
}
