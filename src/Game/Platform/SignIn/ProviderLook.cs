namespace Veltrane.Game.Platform;

/// <summary>The game's own names and badges for the three kinds of outside account.</summary>
public static class ProviderLook
{
    /// <summary>Empty for a visitor.</summary>
    public static string IconOf(LoginPlatformType platform) =>
        platform switch
        {
            LoginPlatformType.FaceBook => "Facebook/icon_fb",
            LoginPlatformType.Google => "Facebook/icon_google",
            LoginPlatformType.iOS => "Facebook/icon_appstore",
            _ => "",
        };

    public static string NameKeyOf(LoginPlatformType platform) =>
        platform switch
        {
            LoginPlatformType.FaceBook => "ACCOUNT_SOCIAL",
            LoginPlatformType.Google => "ACCOUNT_GAMES",
            _ => "ACCOUNT_PHONE",
        };
}
