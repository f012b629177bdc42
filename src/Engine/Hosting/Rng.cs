namespace Veltrane.Engine.Hosting;

/// <summary>The game's randomness, seeded by the host.</summary>
public static class Rng
{
    private static Random source = new(1);

    /// <summary>A number from 0 up to 1.</summary>
    public static float Value => source.NextSingle();

    public static void Seed(int seed) => source = new Random(seed);

    /// <summary>An integer from <paramref name="bottom"/> up to, but without, <paramref name="top"/>. An empty range gives its bottom.</summary>
    public static int Range(int bottom, int top) => top > bottom ? source.Next(bottom, top) : bottom;

    public static float Range(float bottom, float top) => bottom + (top - bottom) * Value;

    public static T Pick<T>(IReadOnlyList<T> choices) => choices[Range(0, choices.Count)];

    public static void Shuffle<T>(IList<T> items)
    {
        for (var i = items.Count - 1; i > 0; i--)
        {
            var other = Range(0, i + 1);
            (items[i], items[other]) = (items[other], items[i]);
        }
    }

    public static Vector2 InsideUnitCircle()
    {
        var (sin, cos) = MathF.SinCos(Range(0f, MathF.Tau));
        return new Vector2(cos, sin) * MathF.Sqrt(Value);
    }
}
