/*
 * Runs a batch of downloads from the frame loop. Callers queue files with AddDownload or
 * AddBundles and then call StartDownload; OnUpdate moves entries from the waiting list to the
 * running one, drives them and samples the speed. A finished file comes back through OnFinished,
 * which clears the batch once nothing waits or runs. A stalled batch goes through Stop and
 * Restart. _downloads covers the whole batch, whichever of the other three lists a file is in, so
 * the totals come from it.
 */
using static Veltrane.Game.Assets.AssetBundleMap;

namespace Veltrane.Game.Assets;

/// <summary>Fetches a batch of files, five at a time, and starts them afresh when nothing has arrived for ten seconds.</summary>
public sealed class Downloader : Component
{
    private const int maxDownloads = 5;
    private const float sampleTime = 0.5f;
    private const float LongestStall = 10;
    private const int Kilobyte = 1024,
        Megabyte = 1024 * 1024;

    private readonly List<Download> _downloads = [],
        _waitingloads = [],
        _progressing = [],
        _completeing = [];
    /// <summary>
    /// The clock at the last Restart. _lastTime counts from it, whereas _lastCheckSpeedTime is a
    /// clock reading of its own.
    /// </summary>
    private float _startTime,
        _lastTime,
        _lastCheckSpeedTime;
    private long _lastSize;
    private bool _started;

    /// <summary>The bytes done, the bytes to fetch, and bytes a second.</summary>
    public Action<long, long, float>? onUpdate { get; set; }

    /// <summary>Every file is in place.</summary>
    public Action<bool, string>? onFinished { get; set; }

    /// <summary>One more file is in place: how many are, and of how many.</summary>
    public Action<int, int>? onSingFinsh { get; set; }

    /// <summary>The server keeps sending something other than a file. Without a handler it is simply tried again.</summary>
    public Action<Download>? OnRefused { get; set; }

    /// <summary>The bytes to fetch, less what part files held already.</summary>
    public long size { get; private set; }
    /// <summary>
    /// Bytes fetched since the files were queued. Like size, it leaves out what part files held at
    /// that moment.
    /// </summary>
    public long position { get; private set; }
    public float speed { get; private set; }
    public int DownloadsCount => _downloads.Count;
    public int CompleteCount => _completeing.Count;

    public static string GetDisplaySize(long bytes) =>
        bytes switch
        {
            >= Megabyte => $"{(double)bytes / Megabyte:f2}MB",
            >= Kilobyte => $"{bytes / Kilobyte:f2}KB",
            _ => $"{bytes:f2}B",
        };

    /// <summary>
    /// 1536 gives 1.50KB/s. A negative speed, which a position that falls back would yield, shows
    /// as zero.
    /// </summary>
    public static string GetDisplaySpeed(float speed) =>
        speed switch
        {
            >= Megabyte => $"{speed / Megabyte:f2}MB/s",
            >= Kilobyte => $"{speed / Kilobyte:f2}KB/s",
            _ => $"{Math.Max(speed, 0):f2}B/s",
        };

    public void AddDownload(string url, string filename, string savePath, Action<Download>? done, string hash, long len)
    {
        DebugEx.Log($"Add Download：filename:{filename} savePath:{savePath} url:{url}");
        // OnFinished comes first in the chain, so for the last file of a batch onFinished and
        // Clear have already run when its own done is called.
        var download = new Download(url, filename, savePath, hash, len)
        {
            id = DownloadsCount,
            completed = OnFinished + done,
        };
        _downloads.Add(download);
        _waitingloads.Add(download);
        // A file of 100 bytes whose part file holds 30 adds 70.
        size += len - download.position;
    }

    /// <summary>Queues bundles of a map into a folder. False, with nothing queued, when that cannot be done.</summary>
    public bool AddBundles(IEnumerable<AssetBundleItem> bundles, string folder)
    {
        try
        {
            foreach (var bundle in bundles)
            {
                if (!Utility.IsMD5Hash(bundle.MD5) || bundle.length is <= 0 or > (int)Download.LargestFile)
                    throw new InvalidDataException($"The bundle {bundle.ABPath} has no checksum or no likely length.");
                var file = bundle.GetAssetBundleFilePathWithMD5();
                AddDownload(
                    VersionManager.GetRemoteUrl(file),
                    file,
                    Path.Combine(folder, file),
                    null,
                    bundle.MD5,
                    bundle.length
                );
            }
            return true;
        }
        catch (Exception error) when (error is InvalidDataException or IOException or UnauthorizedAccessException)
        {
            Log.Error($"UpdateAssetBundles 出错：e:{error}");
            // Bundles are checked one by one as they are queued, so earlier ones may be in
            // already. Clear takes those out, along with anything queued or running before this
            // call.
            Clear();
            return false;
        }
    }

    public void StartDownload()
    {
        DebugEx.Log("Downloader StartDownload ");
        _lastSize = 0;
        Restart();
    }

    /// <summary>
    /// Does nothing when no file waits. _lastSize is kept, so bytes counted before a stall do not
    /// show up as new speed; StartDownload zeroes it for a new batch.
    /// </summary>
    public void Restart()
    {
        DebugEx.Log($"Downloader Restart {_waitingloads.Count}");
        if (_waitingloads.Count == 0)
            return;
        _lastCheckSpeedTime = Clock.RealTime;
        _startTime = Clock.RealTime;
        _lastTime = 0;
        _started = true;
    }

    /// <summary>Puts the running files back at the head of the queue. Their part files stay.</summary>
    public void Stop()
    {
        DebugEx.Log($"Downloader Stop {_waitingloads.Count}");
        foreach (var running in _progressing)
        {
            running.Dispose();
            // A disposed download is replaced by its clone in both lists, since OnUpdate works out
            // position from _downloads. Each goes in at the front, so A, B, C running become C, B,
            // A waiting.
            var fresh = running.Clone();
            _downloads.Remove(running);
            _downloads.Insert(0, fresh);
            _waitingloads.Insert(0, fresh);
        }
        _progressing.Clear();
        _started = false;
    }

    public void Clear()
    {
        _progressing.ForEach(running => running.Dispose());
        _started = false;
        _startTime = 0;
        _lastTime = 0;
        _lastSize = 0;
        size = 0;
        position = 0;
        foreach (var list in new[] { _downloads, _waitingloads, _progressing, _completeing })
            list.Clear();
    }

    protected override void OnUpdate()
    {
        // Tops the running files up to five, taking the oldest entry first.
        while (_started && _progressing.Count < maxDownloads && _waitingloads is [var next, ..])
        {
            _waitingloads.RemoveAt(0);
            _progressing.Add(next);
            next.Start();
        }
        if (!_started)
            return;

        // A copy is walked because OnFinished removes entries from _progressing during Update.
        foreach (var running in _progressing.ToArray())
            running.Update();
        if (OnRefused != null && _progressing.Find(running => running.IsRefused) is { } refused)
        {
            // The handler may stop or clear the batch, so this frame takes no sample after it.
            OnRefused(refused);
            return;
        }
        // What is still missing is taken from the total: with size 70 and a file of 100 bytes that
        // has reached 50, position is 20.
        position = size - _downloads.Sum(download => download.len - download.position);
        Sample();
    }

    protected override void OnDestroy() => Clear();

    private void Sample()
    {
        var time = Clock.RealTime - _startTime;
        if (time - _lastTime < sampleTime)
            return;

        // The check above keeps the divisor at half a second or more. 300000 new bytes in 0.5
        // seconds give 600000 bytes a second.
        speed = (position - _lastSize) / (time - _lastTime);
        (_lastTime, _lastSize) = (time, position);
        // Must follow the assignment above: a Restart in here sets _lastTime to zero for the new
        // start time, and storing the old time afterwards would hold back the next samples.
        CheckSpeed();
        onUpdate?.Invoke(position, size, speed);
    }

    /// <summary>
    /// _lastCheckSpeedTime marks the last sample that showed progress, and only an unbroken run of
    /// samples without any for more than ten seconds leads to a restart.
    /// </summary>
    private void CheckSpeed()
    {
        // Counting out a file that is refused takes longer than a stall is allowed to last.
        if (speed > 0 || (OnRefused != null && _progressing.Exists(running => running.IsFailingChecks)))
            _lastCheckSpeedTime = Clock.RealTime;
        else if (Clock.RealTime - _lastCheckSpeedTime > LongestStall)
        {
            DebugEx.Log("超过10秒下载速度一直为0，重新开启剩余的下载");
            Stop();
            Restart();
        }
    }

    private void OnFinished(Download download)
    {
        // The lists change before the callback, so that its count includes this file.
        _progressing.Remove(download);
        _completeing.Add(download);
        onSingFinsh?.Invoke(CompleteCount, DownloadsCount);
        DebugEx.Log(
            $"单个文件下载结束 name:{download.name}: _progressingCount:{_progressing.Count} _completeingCount:{CompleteCount} "
                + $"_waitingloadsCount:{_waitingloads.Count} _errorloadsCount:0 "
                + $"文件大小：{download.len / (float)Kilobyte}kb 耗时：{download.endTime - download.startTime}"
        );
        if (_waitingloads.Count + _progressing.Count > 0)
            return;

        DebugEx.Log($"全部下载结束: 下载个数：{CompleteCount} 错误资源个数：0   耗时：{Clock.RealTime - _startTime}");
        // The handler can still read the counts, as Clear comes after it. For the same reason a
        // new batch must not be queued from inside it.
        onFinished?.Invoke(true, "");
        Clear();
    }
}
