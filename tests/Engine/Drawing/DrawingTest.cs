using SkiaSharp;

namespace Veltrane.Tests.Engine.Drawing;

/// <summary>A world with one camera, and the means to read the pixels of its frame.</summary>
public abstract class DrawingTest : WorldTest
{
    protected static readonly Color Red = new(1, 0, 0);
    protected static readonly Color Green = new(0, 1, 0);
    protected static readonly Color Blue = new(0, 0, 1);

    protected DrawingTest() => Camera = Put(new Camera());

    protected Camera Camera { get; }

    /// <summary>Checks the pixel at an offset from the middle of the screen.</summary>
    protected static void AssertPixel(Color expected, float x = 0, float y = 0)
    {
        using var frame = MemorySurface.Capture();
        var actual = frame.ColorAt(Screen.Size / 2 + new Vector2(x, y));
        var error = new Vector3(expected.R - actual.R, expected.G - actual.G, expected.B - actual.B).Length();
        Assert.True(error < 0.02f, $"At ({x}, {y}) expected {expected} but found {actual}.");
    }

    /// <summary>100 design pixels square at double resolution: blue, with a red upper left quarter.</summary>
    protected static Sprite Flag(Border border = default)
    {
        using var bitmap = new SKBitmap(200, 200);
        bitmap.Erase(SKColors.Blue);
        bitmap.Erase(SKColors.Red, SKRectI.Create(100, 100));
        var bytes = bitmap.Encode(SKEncodedImageFormat.Png, 100).ToArray();
        return new Sprite("Flag", new Vector2(100), () => bytes, border);
    }

    protected static SpriteRenderer Square(Color color, int order = 0, Node? parent = null) =>
        Put(
            new SpriteRenderer
            {
                Color = color,
                SortOrder = order,
                Size = Vector2.One,
            },
            parent
        );

    protected static T Put<T>(T component, Node? parent = null, float width = 0, float height = 0)
        where T : Component
    {
        var node = new Node { Size = new Vector2(width, height) }.With(component);
        _ = parent?.AddChildren(node) ?? node.Spawn();
        return component;
    }

    protected Node NewCanvas(int order = 0) => Put(new Canvas { Camera = Camera, SortOrder = order }).Node;
}
