using Veltrane.Game.Activities;
using Veltrane.Game.Social;

namespace Veltrane.Game.Data;

// Choosing between the copy on the device and the server's. It is one choice for the whole save.
public sealed partial class SaveDataManager
{
    /// <summary>
    /// Reads the server's copy after a login, takes it if it is the newer one, and goes online. When the read fails
    /// nothing changes and <paramref name="finish"/> is not called; the lobby then switches to local mode.
    /// </summary>
    public void LoadAllOnlineData(Action? finish = null) =>
        GetJsonDataFromServer(entities, reply => MergeOnlineData(reply, finish));

    /// <summary>Queues <see cref="CatchUp"/> behind the other pop-ups of the home screen, if another device has played on.</summary>
    internal void QueueCatchUp()
    {
        var (queue, id) = (WindowsTaskManager.Instance, QueueID.FBChooseGameDataPanel);
        if (!isOvertaken || queue.IsWaiting(id))
            return;
        var task = queue.GetTaskInfo(EWindowTaskType.ECatchUp, id);
        task.IsDue = () => isOvertaken;
        queue.AddWindowInfo(task);
    }

    /// <summary>
    /// Compares the copies as a start does, in a game that was left open while another device played on, and logs in
    /// again once it is settled which one holds.
    /// </summary>
    internal void CatchUp()
    {
        // Without a login the request layer would drop it unanswered, and a change of account makes its own choice.
        if (!LoginManager.Instance.IsLogin || AccountSwitch.Instance.IsUnderWay)
            return;
        var map = MapDataEntity.Current;
        pkUIWaittingPanel.OpenWaittingPanel();
        GetJsonDataFromServer(
            entities,
            reply =>
            {
                pkUIWaittingPanel.CloseWaittingPanel();
                MergeOnlineData(reply, Settled);
            }
        );

        void Settled()
        {
            if (MapDataEntity.Current != map)
                RankingController.StartOverFromServer();
            EventListenerManager.Trigger(EGameEvet.RefreshUIByDataChange, null);
            AccountSwitch.Instance.LogInAgain();
        }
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
        IsLocal = isOvertaken = false;
        IsLoadAllOnlineData = isServerBehind = true;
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

    internal void MergeOnlineData(GetData_ResData? reply, Action? finish)
    {
        if (IsLocal)
        {
            Trace("等待时间过长，玩家已进入游戏 ，不在更新在线数据");
            return;
        }
        if (reply?.IsSus() == true)
            Merge(
                reply.data ?? [],
                () =>
                {
                    InitWithoutLoadOnlineData();
                    finish?.Invoke();
                }
            );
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

    /// <param name="settled">Runs once it is decided which copy holds, which it never is when the server's is damaged.</param>
    private void Merge(Dictionary<string, string> data, Action settled)
    {
        string[] heads = [nameof(GameInterface.MapData), nameof(GameInterface.SaveVersion)];
        if (DecodeAll(data.Where(entry => heads.Contains(entry.Key))) is not { } decoded)
            return;
        if (decoded.OfType<MapDataEntity>().FirstOrDefault() is not { } map)
        {
            Trace("Data 服务器没有关卡数据，所有数据使用本地数据");
            settled();
            return;
        }

        var version = decoded.OfType<SaveVersionEntity>().FirstOrDefault() ?? new SaveVersionEntity();
        var isNewer = IsNewer(version, map);
        if (isNewer == false)
            KeepLocal();
        else if (DecodeSave(data) is { } copy)
        {
            if (isNewer == true)
                TakeServers();
            else
                FBLoginTools.ChooseWhileLoading(
                    map,
                    copy.OfType<PlayerItemDataEntity>().First(),
                    KeepLocal,
                    TakeServers
                );

            void TakeServers()
            {
                TakeOver(copy.FindAll(entity => entity.IsUpdateFromServer()));
                Trace("Data 使用服务器数据");
                settled();
            }
        }

        void KeepLocal()
        {
            Trace("Data 使用本地数据");
            RestoreLostEntities(data);
            SaveVersionEntity.Current.Supersede(version);
            settled();
        }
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
        if (version.Changes.Count == 0 || lostKeys.Contains(nameof(GameInterface.SaveVersion)))
            return isFurther;
        return (version.Knows(known), known.Knows(version)) switch
        {
            (true, true) => isFurther,
            (false, true) => false,
            (true, false) when known.Changes.Count > 0 || map.MapItemIndex >= local.MapItemIndex => true,
            _ => null,
        };
    }

    /// <summary>However old the server's copy of an entity is, it holds more than the defaults that would replace it.</summary>
    private void RestoreLostEntities(Dictionary<string, string> data)
    {
        if (DecodeAll(data.Where(entry => lostKeys.Contains(entry.Key))) is not { Count: > 0 } copy)
            return;
        copy.ForEach(SetMemoryData);
        StoreReplaced();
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

    /// <summary>Takes another copy of the save, but for what belongs to this device or has yet to be paid out.</summary>
    private void TakeOver(List<BaseEntity> copy)
    {
        var (account, purchases) = (AccountFields.Read(), PlayerDataEntity.Current.VerificationInfos);
        copy.ForEach(SetMemoryData);
        account.Write();
        PlayerDataEntity.Current.TakeOverPurchases(purchases);
        StoreReplaced();
        // The device's points belong to the copy that has gone. They would be reported as some that the server has missed.
        RankingController.RankData.ForgetScores();
    }

    private void StoreReplaced()
    {
        lostKeys.Clear();
        InitAllData();
        CommitLocally(entities);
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
