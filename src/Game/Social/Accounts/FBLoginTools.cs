using Veltrane.Game.Activities;

namespace Veltrane.Game.Social;

/// <summary>Connects the social account, and leads any newly connected account to the choice of whose progress stays.</summary>
public static class FBLoginTools
{
    private static SaveDataManager Saves => SaveDataManager.Instance;

    public static void DealFacebookLogin(Action? finish = null)
    {
        if (NetworkHelper.checkNetwork())
            LoginManager.Instance.FBLogin(
                reply => DealFacebookLoginData(reply, finish),
                () => OpenPanelMangr.OpenFBLoginFailurePanel(Retry),
                relogin: null
            );
        else
            OpenPanelMangr.OpenUnConnectTipPanel(Retry);

        void Retry() => DealFacebookLogin(finish);
    }

    public static void DealFacebookLoginData(PlayerLogin_ResData reply, Action? finish)
    {
        finish?.Invoke();
        if (reply.data!.isRegister)
            CompleteNew(LoginPlatformType.FaceBook);
        else
            QeruestOldUserData(LoginPlatformType.FaceBook);
    }

    /// <summary>A new account keeps the device's progress. The first social one that this progress gets is rewarded.</summary>
    internal static void CompleteNew(LoginPlatformType platform)
    {
        AccountSwitch.Instance.Complete();
        if (platform != LoginPlatformType.FaceBook)
            return;
        var player = PlayerDataEntity.Current;
        player.FBRewardPanel = true;
        if (player.IsConnectionRewarded)
            return;

        const int coins = Config.FBNewUserRewardCoinNumber;
        player.IsConnectionRewarded = true;
        var prize = OwedRewards.Owe(new GeneralItemData(commonRewardType.coin, coins));
        Saves.SaveAllData();
        TGATrackManager.ItemChangeDot((int)commonRewardType.coin, coins, Item_position.FacebookLogin);
        TGATrackManager.AddCoinEvent("fbcoin", coins);
        OpenPanelMangr.OpenUIGeneralAward(prize);
    }

    /// <summary>Fetches the level and the coins that are stored for the account.</summary>
    public static void QeruestOldUserData(LoginPlatformType platform)
    {
        pkUIWaittingPanel.OpenWaittingPanel();
        Saves.GetJsonDataFromServer(
            [GameInterface.MapData, GameInterface.PlayerItemData, GameInterface.SaveVersion],
            reply =>
            {
                pkUIWaittingPanel.CloseWaittingPanel();
                if (reply?.IsSus() != true)
                    OfferRetry(() => QeruestOldUserData(platform));
                else if (reply.data is { Count: > 0 })
                    DealGetJsonDataFromServerData(reply, platform);
                else
                    AccountSwitch.Instance.Complete();
            }
        );
    }

    public static void DealGetJsonDataFromServerData(GetData_ResData reply, LoginPlatformType platform)
    {
        var map = Stored<MapDataEntity>(reply, GameInterface.MapData);
        var items = Stored<PlayerItemDataEntity>(reply, GameInterface.PlayerItemData);
        if (map != null && items != null)
        {
            var (version, known) = (
                Stored<SaveVersionEntity>(reply, GameInterface.SaveVersion),
                SaveVersionEntity.Current
            );
            // The player comes back after a logout, and nothing has happened since.
            var isUnchanged =
                version?.Knows(known) == true
                && map.LevelID == MapDataEntity.Current.LevelID
                && items.GetItemCount((int)commonRewardType.coin) == PlayerItemManager.GetCoinCout();
            // A second account of the same player, unless another of their devices has played on.
            if ((isUnchanged || AccountSwitch.Instance.IsForSamePlayer) && version != null && known.Knows(version))
            {
                CompleteNew(platform);
                return;
            }
            Choose(
                platform,
                (map, items),
                keepLocal: () =>
                {
                    SaveVersionEntity.Current.Supersede(version);
                    AccountSwitch.Instance.Complete();
                },
                KeepStoredProgress,
                AccountSwitch.Instance.Abandon
            );
            return;
        }

        // The next attempt finds the device's copy of what was missing. What merely cannot be read is left alone.
        foreach (var missing in (BaseEntity[])[MapDataEntity.Current, PlayerItemDataEntity.Current])
        {
            if (string.IsNullOrEmpty(reply.data!.GetValueOrDefault($"{missing.EnumInterface}")))
                Saves.SaveDataEntityToServer(missing);
        }
        OfferRetry(() => QeruestOldUserData(platform));
    }

    /// <summary>
    /// Leads to the same choice when two devices of one account have each gone on without the other. It can't be put off,
    /// because either answer keeps what was bought, and until then nothing can be.
    /// </summary>
    /// <param name="choose">Is told whether the account's copy is to stay.</param>
    /// <param name="failed">Runs when the window goes without an answer, or never comes.</param>
    internal static void ChooseProgress(List<BaseEntity> copy, Action<bool> choose, Action? failed)
    {
        LoginManager.PauseLoading(true);
        Choose(
            UserDataEntity.Current.LoginPlatformType,
            (copy.OfType<MapDataEntity>().First(), copy.OfType<PlayerItemDataEntity>().First()),
            () => GoOn(() => choose(false)),
            () => GoOn(() => choose(true)),
            () => GoOn(failed),
            canWait: false
        );

        static void GoOn(Action? next)
        {
            LoginManager.PauseLoading(false);
            next?.Invoke();
        }
    }

    /// <summary>Replaces the device's progress by the account's.</summary>
    internal static void KeepStoredProgress()
    {
        pkUIWaittingPanel.OpenWaittingPanel();
        Saves.ForceLoadAllOnlineData(
            () =>
            {
                AccountSwitch.Instance.Complete();
                RankingController.StartOverFromServer();
                pkUIWaittingPanel.CloseWaittingPanel();
                EventListenerManager.Trigger(EGameEvet.RefreshUIByDataChange, null);
            },
            failed: () =>
            {
                pkUIWaittingPanel.CloseWaittingPanel();
                OfferRetry(KeepStoredProgress);
            }
        );
    }

    private static void Choose(
        LoginPlatformType platform,
        (MapDataEntity Map, PlayerItemDataEntity Items) stored,
        Action keepLocal,
        Action keepStored,
        Action giveUp,
        bool canWait = true
    ) =>
        OpenPanelMangr.OpenFBChooseGameDataPanel(
            new RemoteFacebookChooseGameData(
                platform,
                stored.Items.GetItemCount((int)commonRewardType.coin),
                stored.Map.LevelID,
                MapDataEntity.Current.LevelID,
                PlayerItemManager.GetCoinCout()
            )
            {
                KeepLocal = keepLocal,
                KeepStored = keepStored,
                GiveUp = giveUp,
                CanWait = canWait,
            }
        );

    private static void OfferRetry(Action retry) =>
        UnconnectInternetPanel.Open(retry, giveUp: AccountSwitch.Instance.Abandon);

    /// <summary>Null when the reply has none, or none that can be read.</summary>
    private static T? Stored<T>(GetData_ResData reply, GameInterface key)
        where T : BaseEntity =>
        reply.data!.TryGetValue(key.ToString(), out var text) ? Saves.TryRead(key.ToString(), text) as T : null;
}
