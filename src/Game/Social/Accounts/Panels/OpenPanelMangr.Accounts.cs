/*
 * Opens the account windows by the names of their panel classes. The arguments travel as untyped
 * arrays, so their order here must match what each panel's OpenWindow reads.
 */
using Veltrane.Game.Social;

namespace Veltrane.Game.UI;

// The windows of connecting and leaving an account.
public static partial class OpenPanelMangr
{
    /// <summary>
    /// A refused window still answers its caller, through GiveUp.
    /// </summary>
    public static void OpenFBChooseGameDataPanel(RemoteFacebookChooseGameData progress) =>
        UIManager.Instance.AddUI(
            nameof(FBChooseGameDataPanel),
            panel => LoadUiWindow(panel, [progress]),
            refused: progress.GiveUp
        );

    public static void OpenFBLoginFailurePanel(Action? retryAction) =>
        OpenUIWindow(nameof(FBLoginFailurePanel), [retryAction]);

    public static void OpenFBLogoutConfirmPanel(Action? yesAction, Action? noAction) =>
        OpenUIWindow(nameof(FBLogoutConfirmPanel), yesAction, noAction);

    public static void OpenFBRewardPanel() => OpenUIWindow(nameof(FBRewardPanel));
}
