/*
 * Builds a help sheet of three rows, each pairing pictures with a text key: a run in progress, the
 * prizes, and the doubled prize. pkUICombleArea opens it by its class name.
 */
namespace Veltrane.Game.Battle;

/// <summary>Explains the combo strip to a player who taps it.</summary>
public sealed class CombleTipPanel : UiWindow
{
    /// <summary>
    /// Empty because the content is fixed in Build and needs no parameters.
    /// </summary>
    public override void OpenWindow(object?[] param) { }

    [Template(nameof(CombleTipPanel), PrefabType.UI)]
    private static Node Build() =>
        Kit.HelpSheet<CombleTipPanel>(
            "COMBO_TIP_TITLE",
            [
                (
                    Strip("Theme/DoubleHit_icon2", "Theme/DoubleHit_icon1", "Hud/ComboSlot", "Hud/ComboSlot"),
                    "COMBO_TIP_RUN"
                ),
                (Pictures(80, "Theme/combo_card1", "Theme/combo_coins3", "Theme/combo_wild"), "COMBO_TIP_PRIZE"),
                (
                    Kit.Column(
                        0,
                        Strip([.. Enumerable.Repeat("Theme/DoubleHit_icon2", 4)]),
                        Kit.Value("x2", TextLook.Prize)
                    ),
                    "COMBO_TIP_DOUBLE"
                ),
            ]
        );

    /// <summary>
    /// Four pictures of 56 come to 224, which fits the plate's width of 256; a longer strip needs a
    /// wider plate.
    /// </summary>
    private static Node Strip(params string[] slots) =>
        Kit.Plate("Kit/Pill", 256, 84, 1.4f).AddChildren(Pictures(56, slots));

    private static Node Pictures(float size, params string[] sprites) =>
        Kit.Row(0, sprites.Select(sprite => Kit.Picture(sprite, size)));
}
