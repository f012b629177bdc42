namespace Veltrane.Game.Configuration;

/// <summary>The weighted draws over table data.</summary>
public static class RandomData
{
    /// <summary>Draws an entry with a chance in proportion to its weight; null when all weights are 0.</summary>
    public static T? DrawByRange<T>(IReadOnlyList<T> entries)
        where T : WeightedEntry => DrawByRange(entries, entry => entry.Pro);

    /// <inheritdoc cref="DrawByRange{T}(IReadOnlyList{T})"/>
    public static T? DrawByRange<T>(IReadOnlyList<T> entries, Func<T, int> weightOf)
        where T : class =>
        entries.ElementAtOrDefault(IndexReaching(entries.Select(weightOf), Rng.Range(0, entries.Sum(weightOf)) + 1));

    /// <summary>
    /// Draws the first entry whose running weight reaches a number from 0 up to the total (by default the sum of the
    /// weights). That gives the first entry one extra chance, even at weight 0, and the last one chance less.
    /// </summary>
    public static T? DrawBySubtraction<T>(IReadOnlyList<T> entries, Func<T, int> weightOf, int? total = null)
        where T : class =>
        entries.ElementAtOrDefault(
            IndexReaching(entries.Select(weightOf), Rng.Range(0, total ?? entries.Sum(weightOf)))
        );

    /// <summary>Draws an index with a chance in proportion to its weight; -1 when all weights are 0.</summary>
    public static int RandomByWeight(IReadOnlyList<int> weights)
    {
        var drawn = Rng.Range(1, weights.Sum() + 1);
        DebugEx.Log($"number_rand{drawn}");
        return IndexReaching(weights, drawn);
    }

    /// <summary>The first index whose running weight reaches the drawn number; -1 when none does.</summary>
    public static int IndexReaching(IEnumerable<int> weights, int drawn)
    {
        foreach (var (index, weight) in weights.Index())
        {
            drawn -= weight;
            if (drawn <= 0)
                return index;
        }
        return -1;
    }
}
