/*
 * Turns bundle and asset names into files on the device by looking them up in the base and current
 * maps. Init comes first: with updates off it reads the local maps and answers its callback before
 * it returns, and with updates on it starts the update, which answers later through Complete. Name
 * and dependency queries go to ActiveMap, while the search for a downloaded file uses the current
 * map in both modes.
 */
using static Veltrane.Game.Assets.AssetBundleMap;

namespace Veltrane.Game.Assets;

/// <summary>
/// Judged by the current map alone: a bundle that only the base map lists is Unlisted.
/// </summary>
public enum BundleState
{
    Unlisted = 0,
    Present = 1,
    NeedsDownload = 2,
}

/// <summary>
/// Decides which copy of each bundle the game opens, from the map that came with the game (base)
/// and the map in force now (current), and tells which bundles are still to be downloaded.
/// </summary>
public sealed partial class VersionManager : HolmarSingleton<VersionManager>
{
    private bool _enableUpdate;
    private Action<bool>? _completeCallback;
    private string[]? _activeVariant;

    public AssetBundleMapProvider BaseBundleMapProvider { get; } = new();
    public AssetBundleMapProvider PreviousBundleMapProvider { get; } = new();
    public AssetBundleMapProvider CurrentBundleMapProvider { get; } = new();

    private static string BuiltInMapPath => ABUtility.GetStreamingAssetsFilePath(ABUtility.AssetBundleMapBundleName);
    private static string DownloadedMapPath => ABUtility.GetPersistentDataFilePath(ABUtility.AssetBundleMapBundleName);

    /// <summary>
    /// With updates off, names and dependencies come from the base map even when InitLocalMaps has
    /// also loaded a downloaded map into the current one.
    /// </summary>
    private AssetBundleMapProvider ActiveMap => _enableUpdate ? CurrentBundleMapProvider : BaseBundleMapProvider;

    public void Init(Action<bool>? callback, bool enableUpdate, string[]? activeVariant = null)
    {
        // Refused before anything is stored, so a bad call leaves an earlier set-up as it was.
        if (callback is null)
        {
            DebugEx.LogError("Version: Callback must not be null!");
            return;
        }

        DebugEx.Log($"Version: built-in bundles in {ABUtility.GetStreamingAssetsFileDir()}");
        (_completeCallback, _enableUpdate, _activeVariant) = (callback, enableUpdate, activeVariant);
        if (!enableUpdate)
        {
            Complete(InitLocalMaps());
            return;
        }
        PrepareUpdate();
        StartUpdate();
    }

    public string[] GetCurrentVariant() => _activeVariant ?? ABUtility.AssetBundleVariant;

    public string GetAssetBundlePath(string? assetPath) => ActiveMap.GetAssetBundlePath(assetPath);

    public AssetBundleItem? GetAssetBundleItem(string bundlePath) => ActiveMap.GetAssetBundleItem(bundlePath);

    public string[] GetDirectDependenciesPath(string bundlePath) => ActiveMap.GetDirectDependencies(bundlePath);

    /// <summary>
    /// A bundle that the active map does not list may still have come with the game, so its
    /// dependencies are then taken from the base map.
    /// </summary>
    public string[] GetAllDependencyPath(string bundlePath) =>
        (ActiveMap.GetAssetBundleExist(bundlePath) ? ActiveMap : BaseBundleMapProvider).GetAllDependencies(bundlePath);

    /// <summary>The downloaded copy when it is there, else the built-in one, else the empty text.</summary>
    public string GetBestFitAssetBundleFileMD5Path(string bundlePath)
    {
        if (FindDownloadedCopy(bundlePath) is { } downloaded)
            return downloaded;

        // This path is put together from the map without a look at the disk; only the downloaded
        // copy is known to exist.
        var builtIn = BaseBundleMapProvider.GetAssetBundleFilePathWithMD5(bundlePath);
        return builtIn.Length == 0 ? "" : ABUtility.GetStreamingAssetsFilePath(builtIn);
    }

    public bool GetAssetBundleAndAllDependencyExit(string? bundlePath) =>
        !string.IsNullOrEmpty(bundlePath)
        && HasCopy(bundlePath)
        && Array.TrueForAll(GetAllDependencyPath(bundlePath), HasCopy);

    public bool GetAssetAndAllDependencyExit(string? assetPath) =>
        GetAssetBundleAndAllDependencyExit(GetAssetBundlePath(assetPath));

    /// <summary>
    /// Paths that the active map does not list are dropped. Each bundle precedes its dependencies
    /// and repeats are removed: if A and B both need C, asking for A and B gives A, C, B.
    /// </summary>
    public List<string> GetAllAssetBundleNameWithDPByAssetBundlePath(IEnumerable<string> bundlePaths) =>
        [
            .. bundlePaths
                .Where(ActiveMap.GetAssetBundleExist)
                .SelectMany(path => GetAllDependencyPath(path).Prepend(path))
                .Distinct(),
        ];

    public List<string> GetAllAssetBundleNameWithDPByAssetPath(params IEnumerable<string> assetPaths) =>
        GetAllAssetBundleNameWithDPByAssetBundlePath(assetPaths.Select(GetAssetBundlePath));

    public BundleState GetAssetBundlePathState(string bundlePath)
    {
        var current = CurrentBundleMapProvider.GetAssetBundleFilePathWithMD5(bundlePath);
        if (current.Length == 0)
            return BundleState.Unlisted;

        // Equal names mean equal MD5s, so the copy that came with the game is current and the disk
        // is not searched. If they differ, only a downloaded file under the new name makes the
        // bundle Present.
        var isBuiltIn = current == BaseBundleMapProvider.GetAssetBundleFilePathWithMD5(bundlePath);
        return isBuiltIn || FindDownloadedCopy(bundlePath) is not null
            ? BundleState.Present
            : BundleState.NeedsDownload;
    }

    /// <summary>
    /// Dependencies are checked as well, so a bundle that is itself present can still bring missing
    /// ones into the list.
    /// </summary>
    public List<string> GetDownAssetBundleListByABPath(IEnumerable<string> bundlePaths) =>
        GetAllAssetBundleNameWithDPByAssetBundlePath(bundlePaths)
            .FindAll(path => GetAssetBundlePathState(path) == BundleState.NeedsDownload);

    public List<string> GetDownAssetBundleListByFilePath(IEnumerable<string> assetPaths) =>
        GetDownAssetBundleListByABPath(assetPaths.Select(GetAssetBundlePath));

    /// <summary>
    /// Any built-in version will do, even one that the current map has replaced: this tells whether
    /// the bundle can be opened, not whether it is up to date.
    /// </summary>
    private bool HasCopy(string bundlePath) =>
        BaseBundleMapProvider.GetAssetBundleExist(bundlePath) || FindDownloadedCopy(bundlePath) is not null;

    /// <summary>
    /// The file name includes the MD5, so a download of an older version is not found under the
    /// current name. The content is not hashed here.
    /// </summary>
    private string? FindDownloadedCopy(string bundlePath) =>
        CurrentBundleMapProvider.GetAssetBundleFilePathWithMD5(bundlePath) is { Length: > 0 } name
        && ABUtility.GetPersistentDataFilePath(name) is var path
        && File.Exists(path)
            ? path
            : null;

    private bool InitLocalMaps()
    {
        if (!BaseBundleMapProvider.Init(BuiltInMapPath))
        {
            DebugEx.LogError("InitBaseAssetBundle 失败");
            return false;
        }

        // The result stays true if this fails, since the base map is the one in use here. Clean-up
        // waits for a loaded current map, because the list of files to keep is drawn from it.
        if (GameSetting.Instance.IsEnableAssetsUpdate && InitCurrentAssetBundle())
            ClearHistory();
        return true;
    }

    /// <summary>
    /// Falls back to the built-in map when the downloaded one is missing or unreadable.
    /// </summary>
    private bool InitCurrentAssetBundle() =>
        (File.Exists(DownloadedMapPath) && CurrentBundleMapProvider.Init(DownloadedMapPath))
        || CurrentBundleMapProvider.Init(BuiltInMapPath);

    private void ClearHistory()
    {
        DebugEx.Log("清理历史资源");
        // An update that was broken off goes on from the bundles that it had fetched.
        var unfinished = new AssetBundleMapProvider();
        if (File.Exists(FetchedMapPath))
            unfinished.Init(FetchedMapPath);
        // These are the files to be spared in the download folder; any new kind of file stored
        // there has to be added, or the clean-up may remove it.
        var kept = CurrentBundleMapProvider
            .GetAllAssetBundleItems()
            .Concat(unfinished.GetAllAssetBundleItems())
            .Select(item => ABUtility.GetPersistentDataFilePath(item.GetAssetBundleFilePathWithMD5()))
            .Concat([DownloadedMapPath, VersionPath, FetchedMapPath]);
        IoUtility.DeleteUselessFilesAndDirectories(ABUtility.GetPersistentDataDir(), kept);
    }

    private void Complete(bool success)
    {
        var callback = _completeCallback;
        // Cleared before the call, so that the callback runs once for each Init and may itself
        // call Init without its new callback being lost.
        _completeCallback = null;
        callback?.Invoke(success);
    }
}
