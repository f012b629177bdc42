/*
 * Wraps the platform's games sign-in and turns its account into a login on the game server. The
 * button goes through Connect, SingIn and OnSingIn, which passes the account's token to
 * LoginManager.LogInOutside; a silent start-up calls SingIn and OnSingIn itself, with ResumeLogin.
 * Pictures are cached on disk by account id, and panels hear of a change through the
 * UpdateHeadImage event.
 */
namespace Veltrane.Game.Social;

/// <summary>Signs the player in with their games account, and logs that in to the game server.</summary>
public sealed class GoogleGamesClient : DravikSingletion<GoogleGamesClient>
{
    private const string Tag = nameof(GoogleGamesClient);

    private readonly HeadImageCache pictures = new("GoogleImageCache", "head_");

    private static ISignIn Service => PlatformServices.GamesSignIn;

    /// <summary>It hides the first-access hook, because the outside services start in a fixed order.</summary>
    public new void Init() => Service.Init(["email", "server_auth_code", "id_token"]);

    /// <summary>What the account's button does.</summary>
    public void Connect() =>
        SingIn(SignInInteractivity.CanPromptAlways, status => OnSingIn(status, LoginManager.ConnectLogin));

    public void SingIn(SignInInteractivity interactivity, Action<SignInStatus> callback) =>
        Service.SignIn(
            interactivity,
            status =>
            {
                DebugEx.Log(
                    "{0} SingIn: status{1} userId:{2}",
                    Tag,
                    status,
                    status == SignInStatus.Success ? Service.Account?.id : ""
                );
                callback(status);
            }
        );

    public void OnSingIn(SignInStatus status, int loginType)
    {
        if (status == SignInStatus.Failed)
            DebugEx.Log("{0} login failed", Tag);
        // Cancelling stops here without a log line of its own, and so does a success whose account
        // is no longer there, since the login below needs the account's token.
        if (status != SignInStatus.Success || Service.Account is not { } account)
            return;
        UpdateImageHead();
        DebugGoogleUserInfo();
        LoginManager.Instance.LogInOutside(
            PlayerLogin_ReqData.For(LoginPlatformType.Google, account.token),
            loginType,
            Connect
        );
    }

    public void UpdateImageHead()
    {
        // Read before the download starts, so a picture that arrives after a change of account is
        // still stored under the id it was requested for.
        var userId = Service.Account?.id;
        Service.LoadPicture(png =>
        {
            if (png == null)
                DebugEx.Log("{0} UpdateImageHead failed", Tag);
            else
                pictures.Store(userId, png);
        });
    }

    public void GetUserHeadImage(Action<Sprite?>? callback) => callback?.Invoke(pictures.Load(Service.Account?.id));

    public string? GetUserName() => Service.Account?.name;

    public void SingOut()
    {
        DebugEx.Log("{0} SingOut", Tag);
        // The events follow the sign-out, so their listeners ask a service that has already been
        // told to leave the account. The cached picture stays on disk, unlike in
        // FBManager.FBLogout.
        Service.SignOut();
        EventListenerManager.Trigger(EGameEvet.UpdateHeadImage, null);
        EventListenerManager.Trigger(EGameEvet.GoogleLogoutSus, null);
    }

    private static void DebugGoogleUserInfo() =>
        DebugEx.Log(
            "{0} authenticated:{1} userId:{2} name:{3}",
            Tag,
            Service.Account != null,
            Service.Account?.id,
            Service.Account?.name
        );
}
