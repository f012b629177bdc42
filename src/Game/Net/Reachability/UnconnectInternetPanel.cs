namespace Veltrane.Game.Net;

/// <summary>Says that an action needs the network, and offers to try it again.</summary>
public sealed class UnconnectInternetPanel : UiWindow
{
    private Action? RetryAction;

    /// <param name="param">The action to retry, or null.</param>
    public override void OpenWindow(object?[] param) => RetryAction = param.FirstOrDefault() as Action;

    public void CloseButtonClick() => CloseUIWindow();

    public void RetryButtonClick() => CloseUIWindow(closeFinish: RetryAction);

    [Template(nameof(UnconnectInternetPanel), PrefabType.UI)]
    private static Node Build() =>
        Kit.Dialog<UnconnectInternetPanel>(
            "CONNECT_FAIL",
            Kit.Small,
            panel =>
                [
                    Kit.Picture("Notices/RainCloud"),
                    Kit.Body("NO_INTERNET"),
                    Kit.Footer(Kit.Primary("STAGE_BUTTON_RETRY", panel.RetryButtonClick)),
                ],
            onClose: panel => panel.CloseButtonClick()
        );
}
