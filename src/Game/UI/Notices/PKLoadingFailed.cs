/*
 * Shows a dialog whose button puts up the waiting panel and then asks the game's state machine for
 * the lobby.
 */
namespace Veltrane.Game.UI;

/// <summary>Says that the lobby could not be entered, and offers to try again.</summary>
public sealed class PKLoadingFailed : Component, IUIAnimatorInter
{
    public void init() => this.openPanel(Node);

    public void EnterGame()
    {
        pkUIWaittingPanel.OpenWaittingPanel();
        GameMain.Instance.ChangeFsmCondition(EGameFsmCondition.Lobby);
    }

    /// <summary>
    /// With closable false and no close handler, retrying is the only action this layout wires up.
    /// </summary>
    [Template(nameof(PKLoadingFailed), PrefabType.UI)]
    private static Node Build() =>
        Kit.Dialog<PKLoadingFailed>(
            "LOBBY_FAILED_TITLE",
            Kit.Small,
            panel =>
                [
                    Kit.Picture("Notices/RainCloud"),
                    Kit.Body("LOBBY_FAILED_TEXT"),
                    Kit.Footer(Kit.Primary("LOBBY_FAILED_RETRY", panel.EnterGame)),
                ],
            closable: false
        );
}
