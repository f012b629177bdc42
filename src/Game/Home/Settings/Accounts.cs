using Veltrane.Game.Social;

namespace Veltrane.Game.Home;

/// <summary>What the account buttons of the home screen and the settings ask of the sign-in services.</summary>
internal static class Accounts
{
    /// <summary>The buttons show only where the sign-in's own panels are installed.</summary>
    public static bool AreOffered => UIManager.IsExitAsset(nameof(FBLogoutConfirmPanel));

    public static void SignOut(LoginPlatformType platform)
    {
        // Half a logout would leave the save with an account that the player has left.
        if (!NetworkHelper.checkNetwork())
        {
            OpenPanelMangr.OpenUnConnectTipPanel(() => SignOut(platform));
            return;
        }
        if (platform == LoginPlatformType.FaceBook)
            FBManager.Instance.FBLogout();
        else if (platform == LoginPlatformType.Google)
            GoogleGamesClient.Instance.SingOut();
        LoginManager.Instance.VisitorLoginAfterFBLogout();
    }
}
