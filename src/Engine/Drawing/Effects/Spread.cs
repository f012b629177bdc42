namespace Veltrane.Engine.Drawing;

/// <summary>A value that each particle draws afresh, written as one number or as <c>(least, most)</c>.</summary>
public readonly record struct Spread(float Least, float Most)
{
    // Apart from Rng, so that adding a sparkle can never change a deal.
    private static readonly Random Chance = new(1);

    public static implicit operator Spread(float value) => new(value, value);

    public static implicit operator Spread((float Least, float Most) range) => new(range.Least, range.Most);

    internal static T? PickFrom<T>(IReadOnlyList<T> choices, T? otherwise) =>
        choices.Count == 0 ? otherwise : choices[Chance.Next(choices.Count)];

    internal float Pick() => float.Lerp(Least, Most, Chance.NextSingle());
}
