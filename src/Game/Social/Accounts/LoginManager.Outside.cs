using Veltrane.Game.Home;
using Veltrane.Game.Social;

namespace Veltrane.Game.Net;

// What the logins with an outside account share.
public sealed partial class LoginManager
{
    /// <summary>The login types of a sign-in: the silent one at start-up, and the one that the player has asked for.</summary>
    public const int ResumeLogin = 0,
        ConnectLogin = 1;

    /// <summary>Once is enough: the visitor's login that follows a refused account must not try it again.</summary>
    private bool hasTriedResume;

    /// <summary>Logs in with a games or phone account that has just signed in.</summary>
    /// <param name="retry">Starts the sign-in again, after a connection has failed.</param>
    internal void LogInOutside(PlayerLogin_ReqData request, int loginType, Action retry)
    {
        if (loginType == ResumeLogin)
        {
            LoginToServerPost(request, reply => PlayerLoginCallBack(reply, request.platform, bIsAfterFBLogout: false));
            return;
        }
        AccountSwitch.Instance.Begin();
        AccountSwitch.Instance.LogIn(
            request,
            reply =>
            {
                Connect(reply, request.platform);
                // A new account is the visitor's own, so there is nothing to choose from.
                if (reply.data!.isRegister)
                    FBLoginTools.CompleteNew(request.platform);
                else
                    FBLoginTools.QeruestOldUserData(request.platform);
            },
            () => OpenPanelMangr.OpenFBLoginFailurePanel(retry)
        );
    }

    /// <summary>Becomes the account of a reply, and leaves the save alone.</summary>
    internal void Connect(PlayerLogin_ResData reply, LoginPlatformType platform)
    {
        (IsLogin, User.LoginPlatformType) = (true, platform);
        LoginSuccess(reply);
        AnnounceLogin(platform);
    }

    /// <summary>Holds the loading screen's schedule while start-up waits for the player.</summary>
    internal static void PauseLoading(bool isPaused)
    {
        if (pkUILoadingPanel.Exists)
            pkUILoadingPanel.Instance.ToggleLoadingPause(isPaused);
    }

    /// <summary>Signs a saved games or phone account in silently. False when there is none to try.</summary>
    /// <param name="asVisitor">Completes the start-up when that fails.</param>
    private bool TryResume(Action asVisitor)
    {
        if (hasTriedResume)
            return false;
        hasTriedResume = true;
        if (PlatformUtils.IsInAndroid && User.LoginPlatformType == LoginPlatformType.Google)
            GoogleGamesClient.Instance.SingIn(SignInInteractivity.NoPrompt, GamesAnswered);
        else if (PlatformUtils.IsIniOS && User.LoginPlatformType == LoginPlatformType.iOS)
        {
            PauseLoading(PlatformServices.PhoneSignIn.Account == null);
            iOSGameCenterClient.Instance.Authenticate(ResumeLogin, PhoneAnswered);
        }
        else
            return false;
        return true;

        void GamesAnswered(SignInStatus status)
        {
            if (status == SignInStatus.Success)
                GoogleGamesClient.Instance.OnSingIn(status, ResumeLogin);
            else
                asVisitor();
        }

        void PhoneAnswered(bool isVerified)
        {
            PauseLoading(false);
            if (!isVerified)
                asVisitor();
        }
    }
}
