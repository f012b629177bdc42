namespace Veltrane.Game.Configuration;

/// <summary>Files that load together in one start-up step, which goes on only when all of them have arrived.</summary>
internal sealed class LoadBatch(
    string name,
    IEnumerable<string> files,
    Action<bool>? onLoaded,
    Action<string>? onFailed
)
{
    private readonly HashSet<string> pending = [.. files];
    private readonly float startedAt = Clock.RealTime;

    public void Report(string file, bool success)
    {
        if (!success)
        {
            Log.Error($"{name} {file} failed");
            onFailed?.Invoke(file);
        }
        else if (pending.Remove(file) && pending.Count == 0)
        {
            DebugEx.Log($"{name} total: {(Clock.RealTime - startedAt) * 1000:0} ms");
            onLoaded?.Invoke(true);
        }
    }
}
