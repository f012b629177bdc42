/*
 * Tells the player about a newer version and sends them to the store page. OpenWindow hides the
 * update button when SDKManager holds no store address, so OpenAppUrl is offered only when there
 * is a link to open; that tap opens the link, reports the click and closes the window.
 */
namespace Veltrane.Game.Home;

/// <summary>Announces that the store has a newer version.</summary>
public sealed class VersionUpdatePanel : BaseUiWindow
{
    public override void OpenWindow(object?[] param)
    {
        GameDotting.SetAfDotting("update_show");
        UI["UPDATE_BUTTON"].Active = SDKManager.storePageURL != "";
    }

    public void OpenAppUrl()
    {
        World.Host.OpenLink(SDKManager.storePageURL);
        GameDotting.SetAfDotting("update_click");
        CloseUI();
    }

    [Template(nameof(VersionUpdatePanel), PrefabType.UI)]
    private static Node Build() =>
        Kit.Dialog<VersionUpdatePanel>(
            "UPDATE_TITLE",
            Kit.Small,
            panel =>
                [
                    Kit.Picture("Notices/DownloadCloud", 150),
                    Kit.Body("UPDATE_TEXT"),
                    Kit.Footer(Kit.Primary("UPDATE_BUTTON", panel.OpenAppUrl).Part("UPDATE_BUTTON")),
                ],
            onClose: panel => panel.CloseUI(),
            ribbon: Tone.Blue
        );
}
