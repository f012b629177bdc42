namespace Veltrane.Game.Net;

/// <summary>Says that an action needs the network, and offers to try it again.</summary>
public sealed class UnconnectInternetPanel : UiWindow
{
    private Action? RetryAction;
    private bool isRetried;

    /// <summary>For something that cannot be left half done: however the panel goes, one of the two runs.</summary>
    public static void Open(Action retry, Action giveUp) =>
        UIManager.Instance.AddUI(
            nameof(UnconnectInternetPanel),
            node =>
            {
                var panel = node.Require<UnconnectInternetPanel>();
                panel.Init();
                node.Require<UiObject>().Removed += () => World.Post(panel.isRetried ? retry : giveUp);
            },
            refused: giveUp
        );

    /// <param name="param">The action to retry, or null.</param>
    public override void OpenWindow(object?[] param) =>
        (RetryAction, isRetried) = (param.FirstOrDefault() as Action, false);

    public void CloseButtonClick() => CloseUIWindow();

    public void RetryButtonClick()
    {
        isRetried = true;
        CloseUIWindow(closeFinish: RetryAction);
    }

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
