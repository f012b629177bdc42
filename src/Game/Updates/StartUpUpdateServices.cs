/*
 * Opens the start-up's message box with fixed texts and asks the server about the device's visitor
 * account. The two Show methods pass Open an action that fills the box; it runs when the panel
 * exists and after Init, so texts and button actions land on a box that is ready. CloseMessageBox
 * takes the box down again.
 */
namespace Veltrane.Game.Updates;

/// <summary>Gives the update at start-up its message box and its question to the server.</summary>
public sealed class StartUpUpdateServices : IUpdateServices
{
    private const string BoxPath = "Assets/Update/UI/GameAssetUpdate/VersionUpdateMessageBox.prefab";

    public void ShowNoConnection(Action retry, Action close) =>
        Open(box => box.SetUnConnect(NoConnection.Title, NoConnection.Tip, NoConnection.Retry).SetAction(retry, close));

    public void ShowVersionFileFailed(Action retry, Action close) =>
        Open(box =>
            box.SetNormalText("Prompt", "Version file failed to load", NoConnection.Retry).SetAction(retry, close)
        );

    public void CloseMessageBox()
    {
        // Instance can outlast its box, hence the test that it is still live.
        if (VersionUpdateMessageBox.Instance is not { IsLive: true } box)
            return;
        // Clearing first drops the retry and close actions, so neither can run while the box goes.
        box.Clear();
        box.CloseUIWindow(isAnimator: false);
    }

    /// <summary>
    /// The state is 1 when this device's visitor id already has a player on the server, and 0 when
    /// it has none.
    /// </summary>
    public void RequestUserState(Action<int> answered) =>
        NetHttpManager.RequestNew<CheckPlayer_ResData>(
            ENetProType.st_check_auth,
            new CheckPlayer_ReqData { OpenID = DeviceIdTool.GetOpenId(LoginPlatformType.Visitors) },
            reply =>
            {
                // Another code, or a reply without data, leaves answered uncalled, so the caller
                // cannot count on an answer.
                if (reply is { code: 200, data: { } visitor })
                    answered(visitor.UserState);
            },
            HttpRequestFormat.GET
        );

    private static void Open(Action<VersionUpdateMessageBox> fill) =>
        UIManager.Instance.AddUI(
            BoxPath,
            UIMatchType.Auto,
            UiType.Top,
            (panel, _) =>
            {
                var box = panel.Require<VersionUpdateMessageBox>();
                box.Init();
                fill(box);
            }
        );
}

/// <summary>The start-up's words for a lost connection. They are needed before the language table is loaded.</summary>
internal static class NoConnection
{
    public const string Title = "Unable to connect",
        Tip = "Please check your internet and try again.",
        Retry = "Retry";
}
