namespace Veltrane.Game.Social;

/// <summary>Says that an account could not be connected. It is opened with the action that tries again.</summary>
public sealed class FBLoginFailurePanel : UiWindow
{
    private Action? retry;

    public override void OpenWindow(object?[] param) => retry = param.FirstOrDefault() as Action;

    public void LoginRetryClick() => CloseUIWindow(closeFinish: retry);

    [Template(nameof(FBLoginFailurePanel), PrefabType.UI)]
    private static Node Build() =>
        Kit.Dialog<FBLoginFailurePanel>(
            "LOGIN_FAIL",
            Kit.Small,
            panel =>
                [
                    Kit.Picture("Notices/RainCloud"),
                    Kit.Body("LOGIN_TRY"),
                    Kit.Footer(Kit.Primary("STAGE_BUTTON_RETRY", panel.LoginRetryClick)),
                ]
        );
}
