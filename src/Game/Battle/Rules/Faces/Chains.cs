namespace Veltrane.Game.Battle;

/// <summary>Groups cards into runs of neighbouring ranks. The fewer the runs, the easier the board.</summary>
public static class Chains
{
    public static List<List<int>> Of(IEnumerable<int> ranks) => Of(ranks, rank => rank);

    /// <summary>Each chain starts from the highest card left and grows at both ends until nothing fits.</summary>
    public static List<List<T>> Of<T>(IEnumerable<T> cards, Func<T, int> rankOf)
    {
        var left = cards.OrderBy(rankOf).ToList();
        var chains = new List<List<T>>();
        while (left.Count > 0)
        {
            List<T> chain = [left[^1]];
            left.RemoveAt(left.Count - 1);
            while (Grow(chain)) { }
            chains.Add(chain);
        }
        return chains;

        bool Grow(List<T> chain)
        {
            var before = chain.Count;
            for (var i = left.Count - 1; i >= 0; i--)
            {
                if (Ranks.AreNeighbours(rankOf(left[i]), rankOf(chain[0])))
                    chain.Insert(0, left[i]);
                else if (Ranks.AreNeighbours(rankOf(left[i]), rankOf(chain[^1])))
                    chain.Add(left[i]);
                else
                    continue;
                left.RemoveAt(i);
            }
            return chain.Count > before;
        }
    }
}
