using Veltrane.Game.Activities;
using Veltrane.Game.Battle;
using Veltrane.Game.Map;
using Veltrane.Game.Shop;
using Veltrane.Game.Social;

namespace Veltrane.Game.Data;

// Choosing between the copy on the device and the server's. It is one choice for the whole save.
public sealed partial class SaveDataManager
{
    /// <summary>What waits for <see cref="CatchUp"/>. Null while there is none.</summary>
    private Action? afterCatchUp;

    /// <summary>On the map, not on the way into a level that has been paid for, and not while a comparison is under way.</summary>
    private bool CanCatchUp =>
        IsUpdateChange
        && !IsLocal
        && !AccountSwitch.Instance.IsUnderWay
        && !EntryDeposit.IsHeld
        && GameMain.CurGameFsmState == EGameFsmState.LobbyFinish;

    private bool IsCatchingUp => afterCatchUp != null;

    /// <summary>
    /// Reads the server's copy after a login, takes it if it is the newer one, and goes online. When the read fails
    /// nothing changes and <paramref name="finish"/> is not called; the game then starts in local mode.
    /// </summary>
    public void LoadAllOnlineData(Action? finish = null) =>
        GetJsonDataFromServer(entities, reply => MergeOnlineData(reply, finish, LoginManager.Instance.ReloginAction));

    /// <summary>
    /// Asks the server for anything, as the player comes back to the map or the window. When another device has played on,
    /// its refusal leads to <see cref="CatchUp"/>.
    /// </summary>
    internal void LookForNews()
    {
        if (LoginManager.Instance.IsLogin)
            NetHttpManager.RequestNew<HttpResDataBase>(ENetProType.st_activity, null, null, HttpRequestFormat.GET);
        else if (CanCatchUp && UIManager.Instance.CurTopUICount == 0)
            QueueCatchUp();
    }

    /// <summary>
    /// Leads to <see cref="CatchUp"/>: at once on the map, and before the other pop-ups while that loads. A level is played
    /// to its end, and the next arrival looks again.
    /// </summary>
    internal void QueueCatchUp()
    {
        if (!CanCatchUp)
            return;
        if (MapPanel.IsMapLoadFinish && !UIManager.Instance.IsScreenMasked)
        {
            // What it points at would open with the older progress.
            pkUIUserGuide.Instance?.SetAside();
            CatchUp();
            return;
        }
        var (queue, id) = (WindowsTaskManager.Instance, QueueID.FBChooseGameDataPanel);
        if (queue.IsWaiting(id))
            return;
        var task = queue.GetTaskInfo(EWindowTaskType.ECatchUp, id);
        task.IsDue = () => CanCatchUp;
        queue.AddWindowInfo(task);
    }

    /// <summary>
    /// Logs in again and compares the copies as a start does, in a game that was left open while another device played on.
    /// Until then nothing is saved or uploaded. When that fails, the game plays on without a login and tries again later.
    /// </summary>
    internal void CatchUp()
    {
        var (queue, map, resume) = (WindowsTaskManager.Instance, MapDataEntity.Current, Suspend());
        queue._isOpenTask = false;
        afterCatchUp = () => { };
        AccountSwitch.Instance.LogInAgain(() => Compare(Settled, Failed), Failed);

        void Settled()
        {
            if (MapDataEntity.Current != map)
            {
                queue.StopTask();
                RankingController.StartOverFromServer();
            }
            EventListenerManager.Trigger(EGameEvet.RefreshUIByDataChange, null);
            GoOn();
        }

        void Failed()
        {
            resume();
            LoginManager.Instance.IsLogin = false;
            GoOn();
            TryLater();
        }

        void GoOn()
        {
            queue._isOpenTask = true;
            var waiting = afterCatchUp;
            afterCatchUp = null;
            waiting?.Invoke();
            queue.OpenNextWindow();
        }

        // Not while the player does something else without the server.
        void TryLater() =>
            AccountSwitch.Instance.TryAgainLater(() =>
            {
                if (UIManager.Instance.CurTopUICount == 0)
                    QueueCatchUp();
                else
                    TryLater();
            });
    }

    /// <summary>Runs the action when the catching up is over. False when none is under way.</summary>
    internal bool TryWaitForCatchUp(Action then)
    {
        if (IsCatchingUp)
            afterCatchUp += then;
        return IsCatchingUp;
    }

    /// <summary>Takes the server's copy whatever its progress, as when the player switches to another account.</summary>
    /// <param name="failed">Takes the place of the window that offers to try again.</param>
    public void ForceLoadAllOnlineData(Action? finish = null, Action? failed = null) =>
        GetJsonDataFromServer(entities, reply => AdoptOnlineData(reply, finish, failed));

    /// <summary>Stops the save passes and every upload, until the game goes online again or the answer is called.</summary>
    public Action Suspend()
    {
        SaveAllData();
        var before = (IsUpdateChange, IsLoadAllOnlineData);
        IsUpdateChange = IsLoadAllOnlineData = false;
        return () =>
        {
            (IsUpdateChange, IsLoadAllOnlineData) = before;
            MarkAllChanged();
        };
    }

    /// <summary>Goes online with the entities as they stand.</summary>
    public void InitWithoutLoadOnlineData()
    {
        Trace("InitWithoutLoadOnlineData");
        var user = UserDataEntity.Current;
        if (LoginManager.Instance.loginData?.data is { } login && login.user_id != user.UserId)
            user.UserId = login.user_id;
        IsLocal = false;
        IsLoadAllOnlineData = isServerBehind = true;
        entities.ForEach(entity => Prefs.Remove(LostMark($"{entity.EnumInterface}")));
        StartTracking();
        EventListenerManager.Trigger(EGameEvet.LoadAllOnlineDataOver);
    }

    /// <summary>Decodes one entry of a reply. Null for an unknown key or an empty value; throws for a damaged one.</summary>
    public BaseEntity? JsonDBaseEntity(string key, string? value)
    {
        if (Registered(key) is not { } registered)
            DebugEx.LogError("Data JsonDBaseEntity dataEntity:{0} isNull", key);
        else if (string.IsNullOrEmpty(value))
            DebugEx.LogError("Data JsonDBaseEntity json is Empty");
        else
            return registered.DeserializationData(value.Replace("\"", ""));
        return null;
    }

    /// <summary>The same, with null for a damaged value too.</summary>
    internal BaseEntity? TryRead(string key, string value) => DecodeAll([new(key, value)])?.FirstOrDefault();

    /// <param name="failed">Runs instead when the copies can't be compared, or the newer one can't be read.</param>
    /// <param name="takesServers">What the player has chosen, should each copy have changes that the other lacks.</param>
    internal void MergeOnlineData(
        GetData_ResData? reply,
        Action? finish,
        Action? failed = null,
        bool? takesServers = null
    )
    {
        if (IsLocal)
        {
            Trace("等待时间过长，玩家已进入游戏 ，不在更新在线数据");
            return;
        }
        var data = reply?.data ?? [];
        if (reply?.IsSus() != true || DecodeAll(data.Where(IsHead)) is not { } heads)
        {
            failed?.Invoke();
            return;
        }
        if (heads.OfType<MapDataEntity>().FirstOrDefault() is not { } map)
        {
            Trace("Data 服务器没有关卡数据，所有数据使用本地数据");
            GoOnline();
            finish?.Invoke();
            return;
        }

        var version = heads.OfType<SaveVersionEntity>().FirstOrDefault() ?? new SaveVersionEntity();
        var (isNewer, copy) = (IsNewer(version, map) ?? takesServers, DecodeSave(data));
        if (isNewer == false)
        {
            KeepLocal(data, copy, version);
            finish?.Invoke();
            return;
        }
        if (copy == null)
        {
            failed?.Invoke();
            return;
        }
        // What is open speaks of the older copy, and may lead into a level with it.
        if (IsCatchingUp)
            UIManager.Instance.RemvoeCurTopRootUI();
        if (isNewer == true)
        {
            TakeOver(copy.FindAll(entity => entity.IsUpdateFromServer()));
            Trace("Data 使用服务器数据");
            InitWithoutLoadOnlineData();
            finish?.Invoke();
        }
        else
            // The other device may have played on since the question came.
            FBLoginTools.ChooseProgress(copy, choice => Compare(finish, failed, choice), failed);

        static bool IsHead(KeyValuePair<string, string> entry) =>
            entry.Key is nameof(GameInterface.MapData) or nameof(GameInterface.SaveVersion);
    }

    internal void AdoptOnlineData(GetData_ResData? reply, Action? finish, Action? failed = null)
    {
        if (TryAdopt(reply) is not { } failure)
        {
            finish?.Invoke();
            return;
        }
        DebugEx.LogError($"Data ForceLoadAllOnlineData {failure}");
        if (failed != null)
            failed();
        else
            OpenPanelMangr.OpenUnConnectTipPanel(() => ForceLoadAllOnlineData(finish), null);
    }

    /// <summary>Keeps what the server's copy alone holds of the player's purchases and gifts, and goes online.</summary>
    private void KeepLocal(Dictionary<string, string> data, List<BaseEntity>? copy, SaveVersionEntity version)
    {
        Trace("Data 使用本地数据");
        RestoreLostEntities(data);
        var gifts = Inherit(copy ?? []);
        SaveVersionEntity.Current.Supersede(version);
        CommitLocally(entities);
        GoOnline();
        gifts.Settle();
    }

    private void GoOnline()
    {
        if (!IsCatchingUp)
        {
            InitWithoutLoadOnlineData();
            return;
        }
        // The open windows play on, so nothing of theirs is completed for them.
        IsUpdateChange = IsLoadAllOnlineData = isServerBehind = true;
        MarkAllChanged();
    }

    private void Compare(Action? settled, Action? failed, bool? takesServers = null)
    {
        pkUIWaittingPanel.OpenWaittingPanel();
        GetJsonDataFromServer(
            entities,
            reply =>
            {
                pkUIWaittingPanel.CloseWaittingPanel();
                // The marker may have walked on into a level.
                var isTooLate = GameMain.CurGameFsmState > EGameFsmState.LobbyFinish;
                MergeOnlineData(isTooLate ? null : reply, settled, failed, takesServers);
            }
        );
    }

    /// <summary>Null when each copy has changes that the other lacks.</summary>
    private bool? IsNewer(SaveVersionEntity version, MapDataEntity map)
    {
        var (local, known) = (MapDataEntity.Current, SaveVersionEntity.Current);
        Trace(
            $"Data 服务器MapItemIndex:{map.MapItemIndex} 关卡ID:{map.LevelID} | "
                + $"本地MapItemIndex:{local.MapItemIndex} 关卡ID:{local.LevelID}"
        );
        var isFurther = map.MapItemIndex > local.MapItemIndex;
        // Older versions of the game have not counted.
        if (version.Changes.Count == 0 || IsLost(nameof(GameInterface.SaveVersion)))
            return isFurther;
        return (version.Knows(known), known.Knows(version)) switch
        {
            (true, true) => isFurther,
            (false, true) => false,
            (true, false) when known.Changes.Count > 0 || map.MapItemIndex >= local.MapItemIndex => true,
            _ => null,
        };
    }

    /// <summary>
    /// The server's copy of an entity holds more than one that has started from its defaults, unless the player has come
    /// further with those.
    /// </summary>
    private void RestoreLostEntities(Dictionary<string, string> data)
    {
        var (map, purchases) = (MapDataEntity.Current, PlayerDataEntity.Current.VerificationInfos);
        var copy = DecodeAll(data.Where(entry => IsLost(entry.Key))) ?? [];
        copy.RemoveAll(entity => entity is MapDataEntity stored && stored.MapItemIndex < map.MapItemIndex);
        copy.ForEach(SetMemoryData);
        InitAllData();
        PurchaseManager.TakeOver(purchases);
    }

    /// <summary>Answers what went wrong, or null when all is well.</summary>
    private string? TryAdopt(GetData_ResData? reply)
    {
        if (reply == null)
            return "resData == null";
        if (!reply.IsSus())
            return "!resData.IsSus()";
        if (reply.data == null)
            return "resData.data == null";
        if (DecodeSave(reply.data) is not { } copy)
            return "resData.data is damaged";
        TakeOver(copy);
        return null;
    }

    /// <summary>Takes another copy of the save, but for what belongs to this device or has been received on it.</summary>
    private void TakeOver(List<BaseEntity> copy)
    {
        var (account, replaced) = (AccountFields.Read(), entities.ToList());
        copy.ForEach(SetMemoryData);
        account.Write();
        InitAllData();
        Inherit(replaced);
        CommitLocally(entities);
        // The device's points belong to the copy that has gone. They would be reported as some that the server has missed.
        RankingController.RankData.ForgetScores();
    }

    /// <summary>Purchases and the server's gifts outlast the copy that is given up.</summary>
    /// <returns>The gifts, which the next start of the tracking pays.</returns>
    private static OwedRewards Inherit(List<BaseEntity> lost)
    {
        // Another account has its own, and only a purchase that awaits its verdict moves there with its buyer.
        var isSamePlayer = !AccountSwitch.Instance.IsUnderWay;
        foreach (var player in lost.OfType<PlayerDataEntity>())
            PurchaseManager.TakeOver([
                .. player.VerificationInfos,
                .. isSamePlayer ? player.VerificationSuccessInfo : [],
            ]);
        var missed = lost.OfType<ReceivedGiftsEntity>()
            .Where(_ => isSamePlayer)
            .SelectMany(ReceivedGiftsEntity.Current.TakeOver)
            .ToList();
        if (missed.Exists(gift => gift.IsCoupon))
            GameCouponDataEntiy.Current.TakeOver(lost.OfType<GameCouponDataEntiy>());
        return OwedRewards.Owe(missed.SelectMany(gift => gift.Items));
    }

    /// <summary>
    /// Null when any entry is damaged, or the map or the balances are missing: half of one save must never be mixed with
    /// half of another.
    /// </summary>
    private List<BaseEntity>? DecodeSave(Dictionary<string, string> data) =>
        DecodeAll(data) is { } copy && copy.OfType<MapDataEntity>().Any() && copy.OfType<PlayerItemDataEntity>().Any()
            ? copy
            : null;

    /// <summary>Null when any entry is damaged.</summary>
    private List<BaseEntity>? DecodeAll(IEnumerable<KeyValuePair<string, string>> entries)
    {
        List<BaseEntity> decoded = [];
        foreach (var (key, value) in entries)
        {
            var registered = Registered(key);
            var (known, type) = (registered?.EnumInterface ?? default, registered?.GetType() ?? typeof(BaseEntity));
            if (!TryDecode(known, type, () => JsonDBaseEntity(key, value), out var entity))
                return null;
            if (entity != null)
                decoded.Add(entity);
        }
        return decoded;
    }

    private BaseEntity? Registered(string key) => entities.Find(entity => entity.EnumInterface.ToString() == key);
}
