/*
 * Downloads again, into the cache folder, those bundles that have a file in the persistent data
 * and are not built in. Init cleans the folder, queues the bundles and starts; it returns early
 * when asset updates are switched off or it has already run. From then on the base class handles
 * interruptions, until the step is Complete.
 */
namespace Veltrane.Game.Updates;

/// <summary>Fetches fresh copies of the downloaded bundles into the cache folder, without any window. The game does not start it.</summary>
public sealed class SilentUpdateManager : BundleUpdater<SilentUpdateManager>
{
    private bool _initialized;

    public bool IsComplete => _step == Step.Complete;

    public void Init()
    {
        if (!GameSetting.Instance.EnableAssetsUpdate)
            return;
        if (_initialized)
        {
            DebugEx.Log("InGameUpdateManager 已初始化");
            return;
        }

        _initialized = true;
        // Both arguments are ignored, so IsComplete also turns true after a finish that reports
        // failure.
        _downloader.onFinished = (_, _) => _step = Step.Complete;
        NetworkMonitor.Instance.AddListener(this);
        InitNeedDownlodAssets();
        DebugEx.Log("InGameUpdateManager 初始化成功");
    }

    public override void StartUpdate()
    {
        // An empty queue is complete at once, without waiting for the downloader's event.
        if (_downloader.DownloadsCount > 0)
            StartDownload();
        else
            _step = Step.Complete;
    }

    /// <summary>
    /// There is no window to ask for a retry, so a lost connection is handled like a changed one.
    /// </summary>
    protected override void OnConnectionLost() => Resume();

    private void InitNeedDownlodAssets()
    {
        var (versions, cache) = (VersionManager.Instance, ABUtility.GetTemporaryCacheDir());
        IoUtility.DeleteUselessFilesAndDirectories(cache, []);
        var downloaded = versions
            .CurrentBundleMapProvider.GetAllAssetBundleItems()
            .Where(bundle =>
                !versions.IsBuiltIn(bundle)
                && File.Exists(ABUtility.GetPersistentDataFilePath(bundle.GetAssetBundleFilePathWithMD5()))
            );
        if (_downloader.AddBundles(downloaded, cache))
            StartUpdate();
        DebugEx.Log("InitNeedDownlodAssets");
    }
}
