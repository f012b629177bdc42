namespace Veltrane.Game.Data;

// The copy on the device.
public sealed partial class SaveDataManager
{
    /// <summary>What happens later than this after the last touch, the game has done by itself.</summary>
    private const float SecondsUntilAlone = 120;

    private readonly HashSet<BaseEntity> waitingForPass = [];

    /// <summary>When the player last pressed anything. A start counts.</summary>
    private float lastTouch = Clock.RealTime;

    public void LoadAllLocalData(Action? finish = null)
    {
        // A save that counts its changes holds every entity.
        var isWhole = Prefs.Has(nameof(GameInterface.SaveVersion));
        foreach (var entity in entities.ToList())
        {
            var key = entity.EnumInterface;
            if (ReadLocal(key, entity.GetType(), entity.DeserializationData) is { } stored)
                SetMemoryData(stored);
            else if (isWhole || Prefs.Has($"{key}"))
                Prefs.SetInt(LostMark($"{key}"), 1);
        }
        if (!isWhole)
            SaveDataEntityToLocal(entities);
        IsLoadAllLocalData = true;
        InitAllData();
        EventListenerManager.Trigger(EGameEvet.LoadAllLocalDataOver);
        finish?.Invoke();
    }

    /// <summary>Hands an entity to the store. It reaches the disk with the rest of the next save pass.</summary>
    /// <returns>Whether the store held something else.</returns>
    public bool SaveDataEntityToLocal(BaseEntity? entity)
    {
        if (entity == null)
            return false;
        var (key, text) = (entity.EnumInterface.ToString(), TolvikTools.SerializationObjectToBase64Json(entity));
        var isChanged = Prefs.GetString(key) != text;
        Prefs.SetString(key, text);
        return isChanged;
    }

    public void SaveDataEntityToLocal(List<BaseEntity> list) => list.ForEach(entity => SaveDataEntityToLocal(entity));

    /// <summary>The same for an entity outside the list that changes too often to be encoded each time.</summary>
    public void SaveWithNextPass(BaseEntity entity) => waitingForPass.Add(entity);

    public string GetDataJsonDataFromLocal(GameInterface key) => Prefs.GetString(key.ToString());

    /// <summary>Null when nothing is stored, or nothing that can be read.</summary>
    public T? GetDataEntityFromLocal<T>(GameInterface key)
        where T : BaseEntity => ReadLocal(key, typeof(T), TolvikTools.DeserializeBase64JsonToObject<T>) as T;

    /// <summary>
    /// Counts what the player has done. A new day, and the end of an activity's run, change the save on every device by
    /// themselves, and the server's gifts go along with either copy.
    /// </summary>
    /// <returns>What the server has to be sent.</returns>
    private List<BaseEntity> CommitChanges(List<BaseEntity> list)
    {
        var changed = list.FindAll(SaveDataEntityToLocal);
        var version = SaveVersionEntity.Current;
        if (IsUpdateChange && Clock.RealTime - lastTouch < SecondsUntilAlone && changed.Exists(IsProgress))
        {
            version.Count(DeviceDataEntity.Current.DeviceId ?? "");
            list = [.. list.Union([version])];
        }
        CommitLocally([version]);
        return list;

        static bool IsProgress(BaseEntity entity) => entity is MapDataEntity or PlayerItemDataEntity;
    }

    /// <summary>One transaction, which also carries whatever an earlier pass could not write.</summary>
    private void CommitLocally(List<BaseEntity> list)
    {
        SaveDataEntityToLocal([.. list, .. waitingForPass]);
        waitingForPass.Clear();
        Prefs.Commit();
    }

    private BaseEntity? ReadLocal(GameInterface key, Type type, Func<string, BaseEntity?> decode)
    {
        var stored = GetDataJsonDataFromLocal(key);
        if (stored.Length == 0)
            return null;
        if (TryDecode(key, type, () => decode(stored) ?? throw new FormatException("It is empty."), out var entity))
            return entity;
        KeepDamagedText(key, stored);
        return null;
    }

    /// <summary>
    /// Tells of an entity that has started from its defaults because its stored value was missing or could not be read.
    /// It is saved with those, and stays until the game is next online.
    /// </summary>
    private static string LostMark(string key) => $"{key}.lost";

    private static bool IsLost(string key) => Prefs.Has(LostMark(key));

    private static void KeepDamagedText(GameInterface key, string text)
    {
        var backupKey = Enumerable
            .Range(1, int.MaxValue)
            .Select(number => $"{key}.damaged-{number}")
            .First(candidate => Prefs.GetString(candidate, text) == text);
        Prefs.SetString(backupKey, text);
    }

    private static bool TryDecode(GameInterface key, Type type, Func<BaseEntity?> decode, out BaseEntity? entity)
    {
        try
        {
            entity = decode();
            return true;
        }
        catch (Exception error)
        {
            Log.Error($"The saved value {key} cannot be read as {type.Name}: {error.Message}");
            entity = null;
            return false;
        }
    }
}
