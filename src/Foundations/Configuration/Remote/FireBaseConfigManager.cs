using Newtonsoft.Json;

namespace Veltrane.Game.Configuration;

/// <summary>
/// Merges remote values, keyed by form name, into the tables as they were loaded. Values cached by an earlier run
/// apply at once; fresh ones only while the game is still starting, so tables never change under a player.
/// </summary>
public sealed class FireBaseConfigManager : DravikSingletion<FireBaseConfigManager>
{
    private readonly Dictionary<string, Func<string, bool>> setters = [];

    public IRemoteConfig Service { get; set; } = new LocalRemoteConfig();

    /// <summary>The data of each form as it was loaded, which every merge starts from.</summary>
    public Dictionary<string, object> OrginData { get; } = [];

    /// <summary>Whether freshly fetched values were merged in this run.</summary>
    public bool IsLoadOnlineConfig { get; private set; }

    /// <summary>Told how many freshly fetched values were merged.</summary>
    public Action<int>? OnFreshValues { get; set; }

    private static bool IsStartingUp => GameMain.CurGameFsmState == EGameFsmState.Login;

    /// <summary>Opens a loaded form to the override.</summary>
    public void AddOrginData(string name, Func<string, bool> setRemoteData, object data)
    {
        OrginData[name] = data;
        setters[name] = setRemoteData;
    }

    public void InitConfig()
    {
        if (GameSetting.Instance.IsEnableGmMode)
            Service.IsDeveloperMode = true;
        DebugEx.Log($"FireBase IsDeveloperMode...{Service.IsDeveloperMode}");
        IsLoadOnlineConfig = false;
        MemgerConfig(isOnline: false);
        FetchDataAsync();
    }

    public void FetchDataAsync()
    {
        DebugEx.Log("FireBase 开始拉取远程配置表...");
        Service.Fetch(FetchComplete);
    }

    private void FetchComplete(Task task)
    {
        var status =
            $"Status:{task.Status} Exception:{task.Exception}  IsCompleted{task.IsCompleted} IsFaulted{task.IsFaulted} IsCanceled{task.IsCanceled}";
        DebugEx.Log($"FireBase 获取配置返回  {status}");
        if (!task.IsCompletedSuccessfully)
        {
            DebugEx.LogError($"FireBase 获取配置失败  {status}");
        }
        else if (!IsStartingUp)
        {
            Service.Activate(() =>
                DebugEx.Log($"FireBase 玩家不在Login状态，配置表数量{Service.Values.Count}个已缓存，下次启动生效")
            );
        }
        else
        {
            DebugEx.Log("FireBase 获取最新配置成功，开始覆盖本地配置...");
            MemgerConfig(isOnline: true);
        }
    }

    private void MemgerConfig(bool isOnline) => Service.Activate(() => MergeAll(isOnline));

    private void MergeAll(bool isOnline)
    {
        var prefix = $"FireBase isOnline{isOnline}";
        var values = Service.Values;
        DebugEx.Log($"{prefix} 开始合并配置表  数量：{values.Count} ");
        foreach (var (key, remote) in values)
            Merge(prefix, key, remote);

        if (isOnline)
        {
            OnFreshValues?.Invoke(values.Count);
            IsLoadOnlineConfig = true;
        }
        DebugEx.Log($"{prefix} 合并配置表完成 数量：{values.Count}");
    }

    private void Merge(string prefix, string key, string remote)
    {
        if (!OrginData.TryGetValue(key, out var data))
        {
            DebugEx.LogError($"{prefix} Config{key},没有初始数据");
            return;
        }

        var loaded = JsonConvert.SerializeObject(data);
        var merged = TolvikTools.MergeJson(loaded, remote);
        if (merged.Length == 0)
        {
            DebugEx.LogError(
                $"{prefix} 合并配置 Key:{key} 异常  \nremote\n{remote}\nMerge\n{merged}\norgin\n{loaded}  "
            );
            return;
        }

        try
        {
            var applied = setters[key](merged);
            DebugEx.Log($"{prefix} 合并配置 Key:{key}  {applied}  \nremote\n{remote}");
        }
        catch (Exception rejection)
        {
            // Whatever is wrong with one table's value, the other tables and the activities must not wait on it.
            Log.Error($"{prefix} Key:{key} {rejection}");
        }
    }
}
