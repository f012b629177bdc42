/*
 * Holds the registry rows that the planners find, grouped by registry and sorted by name, until
 * AddTo turns each group into one JSON asset of the plan. Add may be called from several threads
 * at once. AddTo reads without the lock, so it has to run after the last Add.
 */
using Newtonsoft.Json;

namespace Veltrane.ContentBuild.Planning;

/// <summary>Collects the rows of the seven name registries and writes them as assets.</summary>
internal sealed class Registries
{
    /// <summary>
    /// Ordinal sorting makes the JSON independent of the order in which threads add their rows.
    /// </summary>
    private readonly Dictionary<string, SortedDictionary<string, (object Row, string Origin)>> groups = new[]
    {
        nameof(UIDataGroup),
        nameof(ItemDataGroup),
        nameof(AudioDataGroup),
        nameof(EffectDataGroup),
        nameof(LogicDataGroup),
        nameof(TextureDataGroup),
        nameof(StagePokerDataGroup),
    }.ToDictionary(name => name, _ => new SortedDictionary<string, (object, string)>(StringComparer.Ordinal));

    /// <summary>Covers what a row holds beyond its asset's path.</summary>
    public string Key =>
        Keys.Of(
            groups[nameof(UIDataGroup)]
                .Values.Select(entry => (UIData)entry.Row)
                .Select(row => $"{row.Type} {row.MatchType} {row.LoadType} {row.PopUpPriority}")
        );

    /// <summary>
    /// A group outside this table throws KeyNotFoundException, which Plan.Try does not catch.
    /// </summary>
    public void Add(string group, string name, object row, string origin)
    {
        lock (groups)
            if (!groups[group].TryAdd(name, (row, origin)))
                throw new ContentException(origin, $"The name {name} is also used by {groups[group][name].Origin}.");
    }

    public void AddTo(Plan plan)
    {
        foreach (var (name, rows) in groups)
        {
            var json = JsonConvert.SerializeObject(new { All = rows.Values.Select(entry => entry.Row) });
            plan.AddText("registries", AssetPaths.Registry(name), name, json, AssetKind.Registry);
        }
    }
}
