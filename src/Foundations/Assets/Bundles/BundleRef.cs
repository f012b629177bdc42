/*
 * Counts the clients of one bundle and ties its life to that count. Retain and Release pass the
 * client to the direct dependencies first, then to the bundle's own Reference. Load opens the file
 * and reports the outcome to the holders, and the release that leaves no holder unloads the
 * bundle, after which the object is spent.
 */
namespace Veltrane.Game.Assets;

/// <summary>One registered bundle, with its direct dependencies and the assets that hold it.</summary>
public sealed class BundleRef : IReferenceHost
{
    private readonly BundleCache _bundleCache;
    private readonly Action<BundleRef> _removeBundleRefHandler;
    private bool _unloaded;

    internal BundleRef(
        string path,
        string filePath,
        BundleRef[] dependencies,
        BundleCache cache,
        Action<BundleRef> onUnloaded
    )
    {
        this.path = path;
        this.filePath = filePath;
        this.dependencies = dependencies;
        reference = new Reference(this);
        _bundleCache = cache;
        _removeBundleRefHandler = onUnloaded;
    }

    public string path { get; }
    public string filePath { get; }
    public BundleRef[] dependencies { get; }
    public AssetBundle? assetBundle { get; private set; }
    public Reference reference { get; }
    public bool toggle { get; set; } = true;
    public bool IsLoaded { get; private set; }
    public float progress => IsLoaded ? 1 : 0;

    string IReferenceHost.LoadError => $"AssetPipeline: Bundle load error {filePath}";

    public void Retain(object client, Action<bool>? onComplete)
    {
        foreach (var dependency in dependencies)
            dependency.Retain(client, null);

        reference.Retain(client, onComplete);
        // Load's own report has already gone out by now, so a client that joins later is answered
        // through Executor.
        if (IsLoaded)
            Executor.Run(Notify);
    }

    public void Release(object client)
    {
        if (_unloaded)
        {
            Log.Error($"Bundle: Unload {filePath} failed!");
            return;
        }

        foreach (var dependency in dependencies)
            dependency.Release(client);

        reference.Release(client);
        if (reference.refCount == 0)
            Unload();
    }

    internal void Load()
    {
        assetBundle = _bundleCache.LoadFromFile(filePath);
        // Marks the attempt as over, not as successful: when the file cannot be opened,
        // assetBundle is null while progress is 1.
        IsLoaded = true;
        Notify();
    }

    private void Notify()
    {
        // A call handed to Executor may run after the last release. By then assetBundle is null,
        // and it would be reported as a failed load.
        if (_unloaded)
            return;

        if (assetBundle is null)
            Log.Error($"Bundle: Load bundle {filePath} failed!");
        reference.Notify(assetBundle is not null);
    }

    private void Unload()
    {
        _bundleCache.UnloadAsync(filePath, assetBundle);
        _removeBundleRefHandler(this);
        assetBundle = null;
        IsLoaded = false;
        _unloaded = true;
    }
}
