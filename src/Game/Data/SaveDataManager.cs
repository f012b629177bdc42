using Veltrane.Game.Activities;
using Veltrane.Game.Activities.CoinPusher;
using Veltrane.Game.Activities.Offers;
using Veltrane.Game.Home;
using Veltrane.Game.Map;
using Veltrane.Game.Progression.Achievements;
using Veltrane.Game.Progression.Collections;
using Veltrane.Game.Progression.DailyTasks;
using Veltrane.Game.Progression.Pass;

namespace Veltrane.Game.Data;

/// <summary>
/// Owns the saved entities: loads them at start-up, merges the server's copy after login, runs their day changes and
/// writes the changed ones every two seconds.
/// </summary>
public sealed partial class SaveDataManager : DravikSingletion<SaveDataManager>
{
    private readonly List<BaseEntity> entities = [];
    private readonly Dictionary<Type, BaseEntity> entitiesByClass = [];
    private float lastUpdateTime;

    /// <summary>The server's copy may lack changes, so the next upload is of everything: it must never hold half a save.</summary>
    private bool isServerBehind;

    /// <summary>Change tracking. While it is off nothing is marked and the save loop rests.</summary>
    public bool IsUpdateChange { get; set; }

    /// <summary>Real seconds between two save passes.</summary>
    public float UpdateInterval { get; set; } = 2;

    public bool IsInit { get; private set; }

    public bool IsLoadAllLocalData { get; private set; }

    /// <summary>The server's copy has been dealt with; from now on every save goes to the server too.</summary>
    public bool IsLoadAllOnlineData
    {
        get;
        private set
        {
            field = value;
            DebugEx.Log("Data IsLoadAllOnlineData:{0}", value);
        }
    }

    /// <summary>The game runs on the local copy and ignores a server copy that comes late.</summary>
    public bool IsLocal
    {
        get;
        private set
        {
            field = value;
            DebugEx.Log("Data IsLocal:{0}", value);
        }
    }

    public bool IsDebug
    {
        get => field && DebugEx.IsEnableLog;
        private set;
    }

    /// <summary>The country of the player's segment, from the login reply.</summary>
    public string? RfmCountry { get; set; }

    /// <summary>The level of the player's segment, as the login reply spells it.</summary>
    public string? Rfm { get; set; }

    public int GetRfmLevel() => int.TryParse(Rfm, out var level) ? level : 0;

    /// <summary>Null until the save is loaded. Code that runs later reads the entity's <c>Current</c>.</summary>
    public T? GetData<T>()
        where T : BaseEntity => entitiesByClass.GetValueOrDefault(typeof(T)) as T;

    public T? GetData<T>(GameInterface key)
        where T : BaseEntity => entities.Find(entity => entity.EnumInterface == key) as T;

    /// <summary>Loads the save. It hides the first-access hook because it has to wait for the tables.</summary>
    public new void Init()
    {
        IsDebug = true;
        DebugEx.Log("Data SaveDataManager Init Start");
        InitBaseEntity();
        LoadAllLocalData();
    }

    /// <summary>Registers a new entity of every kind. Their order is that of loading and of initialisation.</summary>
    public void InitBaseEntity()
    {
        BaseEntity[] fresh =
        [
            new UserDataEntity(),
            new SetDataEntity(),
            new PlayerDataEntity(),
            new AFPlayerDataEntity(),
            new DeviceDataEntity(),
            new PlayerGuideDataEntity(),
            new PlayerItemDataEntity(),
            new CoinGetRvDataEntity(),
            new LifeDataEntity(),
            new LifeGetRvDataEntity(),
            new DailySignInDataEntity(),
            new PlayerBuyDataEntity(),
            new PassCheckDataEntity(),
            new PlayerStarDataEntity(),
            new StarBoxDataEntity(),
            new PlayerStageDataEntity(),
            new MotivationalVideoData(),
            new TurntableData(),
            new MapDataEntity(),
            new GameActivityEntity(),
            new ActivityEntity(),
            new AdDataEntity(),
            new DailyTasksDataEntity(),
            new AchievementDataEntity(),
            new VipDataEntity(),
            new StorageCoinDataEntity(),
            new TalentDataEntity(),
            new ChallengeTaskChapterEntity(),
            new GameCouponDataEntiy(),
            new AdvancedChallengeEntity(),
            new PushCoinLocalActivityEntity(),
            new MasterCollectionEntity(),
            new SaveVersionEntity(),
            new ReceivedGiftsEntity(),
        ];
        foreach (var entity in fresh)
            RegisteBaseEntity(entity);
    }

    public void RegisteBaseEntity(BaseEntity entity)
    {
        if (entities.RemoveAll(other => other.EnumInterface == entity.EnumInterface) > 0)
            Trace($"Data BaseEntity already registered: {entity.GetType().Name}");
        entities.Add(entity);
        entitiesByClass[entity.GetType()] = entity;
    }

    /// <summary>Puts an entity in the place of the registered one with the same key.</summary>
    public void SetMemoryData(BaseEntity entity)
    {
        entities[entities.FindIndex(other => other.EnumInterface == entity.EnumInterface)] = entity;
        entitiesByClass[entity.GetType()] = entity;
    }

    public void InitAllData()
    {
        Trace("Data InitAllData");
        entities.ForEach(entity => entity.Init());
        IsInit = true;
    }

    /// <summary>Plays on the local copy for the rest of the run, because the server's did not come in time.</summary>
    public void SetLocalModel()
    {
        IsLocal = true;
        StartTracking();
        Trace("设置为本地模式");
    }

    /// <summary>Runs the entities' day changes that are due. The UTC day waits for the server's time.</summary>
    public void CorssDayLogic()
    {
        var clock = NetTimeTool.Instance;
        var player = PlayerDataEntity.Current;
        if (clock.IsGetNetDone && NetTimeTool.ConvertToUtcDateTime(player.CrossDayTime).Date != clock.GetNetTime().Date)
        {
            Trace("Data UTC时区跨天了");
            player.CrossDayTime = clock.GetUTCTimeStamp();
            entities.ForEach(entity => entity.CrossDayUtc());
        }
        if (NetTimeTool.ConvertToLocalDateTime(player.CrossDayLocalUtcTime).Date != clock.GetLocalNetTime().Date)
        {
            Trace("NetTimeTool 本地时区跨天了");
            player.CrossDayLocalUtcTime = clock.GetUTCTimeStamp();
            entities.ForEach(entity => entity.CrossDayLocal());
            EventListenerManager.Trigger(EGameEvet.NewDay);
        }
    }

    /// <summary>Has the next pass write every entity.</summary>
    public void MarkAllChanged() => entities.ForEach(entity => entity.SetChange());

    /// <summary>Writes every entity, changed or not.</summary>
    public void SaveAllData()
    {
        if (IsLoadAllLocalData)
            Save(entities);
    }

    /// <summary>Starts the player afresh, on the device and, when online, on the server.</summary>
    public void ClearAllData()
    {
        InitBaseEntity();
        InitAllData();
        SaveAllData();
    }

    /// <summary>The save loop's step, run every frame.</summary>
    internal void Update()
    {
        if (Pointer.WasPressed || Keyboard.Stroke != default)
            lastTouch = Clock.RealTime;
        if (!IsInit || !IsLoadAllLocalData || !IsUpdateChange || Clock.RealTime - lastUpdateTime <= UpdateInterval)
            return;
        lastUpdateTime = Clock.RealTime;
        Guard.Run(CorssDayLogic);
        Guard.Run(LoginManager.Instance.CheckDate);
        var changed = entities.FindAll(entity => entity.IsChange);
        Save(changed);
        changed.ForEach(entity => entity.SetChange(false));
        // One refusal may be a passing lock.
        SaveWarning.Show(Prefs.FailedCommits > 1);
    }

    private void Save(List<BaseEntity> toSave)
    {
        toSave = CommitChanges(toSave);
        if (!IsLoadAllOnlineData || toSave.Count == 0)
            return;
        var upload = isServerBehind ? entities : toSave;
        isServerBehind = false;
        SaveDataEntityToServer(upload, reply => isServerBehind |= reply?.IsSus() != true);
    }

    private void StartTracking()
    {
        IsUpdateChange = true;
        InitAllData();
        entities.ForEach(entity => Guard.Run(entity.FinishInterrupted));
        Guard.Run(OwedRewards.PayLeftovers);
        CorssDayLogic();
        LoginManager.Instance.GetUserDataSuccess();
    }

    private void Trace(string message)
    {
        if (IsDebug)
            DebugEx.Log(message);
    }
}
