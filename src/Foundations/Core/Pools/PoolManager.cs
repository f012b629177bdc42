namespace Veltrane.Game.Core;

/// <summary>
/// Makes scene objects from templates named in the registries and takes them back for reuse. An idle
/// instance is handed out inside the request; a new one arrives in a later frame.
/// </summary>
public sealed partial class PoolManager : HolmarSingleton<PoolManager>
{
    private const int _timerStep = 5;
    private static readonly Vector3 OffScreen = new(10000, 10000, 0);

    private readonly Node _poolManagerRoot = new("Root") { Active = false };
    private readonly OrderedDictionary<string, PrefabPool> _prefabPools = [];

    private static float LifeTimer => Config.Instance.PrefabLifeTimer;

    /// <summary>
    /// Hands out an instance under <paramref name="parent"/>. <paramref name="onFailed"/> is called instead when
    /// the name is empty, the template cannot be loaded, or it is a panel that exists already.
    /// </summary>
    public void GetPrefab(
        string? name,
        Node? parent,
        PrefabType type,
        Action<Node>? call = null,
        Action? onFailed = null
    )
    {
        if (string.IsNullOrEmpty(name))
            onFailed?.Invoke();
        else
            PoolOf(name, type, EPoolLifeType.Time).Get(parent, call, onFailed);
    }

    /// <summary>Hands out the instance's <typeparamref name="T"/>.</summary>
    public void GetPrefab<T>(string? name, Node? parent, PrefabType type, Action<T> call, Action? onFailed = null)
        where T : Component => GetPrefab(name, parent, type, instance => call(instance.Require<T>()), onFailed);

    /// <summary>Hands <paramref name="numStack"/> back with the instance, which is null for an empty name.</summary>
    public void GetPrefab(
        string? name,
        Node? parent,
        PrefabType type,
        Action<Node?, object?[]> call,
        object?[] numStack,
        Action? onFailed = null
    )
    {
        if (string.IsNullOrEmpty(name))
            call(null, numStack);
        else
            GetPrefab(name, parent, type, instance => call(instance, numStack), onFailed);
    }

    public string GetPrefabLoadAssetPath(PrefabType type, string name)
    {
        PrefabData? row = type switch
        {
            PrefabType.UI => UIDataGroup.ResolveData(name),
            PrefabType.Effect => EffectDataGroup.ResolveData(name),
            PrefabType.Sound => AudioDataGroup.ResolveData(name),
            PrefabType.Item => ItemDataGroup.ResolveData(name),
            PrefabType.Logic => LogicDataGroup.ResolveData(name),
            _ => null,
        };
        return row?.PrefabPath ?? name;
    }

    /// <summary>Takes an instance back. Its pool is found by its name, so users must not rename it.</summary>
    public void RetrunPrefab(Node? instance)
    {
        if (!instance.IsAlive())
            return;

        var pool = _prefabPools.GetValueOrDefault(instance.Name);
        if (pool?.Return(instance) == true)
            return;

        DebugEx.LogError(
            (pool is null ? "池子查找失败，该资源不受缓存池管理:" : "归还失败，未找到该资源") + instance.Name
        );
        ResourceManager.Instance.DestroyPrefab(instance, instance.Name);
    }

    public void RetrunPrefabs(List<Node> instances)
    {
        foreach (var instance in instances.ToArray())
            RetrunPrefab(instance);
        instances.Clear();
    }

    /// <summary>Tops the pool up to <paramref name="count"/> idle instances.</summary>
    public void PretreatmentPrefab(
        string? name,
        PrefabType type,
        int count,
        Action? finishCall = null,
        EPoolLifeType lifeType = EPoolLifeType.Time
    )
    {
        if (string.IsNullOrEmpty(name))
            finishCall?.Invoke();
        else
            PoolOf(name, type, lifeType).Pretreatment(count, finishCall);
    }

    /// <summary>Destroys what has been idle long enough. Called only on the map, so that a level never stalls.</summary>
    public void TyrDestoryPrefab()
    {
        foreach (var pool in _prefabPools.Values.ToArray())
            pool.Trim(LifeTimer);
    }

    public override void InitInstance()
    {
        Node.Position = OffScreen;
        _poolManagerRoot.SetParent(Node, keepWorld: false);
        CallEvery(0, _timerStep, UpdateCheck);
    }

    private void UpdateCheck()
    {
        foreach (var pool in _prefabPools.Values)
            pool.Age(_timerStep, LifeTimer);
    }

    private PrefabPool PoolOf(string name, PrefabType type, EPoolLifeType lifeType)
    {
        var path = GetPrefabLoadAssetPath(type, name);
        if (!_prefabPools.TryGetValue(path, out var pool))
            _prefabPools[path] = pool = new PrefabPool(name, path, type, lifeType, _poolManagerRoot);
        return pool;
    }
}
