/*
 * Static calls on the running manager turn an asset path into a shared AssetRef, and OnUpdate
 * moves the loads on. LoadAsync finds or creates the entry and puts the request in the answer
 * queue; the entry retains its bundle and joins _loadQueue once that is open. OnUpdate then takes
 * the assets out and delivers the answers that are due. Init has to succeed before the first load,
 * and an accepted load is paired with an UnloadAsync for the same path and client.
 */
namespace Veltrane.Game.Assets;

/// <summary>
/// The door to everything in the bundles. It keeps one entry for each asset path, counts the
/// references of its clients, and gives the bundle back when the last of them lets go.
/// </summary>
public sealed class AssetManager : HolmarSingleton<AssetManager>
{
    /// <summary>
    /// Holds the same entries as _assetDict, so the two change together in AddAssetRef and
    /// RemoveAssetRef. GetAssetRefList hands out this live list.
    /// </summary>
    private readonly List<AssetRef> _assetList = [];
    private readonly Dictionary<string, AssetRef> _assetDict = [];
    private readonly List<AssetRef> _loadQueue = [];
    private readonly AnswerQueue _answers = new();
    private bool _initialized;
    private bool _isQuitting;

    /// <summary>While set, entries are never unloaded. The game leaves it off.</summary>
    public static bool EnableEditorSimulation { get; set; }

    /// <summary>
    /// Null once quitting has begun, which makes the static init, load and unload calls return
    /// without doing anything or answering their callbacks.
    /// </summary>
    private static AssetManager? Running => Instance is { _isQuitting: false } manager ? manager : null;

    public static void Init(Action<bool> onComplete, bool enableUpdate = false, string[]? activeVariant = null)
    {
        if (Running is { } manager)
            VersionManager.Instance.Init(
                success => manager.OnVersionManagerInitiaized(success, onComplete),
                enableUpdate,
                activeVariant
            );
    }

    /// <summary>
    /// Loads an asset for a client, which holds it until a matching <see cref="UnloadAsync"/>.
    /// Requests are answered in a later frame, in the order in which they were made.
    /// </summary>
    public static void LoadAsync<T>(string? assetPath, object? client, Action<bool, AssetRef?>? onLoadAssetComplete)
        where T : class
    {
        if (Running is not { } manager)
            return;

        // The callback is checked first because the later refusals answer through it, before
        // LoadAsync returns. An existing entry gets the simulation flag, since it may have no
        // clients and yet still hold its bundle, which must not be retained twice. A new entry
        // gets false, so that its bundle is retained.
        if (onLoadAssetComplete is null)
            Log.Error("AssetManager: LoadAsync method parameter couldn't be null or empty!");
        else if (onLoadAssetComplete.Method.IsStatic)
            Refuse("AssetManager: LoadAsync couldn't use static method", onLoadAssetComplete);
        else if (client is null)
            Refuse("AssetManager: LoadAsync client parameter couldn't be null!", onLoadAssetComplete);
        else if (string.IsNullOrEmpty(assetPath))
            Refuse("AssetManager: AssetPath is null or empty!", onLoadAssetComplete);
        else if (!manager._initialized)
            Refuse("AssetManager: Initialize is not finished!", onLoadAssetComplete);
        else if (manager._assetDict.TryGetValue(assetPath, out var entry))
            manager._answers.Retain(entry, client, onLoadAssetComplete, EnableEditorSimulation);
        else
            manager._answers.Retain(manager.AddAssetRef(assetPath, typeof(T)), client, onLoadAssetComplete, false);
    }

    public static void UnloadAsync(string? assetPath, object? client)
    {
        if (Running is not { } manager)
            return;

        if (string.IsNullOrEmpty(assetPath))
            Log.Error("Asset: UnloadAsync assetPath parameter couldn't be null or empty!");
        else if (client is null)
            Log.Error("Asset: UnloadAsync client parameter couldn't be null!");
        else if (manager._assetDict.TryGetValue(assetPath, out var entry))
            entry.Release(client, EnableEditorSimulation);
        else
            Log.Error($"Asset: UnloadAsync assetPath {assetPath} couldn't be found!");
    }

    public static IReadOnlyList<AssetRef>? GetAssetRefList() => Running?._assetList;

    public static void UnloadUnusedImmediately() => BundleManager.Instance.UnloadUnusedImmediately();

    /// <summary>Whether the asset can be loaded from local files.</summary>
    public bool IsExitAsset(string? assetPath) => VersionManager.Instance.GetAssetAndAllDependencyExit(assetPath);

    protected override void OnUpdate()
    {
        // The head is read afresh on each turn and removed before it finishes, so entries queued
        // meanwhile are handled too.
        while (_loadQueue is [var entry, ..])
        {
            _loadQueue.RemoveAt(0);
            entry.FinishLoad();
        }
        // Comes after the loads, so a result from this frame can go out at once if its request is
        // older: asked for in frame 10, it is answered in frame 11 at the soonest.
        _answers.Deliver();
    }

    protected override void OnQuit() => _isQuitting = true;

    private static void Refuse(string reason, Action<bool, AssetRef?> callback)
    {
        Log.Error(reason);
        callback(false, null);
    }

    private void OnVersionManagerInitiaized(bool success, Action<bool> onComplete)
    {
        // Set before the callback, which may therefore start loading straight away. A later failed
        // Init leaves it set.
        _initialized |= success;
        onComplete(success);
        if (!success)
            Log.Error("Asset: VersionManager initialize failed!");
    }

    private AssetRef AddAssetRef(string assetPath, Type type)
    {
        var bundlePath = VersionManager.Instance.GetAssetBundlePath(assetPath);
        if (bundlePath.Length == 0)
            Log.Error($"Asset: {assetPath} does not exist in assetbundle!");

        // Without a bundle the entry is still made, and its clients get an ordinary failed answer
        // in their turn.
        var bundle = bundlePath.Length == 0 ? null : BundleManager.Instance.LoadAsync(bundlePath);
        var entry = new AssetRef(assetPath, type, bundle, _loadQueue.Add, RemoveAssetRef);
        _assetList.Add(entry);
        _assetDict.Add(assetPath, entry);
        return entry;
    }

    private void RemoveAssetRef(AssetRef entry)
    {
        _assetDict.Remove(entry.assetPath);
        _assetList.Remove(entry);
        // Keeps OnUpdate from finishing an entry whose last client let go while it waited in the
        // queue.
        _loadQueue.Remove(entry);
    }
}
