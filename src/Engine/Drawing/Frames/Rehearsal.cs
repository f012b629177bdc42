using System.Diagnostics;
using SkiaSharp;

namespace Veltrane.Engine.Drawing;

/// <summary>
/// Paints specks of the commonest kinds of marks under the first frames, which then cover them, so that the driver compiles
/// its programs behind the loading screen. The first use of one in play would hold up that frame for tens of milliseconds.
/// </summary>
internal sealed class Rehearsal : IDisposable
{
    private const double MillisecondsPerFrame = 4;
    private const int Side = 16;

    private static readonly SKRectI Pixels = SKRectI.Create(Side, Side);
    private static readonly SKRectI Middle = new(4, 4, 10, 10);
    private static readonly SKColor Sheer = SKColors.White.WithAlpha(100);

    /// <summary>A driver may have a program of its own for textures whose width or height is a power of two.</summary>
    private static readonly SKSizeI[] Sizes = [new(15, 15), new(16, 16), new(16, 15), new(15, 16)];

    private static readonly Mark Box = new()
    {
        Transform = Matrix3x2.Identity,
        Area = Pixels,
        Reach = Pixels,
        Color = Sheer,
    };

    private readonly List<Picture> pictures = [];
    private readonly IEnumerator<Mark> marks;

    public Rehearsal() => marks = Marks().GetEnumerator();

    /// <summary>Goes on for a small part of a frame's time. False once every kind has had its turn.</summary>
    public bool Continue(GRContext context, SKCanvas canvas)
    {
        var start = Stopwatch.GetTimestamp();
        while (Stopwatch.GetElapsedTime(start).TotalMilliseconds < MillisecondsPerFrame)
        {
            if (!marks.MoveNext())
                return false;
            canvas.Draw(marks.Current, Pixels);
            context.Flush();
        }
        return true;
    }

    public void Dispose()
    {
        marks.Dispose();
        pictures.ForEach(picture => picture.Dispose());
    }

    private static SKImage PaintRect(SKSizeI size, SKColor color)
    {
        using var surface = SKSurface.Create(new SKImageInfo(size.Width, size.Height));
        surface.Canvas.Clear(color);
        return surface.Snapshot();
    }

    private IEnumerable<Mark> Marks()
    {
        var (upright, scaled, turned) = (
            Matrix3x2.Identity,
            Matrix3x2.CreateScale(0.8f),
            Matrix3x2.CreateRotation(0.3f)
        );
        Matrix3x2[] placings = [scaled, upright, turned, turned * Matrix3x2.CreateScale(0.5f, 1)];
        SKColor[] whites = [SKColors.White, Sheer];
        SKColor[] colors = [.. whites, SKColors.Coral, SKColors.Coral.WithAlpha(100)];
        foreach (var size in Sizes)
        {
            var picture = Show(size, Sheer);
            foreach (var placing in placings)
            foreach (var color in colors)
                yield return picture with
                {
                    Transform = placing,
                    Color = color,
                };
            yield return Show(size, SKColors.White);
            foreach (var color in whites)
                yield return picture with
                {
                    Kind = MarkKind.NinePatch,
                    Middle = Middle,
                    Transform = scaled,
                    Color = color,
                };
        }
        foreach (var picture in Sizes.Take(2).Select(size => Show(size, Sheer)))
        {
            foreach (var placing in placings)
            foreach (var color in colors[2..])
                yield return picture with
                {
                    Transform = placing,
                    Color = color,
                    Additive = true,
                };
            foreach (var color in whites)
                yield return picture with
                {
                    Transform = scaled,
                    Color = color,
                    Greyed = true,
                };
        }
        foreach (var placing in placings)
        foreach (var radius in new[] { 0, 4 })
            yield return Box with
            {
                Transform = placing,
                Radius = radius,
            };
        // A circle's clip is another program than that of round corners.
        foreach (var radius in new[] { Side / 2, 4 })
        {
            foreach (var color in whites)
                yield return Show(Sizes[0], Sheer) with
                {
                    Transform = scaled,
                    Color = color,
                    Clip = Clip(radius),
                };
            yield return Box with
            {
                Clip = Clip(radius, isHole: true),
            };
        }

        static ClipShape Clip(float radius, bool isHole = false) =>
            new() { Form = (null, Matrix3x2.Identity, SKRect.Create(Side, Side), radius, isHole, null) };
    }

    private Mark Show(SKSizeI size, SKColor color)
    {
        var picture = new Picture(PaintRect(size, color));
        pictures.Add(picture);
        return Box with
        {
            Kind = MarkKind.Picture,
            Picture = picture,
            Area = SKRect.Create(size.Width, size.Height),
            Color = SKColors.White,
        };
    }
}
