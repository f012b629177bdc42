/*
 * Brings the bundles up to date at start-up, with _step recording how far the work has come. The
 * Checking routine compares the remote checksum with the installed one, fetches the map if they
 * differ, finds out whether the player is known, and hands the wanted bundles to the downloader.
 * Pauses and network changes go through Suspend and Resume, which rely on _step to pick the work
 * up again. A completed batch and a refused file both lead to Finish, which answers the caller of
 * Init.
 */
using Veltrane.Engine.Web;
using static Veltrane.Game.Assets.AssetBundleMap;

namespace Veltrane.Game.Assets;

// The update at start-up. A fetched map takes the installed one's place only when all that it calls for has arrived, so a
// game that is killed at any point starts again on the whole of one version.
public sealed partial class VersionManager : INetworkMonitorListener
{
    private const float UserCheckSeconds = 3;
    private const float PauseBetweenTries = 2;
    private const int TriesBeforeAsking = 3;
    /// <summary>
    /// In bytes, 16 MiB; the limit for either reply, the checksum text or the map.
    /// </summary>
    private const int LargestMap = 16 * 1024 * 1024;

    private static readonly TimeSpan FetchPatience = TimeSpan.FromSeconds(30);

    private Step _step;
    private Downloader _downloader = null!;
    private Routine? _checking;
    private string _version = "";
    /// <summary>
    /// Set from a network change until Reconnect runs. Meanwhile OnPause does nothing, so coming
    /// back to the game neither closes the no-connection box nor resumes the work behind it.
    /// </summary>
    private bool _reachabilityChanged;
    private int failedTries;

    /// <summary>The map in force is a fetched one that has yet to be installed.</summary>
    private bool isMapOnTrial;

    /// <summary>
    /// Doubles as the point of return: a restarted routine skips the stages before the current
    /// value. Wait and Complete count as idle, and pauses and network changes are then ignored.
    /// </summary>
    private enum Step
    {
        Wait,
        Versions,
        CheckUser,
        Prepared,
        Download,
        Complete,
    }

    /// <summary>Set before an update.</summary>
    public IUpdateServices Services { get; set; } = null!;

    /// <summary>Who is told how the update is getting on.</summary>
    public IUpdater? listener { get; set; }
    public float UpdateStartTime { get; private set; }
    public float UpdateEndTime { get; private set; }
    public string DownLoadSize { get; private set; } = "";

    /// <summary>The device is a known player's, so changed bundles are fetched before play.</summary>
    public bool IsAllUpdates { get; private set; }
    public bool IsNewUser { get; private set; }

    /// <summary>A new player has been offered, in this run, what the start-up left out.</summary>
    public bool IsTriggerNewUserDownload { get; set; }

    private static string FetchedMapPath => DownloadedMapPath + ".temp";
    private static string VersionPath => ABUtility.GetPersistentDataFilePath(ABUtility.AssetBundleMapMD5FileName);

    private bool IsUnderWay => _step is not (Step.Wait or Step.Complete);

    public static string GetRemoteUrl(string filename) =>
        $"{GameSetting.Instance.CDNServerAddress?.URL}/{ABUtility.GetRemoteFolder()}/{filename}";

    public static void Quit() => World.Host.RequestQuit();

    public string GetVersion() => _version;

    /// <summary>Runs the update from the step that it is in.</summary>
    public void StartUpdate()
    {
        if (!_enableUpdate)
            return;
        listener?.OnStart();
        // Ends the earlier run, so that two routines do not move _step at the same time.
        _checking?.Stop();
        _checking = StartRoutine(Checking());
    }

    /// <summary>The bundles that differ from the built-in ones and are wanted now, but are missing or damaged.</summary>
    public List<AssetBundleItem> GetNeedUpdatedAsset()
    {
        var bundles = CurrentBundleMapProvider.GetAllAssetBundleItems();
        // Bundles of which the player holds the file named by the previously installed map, with
        // all their dependencies. If an old copy of A is on the device and A now needs B, both
        // count as used, even if B was never fetched.
        var usedBefore = bundles
            .Where(bundle =>
                PreviousBundleMapProvider.GetAssetBundleFilePathWithMD5(bundle.ABPath) is { Length: > 0 } file
                && File.Exists(ABUtility.GetPersistentDataFilePath(file))
            )
            .SelectMany(bundle => bundle.AllDependencies.Prepend(bundle.ABPath))
            .ToHashSet();
        return [.. bundles.Where(bundle => !IsBuiltIn(bundle) && IsWanted(bundle))];

        bool IsWanted(AssetBundleItem bundle)
        {
            // With no copy on the device, a bundle is wanted now only if its model is Non or the
            // player has used it before; the rest can be fetched during play.
            if (FindDownloadedCopy(bundle.ABPath) is not { } path)
                return bundle.UM == UpdateModel.Non || usedBefore.Contains(bundle.ABPath);
            // The file's name alone does not prove its content, so an existing copy is hashed, and
            // one that is damaged is fetched again.
            var computed = Utility.ComputeMD5Hash(path);
            if (computed == bundle.MD5)
                return false;
            DebugEx.Log($"filePath:{path} md5:{computed} 与清单文件里的md5{bundle.MD5}不一致,重新下载 ");
            return true;
        }
    }

    /// <summary>Whether the copy that came with the game is this very one.</summary>
    public bool IsBuiltIn(AssetBundleItem bundle) =>
        BaseBundleMapProvider.GetAssetBundleFilePathWithMD5(bundle.ABPath) == bundle.GetAssetBundleFilePathWithMD5();

    public void OnReachablityChanged(NetworkReachability reachability)
    {
        if (!IsUnderWay)
            return;
        _reachabilityChanged = true;
        Suspend();
        Services.CloseMessageBox();
        // With no network the step waits for the player to retry; a change from one kind of
        // network to another goes on at once.
        if (reachability == NetworkReachability.NotReachable)
            Services.ShowNoConnection(Reconnect, Quit);
        else
            Reconnect();

        void Reconnect()
        {
            _reachabilityChanged = false;
            Resume();
        }
    }

    protected override void OnPause(bool paused)
    {
        if (_reachabilityChanged || !IsUnderWay)
            return;
        if (paused)
        {
            Suspend();
            return;
        }
        // The question of a step that now starts again.
        Services.CloseMessageBox();
        Resume();
    }

    /// <summary>
    /// Has to run before StartUpdate: later steps use _downloader, and Checking begins at Versions
    /// only from the Wait step that is set here.
    /// </summary>
    private void PrepareUpdate()
    {
        NetworkMonitor.Instance.AddListener(this);
        _downloader = Node.GetOrAdd<Downloader>();
        _downloader.Enabled = true;
        _downloader.onUpdate = OnUpdate;
        _downloader.onFinished = OnComplete;
        _downloader.OnRefused = KeepInstalledVersion;
        (IsAllUpdates, _step, UpdateStartTime) = (false, Step.Wait, Clock.RealTime);
    }

    private void Suspend()
    {
        // Before Download the work is the routine's, so stopping the routine is enough; in
        // Download the routine has ended and the downloader has to be stopped.
        _checking?.Stop();
        if (_step == Step.Download)
            _downloader.Stop();
    }

    private void Resume()
    {
        // A download goes on with its batch and does not ask for the version again; any other step
        // is run anew by a fresh routine.
        if (_step == Step.Download)
            _downloader.Restart();
        else
            StartUpdate();
    }

    private IEnumerable<Wait> Checking()
    {
        if (_step == Step.Wait)
            _step = Step.Versions;
        // RequestVersions moves _step on only when it succeeds, and that alone ends this loop. A
        // failure of any kind leaves the step as it was and leads to another try.
        while (_step == Step.Versions)
        {
            foreach (var wait in RequestVersions())
                yield return wait;
            if (_step == Step.Versions)
                yield return WaitBeforeNextTry();
        }
        if (_step == Step.CheckUser)
            yield return CheckUser();
        // Reached from CheckUser once the wait is over, or directly when a routine restarts in
        // Prepared, in which case the user is not asked about again.
        if (_step is Step.CheckUser or Step.Prepared)
            Prepared();
    }

    private Wait WaitBeforeNextTry()
    {
        // With the network up, the first two failures each wait 2 seconds and the third asks the
        // player. With it down, the player is asked at once, and the count is not raised.
        if (NetworkMonitor.IsReachable && ++failedTries < TriesBeforeAsking)
            return Wait.Seconds(PauseBetweenTries);

        failedTries = 0;
        var box = UnconnectInternet.CreateUnconnectInternet();
        // Retry only marks the box as answered; the routine, waiting on box.Answered, then returns
        // to its loop and asks for the version again.
        Services.ShowNoConnection(retry: () => (box.IsOk, box.Visible) = (true, false), close: Quit);
        return box.Answered;
    }

    /// <summary>Moves on to the next step when it has a map that matches the remote version.</summary>
    private IEnumerable<Wait> RequestVersions()
    {
        OnMessage("Getting version information...");
        HttpReply? reply = null;
        yield return Fetch(ABUtility.AssetBundleMapMD5FileName);
        // Only the first line counts, so text after it does no harm. A reply that is not an MD5,
        // such as an error page, is treated as a failed try.
        _version = reply!.Text.Split('\n')[0].Trim();
        if (reply.Error != null || !Utility.IsMD5Hash(_version))
        {
            DebugEx.LogError($"RequestVersions {reply.Error ?? "The version text is not a checksum."}");
            yield break;
        }
        if (IsInstalled())
        {
            // When neither the downloaded nor the built-in map can be read, the step stays at
            // Versions and the round is repeated.
            if (InitCurrentAssetBundle())
                _step = Step.CheckUser;
            yield break;
        }

        yield return Fetch(ABUtility.AssetBundleMapBundleName);
        // The version text is the MD5 of the map itself, so a damaged map, or one from another
        // version, is turned away before it is written to disk.
        if (reply.Error != null || Utility.GetMD5Hash(reply.Body) != _version)
            Log.Error($"RequestVersions {reply.Error ?? "The map does not match its checksum."}");
        else if (TryMap(reply.Body))
            _step = Step.CheckUser;

        Wait Fetch(string file)
        {
            // Cleared first, or the second wait would end at once on the first answer. The
            // variable belongs to this run of the iterator, so a late answer to a stopped run does
            // not reach the new one.
            reply = null;
            Http.Send(
                new HttpCall(GetRemoteUrl(file)) { Timeout = FetchPatience, MostBytes = LargestMap },
                answer => reply = answer
            );
            return Wait.Until(() => reply != null);
        }
    }

    /// <summary>Whether the remote version is the one on the device. A device that has any is a known player's.</summary>
    private bool IsInstalled()
    {
        if (!File.Exists(VersionPath) || !File.Exists(DownloadedMapPath))
            return false;
        IsAllUpdates = true;
        // Init stands first because GetNeedUpdatedAsset needs the old map even when the versions
        // differ. Text and map are both checked, as an install cut short can leave a new map
        // beside an old text.
        return PreviousBundleMapProvider.Init(DownloadedMapPath)
            && Utility.ReadLine(VersionPath) == _version
            && Utility.ComputeMD5Hash(DownloadedMapPath) == _version;
    }

    /// <summary>
    /// Writes under the ".temp" name, which leaves the installed map untouched until InstallMap. If
    /// the write or the reading fails, the flag is false and the step does not move on.
    /// </summary>
    private bool TryMap(byte[] map) =>
        isMapOnTrial =
            TryOnDisk(() =>
            {
                Directory.CreateDirectory(ABUtility.GetPersistentDataDir());
                File.WriteAllBytes(FetchedMapPath, map);
            }) && CurrentBundleMapProvider.Init(FetchedMapPath);

    private Wait CheckUser()
    {
        var (sentAt, isAnswered) = (Clock.RealTime, IsAllUpdates);
        if (!isAnswered)
        {
            DebugEx.Log($"startTime{sentAt}");
            Services.RequestUserState(Answered);
        }
        // A known player is not asked about, so the wait ends at once. Otherwise it lasts 3
        // seconds at most; with no answer IsAllUpdates stays false, and Prepared gathers no
        // downloads.
        return Wait.Until(() => isAnswered || Clock.RealTime - sentAt >= UserCheckSeconds);

        void Answered(int userState)
        {
            // An answer that comes after the wait has run out is dropped, since Prepared has
            // already acted on IsAllUpdates. In time, 1 means a known player and 0 a new one; any
            // other value leaves both flags false.
            if (_step != Step.CheckUser)
                return;
            DebugEx.Log($"UserState{userState} reauestTime{Clock.RealTime - sentAt}");
            (IsAllUpdates, IsNewUser, isAnswered) = (userState == 1, userState == 0, true);
        }
    }

    private void Prepared()
    {
        _step = Step.Prepared;
        // Preparation can run more than once, after a pause for example, so the batch is emptied
        // before it is filled.
        _downloader.Clear();
        if (IsAllUpdates && !PrepareDownloads())
            Services.ShowVersionFileFailed(StartAfresh, Quit);
        else if (_downloader.DownloadsCount == 0)
            OnComplete(true, "");
        else
        {
            // Set before the start, so that a batch that finishes at once is not put back from
            // Complete to Download.
            _step = Step.Download;
            _downloader.StartDownload();
        }
    }

    private bool PrepareDownloads()
    {
        DebugEx.Log("PrepareDownloads");
        List<AssetBundleItem> wanted = [];
        // Finding the wanted bundles hashes files, so a disk error here counts as a failed
        // preparation and the player is asked, instead of the routine breaking off.
        return TryOnDisk(() => wanted = GetNeedUpdatedAsset())
            && _downloader.AddBundles(wanted, ABUtility.GetPersistentDataDir());
    }

    /// <summary>From the version text on, since a map that cannot be used may have been replaced since.</summary>
    private void StartAfresh()
    {
        _step = Step.Versions;
        StartUpdate();
    }

    private void OnUpdate(long done, long total, float speed)
    {
        var (shownDone, shownTotal) = (Downloader.GetDisplaySize(done), Downloader.GetDisplaySize(total));
        OnMessage($"Updating Resources...{shownDone}/{shownTotal}, speed：{Downloader.GetDisplaySpeed(speed)}");
        // An empty batch gives 0 / 1 = 0 instead of a division by zero, and the clamp holds the
        // value at 1 if more arrives than was announced.
        listener?.OnProgress(Math.Clamp((float)done / Math.Max(total, 1), 0, 1));
    }

    private void KeepInstalledVersion(Download refused)
    {
        Log.Error(
            $"The update is put off, as {refused.name} is not what its map says. The installed version is played."
        );
        _downloader.Clear();
        // With the flag down the fetched map is not installed. The next call puts the device's own
        // map back in force, or the built-in one, and must precede Finish, whose art lookup reads
        // it.
        isMapOnTrial = false;
        InitCurrentAssetBundle();
        Finish();
    }

    private void OnComplete(bool success, string text)
    {
        // A map that was already installed is not on trial and skips this. If installing fails,
        // Finish is held back, and the player's retry starts again from the version text.
        if (isMapOnTrial && !TryOnDisk(InstallMap))
        {
            _step = Step.Prepared;
            Services.ShowVersionFileFailed(StartAfresh, Quit);
            return;
        }
        DownLoadSize = Downloader.GetDisplaySize(_downloader.size);
        Finish();
    }

    /// <summary>The map first: should the text not follow, the next start only fetches the map again.</summary>
    private void InstallMap()
    {
        File.Move(FetchedMapPath, DownloadedMapPath, overwrite: true);
        Utility.WriteAllText(VersionPath, _version);
        isMapOnTrial = false;
    }

    private void Finish()
    {
        listener?.OnClear();
        // The order matters: the step is Complete and the art lookup is set before the callback
        // runs, so the game that starts from it finds the update settled.
        OnMessage("Version update completed");
        (_step, UpdateEndTime, _downloader.Enabled) = (Step.Complete, Clock.RealTime, false);
        NetworkMonitor.Instance.RemoveListener(this);
        ShippedAssets.PreferUpdatedArt(asset => FindDownloadedCopy(GetAssetBundlePath(asset)));
        Complete(true);
    }

    private void OnMessage(string msg)
    {
        DebugEx.Log(msg);
        listener?.OnMessage(msg);
    }

    /// <summary>
    /// Only disk and access errors become false; any other exception passes through, so that a
    /// programming error is not taken for a full disk.
    /// </summary>
    private static bool TryOnDisk(Action fileWork)
    {
        try
        {
            fileWork();
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error($"The update cannot use its folder: {error.Message}");
            return false;
        }
    }
}
