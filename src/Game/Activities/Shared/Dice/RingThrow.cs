namespace Veltrane.Game.Activities;

/// <summary>
/// A throw of two dice on a ring of cells that count from 1. The landing cell is drawn first, and the faces are then chosen
/// to agree with it.
/// </summary>
public sealed record RingThrow(int From, int First, int Second)
{
    public const int Cells = 24;
    public const int StartCell = 1;

    private const int FewestSteps = 2,
        MostSteps = 2 * Die.Faces;

    public int Steps => First + Second;

    public int To => After(From, Steps);

    /// <summary>The cells on which the token comes down, the last included.</summary>
    public IEnumerable<int> Path => Enumerable.Range(1, Steps).Select(step => After(From, step));

    /// <summary>The cells that two dice can reach.</summary>
    public static IEnumerable<int> Candidates(int from) =>
        Enumerable.Range(FewestSteps, MostSteps - FewestSteps + 1).Select(steps => After(from, steps));

    /// <summary>Null when no cell within reach has a weight.</summary>
    public static int? ByWeightGetNextPoint(int from, Func<int, int> weightOf)
    {
        var cells = Candidates(from).ToList();
        var drawn = RandomData.RandomByWeight(cells.ConvertAll(cell => weightOf(cell)));
        return drawn < 0 ? null : cells[drawn];
    }

    /// <summary>Null when two dice cannot reach the target.</summary>
    public static RingThrow? ByIndexGetDicePoint(int from, int target)
    {
        var steps = (target - from + Cells) % Cells;
        if (steps is < FewestSteps or > MostSteps)
            return null;
        var first = Rng.Range(Math.Max(1, steps - Die.Faces), Math.Min(Die.Faces, steps - 1) + 1);
        return new(from, first, steps - first);
    }

    private static int After(int cell, int steps) => (cell - 1 + steps) % Cells + 1;
}
