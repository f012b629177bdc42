namespace Veltrane.Game.Activities;

/// <summary>A row class of a table of reel symbols. It tells a reel what to show.</summary>
public interface IReelSymbol
{
    static abstract ReelStrip Strip { get; }
}

/// <summary>The symbols of one machine.</summary>
/// <param name="Rows">In the order of the strip.</param>
/// <param name="Atlas">The art folder of their icons.</param>
/// <param name="Spacing">From one symbol to the next, in multiples of the reel's <c>num</c>.</param>
/// <param name="CanLinger">The third reel may be asked to keep the player waiting.</param>
public sealed record ReelStrip(
    IReadOnlyList<ReelSymbolRow> Rows,
    string Atlas,
    float Spacing = 1,
    bool CanLinger = false
)
{
    /// <summary>The id that every reel shows, or null for a losing line.</summary>
    public static int? WinnerOf(IReadOnlyList<int> line) =>
        line.Count > 0 && line.All(id => id == line[0]) ? line[0] : null;

    /// <summary>Draws a winning line by the weights of <paramref name="results"/>, or else one that loses.</summary>
    public List<int> DrawLine(ResultsRow? results, int reels) =>
        RandomData.DrawByRange(results?.RewardPro ?? []) is { Id: > 0 } won
            ? [.. Enumerable.Repeat(won.Id, reels)]
            : DrawLosingLine(reels);

    /// <summary>Either the first two reels differ, or each later reel differs from all before it.</summary>
    private List<int> DrawLosingLine(int reels)
    {
        var differsEarly = Rng.Range(0, 2) == 0;
        var line = new List<int>();
        while (line.Count < reels)
        {
            var mustDiffer = differsEarly == line.Count < 2;
            line.Add(Rng.Pick([.. Rows.Where(row => !mustDiffer || !line.Contains(row.id))]).id);
        }
        return line;
    }
}
