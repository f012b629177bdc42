namespace Veltrane.Game.Net.Login;

/// <summary>Logs the player in to the game server.</summary>
public sealed class LoginManager : DravikSingletion<LoginManager>
{
    /// <summary>The last successful reply, until the step after the login has used it.</summary>
    public PlayerLogin_ResData? loginData { get; set; }

    public bool IsLogin { get; set; }

    public int UserId => SaveDataManager.Instance.GetData<UserDataEntity>()?.UserId ?? -1;

    // Pending: net
    public void Registrationtoken() { }

    // Pending: net (the step after the login; this much lets a new player start)
    public void GetUserDataSuccess()
    {
        if (PlayerDataEntity.Current.IsGetNoviceReward)
            return;
        PlayerDataEntity.Current.IsGetNoviceReward = true;
        PlayerItemManager.SetChangeItemNun(commonRewardType.coin, ConstConfig.mData.initialCoins);
        PlayerItemManager.SetChangeItemNun(commonRewardType.masterCard, 1);
        PlayerItemManager.SetChangeItemNun(commonRewardType.goBackItem, 1);
    }
}
