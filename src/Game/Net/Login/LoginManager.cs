using System.Globalization;
using Veltrane.Game.Social;

namespace Veltrane.Game.Net;

/// <summary>
/// Logs the player in to the game server, takes the server's time and hands over to the save manager, which calls
/// <see cref="GetUserDataSuccess"/> once the save is settled.
/// </summary>
public sealed partial class LoginManager : DravikSingletion<LoginManager>
{
    private const string CreateTimeKey = "PlayerCreateTime";
    private const int MostVisitorRetries = 3;

    private static readonly ENetCodeType[] Refusals =
    [
        ENetCodeType.ReLogin,
        ENetCodeType.NoNetwork,
        ENetCodeType.InternalError,
    ];

    private int visitorRetries;

    /// <summary>Whether the latest login created the account.</summary>
    public static bool NewUser { get; private set; }

    /// <summary>What to do when a login leaves the player logged out. At start-up it enters the game.</summary>
    public Action? ReloginAction { get; set; }

    /// <summary>The last successful reply, until the step after the login has used it.</summary>
    public PlayerLogin_ResData? loginData { get; set; }

    /// <summary>False from the moment a login is sent until one has succeeded. Other requests are dropped meanwhile.</summary>
    public bool IsLogin { get; set; }

    /// <summary>When the account was created, as a millisecond stamp.</summary>
    public string Create_time { get; private set; } = "";

    public int UserId => SaveDataManager.Instance.GetData<UserDataEntity>()?.UserId ?? -1;

    /// <summary>The latest login that the server accepted, to come back to after a failed change of account.</summary>
    internal PlayerLogin_ReqData? LastLogin { get; set; }

    private static UserDataEntity User => UserDataEntity.Current;

    private static PlayerDataEntity Player => PlayerDataEntity.Current;

    /// <summary>The login at start-up.</summary>
    public void VisitorLogin(Action? action)
    {
        NetTimeTool.Instance.Init();
        WindowsTaskManager.Instance.ForgetPlayer();
        TalentController.Instance.Init();
        if (Prefs.GetString(CreateTimeKey).Length == 0)
            Prefs.SetString(CreateTimeKey, Clock.UtcNow.ToString(CultureInfo.InvariantCulture));
        // Before the request, which offline is answered inside the call.
        (ReloginAction, visitorRetries) = (action, 0);
        LoginToServerPost(StartUpLogin());
    }

    /// <summary>Logs in as this device's visitor after leaving an outside account. The progress on the device is kept.</summary>
    public void VisitorLoginAfterFBLogout()
    {
        visitorRetries = 0;
        // A failed change of account must not lead back to the one that the player has left.
        LastLogin = null;
        LoginToServerPostAfterFBLogin(PlayerLogin_ReqData.For(LoginPlatformType.Visitors));
    }

    public void LoginToServerPost(PlayerLogin_ReqData request)
    {
        LoginToServerPost(request, reply => PlayerLoginCallBack(reply, request.platform, bIsAfterFBLogout: false));
        GameDotting.SetAfDotting(EAfDottingType.open_app);
    }

    /// <summary>Sends a login and leaves its reply, whatever the code, to the caller.</summary>
    public void LoginToServerPost(PlayerLogin_ReqData request, Action<PlayerLogin_ResData?>? callback) =>
        NetHttpManager.RequestNew(
            ENetProType.st_auth,
            request,
            (PlayerLogin_ResData? reply) =>
            {
                if (reply?.IsSus() == true)
                    LastLogin = request;
                callback?.Invoke(reply);
            },
            HttpRequestFormat.GET
        );

    public void LoginToServerPostAfterFBLogin(PlayerLogin_ReqData request) =>
        LoginToServerPost(
            request,
            reply =>
            {
                // The request logged the player out, so a login that stands by now is a newer one.
                if (AccountSwitch.Instance.IsUnderWay || IsLogin)
                    return;
                PlayerLoginCallBack(reply, request.platform, bIsAfterFBLogout: true);
                if (!IsLogin)
                    AccountSwitch.Instance.TryAgainLater(VisitorLoginAfterFBLogout);
            }
        );

    public void PlayerLoginCallBack(PlayerLogin_ResData? reply, LoginPlatformType platform, bool bIsAfterFBLogout)
    {
        DebugEx.Log($"Login platform:{platform} code:{reply?.code} user:{reply?.data?.user_id}");
        if (reply is { code: (int)ENetCodeType.Ok, data: { } account })
        {
            loginData = reply;
            NetTimeTool.Instance.SetNetTime(account.login_time);
            if (platform != LoginPlatformType.Visitors || bIsAfterFBLogout || !TryResume(Complete))
                Complete();
        }
        else if (reply?.code == (int)ENetCodeType.ParameterError && visitorRetries++ < MostVisitorRetries)
        {
            LoginToServerPost(PlayerLogin_ReqData.For(LoginPlatformType.Visitors));
        }
        else if (reply == null || Refusals.Contains((ENetCodeType)reply.code))
        {
            // A missing or failing server counts as a refusal, so that the loading panel does not wait for it.
            ReloginAction?.Invoke();
        }

        void Complete() => ProcessTheDataAfterLogin(reply, platform, bIsAfterFBLogout);
    }

    public void ProcessTheDataAfterLogin(PlayerLogin_ResData reply, LoginPlatformType platform, bool bIsAfterFBLogout)
    {
        IsLogin = true;
        User.LoginPlatformType = platform;
        LoginSuccess(reply);

        var saves = SaveDataManager.Instance;
        if (bIsAfterFBLogout)
            saves.SaveAllDataToServerUnCheck(_ => saves.InitWithoutLoadOnlineData());
        else
            saves.LoadAllOnlineData();

        AnnounceLogin(platform);
    }

    /// <summary>Records a reply that holds an account, and reports the login.</summary>
    public void LoginSuccess(PlayerLogin_ResData reply)
    {
        var account = reply.data!;
        var saves = SaveDataManager.Instance;
        loginData = reply;
        (saves.RfmCountry, saves.Rfm) = (account.rfm_country, account.rfm);
        Player.RfmConfig = RfmConfigC.Config = account.rfm_config ?? new RfmConfig();
        Player.RfmLevel = saves.GetRfmLevel();
        User.UserId = account.user_id;
        Create_time = account.create_time ?? "";
        Prefs.SetString(
            CreateTimeKey,
            NetTimeTool.ConvertToLocalDateTime(Create_time).ToString(CultureInfo.InvariantCulture)
        );
        ReportLogin(account);
    }

    public void GameServerLogout(Action? action) =>
        NetHttpManager.RequestNew<HttpResDataBase>(
            ENetProType.st_auth_logout,
            null,
            _ => action?.Invoke(),
            HttpRequestFormat.GET
        );

    private void AnnounceLogin(LoginPlatformType platform)
    {
        AppsFlyerTrackerCallbacks.Instance.generateUserInviteLink($"{UserId}");
        if (Platforms.TryGetValue(platform, out var names))
            EventListenerManager.Trigger(names.LoggedIn, this, new EventInt(UserId));
    }

    private static PlayerLogin_ReqData StartUpLogin()
    {
        if (User is { LoginPlatformType: LoginPlatformType.FaceBook, IsFBAccount: true } user)
        {
            if (user.FBToken is { Length: > 0 } token)
                return PlayerLogin_ReqData.For(LoginPlatformType.FaceBook, token);
            (user.LoginPlatformType, user.IsFBAccount, user.FBBindingUserId) = (LoginPlatformType.Visitors, false, 0);
            user.FBUserId = user.FBToken = user.FBUserName = "";
        }
        return PlayerLogin_ReqData.For(LoginPlatformType.Visitors);
    }
}
