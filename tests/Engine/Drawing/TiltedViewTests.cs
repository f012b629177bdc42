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
        Assert.Equal(0, Vector3.Cross(point - origin, direction).Length(), 0.001f);
    }

    private static Sprite Plain(SKColor color, int height, Border border = default)
    {
        using var bitmap = new SKBitmap(40, height);
        bitmap.Erase(color);
        var bytes = bitmap.Encode(SKEncodedImageFormat.Png, 100).ToArray();
        return new Sprite("Plain", new Vector2(40, height), () => bytes, border);
    }

    private void AssertSeen(Color color, Vector3 point) =>
        AssertPixel(color, tilted.Project(point).X, tilted.Project(point).Y);

    private void Coin(Vector3 at, Color color)
    {
        var rim = Plain(SKColors.Blue, 24, new Border(0, 4, 0, 0));
        Put(new Disc(0.05f, 0.01f, Plain(SKColors.White, 40), rim) { Color = color }, tilted.Node).Node.Position = at;
    }
}
