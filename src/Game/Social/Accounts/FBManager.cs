namespace Veltrane.Game.Social;

/// <summary>The name and picture of the player's social account, and the way out of it.</summary>
public sealed class FBManager : DravikSingletion<FBManager>
{
    private readonly HeadImageCache pictures = new("FBImageCache", "fbhead_");

    private static UserDataEntity User => UserDataEntity.Current;

    private static ISignIn Service => PlatformServices.SocialSignIn;

    /// <summary>Fetches the picture and the name.</summary>
    public void UpdateImageHead()
    {
        var userId = User.FBUserId;
        User.FBUserName = Service.Account?.name ?? User.FBUserName;
        Service.LoadPicture(png =>
        {
            if (png != null)
                pictures.Store(userId, png);
        });
    }

    public void GetUserHeadImage(Action<Sprite?>? callback) => callback?.Invoke(pictures.Load(User.FBUserId));

    public string? GetUserName() => User.FBUserName;

    public void ClearFBHeadImageLocalCache() => pictures.Delete(User.FBUserId);

    /// <summary>Leaves the saved platform to the login that follows.</summary>
    public void FBLogout()
    {
        ClearFBHeadImageLocalCache();
        (User.IsFBAccount, User.FBBindingUserId) = (false, 0);
        User.FBUserId = User.FBToken = User.FBUserName = "";
        SaveDataManager.Instance.SaveDataEntityToLocal(User);
        Service.SignOut();
        EventListenerManager.Trigger(EGameEvet.UpdateHeadImage, null);
        EventListenerManager.Trigger(EGameEvet.FBLogoutSus, null);
    }
}
