using System.Diagnostics;
using SkiaSharp;

namespace Veltrane.Engine.Drawing;

/// <summary>
/// Paints a speck of every kind of mark under the first frames, which then cover it, so that the driver compiles its
/// programs behind the loading screen. The first use of one in play would hold up that frame for tens of milliseconds.
/// </summary>
internal sealed class Rehearsal : IDisposable
{
    private const double MillisecondsPerFrame = 4;
    private const int Side = 16;

    private static readonly SKRect Speck = SKRect.Create(Side, Side);
    private static readonly SKRectI Pixels = SKRectI.Create(Side, Side);

    private readonly Picture opaque = new(PaintSquare(SKColors.White));
    private readonly Picture sheer = new(PaintSquare(SKColors.White.WithAlpha(100)));
    private readonly SKVertices mesh = SKVertices.CreateCopy(
        SKVertexMode.TriangleStrip,
        [new(0, 0), new(0, Side), new(Side, 0), new(Side, Side)],
        [new(0, 0), new(0, 1), new(1, 0), new(1, 1)],
        [SKColors.White, SKColors.White, SKColors.Gray, SKColors.Gray]
    );
    private readonly SKPath star = SKPath.ParseSvgPathData("M0 0 L16 6 L0 12 L12 0 L8 16 Z");
    private readonly Mark neighbour;
    private readonly IEnumerator<Mark> marks;

    public Rehearsal()
    {
        neighbour = Shapes().First() with { Transform = Matrix3x2.Identity, Reach = Pixels, Color = SKColors.White };
        marks = Marks().GetEnumerator();
    }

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
            if (marks.Current.Clip != null)
                continue;
            // The driver gets neighbours together where it can, with a program that suits both.
            canvas.Draw(neighbour, Pixels);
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
        mesh.Dispose();
        star.Dispose();
    }

    private static SKImage PaintSquare(SKColor color)
    {
        using var surface = SKSurface.Create(new SKImageInfo(Side, Side));
        surface.Canvas.Clear(color);
        return surface.Snapshot();
    }

    private IEnumerable<Mark> Marks() =>
        from clip in Clips()
        from transform in new[] { Matrix3x2.Identity, Matrix3x2.CreateRotation(0.3f), Matrix3x2.CreateScale(0.3f) }
        from shape in Shapes()
        from color in new[] { SKColors.White, SKColors.White.WithAlpha(100), SKColors.Coral }
        from look in new (bool Greyed, bool Additive)[] { (false, false), (false, true), (true, false) }
        select shape with
        {
            Transform = transform,
            Reach = Pixels,
            Clip = clip,
            Color = color,
            Greyed = look.Greyed,
            Additive = look.Additive,
        };

    private IEnumerable<Mark> Shapes()
    {
        var middle = new SKRectI(4, 4, 12, 12);
        foreach (var picture in new[] { opaque, sheer })
        {
            yield return new Mark
            {
                Kind = MarkKind.Picture,
                Picture = picture,
                Area = Speck,
            };
            yield return new Mark
            {
                Kind = MarkKind.NinePatch,
                Picture = picture,
                Area = Speck,
                Middle = middle,
            };
        }
        yield return new Mark { Kind = MarkKind.Box, Area = Speck };
        yield return new Mark
        {
            Kind = MarkKind.Box,
            Area = Speck,
            Radius = 4,
        };
        yield return new Mark
        {
            Kind = MarkKind.Part,
            Picture = sheer,
            Area = Speck,
            Middle = middle,
        };
        yield return new Mark
        {
            Kind = MarkKind.Tiles,
            Picture = sheer,
            Area = Speck,
        };
        yield return new Mark
        {
            Kind = MarkKind.Line,
            Area = Speck,
            Radius = 2,
        };
        yield return new Mark
        {
            Kind = MarkKind.Mesh,
            Mesh = mesh,
            Area = Speck,
        };
        yield return new Mark
        {
            Kind = MarkKind.Mesh,
            Mesh = mesh,
            Picture = sheer,
            Area = Speck,
        };
    }

    /// <summary>None first, since most marks have none.</summary>
    private IEnumerable<ClipShape?> Clips()
    {
        var turned = Matrix3x2.CreateRotation(0.2f);
        yield return null;
        yield return new ClipShape { Form = (null, Matrix3x2.Identity, Speck, 4, IsHole: false, null) };
        yield return new ClipShape { Form = (null, Matrix3x2.Identity, Speck, 4, IsHole: true, null) };
        yield return new ClipShape { Form = (null, turned, Speck, 0, IsHole: false, null) };
        yield return new ClipShape { Form = (null, Matrix3x2.Identity, default, 0, IsHole: false, star) };
    }
}
