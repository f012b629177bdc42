/*
 * Turns a built-in file into a newer one by way of a downloaded patch, with a whole download to
 * fall back on. LoadAsync chooses the route. On the patch route, LoadManager fetches the patch,
 * OnLoadPatchComplete queues a Patcher, the single worker applies it, and OnUpdate collects the
 * outcome. A patch that cannot be fetched or applied leads to LoadWholeInstead. Either route ends
 * in OnLoadWholeComplete, which finds the caller's callback by URL. Init must come first where the
 * built-in files lie in an installed package.
 */
using ICSharpCode.SharpZipLib;
using ICSharpCode.SharpZipLib.Zip;

namespace Veltrane.Game.Assets;

/// <summary>A patch that turns a built-in file into the one that is wanted.</summary>
/// <param name="Source">The built-in file.</param>
/// <param name="SourceMD5">That file's checksum.</param>
/// <param name="MadeFromMD5">The checksum of the file that the patch was made from.</param>
public sealed record PatchOffer(string Source, string SourceMD5, string MadeFromMD5, string MD5, int Length);

/// <summary>Fetches a file as a patch to its built-in copy, or whole where that fails. The game does not use this path.</summary>
public sealed class PatchManager : HolmarSingleton<PatchManager>
{
    private const string PatchExtension = ".patch";

    /// <summary>
    /// Callbacks of the requests in progress, keyed by the URL of the whole file, not by that of
    /// its patch.
    /// </summary>
    private readonly Dictionary<string, Action<bool, string>> _cachedRequest = [];
    private readonly WorkQueue<Patcher> patchers = new(1);
    private Dictionary<string, ZipEntry> _zipDict = [];
    private InstalledPackage? _zipFile;

    public void Init()
    {
        // Without an installed package, _zipFile stays null and ReaderOf looks for built-in files
        // on disk.
        if (InstalledPackage.Location is not { } package)
            return;
        _zipFile = new InstalledPackage(package);
        // ToDictionary throws on a repeated name, so the first entry of each name is kept. A
        // compressed entry is left out, which means that its file gets no reader and is downloaded
        // whole.
        _zipDict = _zipFile
            .Files.Where(entry => entry.CompressionMethod == CompressionMethod.Stored)
            .DistinctBy(entry => entry.Name)
            .ToDictionary(entry => entry.Name);
    }

    public void LoadAsync(LoadRequest file, PatchOffer? patch, Action<bool, string> done)
    {
        // A URL can have one request at a time. A second one is logged and its callback is not
        // kept.
        if (!_cachedRequest.TryAdd(file.Url, done))
            Log.Error($"Patch: Duplicate url request {file.Url}");
        else if (
            patch is { SourceMD5.Length: > 0 }
            && patch.SourceMD5 == patch.MadeFromMD5
            && ReaderOf(patch.Source) is { } source
        )
        {
            // The patcher keeps the unchanged request, because its URL finds the callback and its
            // MD5 checks the result. The download gets a copy that carries the patch's own URL,
            // path, checksum and length.
            var patcher = new Patcher(file, file.Target, file.Target + PatchExtension, source);
            LoadManager.Instance.LoadAsync(
                file with
                {
                    Url = file.Url + PatchExtension,
                    FilePath = patcher.PatchPath,
                    MD5 = patch.MD5,
                    Length = patch.Length,
                },
                (success, _) => OnLoadPatchComplete(patcher, success)
            );
        }
        else
            LoadManager.Instance.LoadAsync(file, OnLoadWholeComplete);
    }

    protected override void OnUpdate()
    {
        // With one worker this starts one patcher at most; the others stay in Waiting for a later
        // frame.
        patchers.StartFrom(patchers.Waiting);
        while (patchers.TakeComplete() is { } patcher)
        {
            DebugEx.Log("AB EndDispatch " + patcher.Request.Url);
            if (patcher.Failure == null)
                OnLoadWholeComplete(true, patcher.Request.Url);
            else
            {
                Log.Warning($"Patch: Patch {patcher.Request.Url} failed!\n{patcher.Failure}");
                LoadWholeInstead(patcher);
            }
        }
    }

    protected override void OnQuit()
    {
        patchers.Abort();
        _zipFile?.Dispose();
    }

    private Func<byte[]>? ReaderOf(string source)
    {
        if (_zipFile is not { } package)
            return File.Exists(source) ? () => File.ReadAllBytes(source) : null;

        var builtIn = Path.GetDirectoryName(ABUtility.GetStreamingAssetsFileDir())!;
        // Entry names start at "assets" and use forward slashes. If builtIn were /app/data, the
        // source /app/data/map/a would be looked up as assets/map/a.
        if (!_zipDict.TryGetValue(source.Replace(builtIn, "assets").Replace('\\', '/'), out var entry))
            return null;
        // Only the lookup is done here. The bytes are read when the worker calls the function.
        return () =>
        {
            using var bytes = new MemoryStream();
            package.CopyTo(entry, bytes);
            return bytes.ToArray();
        };
    }

    private void OnLoadPatchComplete(Patcher patcher, bool success)
    {
        if (success)
            patchers.Waiting.Add(patcher);
        else
            LoadWholeInstead(patcher);
    }

    private void LoadWholeInstead(Patcher patcher) =>
        LoadManager.Instance.LoadAsync(patcher.Request with { MaxSpeed = 0 }, OnLoadWholeComplete);

    private void OnLoadWholeComplete(bool success, string url)
    {
        // The entry is removed before the callback runs, so the callback can request the same URL
        // again.
        if (_cachedRequest.Remove(url, out var done))
            done(success, url);
    }

    /// <summary>Applies one patch on the worker thread. The result takes its place only when its checksum holds.</summary>
    private sealed record Patcher(LoadRequest Request, string FilePath, string PatchPath, Func<byte[]> ReadSource)
        : IThreadPoolLoad
    {
        /// <summary>
        /// Set on the worker and read on the main thread once TakeComplete has handed the patcher
        /// over. Null means that the new file is in place.
        /// </summary>
        public Exception? Failure { get; private set; }

        public void Load()
        {
            try
            {
                var patch = File.ReadAllBytes(PatchPath);
                // The patch is in memory by now, and its path is used again below for the result.
                File.Delete(PatchPath);
                using var patched = new MemoryStream();
                BinaryPatch.Apply(ReadSource(), patch, patched);
                // This exception is caught below and becomes Failure, so a wrong result leaves the
                // target untouched and leads to a whole download.
                if (!Utility.VerifyMd5Hash(Utility.GetMD5Hash(patched.ToArray()), Request.MD5))
                    throw new InvalidDataException("The patched file is not the one that is wanted.");
                // Writing beside the target and then moving keeps a half-written file from ever
                // standing under the target's name.
                File.WriteAllBytes(PatchPath, patched.ToArray());
                File.Move(PatchPath, FilePath, overwrite: true);
            }
            catch (Exception error)
                when (error
                        is InvalidDataException
                            or IOException
                            or UnauthorizedAccessException
                            or SharpZipBaseException
                )
            {
                Failure = error;
            }
        }
    }
}
