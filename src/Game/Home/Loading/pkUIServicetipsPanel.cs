/*
 * Keeps the two callbacks it is given readable but runs neither: its buttons only ask the host to
 * quit or remove the notice.
 */
namespace Veltrane.Game.Home;

/// <summary>Tells a player who withholds consent that the game cannot start without it.</summary>
public sealed class pkUIServicetipsPanel : Component, IUIAnimatorInter
{
    public Action? StartAction { get; private set; }

    public Action? closeAction { get; private set; }

    public void Init(Action? action, Action? action2)
    {
        // The panel opens before the callbacks are stored, so whatever openPanel runs at once does
        // not see the new ones yet.
        this.openPanel(Node);
        (StartAction, closeAction) = (action, action2);
    }

    private static void QuitApp() => World.Host.RequestQuit();

    /// <summary>
    /// Takes the node away directly; neither stored callback is run.
    /// </summary>
    private void closePanel() => UIManager.Instance.RemoveUI(Node);

    [Template("pkUIServicetipsPanel", PrefabType.UI)]
    private static Node Build() =>
        Kit.Dialog<pkUIServicetipsPanel>(
            "LOGIN_WELCOME",
            Kit.Small,
            panel =>
                [
                    Kit.Body("LOGIN_CONSENT_NEEDED"),
                    Kit.Footer(Kit.Warning("LOGIN_QUIT", QuitApp), Kit.Primary("LOGIN_BACK", panel.closePanel)),
                ],
            closable: false
        );
}
