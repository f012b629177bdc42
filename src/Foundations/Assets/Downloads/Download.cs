using Veltrane.Engine.Web;

namespace Veltrane.Game.Assets;

/// <summary>
/// One file of a <see cref="Downloader"/>'s batch. It is received into a part file, from where an earlier attempt left
/// off, and takes its target's place only once its length and checksum hold.
/// </summary>
/// <param name="len">In bytes; 0 when it is not known.</param>
/// <param name="hash">Its MD5; empty to skip that check.</param>
public sealed class Download(string url, string name, string savePath, string hash, long len) : IDisposable
{
    /// <summary>No file is larger, whatever its map or its server says.</summary>
    public const long LargestFile = 256 * 1024 * 1024;

    private const int _retryMaxDownloadCount = 5;
    private const int RetryWaitTimeInSeconds = 3;

    private HttpCall? _request;
    private FileStream? _stream;
    private Tween? _retryCoroutine;
    private int _retryDownloadCount;
    private int failedChecks;

    public int id { get; init; }
    public string name { get; } = name;
    public long len { get; } = len;

    /// <summary>The bytes in the part file.</summary>
    public long position { get; private set; } = LengthOf(savePath + ".part");
    public string? error { get; private set; }
    public float startTime { get; private set; }
    public float endTime { get; private set; }

    /// <summary>Called once, when the file is in place.</summary>
    public Action<Download>? completed { get; set; }

    /// <summary>Every attempt has brought something other than this file, so the fault is not the connection's.</summary>
    public bool IsRefused => failedChecks > _retryMaxDownloadCount;

    /// <summary>So far every attempt has, and another is to come.</summary>
    public bool IsFailingChecks => failedChecks > 0 && failedChecks == _retryDownloadCount;

    private string PartPath => savePath + ".part";

    private long MostBytes => len is > 0 and < LargestFile ? len : LargestFile;

    public Download Clone() => new(url, name, savePath, hash, len) { id = id, completed = completed };

    public float GetProgress() => len > 0 ? (float)position / len : 0;

    public override string ToString() => $"{url}, size:{len}, hash:{hash}";

    public void Start()
    {
        if (_request != null)
            return;
        (startTime, error) = (Clock.RealTime, null);
        Attempt(() =>
        {
            Directory.CreateDirectory(Path.GetDirectoryName(PartPath)!);
            _stream = new FileStream(PartPath, FileMode.Append);
            position = _stream.Length;
        });
        if (error != null || (len != 0 && position >= len))
        {
            CheckError();
            return;
        }

        var request = _request = new HttpCall(url)
        {
            RangeStart = position,
            IsStreamed = true,
            MostBytes = MostBytes,
        };
        Http.Send(request, reply => CompleteContent(request, reply));
        DebugEx.Log("Start Download：name:" + name);
    }

    /// <summary>Writes what has arrived since the last frame.</summary>
    public void Update()
    {
        if (_request == null)
            return;
        ReceiveData(_request);
        if (error != null)
            CheckError();
    }

    public void Dispose()
    {
        _request?.Abort();
        _retryCoroutine?.Kill();
        var stream = _stream;
        (_request, _stream, _retryCoroutine) = (null, null, null);
        Attempt(() => stream?.Dispose());
    }

    private static long LengthOf(string path) => File.Exists(path) ? new FileInfo(path).Length : 0;

    private void ReceiveData(HttpCall request) =>
        Attempt(() =>
        {
            while (request.TryTakeChunk(out var chunk))
            {
                _stream!.Write(chunk);
                position += chunk.Length;
            }
        });

    private void CompleteContent(HttpCall request, HttpReply reply)
    {
        if (request != _request)
            return;
        ReceiveData(request);
        // What came is then checked like any other file, and refused: a resumed transfer could not mend it.
        if (reply.Error != null && !reply.IsTooLong && reply.Status != HttpReply.RangeNotSatisfiable)
        {
            error = reply.Error;
            failedChecks += reply.Status == HttpReply.NotFound ? 1 : 0;
            DebugEx.LogError($"Downloader ReceiveData error:{error} tempPath:{PartPath} :url:{url}");
        }
        CheckError();
    }

    private void CheckError()
    {
        Dispose();
        if (error == null)
            Attempt(Verify);
        if (error != null)
        {
            Retry();
            return;
        }

        DebugEx.Log("Downloader Complete Download：" + url);
        endTime = Clock.RealTime;
        var done = completed;
        completed = null;
        done?.Invoke(this);
    }

    private void Verify()
    {
        error = FaultOfPartFile();
        if (error == null)
        {
            File.Move(PartPath, savePath, overwrite: true);
            return;
        }
        DebugEx.LogError($"{PartPath} {error}");
        File.Delete(PartPath);
        position = 0;
        failedChecks++;
    }

    private string? FaultOfPartFile()
    {
        if (!File.Exists(PartPath))
            return "文件不存在";
        if (hash != "" && Utility.ComputeMD5Hash(PartPath) is var computed && !Utility.VerifyMd5Hash(computed, hash))
            return $"Downloader 下载文件md5异常: tempPath:{PartPath} hash:{hash}  download fileMd5：{computed}";
        return len > 0 && LengthOf(PartPath) != len
            ? $"Downloader 下载文件长度异常: fs.Length：{LengthOf(PartPath)} len：{len}"
            : null;
    }

    private void Retry()
    {
        var report = $"下载出现错误{error} 尝试下载次数{_retryDownloadCount}/{_retryMaxDownloadCount}";
        if (++_retryDownloadCount <= _retryMaxDownloadCount)
            _retryCoroutine = Tween.Delay(RetryWaitTimeInSeconds, Start);
        else
            report += " 终止下载";
        DebugEx.LogError(report);
    }

    /// <summary>A full or locked disk is a failure like any other, and is tried again.</summary>
    private void Attempt(Action fileWork)
    {
        try
        {
            fileWork();
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            error = failure.Message;
        }
    }
}
