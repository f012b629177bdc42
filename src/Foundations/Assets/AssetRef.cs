/*
 * Counts the clients of one asset and stands as a single client towards its bundle. The first
 * Retain starts the load; the bundle's answer reaches OnLoadComplete, which queues the entry with
 * its owner, and FinishLoad then takes the asset out and notifies. Outside editor simulation the
 * last Release gives the bundle back and removes the entry from its owner, so a later request
 * needs a new one.
 */
namespace Veltrane.Game.Assets;

/// <summary>One requested asset: its bundle, its clients and, once loaded, the object itself.</summary>
public sealed class AssetRef : IReferenceHost
{
    private readonly Action<AssetRef> _loadAssetHandler;
    private readonly Action<AssetRef> _removeAssetRefHandler;
    /// <summary>
    /// True once loading has ended, with or without an asset; a null asset is what marks the
    /// failure.
    /// </summary>
    private bool _loaded;

    internal AssetRef(
        string path,
        Type type,
        BundleRef? bundle,
        Action<AssetRef> onLoadStarted,
        Action<AssetRef> onUnloaded
    )
    {
        assetPath = path;
        assetType = type;
        bundleRef = bundle;
        reference = new Reference(this);
        _loadAssetHandler = onLoadStarted;
        _removeAssetRefHandler = onUnloaded;
    }

    public string assetPath { get; }
    public Type assetType { get; }
    public BundleRef? bundleRef { get; private set; }
    public object? asset { get; private set; }
    public Reference reference { get; }
    public bool toggle { get; set; } = true;
    public int refCount => reference.refCount;

    string IReferenceHost.LoadError => $"AssetPipeline: Asset load error {assetPath}";

    internal Reference.Item Retain(object client, Action<bool> onComplete, bool editorSimulation)
    {
        if (refCount == 0 && !editorSimulation)
        {
            bundleRef?.Retain(this, OnLoadComplete);
            _loaded = bundleRef is null;
        }

        var item = reference.Retain(client, onComplete);
        // No FinishLoad is coming for this client, so the notification is started here, after the
        // client has been added.
        if (_loaded)
            Executor.Run(Notify);
        return item;
    }

    internal void Release(object client, bool editorSimulation)
    {
        reference.Release(client);
        if (refCount > 0 || editorSimulation)
            return;

        bundleRef?.Release(this);
        _removeAssetRefHandler(this);
        bundleRef = null;
        asset = null;
        _loaded = false;
    }

    /// <summary>Takes the asset out of its loaded bundle and tells the waiting clients.</summary>
    internal void FinishLoad()
    {
        asset = bundleRef?.assetBundle?.LoadAsset(assetPath, assetType);
        _loaded = true;
        Notify();
    }

    private void Notify() => reference.Notify(asset is not null);

    private void OnLoadComplete(bool success)
    {
        // An opened bundle waits for the owner's next pass over its queue; a failed one has
        // nothing to wait for.
        if (success)
            _loadAssetHandler(this);
        else
            FinishLoad();
    }
}
