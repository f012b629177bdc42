namespace Veltrane.Game.Activities.Linlink;

/// <summary>The board of the first stage, and the pairs through which a hand walks the player.</summary>
public static class FirstStageData
{
    /// <summary>From the lowest row up.</summary>
    private static readonly string[] Rows =
    [
        "c12 d6 c12 d6 d5 d5 c11 c11 c2 h12",
        "d9 h1 h13 h3 h13 d9 s7 c2 d7 h12",
        "s9 d10 d10 h2 c1 c1 h1 s8 c8 s7",
        "c13 s9 h4 c13 h2 h3 h4 s8 c8 d7",
    ];

    public static IEnumerable<int> Cards => Rows.SelectMany(row => row.Split(' ')).Select(LinlinkBoard.CodeOf);

    /// <summary>Neighbours, then one turn, then two, then round the outside.</summary>
    public static IReadOnlyList<int> Walk { get; } = [.. "c1 h2 h3 h4".Split(' ').Select(LinlinkBoard.CodeOf)];
}
