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
    // Pending: outside accounts (the cached picture of a FaceBook or Google account)
    public void GetUserHeadImage(Action<Sprite?>? callback) => callback?.Invoke(null);

    /// <summary>The account's name, else the one chosen in the settings, else one made of the user id.</summary>
    public string GetUserName()
    {
        var user = UserDataEntity.Current;
        // Pending: outside accounts (the display name of a Google account)
        var name = user.LoginPlatformType == LoginPlatformType.FaceBook ? user.FBUserName : null;
        if (string.IsNullOrEmpty(name))
            name = PlayerDataEntity.Current.PlayerName;
        if (string.IsNullOrEmpty(name))
            name = "Player" + string.Concat($"{user.UserId}".TakeLast(DigitsInName));
        DebugEx.Log("UserManager GetUserName platformType:{0} useName:{1}", user.LoginPlatformType, name);
        return name;
    }
}
