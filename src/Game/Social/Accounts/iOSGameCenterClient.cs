using Newtonsoft.Json;

namespace Veltrane.Game.Social;

/// <summary>Signs the player in with their phone's account, and logs that in to the game server once it is verified.</summary>
public sealed class iOSGameCenterClient : HolmarSingleton<iOSGameCenterClient>
{
    private const string Tag = nameof(iOSGameCenterClient);

    /// <summary>The last verified identity. It is never logged.</summary>
    private iOSUserModel userModel = new();
    private Action<bool>? loginCallBack;
    private int _loginType;
    private Sprite? picture;

    private static IVerifyingSignIn Service => PlatformServices.PhoneSignIn;

    /// <summary>What the account's button does.</summary>
    public void Connect() =>
        Authenticate(LoginManager.ConnectLogin, isVerified => DebugEx.Log("iOSLogin:{0}", isVerified));

    /// <param name="callback">Told once whether the account was verified.</param>
    public void Authenticate(int loginType, Action<bool>? callback)
    {
        (_loginType, loginCallBack) = (loginType, callback);
        DebugEx.Log("{0} authenticated:{1}", Tag, Service.Account != null);
        var isSilent = loginType == LoginManager.ResumeLogin || Service.Account != null;
        Service.SignIn(
            isSilent ? SignInInteractivity.NoPrompt : SignInInteractivity.CanPromptAlways,
            status =>
            {
                // The verification comes first, so that a start-up does not complete as a visitor's in the meantime.
                if (status == SignInStatus.Success)
                    Service.Verify(IOSGameGameCenterVerifySuccess, IOSGameGameCenterVerifyFail);
                HandleAuthenticated(status == SignInStatus.Success);
            }
        );
    }

    /// <summary>An account that has not been verified by now counts as none.</summary>
    public void HandleAuthenticated(bool success)
    {
        DebugEx.Log($"*** HandleAuthenticated: success = {success}");
        Answer(false);
    }

    public void IOSGameGameCenterVerifySuccess(string result)
    {
        DebugEx.Log("{0} the verification has arrived", Tag);
        if (Read(result) is not { } identity)
            return;
        (identity.userId, identity.userName) = (Service.Account?.id ?? "", GetUserName() ?? "");
        userModel = identity;
        Answer(true);
        OnSingIn(true, _loginType);
    }

    public void IOSGameGameCenterVerifyFail(string error)
    {
        DebugEx.LogError($"{Tag} {error}");
        Answer(false);
    }

    public void OnSingIn(bool success, int loginType)
    {
        if (!success)
        {
            DebugEx.Log("{0} login failed", Tag);
            return;
        }
        UpdateImageHead();
        var request = PlayerLogin_ReqData.For(LoginPlatformType.iOS, Uri.EscapeDataString(userModel.sig));
        request.openid = Uri.EscapeDataString(request.openid ?? "");
        (request.data, request.puk) = (Uri.EscapeDataString(userModel.data), Uri.EscapeDataString(userModel.puk));
        LoginManager.Instance.LogInOutside(request, loginType, Connect);
    }

    public void UpdateImageHead() =>
        Service.LoadPicture(png =>
        {
            picture = png == null ? null : Sprite.FromFile(Tag, png);
            DebugEx.Log("{0} has a picture:{1}", Tag, picture != null);
            EventListenerManager.Trigger(EGameEvet.UpdateHeadImage, null);
        });

    public void GetUserHeadImage(Action<Sprite?>? callback) => callback?.Invoke(picture);

    public string? GetUserName() => Service.Account?.name;

    private static iOSUserModel? Read(string result)
    {
        try
        {
            return StoredJson.Read<iOSUserModel>(result);
        }
        catch (JsonException)
        {
            DebugEx.LogError($"{Tag} the verification cannot be read");
            return null;
        }
    }

    private void Answer(bool isVerified)
    {
        var pending = loginCallBack;
        loginCallBack = null;
        pending?.Invoke(isVerified);
    }
}

/// <summary>A verified phone account: the signed payload, where its public key lies, and the signature.</summary>
public sealed class iOSUserModel
{
    public string userId = "";
    public string playerId = "";
    public string userName = "";
    public string data = "";
    public string puk = "";
    public string sig = "";
}
