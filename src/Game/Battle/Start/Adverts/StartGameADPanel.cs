/*
 * Explains the start video's discount and lets the player watch it. Build lays out the dialog with
 * an empty text, which OpenWindow fills from the percentage in its first parameter, so that
 * parameter is required. ShowAV closes the window only when StartVideoBonus reports the video as
 * watched.
 */
namespace Veltrane.Game.Battle;

/// <summary>Explains the start video's discount, and offers the video.</summary>
public sealed class StartGameADPanel : UiWindow
{
    private Label Dec = null!;

    /// <param name="param">The discount in percent.</param>
    public override void OpenWindow(object?[] param) =>
        Dec.SetKey("START_RV_2", StrUtil.Percent(Convert.ToDouble(param[0])));

    public void ShowAV() => StartVideoBonus.Watch(() => CloseUIWindow());

    [Template(nameof(StartGameADPanel), PrefabType.UI)]
    private static Node Build() =>
        Kit.Dialog<StartGameADPanel>(
            "START_RV_TITLE",
            Kit.Small,
            panel =>
                [
                    Kit.Box(170, 150, Kit.Rays(260), Kit.Picture("StartGamePanel/VideoTicket", 160)),
                    Kit.Body("").Into(out panel.Dec),
                    Kit.Footer(Kit.Advert("START_RV_WATCH", panel.ShowAV)),
                ],
            ribbon: Tone.Purple
        );
}
