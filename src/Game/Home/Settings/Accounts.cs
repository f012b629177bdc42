namespace Veltrane.Game.Home;

/// <summary>What the account buttons of the home screen and the settings ask of the sign-in services.</summary>
internal static class Accounts
{
    /// <summary>The buttons show only where the sign-in's own panels are installed.</summary>
    public static bool AreOffered => UIManager.IsExitAsset("FBLogoutConfirmPanel");

    // Pending: outside accounts (FBLoginTools.DealFacebookLogin; GoogleGamesClient.SingIn, then OnSingIn with login type 1;
    // iOSGameCenterClient.Authenticate with login type 1, whose log must leave out data, puk and sig)
    public static void SignIn(LoginPlatformType platform) { }

    // Pending: outside accounts (FBManager.FBLogout or GoogleGamesClient.SingOut, then LoginManager.VisitorLoginAfterFBLogout)
    public static void SignOut(LoginPlatformType platform) { }
}
