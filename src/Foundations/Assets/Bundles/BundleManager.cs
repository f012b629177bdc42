/*
 * LoadAsync registers one BundleRef for each path and queues it after its dependencies; OnUpdate
 * opens the head of the queue and lets the cache drop an expired bundle. Later callers for the
 * path share the registered BundleRef. Once RemoveBundleRef has run for it, the path is forgotten
 * and the next LoadAsync makes a new one.
 */
namespace Veltrane.Game.Assets;

/// <summary>
/// Registers bundles with their dependencies and opens one of them each frame. Opening reads only
/// an index and ends within the frame, so the pace of loading never depends on the disk.
/// </summary>
public sealed class BundleManager : HolmarSingleton<BundleManager>
{
    private readonly Dictionary<string, BundleRef> _bundleRefDict = [];
    private readonly List<BundleRef> _bundleRefList = [];
    private readonly List<BundleRef> _waitingQueue = [];
    private readonly BundleCache _bundleCache = new();

    /// <summary>Queues the bundle behind its dependencies. The caller retains it.</summary>
    public BundleRef LoadAsync(string bundlePath)
    {
        if (_bundleRefDict.TryGetValue(bundlePath, out var registered))
            return registered;

        var versions = VersionManager.Instance;
        // Dependencies queue themselves first: if a needs b and b needs c, the queue receives c,
        // b, a, which open in three successive updates. The recursion relies on dependencies
        // without cycles.
        var dependencies = Array.ConvertAll(versions.GetDirectDependenciesPath(bundlePath), LoadAsync);
        var filePath = versions.GetBestFitAssetBundleFileMD5Path(bundlePath);
        // Only a warning: the bundle is registered and queued all the same.
        if (filePath.Length == 0)
            Log.Warning($"Bundle: BundlePath {bundlePath} has no filePath!");

        var bundle = new BundleRef(bundlePath, filePath, dependencies, _bundleCache, RemoveBundleRef);
        _bundleRefDict.Add(bundlePath, bundle);
        _bundleRefList.Add(bundle);
        _waitingQueue.Add(bundle);
        return bundle;
    }

    public void UnloadAsync(string? bundlePath, object? client)
    {
        if (string.IsNullOrEmpty(bundlePath))
            Log.Error("Bundle: UnloadAsync bundlePath parameter couldn't be null or empty!");
        else if (client is null)
            Log.Error("Bundle: UnloadAsync client parameter couldn't be null!");
        else if (_bundleRefDict.TryGetValue(bundlePath, out var bundle))
            bundle.Release(client);
        else
            Log.Error($"Bundle: UnloadAsync bundlePath {bundlePath} didn't found!");
    }

    public void UnloadUnusedImmediately() => _bundleCache.UnloadAllImmediately();

    public IReadOnlyList<BundleRef> GetBundleRefList() => _bundleRefList;

    protected override void OnUpdate()
    {
        if (_waitingQueue is [var next, ..])
        {
            // Removed before Load, so that a load that throws is not tried again in each frame
            // ahead of the others.
            _waitingQueue.RemoveAt(0);
            next.Load();
        }
        _bundleCache.Update();
    }

    private void RemoveBundleRef(BundleRef bundle)
    {
        _bundleRefDict.Remove(bundle.path);
        _bundleRefList.Remove(bundle);
        // A bundle removed before its turn is then not opened at all.
        _waitingQueue.Remove(bundle);
    }
}
