/*
 * Checks a tilted 3D scene that is shown inside a canvas: which of two overlapping coins covers
 * the other, and how a press on the canvas becomes a ray into the scene. The constructor spawns
 * the tilted camera and hands it to a view on a canvas of the ordinary one. Points in the scene
 * are projected to offsets from the middle of the screen before their pixel is read.
 */
using SkiaSharp;

namespace Veltrane.Tests.Engine.Drawing;

public sealed class TiltedViewTests : DrawingTest
{
    private readonly TiltedCamera tilted = new(Vector3.Zero, new Vector3(40, 180, 0), 2, 2000);
    private readonly TiltedView view;

    public TiltedViewTests() => view = Put(new TiltedView { Camera = Put(tilted) }, NewCanvas(), 800, 600);

    [Fact]
    public void A_coin_is_drawn_over_the_one_that_it_lies_on_although_its_centre_is_further_away()
    {
        // Red rests on white and overlaps it from z -0.05 to -0.01. It is added first, so the
        // order of creation can't be what puts it on top.
        Coin(new Vector3(0, 0.01f, -0.06f), Red);
        Coin(Vector3.Zero, Color.White);

        AssertSeen(Red, new Vector3(0, 0.015f, -0.03f));
        AssertSeen(Color.White, new Vector3(0, 0.005f, 0.03f));
        AssertSeen(Blue, new Vector3(0, 0, 0.05f));
    }

    [Fact]
    public void A_press_gives_the_ray_through_the_point_that_is_seen_there()
    {
        var point = new Vector3(0.1f, 0.05f, -0.08f);
        Ray? pressed = null;
        view.Pressed += ray => pressed = ray;

        view.OnPointerDown(new PointerEvent { Position = Camera.WorldToScreen(view.OnCanvas(point)).XY() });

        var (origin, direction) = Assert.NotNull(pressed);
        // The cross product vanishes when the point lies on the ray's line, whatever its distance
        // from the origin.
        Assert.Equal(0, Vector3.Cross(point - origin, direction).Length(), 0.001f);
    }

    /// <summary>A white face and a blue rim, both square.</summary>
    private static Sprite Sheet()
    {
        using var bitmap = new SKBitmap(112, 28);
        bitmap.Erase(SKColors.Transparent);
        bitmap.Erase(SKColors.White, SKRectI.Create(2, 2, 24, 24));
        bitmap.Erase(SKColors.Blue, SKRectI.Create(30, 2, 24, 24));
        var bytes = bitmap.Encode(SKEncodedImageFormat.Png, 100).ToArray();
        return new Sprite("Coin", new Vector2(112, 28), () => bytes);
    }

    private void AssertSeen(Color color, Vector3 point) =>
        AssertPixel(color, tilted.Project(point).X, tilted.Project(point).Y);

    private void Coin(Vector3 at, Color color) =>
        Put(new Disc(0.05f, 0.01f, Sheet()) { Color = color }, tilted.Node).Node.Position = at;
}
