using Veltrane.Game.Social;

namespace Veltrane.Game.Net;

/// <summary>The player's name and picture, as the account that they logged in with has them.</summary>
public sealed class UserManager : DravikSingletion<UserManager>
{
    // The labels that an install's campaign name can hold.
    public const string UserAEO = "AEO";
    public const string UserVO = "VO";
    public const string UserOrganic = "Organic";
    public const string UserInstall = "install";

    private const int DigitsInName = 5;

    /// <summary>Answers null for a player without a picture, such as a visitor.</summary>
    public void GetUserHeadImage(Action<Sprite?>? callback)
    {
        switch (UserDataEntity.Current.LoginPlatformType)
        {
            case LoginPlatformType.FaceBook:
                FBManager.Instance.GetUserHeadImage(callback);
                break;
            case LoginPlatformType.Google when PlatformUtils.IsInAndroid:
                GoogleGamesClient.Instance.GetUserHeadImage(callback);
                break;
            case LoginPlatformType.iOS when PlatformUtils.IsIniOS:
                iOSGameCenterClient.Instance.GetUserHeadImage(callback);
                break;
            default:
                callback?.Invoke(null);
                break;
        }
    }

    /// <summary>The account's name, else the one chosen in the settings, else one made of the user id.</summary>
    public string GetUserName()
    {
        var user = UserDataEntity.Current;
        var name = user.LoginPlatformType switch
        {
            LoginPlatformType.FaceBook => FBManager.Instance.GetUserName(),
            LoginPlatformType.Google when PlatformUtils.IsInAndroid => GoogleGamesClient.Instance.GetUserName(),
            LoginPlatformType.iOS when PlatformUtils.IsIniOS => iOSGameCenterClient.Instance.GetUserName(),
            _ => null,
        };
        if (string.IsNullOrEmpty(name))
            name = PlayerDataEntity.Current.PlayerName;
        if (string.IsNullOrEmpty(name))
            name = "Player" + string.Concat($"{user.UserId}".TakeLast(DigitsInName));
        DebugEx.Log("UserManager GetUserName platformType:{0} useName:{1}", user.LoginPlatformType, name);
        return name;
    }
}
