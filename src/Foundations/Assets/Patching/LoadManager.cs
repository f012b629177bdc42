namespace Veltrane.Game.Assets;

/// <summary>A file to be fetched by the <see cref="LoadManager"/>.</summary>
public sealed record LoadRequest(string Url, string MD5, int Length)
{
    /// <summary>By default the address's file name, in the download folder.</summary>
    public string? FilePath { get; init; }

    /// <summary>Adds the time to the address, to get past caches.</summary>
    public bool Timestamp { get; init; }

    /// <summary>Bytes a second; 0 for no limit.</summary>
    public int MaxSpeed { get; init; }

    internal string Target =>
        FilePath ?? ABUtility.GetPersistentDataFilePath(Path.GetFileName(new Uri(Url).AbsolutePath));
}

/// <summary>Fetches files on five worker threads, for the patch path. The game's own updates use the <see cref="Downloader"/>.</summary>
public sealed class LoadManager : HolmarSingleton<LoadManager>
{
    public const int WorkerCount = 5;

    private readonly Dictionary<string, Loader> _loaderDict = [];
    private readonly WorkQueue<Loader> loaders = new(WorkerCount);
    private int _maxDownloadSpeed;

    public Loader[] Running => loaders.Running;

    public TimeSpan RetryPause { get; set; } = TimeSpan.FromSeconds(5);

    /// <param name="done">Gets whether the file is in place, and its address. One that is on its way is not fetched twice.</param>
    public void LoadAsync(LoadRequest request, Action<bool, string> done)
    {
        if (!_loaderDict.TryGetValue(request.Url, out var loader))
        {
            _loaderDict[request.Url] = loader = new Loader(request, Utility.UnixTimeNow(), RetryPause);
            loaders.Waiting.Add(loader);
        }
        loader.callbacks.Add(done);
    }

    public long GetDownloadLength() => Running.Sum(loader => loader.LoadedBytes);

    public long GetDownloadSpeed() => Running.Sum(loader => loader.Speed);

    public long GetDownloadSpeedLimit() => Running.Sum(loader => (long)loader.SpeedLimit);

    /// <summary>In bytes a second, shared evenly among the running transfers; 0 lifts it.</summary>
    public void SetMaxDownloadSpeed(int limit)
    {
        _maxDownloadSpeed = limit;
        ShareSpeed();
    }

    protected override void OnUpdate()
    {
        loaders.StartFrom(loaders.Waiting);
        if (_maxDownloadSpeed > 0)
            ShareSpeed();
        while (loaders.TakeComplete() is { } loader)
        {
            _loaderDict.Remove(loader.remote);
            loader.Report();
        }
    }

    protected override void OnQuit() => loaders.Abort();

    private void ShareSpeed()
    {
        var running = Running;
        foreach (var loader in running)
            loader.SpeedLimit = _maxDownloadSpeed > 0 ? Math.Max(_maxDownloadSpeed / running.Length, 1) : 0;
    }
}
