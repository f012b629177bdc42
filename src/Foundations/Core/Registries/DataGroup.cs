namespace Veltrane.Game.Core;

/// <summary>
/// A registry that turns short names into asset paths. The content build writes its rows; of two
/// rows with one key, the first counts.
/// </summary>
public abstract class DataGroup<T, TRow> : ScriptableDataSingleton<T>
    where T : DataGroup<T, TRow>
    where TRow : class
{
    private readonly Dictionary<string, TRow> byName = [];
    private readonly Dictionary<string, TRow> byPath = [];

    public List<TRow> All { get; init; } = [];

    public static TRow? ResolveData(string? name) =>
        string.IsNullOrEmpty(name) ? null : Instance?.byName.GetValueOrDefault(name);

    public static TRow? ResolveDataByPath(string? path) =>
        string.IsNullOrEmpty(path) ? null : Instance?.byPath.GetValueOrDefault(path);

    public void RefreshListAndMap()
    {
        byName.Clear();
        byPath.Clear();
        foreach (var row in All)
        {
            var (name, path) = KeysOf(row);
            byName.TryAdd(name, row);
            byPath.TryAdd(path, row);
        }
    }

    protected abstract (string Name, string Path) KeysOf(TRow row);

    protected override void HandleOnEnable() => RefreshListAndMap();
}
