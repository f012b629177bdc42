/*
 * Copies a fixed set of files from the installed package to a writable folder and records the
 * version for which that was done. Init compares the recorded version and queues a Preloader for
 * each file found, or finishes at once when there is none. OnUpdate drives the rest on the main
 * thread: it reports completed files, then gives the free worker its next one. The first failure
 * or the last file leads to Finish, which closes the package and calls back. An open _apkZipFile
 * is the sign that a run is in progress.
 */
using ICSharpCode.SharpZipLib;
using ICSharpCode.SharpZipLib.Zip;

namespace Veltrane.Game.Assets;

/// <summary>
/// Copies the bundle map out of the installed package into the download folder, once for each version of the game, on a
/// worker thread. The game does not start it.
/// </summary>
public sealed class PreloadManager : HolmarSingleton<PreloadManager>
{
    public const int BufferSize = 4096;

    private const string VersionLockFile = "version.lock";
    private const string EditorApkFilePath = "AssetPipeline.apk";
    private const string _sourceDirectory = ABUtility.StreamingAssetsBundleDir + "/";
    /// <summary>
    /// With one worker, no copy is running when OnUpdate calls Finish, since new files start only
    /// after the completed ones are taken. With more, a copy could still be reading the package as
    /// it is closed.
    /// </summary>
    private const int MaxLoadCount = 1;

    /// <summary>Being the only names that are copied, they also keep an archive's entries from naming a path of their own.</summary>
    private static readonly string[] CopiedFiles =
    [
        ABUtility.AssetBundleMapFileName,
        ABUtility.AssetBundleMapMD5FileName,
    ];

    private readonly WorkQueue<Preloader> preloaders = new(MaxLoadCount);
    /// <summary>
    /// Keyed by the name below the source directory, which is also what RequestPriority expects.
    /// Its count is the divisor for progress.
    /// </summary>
    private readonly Dictionary<string, Preloader> _allFiles = [];
    private InstalledPackage? _apkZipFile;
    private Action<bool>? _onComplete;
    private string _version = "";
    private bool _needDecompress;
    private float startedAt;
    private int reported;

    /// <summary>Reads a package in the working folder, copies beside it, and takes five seconds over each file.</summary>
    public static bool EditorTest { get; set; }

    public float progress { get; private set; }
    public bool IsCompleted { get; private set; }
    public List<Preloader> Waiting => preloaders.Waiting;
    public List<Preloader> Priority { get; } = [];
    public Preloader[] Running => preloaders.Running;
    public Preloader[] Complete => preloaders.Complete;

    private static string _versionLockFilePath => Path.Combine(World.Host.ProfileFolder, VersionLockFile);

    public void Init(Action<bool> onComplete, string? version = null)
    {
        (_onComplete, _version) = (onComplete, version ?? GameSetting.Instance.GetBundleVersion());
        progress = 0;
        IsCompleted = false;
        reported = 0;
        startedAt = Clock.RealTime;
        _allFiles.Clear();
        // A missing lock file or any other text in it calls for a copy. The comparison is for
        // equality, so an older version counts as a change too.
        _needDecompress = !File.Exists(_versionLockFilePath) || File.ReadAllText(_versionLockFilePath) != _version;
        // A test run opens its package even when the recorded version matches.
        var package =
            EditorTest ? EditorApkFilePath
            : _needDecompress ? InstalledPackage.Location
            : null;
        if (package != null)
            QueueFiles(_apkZipFile = new InstalledPackage(package));
        // Here onComplete runs before Init returns.
        if (_allFiles.Count == 0)
            Finish(success: true);
    }

    /// <summary>Has a file copied next, and tells whether it has been.</summary>
    public void RequestPriority(string filePath, Action<bool, string> done)
    {
        // With no package open, no copy is pending that the caller could wait for.
        if (_apkZipFile == null)
            done(true, filePath);
        else if (!_allFiles.TryGetValue(filePath, out var file))
        {
            Log.Warning($"Preload: Did not found {filePath} in APK!");
            done(false, filePath);
        }
        else if (file.callbacks == null)
            done(true, filePath);
        else
        {
            file.callbacks.Add(done);
            // Only a file that still waits can move ahead. One that is running or complete just
            // gets the extra callback, which Report will call.
            if (Waiting.Remove(file))
                Priority.Add(file);
        }
    }

    protected override void OnUpdate()
    {
        // Finish sets _apkZipFile to null, which ends this loop and keeps a run from finishing
        // twice.
        while (_apkZipFile != null && preloaders.TakeComplete() is { } file)
        {
            file.Report();
            // The cast avoids integer division: with two files, progress is 0.5 after the first
            // and 1 after the second. A failed file counts as well.
            progress = (float)++reported / _allFiles.Count;
            if (!file.Success || reported == _allFiles.Count)
                Finish(file.Success);
        }
        // Priority takes the free place first, so a file from Waiting starts only when Priority is
        // empty.
        preloaders.StartFrom(Priority);
        preloaders.StartFrom(Waiting);
    }

    protected override void OnDestroy() => preloaders.Abort();

    private void QueueFiles(InstalledPackage package)
    {
        var folder = EditorTest ? ABUtility.SaveBundleDir : ABUtility.GetPersistentDataDir();
        foreach (
            var entry in package.Files.Where(entry => entry.Name.StartsWith(_sourceDirectory, StringComparison.Ordinal))
        )
        {
            var name = entry.Name[_sourceDirectory.Length..];
            // When the archive repeats a name, the first entry is the one copied.
            if (CopiedFiles.Contains(name) && !_allFiles.ContainsKey(name))
                Waiting.Add(_allFiles[name] = new Preloader(name, package, entry, Path.Combine(folder, name)));
        }
    }

    private void Finish(bool success)
    {
        (IsCompleted, progress) = (true, success ? 1 : progress);
        Waiting.Clear();
        Priority.Clear();
        DebugEx.Log($"Preload: Decompess used total {(Clock.RealTime - startedAt) * 1000:0} ms");
        // After a failure the next start must copy again.
        if (_needDecompress && success)
            Utility.WriteAllText(_versionLockFilePath, _version);
        _apkZipFile?.Dispose();
        _apkZipFile = null;
        // Called last, when the package is closed and the state is final, so the callback sees a
        // finished run.
        _onComplete?.Invoke(success);
    }
}

/// <summary>One file that the <see cref="PreloadManager"/> copies.</summary>
public sealed class Preloader(string filePath, InstalledPackage _zipFile, ZipEntry _zipEntry, string _zipToPath)
    : IThreadPoolLoad
{
    private Exception? failure;

    public string FilePath => filePath;

    public bool Success { get; private set; }

    /// <summary>Null once the file has been reported.</summary>
    internal List<Action<bool, string>>? callbacks { get; private set; } = [];

    public void Load()
    {
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(_zipToPath))!);
            // The using statement closes the file before Success is set. A copy that breaks off
            // can leave a partial file, which File.Create overwrites on the next attempt.
            using (var target = File.Create(_zipToPath))
                _zipFile.CopyTo(_zipEntry, target);
            if (PreloadManager.EditorTest)
                Thread.Sleep(TimeSpan.FromSeconds(5));
            Success = true;
        }
        catch (Exception error)
            when (error
                    is IOException
                        or InvalidDataException
                        or UnauthorizedAccessException
                        or SharpZipBaseException
                        or ObjectDisposedException
            )
        {
            failure = error;
        }
    }

    internal void Report()
    {
        if (!Success)
            Log.Error($"Preload: Decompress file {FilePath} failed!\n{failure}");
        var waiting = callbacks!;
        // Cleared before the calls, so a callback that asks for this file again is answered at
        // once and does not add to the list while ForEach walks it, which would throw.
        callbacks = null;
        waiting.ForEach(done => done(Success, FilePath));
    }
}
