namespace Veltrane.Editor;

/// <summary>The grid behind the cards. A spacing of 0 draws no lines in that direction.</summary>
public sealed class StageEditorHelpLine : Component, IDrawsGuides
{
    private const int LastLine = 98;

    private static readonly Vector2 Reach = new(8, 4.5f);

    public float spacingX;
    public float spacingY;

    /// <summary>Where the lines lie: from the middle to the first one beyond the reach, on either side.</summary>
    public static IEnumerable<float> Lines(float spacing, float reach) =>
        Enumerable
            .Range(0, spacing == 0 ? 0 : LastLine + 1)
            .TakeWhile(line => Math.Abs(spacing * (line - 1)) <= reach || line == 0)
            .SelectMany(line => line == 0 ? [0] : new[] { spacing * line, -spacing * line });

    public void DrawGuides(Guides guides)
    {
        foreach (var x in Lines(spacingX, Reach.X))
            guides.Line(new(x, Reach.Y), new(x, -Reach.Y), ShadeOf(x), behindCards: true);
        foreach (var y in Lines(spacingY, Reach.Y))
            guides.Line(new(Reach.X, y), new(-Reach.X, y), ShadeOf(y), behindCards: true);

        static Color ShadeOf(float place) => Palette.Grey.WithAlpha(place == 0 ? 0.9f : 0.35f);
    }
}
