using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Veltrane.Game.Configuration;

/// <summary>
/// Merges remote values, keyed by form name, into the tables as they were loaded. Values cached by an earlier run
/// apply at once; fresh ones only while the game is still starting, so tables never change under a player. A value that
/// its table refuses costs only itself.
/// </summary>
public sealed class FireBaseConfigManager : DravikSingletion<FireBaseConfigManager>
{
    private readonly Dictionary<string, Func<string, bool>> setters = [];

    /// <summary>The forms that have been merged in this run, and go back to what was loaded when their value is withdrawn.</summary>
    private readonly HashSet<string> overridden = [];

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
        overridden.UnionWith(values.Keys);
        foreach (var key in overridden)
            Merge(prefix, key, values.GetValueOrDefault(key, "{}"));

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
            merged = loaded;
        }

        if (Refusal(key, merged) is { } refusal)
        {
            Log.Error($"{prefix} Key:{key} {refusal}");
            MergeUsable(key, loaded, remote);
        }
        DebugEx.Log($"{prefix} 合并配置 Key:{key}  \nremote\n{remote}");
    }

    /// <summary>Puts a form's data in force. If it is refused, gives the reason, and the data before it stay.</summary>
    private Exception? Refusal(string key, string data)
    {
        try
        {
            setters[key](data);
            return null;
        }
        catch (Exception refusal)
        {
            // Whatever is wrong with one table's value, the other tables and the activities must not wait on it.
            return refusal;
        }
    }

    /// <summary>Merges the values of a refused override that the form can use, and names the others.</summary>
    private void MergeUsable(string key, string loaded, string remote)
    {
        var usable = loaded;
        Refusal(key, loaded);
        Try([.. JObject.Parse(remote).Properties().SelectMany(ValuesOf)]);

        void Try(JObject[] values)
        {
            var merged = TolvikTools.MergeJson(usable, $"{Join(values)}");
            if (Refusal(key, merged) is not { } refusal)
                usable = merged;
            else if (values.Length == 1)
                Log.Error($"{key} cannot use {values[0].ToString(Formatting.None)}: {refusal.Message}");
            else
            {
                Try(values[..(values.Length / 2)]);
                Try(values[(values.Length / 2)..]);
            }
        }

        static JObject Join(JObject[] values)
        {
            var all = new JObject();
            Array.ForEach(values, all.Merge);
            return all;
        }

        // A sheet holds its values directly, and a table holds rows of them.
        static IEnumerable<JObject> ValuesOf(JProperty entry) =>
            entry.Value is JObject row
                ? row.Properties().Select(member => new JObject(new JProperty(entry.Name, new JObject(member))))
                : [new JObject(entry)];
    }
}
