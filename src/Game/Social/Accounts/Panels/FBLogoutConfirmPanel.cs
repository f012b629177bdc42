/*
 * Asks for a yes or a no before a logout, and hands the matching action to CloseUIWindow as what
 * follows the closing. On opening it adapts to the current login platform: it shows that
 * provider's icon, and a code if the provider is a LocalSignIn.
 */
namespace Veltrane.Game.Social;

/// <summary>Asks before the player leaves their account. It is opened with the actions for yes and for no.</summary>
public sealed class FBLogoutConfirmPanel : UiWindow
{
    private Action? yes,
        no;

    /// <summary>
    /// Needs two entries, yes before no, because they are read by index. An entry that is null or
    /// not an Action leaves that button with closing only.
    /// </summary>
    public override void OpenWindow(object?[] param)
    {
        (yes, no) = (param[0] as Action, param[1] as Action);
        var platform = UserDataEntity.Current.LoginPlatformType;
        var icon = ProviderLook.IconOf(platform);
        // The assignment is also the test: it switches the image on or off, and the icon is loaded
        // only when it is on.
        if (UI["Icon_sdk"].Active = icon != "")
            Part<Image>("Icon_sdk").Show(icon);

        // The only way back into a stand-in's account.
        var code = (PlatformServices.SignInOf(platform) as LocalSignIn)?.LastCode ?? "";
        UI["Code"].Active = code != "";
        Part<Label>("Code").SetKey("ACCOUNT_YOUR_CODE", code);
    }

    public void YESButtonClick() => CloseUIWindow(closeFinish: yes);

    public void NOButtonClick() => CloseUIWindow(closeFinish: no);

    [Template(nameof(FBLogoutConfirmPanel), PrefabType.UI)]
    private static Node Build() =>
        Kit.Dialog<FBLogoutConfirmPanel>(
            "LOG_OUT",
            Kit.Small,
            panel =>
                [
                    Kit.Picture(ProviderLook.IconOf(LoginPlatformType.FaceBook), 120).Part("Icon_sdk"),
                    Kit.Body("SURE_OUT"),
                    Kit.Text("", TextLook.Caption.Sized(22)).Part("Code"),
                    Kit.Footer(
                        Kit.Secondary("QUIT_NO", panel.NOButtonClick),
                        Kit.Warning("QUIT_YES", panel.YESButtonClick)
                    ),
                ]
        );
}
