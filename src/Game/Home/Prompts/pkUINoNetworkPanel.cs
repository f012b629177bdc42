namespace Veltrane.Game.Home;

/// <summary>The notice that the network has failed, for a step that cannot be tried again.</summary>
public sealed class pkUINoNetworkPanel : BaseUiWindow
{
    public void BtnClickClose() => CloseUIWindow();

    [Template(nameof(pkUINoNetworkPanel), PrefabType.UI)]
    private static Node Build() =>
        Kit.Dialog<pkUINoNetworkPanel>(
            "TIPS_NETWORK_ERROR_TITLE",
            Kit.Small,
            _ => [Kit.Picture("Notices/RainCloud", 150), Kit.Body("TIPS_NETWORK_ERROR_INFO")],
            onClose: panel => panel.BtnClickClose()
        );
}
