namespace Veltrane.Game.Configuration;

/// <summary>A table whose rows are also looked up in groups, each in file order.</summary>
public abstract class GroupedTable<TSelf, TRow> : Table<TSelf, TRow>
    where TSelf : GroupedTable<TSelf, TRow>, new()
    where TRow : class, new()
{
    protected static Dictionary<int, List<TRow>> Groups { get; } = [];

    /// <summary>The rows of a group; an empty list for a group that has none.</summary>
    protected static List<TRow> Group(int key) => Groups.TryGetValue(key, out var rows) ? rows : Groups[key] = [];

    protected abstract int GroupOf(TRow row);

    protected override void InitData()
    {
        Groups.Clear();
        foreach (var row in GetDataList())
            Group(GroupOf(row)).Add(row);
    }
}
