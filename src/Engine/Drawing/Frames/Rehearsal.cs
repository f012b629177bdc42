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

    private static readonly SKRect Speck = SKRect.Create(Side, Side);
    private static readonly SKRectI Pixels = SKRectI.Create(Side, Side);

    private readonly Picture opaque = new(PaintSquare(SKColors.White));
    private readonly Picture sheer = new(PaintSquare(SKColors.White.WithAlpha(100)));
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
        opaque.Dispose();
        sheer.Dispose();
    }

    private static SKImage PaintSquare(SKColor color)
    {
        using var surface = SKSurface.Create(new SKImageInfo(Side, Side));
        surface.Canvas.Clear(color);
        return surface.Snapshot();
    }

    private IEnumerable<Mark> Marks() =>
        from transform in new[] { Matrix3x2.Identity, Matrix3x2.CreateRotation(0.3f) }
        from isAdditive in new[] { false, true }
        from shape in Shapes()
        from color in new[] { SKColors.White, SKColors.Coral }
        select shape with
        {
            Transform = transform,
            Area = Speck,
            Reach = Pixels,
            Color = color,
            Additive = isAdditive,
        };

    private IEnumerable<Mark> Shapes() =>
        [
            new() { Kind = MarkKind.Picture, Picture = opaque },
            new() { Kind = MarkKind.Picture, Picture = sheer },
            new()
            {
                Kind = MarkKind.NinePatch,
                Picture = sheer,
                Middle = new SKRectI(4, 4, 12, 12),
            },
            new() { Kind = MarkKind.Box },
            new() { Kind = MarkKind.Box, Radius = 4 },
        ];
}
