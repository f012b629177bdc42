/*
 * Builds the help sheet from four pairs of picture and text, in the order task, stone, claim,
 * premium; PassCheckPanel opens it from its help button once no steps are rising.
 */
namespace Veltrane.Game.Progression.Pass;

/// <summary>How the pass works.</summary>
public sealed class PassTipInfoPanel : BaseUiWindow
{
    [Template(nameof(PassTipInfoPanel), PrefabType.UI)]
    private static Node Build() =>
        Kit.HelpSheet<PassTipInfoPanel>(
            "PASS_TITLE",
            [
                (Kit.Picture("PassCheck/win", 150), "PASS_HELP_TASK"),
                (Kit.Picture("PassCheck/entrance", 170), "PASS_HELP_STONE"),
                (Kit.Picture("Icons/Gift", 150), "PASS_HELP_CLAIM"),
                (Kit.Picture("PassCheck/ticket", 180), "PASS_HELP_PREMIUM"),
            ]
        );
}
