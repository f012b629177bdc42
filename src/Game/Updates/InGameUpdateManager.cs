/*
 * Fetches the bundles that the device lacks while the player waits in front of a window.
 * AddDownLoad filters and queues them, opens GameAssetUpdatePanel and hands it StartUpdate, which
 * goes on to the download once the network is reachable. The downloader's events, wired in
 * InitInstance, feed the window through listener and end in OnComplete or OnRefused. Both of these
 * reach the caller's callback through Answer.
 */
using static Veltrane.Game.Assets.AssetBundleMap;

namespace Veltrane.Game.Updates;

/// <summary>Downloads during play, behind its window, what the start-up left out: later chapters, and a new player's first batch.</summary>
public sealed class InGameUpdateManager : BundleUpdater<InGameUpdateManager>
{
    private Action<bool>? _completeCallback;

    /// <summary>The window, while it is open.</summary>
    public IUpdater? listener { get; set; }

    private static VersionManager Versions => VersionManager.Instance;

    /// <summary>Once a run: the action that downloads what a new player still lacks, or null when that is nothing.</summary>
    public static Action? TakeNewUserDownload()
    {
        if (Versions is not { IsTriggerNewUserDownload: false, IsNewUser: true, IsAllUpdates: false })
            return null;
        // Marked before the list is known, so later calls return null even when nothing was
        // lacking or the returned action is not run.
        Versions.IsTriggerNewUserDownload = true;
        var paths = Versions.GetNeedUpdatedAsset().ConvertAll(bundle => bundle.ABPath);
        return paths.Count == 0 ? null : () => Instance.AddDownLoad(paths, Redraw);

        static void Redraw(bool success)
        {
            if (success)
                EventListenerManager.Trigger(EGameEvet.RefreshUIByDataChange, null);
        }
    }

    public override void InitInstance()
    {
        _downloader.onUpdate = (done, total, _) => listener?.OnProgress((float)done / Math.Max(total, 1));
        _downloader.onSingFinsh = (done, count) => listener?.OnUpdateComplete(done, count);
        _downloader.onFinished = OnComplete;
        _downloader.OnRefused = OnRefused;
        DebugEx.Log("InGameUpdateManager 初始化成功");
    }

    /// <param name="callBack">Told when all have arrived or cannot be had; not told when the player gives up.</param>
    public void AddDownLoad(IEnumerable<string> needDownLoad, Action<bool> callBack)
    {
        // A new request replaces the old one, whose callback is overwritten without an answer.
        _downloader.Clear();
        (_completeCallback, _step) = (callBack, Step.Wait);
        var isQueued = _downloader.AddBundles(PrepareDownloads(needDownLoad), ABUtility.GetPersistentDataDir());
        // With nothing to download no window opens, and the caller gets the result of AddBundles
        // at once.
        if (_downloader.DownloadsCount == 0)
        {
            Complete(isQueued);
            return;
        }

        NetworkMonitor.Instance.AddListener(this);
        UIManager.Instance.AddUI(
            nameof(GameAssetUpdatePanel),
            node =>
            {
                var panel = node.Require<GameAssetUpdatePanel>();
                panel.SetOpenPanelOver(StartUpdate).Init();
                ShowConnection(NetworkMonitor.IsReachable);
                panel.OnUpdateComplete(0, _downloader.DownloadsCount);
            }
        );
    }

    public override void StartUpdate()
    {
        listener?.OnStart();
        listener?.OnMessage("Getting version information...");
        _step = Step.CheckNet;
        ShowConnection(NetworkMonitor.IsReachable);
        // Offline the step stays CheckNet, which counts as under way, so a network change or the
        // retry button leads back here through Resume.
        if (NetworkMonitor.IsReachable)
            StartDownload();
    }

    public override void StopDownLoad()
    {
        base.StopDownLoad();
        NetworkMonitor.Instance.RemoveListener(this);
    }

    protected override void OnConnectionLost() => ShowConnection(false);

    protected override void Resume()
    {
        ShowConnection(NetworkMonitor.IsReachable);
        // Without a network the base is skipped, so a reachability change stays pending and a
        // return to the app does not restart the download.
        if (NetworkMonitor.IsReachable)
            base.Resume();
    }

    private static IEnumerable<AssetBundleItem> PrepareDownloads(IEnumerable<string> paths)
    {
        DebugEx.Log("PrepareDownloads");
        // Repeated paths and those for which the map gives null drop out before the files are
        // checked.
        return paths
            .Distinct()
            .Select(Versions.CurrentBundleMapProvider.GetAssetBundleItem)
            .OfType<AssetBundleItem>()
            .Where(IsLacking);

        // A copy on disk counts only if it has the length in the map: 900 bytes against 1000 means
        // fetching it again. Without a copy, the bundle is lacking unless it is built in.
        static bool IsLacking(AssetBundleItem bundle) =>
            new FileInfo(ABUtility.GetPersistentDataFilePath(bundle.GetAssetBundleFilePathWithMD5()))
                is { Exists: true } copy
                ? copy.Length != bundle.length
                : !Versions.IsBuiltIn(bundle);
    }

    private void ShowConnection(bool isConnected)
    {
        var panel = GameAssetUpdatePanel.Instance?.SetAction(Resume, null);
        if (isConnected)
            panel?.SetDownLoad();
        else
            panel?.SetUnConnect(
                StrUtil.GetText("UPDATE_OFFLINE"),
                StrUtil.GetText("UPDATE_OFFLINE_TIP"),
                StrUtil.GetText("STAGE_BUTTON_RETRY")
            );
    }

    private void OnRefused(Download refused)
    {
        Log.Error($"The download is given up, as {refused.name} is not what its map says.");
        _downloader.Clear();
        // Back in Wait and off the monitor, the manager no longer reacts to network changes or app
        // pauses, which would replace the failure text below.
        StopDownLoad();
        GameAssetUpdatePanel.Instance?.SetDownLoadFail(
            StrUtil.GetText("DOWNLOAD_FAILED"),
            StrUtil.GetText("DOWNLOAD_FAILED_TIP")
        );
        Answer(false);
    }

    private void OnComplete(bool success, string text)
    {
        listener?.OnClear();
        _step = Step.Complete;
        Complete(success);
    }

    private void Complete(bool success)
    {
        Answer(success);
        GameAssetUpdatePanel.Instance?.CloseUIWindow();
    }

    private void Answer(bool success)
    {
        // The field is emptied before the call, so a callback that starts another download keeps
        // the one it sets, and a second answer reaches nobody.
        var callBack = _completeCallback;
        _completeCallback = null;
        callBack?.Invoke(success);
    }
}
