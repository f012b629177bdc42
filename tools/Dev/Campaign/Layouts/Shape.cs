namespace Veltrane.Dev.Campaign.Layouts;

/// <summary>Where a card of a shape lies, and by how many degrees it leans to the right.</summary>
public readonly record struct Spot(float X, float Y, float Lean = 0);

/// <summary>
/// Cards in the order in which a hand would lay them down: each covers the earlier ones that it touches, and
/// <c>a + b</c> lays b over a. The middles of upright cards have room within x ±6.2 and y ±2.
/// </summary>
public sealed class Shape(IEnumerable<Spot> spots)
{
    public const float Column = 1.2f;
    public const float RowHeight = 0.8f;

    public IReadOnlyList<Spot> Spots { get; } = [.. spots];

    public Shape Mirrored => new(Spots.Select(spot => new Spot(-spot.X, spot.Y, -spot.Lean)));

    /// <summary>This and its mirror image.</summary>
    public Shape Paired => new(Spots.Zip(Mirrored.Spots).SelectMany(pair => new[] { pair.First, pair.Second }));

    /// <summary>Laid in the opposite order, so that what was on top lies beneath.</summary>
    public Shape Reversed => new(Spots.Reverse());

    /// <summary>Laid from both ends, so that the middle lies on top.</summary>
    public Shape MiddleUp => InOrderOf(index => -Math.Abs(2 * index - (Spots.Count - 1)));

    /// <summary>Laid from the middle, so that both ends lie on top.</summary>
    public Shape EndsUp => MiddleUp.Reversed;

    /// <summary>Every second card lies on its two neighbours.</summary>
    public Shape Woven => InOrderOf(index => index % 2);

    /// <summary>The same places, with a share of the lean: 0 stands every card upright.</summary>
    public Shape Leaning(float share) => new(Spots.Select(spot => spot with { Lean = spot.Lean * share }));

    public static Shape operator +(Shape below, Shape above) => new([.. below.Spots, .. above.Spots]);

    public static Shape Card(float x, float y, float lean = 0) => new([new Spot(x, y, lean)]);

    /// <summary>Cards from one point to another; the last lies on top.</summary>
    public static Shape Line(int count, (float X, float Y) from, (float X, float Y) to, float lean = 0) =>
        Along(count, t => new(float.Lerp(from.X, to.X, t), float.Lerp(from.Y, to.Y, t), lean));

    public static Shape Row(int count, float y, float step = Column) =>
        Line(count, (-step * (count - 1) / 2, y), (step * (count - 1) / 2, y));

    /// <summary>Rows about the origin from the highest down, each lying on the one before: 1, 2, 3 is a peak.</summary>
    public static Shape Rows(params int[] counts) =>
        new(counts.SelectMany((count, row) => Row(count, ((counts.Length - 1) / 2f - row) * RowHeight).Spots));

    /// <summary>Cards that point away from the origin. Angles run clockwise from straight up.</summary>
    public static Shape Arc(int count, float radius, float from, float to) => Oval(count, radius, radius, from, to);

    public static Shape Oval(int count, float halfWidth, float halfHeight, float from, float to) =>
        Along(
            count,
            t =>
            {
                var degrees = float.Lerp(from, to, t);
                var (sin, cos) = float.SinCosPi(degrees / 180);
                return new(halfWidth * sin, halfHeight * cos, degrees);
            }
        );

    public static Shape Ring(int count, float radius) => Arc(count, radius, 0, 360 - 360f / count);

    /// <summary>A hand of cards, spread over so many degrees, with its middle card at the origin.</summary>
    public static Shape Fan(int count, float spread, float radius = 2) =>
        Arc(count, radius, -spread / 2, spread / 2).At(0, -radius);

    /// <summary>A fan that curves upwards, like a smile.</summary>
    public static Shape Bowl(int count, float spread, float radius = 2) => Fan(count, spread, radius).Turned(180);

    /// <summary>Cards that ride a wave, which has a crest in its middle.</summary>
    public static Shape Wave(int count, float width, float height, float crests) =>
        Along(
            count,
            t =>
            {
                var (sin, cos) = float.SinCosPi((2 * t - 1) * crests);
                var slope = sin * height * crests * float.Tau / width;
                return new((t - 0.5f) * width, height * cos, float.RadiansToDegrees(float.Atan(slope)) / 2);
            }
        );

    public Shape At(float x, float y) => new(Spots.Select(spot => spot with { X = spot.X + x, Y = spot.Y + y }));

    /// <summary>Turned clockwise about the origin.</summary>
    public Shape Turned(float degrees)
    {
        var (sin, cos) = float.SinCosPi(degrees / 180);
        return new(Spots.Select(at => new Spot(at.X * cos + at.Y * sin, at.Y * cos - at.X * sin, at.Lean + degrees)));
    }

    /// <summary>Copies side by side, centred on where this one is.</summary>
    public Shape Times(int count, float step) => new(Row(count, 0, step).Spots.SelectMany(at => At(at.X, 0).Spots));

    /// <summary>Copies turned evenly about the origin.</summary>
    public Shape Around(int count) => new(Enumerable.Range(0, count).SelectMany(i => Turned(360f * i / count).Spots));

    private static Shape Along(int count, Func<float, Spot> spotAt) =>
        new(Enumerable.Range(0, count).Select(index => spotAt(count == 1 ? 0.5f : index / (count - 1f))));

    private Shape InOrderOf(Func<int, int> rank) =>
        new(Spots.Index().OrderBy(entry => rank(entry.Index)).Select(entry => entry.Item));
}
