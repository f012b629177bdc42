namespace Veltrane.Dev.Campaign;

/// <summary>How hard a level is meant to be, and the deal pile that makes it so. The figures are fitted to <c>./dev autoplay</c>.</summary>
/// <param name="Grade">From 1 (kind) to 5 (hard): picks the probabilities of the level's row.</param>
/// <param name="SpareCards">Deal cards beyond those with which half of all attempts are won.</param>
public sealed record Difficulty(int Grade, float SpareCards)
{
    private const int LastEarlyLevel = 100;
    private const int HardestLevel = 320;

    /// <summary>The strain of ten levels in turn: two rises, the second to a peak just before each star box.</summary>
    private static readonly int[] Wave = [-2, -1, 0, 1, -1, -1, 0, 1, 1, 2];

    /// <summary>For a level that introduces something, or pays an award.</summary>
    public static Difficulty Gentle { get; } = new(2, 4) { WinRate = 0.78f };

    /// <summary>The share of all attempts that the automatic player is to win; <see cref="PileFit"/> sees to it.</summary>
    public float WinRate { get; private init; }

    public static Difficulty Of(int level)
    {
        var strain = Wave[(level - 1) % Wave.Length];
        var (grade, spare) =
            level <= LastEarlyLevel
                ? (3, float.Lerp(3, 1, (float)level / LastEarlyLevel))
                : (4, float.Lerp(0.6f, -0.2f, Math.Min(1, (float)level / HardestLevel)));
        return new(grade + strain / 2, spare - strain * 0.8f) { WinRate = MeanWinRateAt(level) - strain * 0.04f };
    }

    /// <summary>It falls gently at first. After that, each chapter opens kindly and is hardest at its end.</summary>
    private static float MeanWinRateAt(int level) =>
        level <= LastEarlyLevel
            ? float.Lerp(0.82f, 0.58f, (float)level / LastEarlyLevel)
            : float.Lerp(0.56f, 0.48f, Chapters.ProgressAt(level));

    /// <param name="breadth">See <see cref="Draft.Breadth"/>.</param>
    /// <param name="featureCost">The deal cards that the level's features cost.</param>
    public float PileFor(int cards, float breadth, float featureCost) =>
        1.5f + cards * (0.075f + 1.3f / breadth + 0.08f * (Grade - 3)) + featureCost + SpareCards;
}
