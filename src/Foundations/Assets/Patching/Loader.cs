/*
 * Fetches one file into a part file beside its target and moves it into place once length and MD5
 * agree. Load runs on a worker and repeats Attempt, which calls Fetch and then Verify; the loaded
 * count survives a broken connection, so the next attempt can resume. Afterwards LoadManager calls
 * Report on the main thread to log, clean up and answer the callers. Counters read during the
 * transfer are volatile or interlocked; the notes, failure and success are for after Load has
 * ended.
 */
using System.Net;
using System.Net.Http.Headers;

namespace Veltrane.Game.Assets;

/// <summary>A fetched file is not the one that was asked for.</summary>
public sealed class LoadException(string message) : Exception(message);

/// <summary>One transfer of the <see cref="LoadManager"/>. It runs on a worker thread, and its counters may be read meanwhile.</summary>
public sealed class Loader(LoadRequest request, long unixTime, TimeSpan retryPause) : IThreadPoolLoad
{
    private const int MostAttempts = 5;
    private const int BufferSize = 4096;

    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(30),
        Second = TimeSpan.FromSeconds(1);
    /// <summary>
    /// Shared by all transfers, with one connection per server for each worker.
    /// </summary>
    private static readonly HttpClient Client = new(
        new SocketsHttpHandler { MaxConnectionsPerServer = LoadManager.WorkerCount, UseProxy = false }
    );

    private readonly string local = request.Target;
    private readonly List<string> notes = [];
    /// <summary>
    /// Taken when the loader is made, so time spent waiting in the queue counts in Elapsed.
    /// </summary>
    private readonly long startedAt = TimeProvider.System.GetTimestamp();
    /// <summary>
    /// True until a reply shows otherwise, so a first request with a known length already asks for
    /// a range.
    /// </summary>
    private bool _isSupportPartialDownload = true;
    /// <summary>
    /// Starts at zero even if an older part file exists; Fetch then overwrites that file.
    /// </summary>
    private long _loadedBytes,
        _totalBytes = request.Length,
        _speed;
    private volatile int _downloadCount,
        _speedLimit = request.MaxSpeed;
    private volatile string _threadName = "";
    private string? failure;

    public string remote => request.Url;
    public bool success { get; private set; }
    public long LoadedBytes => Interlocked.Read(ref _loadedBytes);
    /// <summary>
    /// Stays zero if neither the request nor the reply gives a length.
    /// </summary>
    public long TotalBytes => Interlocked.Read(ref _totalBytes);
    public long Speed => Interlocked.Read(ref _speed);
    public int Attempts => _downloadCount;
    public string ThreadName => _threadName;

    /// <summary>-1 while the length is not known.</summary>
    public float Progress => TotalBytes > 0 ? (float)LoadedBytes / TotalBytes : -1;

    public int SpeedLimit
    {
        get => _speedLimit;
        set => _speedLimit = value;
    }

    internal List<Action<bool, string>> callbacks { get; } = [];

    private string temporary => local + ".part";

    private TimeSpan Elapsed => TimeProvider.System.GetElapsedTime(startedAt);

    public void Load()
    {
        _threadName = Thread.CurrentThread.Name ?? "";
        for (var isWorthTrying = true; isWorthTrying && !success && _downloadCount < MostAttempts; )
        {
            // Counted before the attempt, so Attempts is 1 during the first, and the pause comes
            // only before a retry.
            if (_downloadCount++ > 0)
            {
                notes.Add($"Loader download retry: {remote} {failure}");
                notes.Add($"Load: Sleep {retryPause.TotalMilliseconds} ms for {remote} to retry");
                Thread.Sleep(retryPause);
            }
            isWorthTrying = Attempt();
        }
    }

    /// <summary>On the main thread, which alone may log.</summary>
    internal void Report()
    {
        notes.ForEach(note => DebugEx.Log(note));
        if (!success)
        {
            Log.Error(
                $"Load: Loader download failed: {remote}\nDownload failed after retry {Attempts} times. {failure}"
            );
            // Success has moved the part file away, so only a failure leaves one to delete.
            if (File.Exists(temporary))
                File.Delete(temporary);
        }
        // LoadManager has dropped this loader from its dictionary by now, so a callback that asks
        // for the same address again gets a new loader and does not alter this list.
        callbacks.ForEach(done => done(success, remote));
    }

    /// <returns>Whether another attempt could do better.</returns>
    private bool Attempt()
    {
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(temporary))!);
            Fetch();
            Verify();
            // Comes last, so a file that fails its checks does not replace one already at the
            // target.
            File.Move(temporary, local, overwrite: true);
            success = true;
        }
        catch (HttpRequestException refusal) when (refusal.StatusCode != null)
        {
            (failure, _isSupportPartialDownload) = (refusal.Message, false);
            // A missing file ends the attempts. After any other refusal the next request asks for
            // the whole file, in case the range was at fault.
            return refusal.StatusCode != HttpStatusCode.NotFound;
        }
        catch (LoadException wrongFile)
        {
            failure = wrongFile.Message;
            // The bytes themselves are wrong, so resuming would keep them; zero makes Fetch start
            // the part file anew.
            Interlocked.Exchange(ref _loadedBytes, 0);
        }
        catch (Exception error)
            when (error
                    is HttpRequestException
                        or IOException
                        or OperationCanceledException
                        or UnauthorizedAccessException
            )
        {
            // The loaded count is kept here, so the next attempt asks only for the remainder.
            failure = error.Message;
        }
        return true;
    }

    private string Address()
    {
        // A retry gets the time even if the request did not ask for it, so that a cache does not
        // repeat a bad answer.
        if (!request.Timestamp && Attempts == 1)
            return remote;
        var mark = remote.IndexOf('?');
        var query = mark < 0 ? [] : HttpUtility.ParseQueryString(remote);
        // Replaces a timestamp already in the query and keeps the other names.
        query["timestamp"] = $"{unixTime + (long)Elapsed.TotalSeconds}";
        return $"{(mark < 0 ? remote : remote[..mark])}?{query}";
    }

    private void Fetch()
    {
        using var deadline = new CancellationTokenSource(Patience);
        using var message = new HttpRequestMessage(HttpMethod.Get, Address());
        // With 400 of 1000 bytes loaded this asks for 400 to 999. A complete count, left when the
        // final move failed, must not form a range, because its start would lie beyond its end.
        if (_isSupportPartialDownload && LoadedBytes < request.Length)
            message.Headers.Range = new RangeHeaderValue(LoadedBytes, request.Length - 1);
        using var reply = Client.Send(message, HttpCompletionOption.ResponseHeadersRead, deadline.Token);
        reply.EnsureSuccessStatusCode();

        // A plain 200 sends the file from its start, so the count returns to zero and the part
        // file is created afresh instead of appended to.
        _isSupportPartialDownload = reply.StatusCode == HttpStatusCode.PartialContent;
        if (!_isSupportPartialDownload)
            Interlocked.Exchange(ref _loadedBytes, 0);
        if (request.Length == 0)
            Interlocked.Exchange(ref _totalBytes, reply.Content.Headers.ContentLength ?? 0);
        using var body = reply.Content.ReadAsStream(deadline.Token);
        using var file = new FileStream(temporary, LoadedBytes > 0 ? FileMode.Append : FileMode.Create);
        Copy(body, file, deadline);
    }

    private void Copy(Stream body, Stream file, CancellationTokenSource deadline)
    {
        var buffer = new byte[BufferSize];
        var (windowStart, inWindow) = (Elapsed, 0);
        while (true)
        {
            // Read on every turn because the main thread may change it during the transfer.
            var limit = SpeedLimit;
            if (limit > 0 && inWindow >= limit && windowStart + Second - Elapsed is { Ticks: > 0 } rest)
                Thread.Sleep(rest);
            // Opening a new window whenever the limit is used up keeps room above zero. A read of
            // zero bytes would return 0 and pass for the end of the body.
            if (Elapsed - windowStart >= Second || (limit > 0 && inWindow >= limit))
            {
                Interlocked.Exchange(ref _speed, inWindow);
                (windowStart, inWindow) = (Elapsed, 0);
            }

            // Renewed before each read, so the thirty seconds limit one silence and not the whole
            // transfer.
            deadline.CancelAfter(Patience);
            // With a limit of 10000, full reads take 4096, 4096 and 1808 bytes, and then the rest
            // of the second is slept out.
            var room = limit > 0 ? Math.Min(BufferSize, limit - inWindow) : BufferSize;
            var count = body.ReadAsync(buffer.AsMemory(0, room), deadline.Token).AsTask().GetAwaiter().GetResult();
            if (count == 0)
                return;
            file.Write(buffer, 0, count);
            inWindow += count;
            // Stops an overlong body at once instead of after the download; without a known length
            // the general limit for files applies.
            if (Interlocked.Add(ref _loadedBytes, count) > (request.Length > 0 ? request.Length : Download.LargestFile))
                throw new LoadException($"File length error! expected {request.Length} now {LoadedBytes}");
        }
    }

    private void Verify()
    {
        // The cheap check comes first. With no known length the MD5 alone decides.
        if (TotalBytes > 0 && LoadedBytes != TotalBytes)
            throw new LoadException($"File length error! expected {TotalBytes} now {LoadedBytes}");
        if (Utility.ComputeMD5Hash(temporary) is var actual && !Utility.VerifyMd5Hash(actual, request.MD5))
            throw new LoadException($"File MD5 error! expected {request.MD5} now {actual}");
    }
}
