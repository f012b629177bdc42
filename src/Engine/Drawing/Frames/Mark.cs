using SkiaSharp;

namespace Veltrane.Engine.Drawing;

internal enum MarkKind
{
    Box,
    Picture,
    Part,
    NinePatch,
    Tiles,
    Line,
    Mesh,
}

/// <summary>One touch of the <see cref="Brush"/>, as plain data. Two marks that are equal give the same pixels.</summary>
internal record struct Mark
{
    public MarkKind Kind;

    /// <summary>Takes <see cref="Area"/>, in which y runs downwards, to the pixels of the surface.</summary>
    public Matrix3x2 Transform;

    /// <summary>What is filled; for a line, its two ends.</summary>
    public SKRect Area;

    /// <summary>The pixels outside of which nothing is touched.</summary>
    public SKRectI Reach;

    public ClipShape? Clip;
    public SKColor Color;
    public bool Greyed;
    public bool Additive;

    /// <summary>Of a box's corners, or of a line's ends.</summary>
    public float Radius;
    public Picture? Picture;

    /// <summary>The texels of a nine-patch that stretch, or those of which a part consists.</summary>
    public SKRectI Middle;
    public SKVertices? Mesh;

    public readonly bool IsTurned => Planar.IsTurned(Transform);

    /// <summary>Screen pixels to a texel of a whole picture.</summary>
    public readonly float TexelScale =>
        Planar.ScaleOf(Transform) * MathF.Max(Area.Width / Picture!.Width, Area.Height / Picture.Height);

    public readonly bool NeedsMipmaps =>
        Kind is MarkKind.Tiles or MarkKind.Mesh
        || (Kind == MarkKind.Picture && Picture!.At(TexelScale).Sampling.Mipmap != SKMipmapMode.None);

    /// <summary>Nothing shows through where its shape and its picture are opaque.</summary>
    public readonly bool IsSolid => Color.Alpha == byte.MaxValue && !Additive && Clip == null;

    /// <summary>What this mark does to some pixels within its reach. When in doubt, it covers them partly.</summary>
    /// <param name="toLocal">The inverse of <see cref="Transform"/>.</param>
    public readonly Cover CoverOf(SKRectI pixels, in Matrix3x2 toLocal)
    {
        if (Kind is not (MarkKind.Box or MarkKind.Picture or MarkKind.NinePatch))
            return Cover.Partly;
        var local = Planar.Bounds(new Rect(pixels.Left, pixels.Top, pixels.Width, pixels.Height), toLocal);
        var pixel = MathF.Max(local.Width / pixels.Width, local.Height / pixels.Height);
        // An upright edge takes a pixel by its middle, and a smoothed one reaches further.
        var rim = Radius + (IsTurned || Radius > 0 ? pixel : 0);
        var isInside =
            local.Min.X >= Area.Left + rim
            && local.Max.X <= Area.Right - rim
            && local.Min.Y >= Area.Top + rim
            && local.Max.Y <= Area.Bottom - rim;
        var cover = Kind == MarkKind.Box ? Cover.Wholly : PictureCover(local, pixel);
        return cover == Cover.Wholly && !(isInside && IsSolid) ? Cover.Partly : cover;
    }

    /// <summary>The texel at a point of a nine-patch's axis, whose borders are a unit to a texel.</summary>
    private static float Unstretch(float point, float length, int from, int to, int texels)
    {
        var end = length - (texels - to);
        return point <= from ? point
            : point >= end ? point - end + to
            : from + (point - from) / (end - from) * (to - from);
    }

    private readonly Cover PictureCover(Rect local, float pixel)
    {
        // Smoothing mixes in the neighbours of a texel, and a mipmap those of up to four pixels round.
        var blur = new Vector2(4 * pixel);
        return Picture!.Coverage.Within(
            TexelAt(local.Min - blur) - Vector2.One,
            TexelAt(local.Max + blur) + Vector2.One
        );
    }

    private readonly Vector2 TexelAt(Vector2 point) =>
        Kind == MarkKind.Picture
            ? (point - new Vector2(Area.Left, Area.Top)) / new Vector2(Area.Width, Area.Height) * Picture!.Size
            : new Vector2(
                Unstretch(point.X, Area.Width, Middle.Left, Middle.Right, Picture!.Width),
                Unstretch(point.Y, Area.Height, Middle.Top, Middle.Bottom, Picture.Height)
            );
}

/// <summary>A clip that is not just an upright rectangle. It is reused from frame to frame, and hashes by what it is now.</summary>
internal sealed class ClipShape
{
    private static readonly SKRoundRect Rounded = new();

    public (
        ClipShape? Outer,
        Matrix3x2 Transform,
        SKRect Area,
        float Radius,
        bool IsHole,
        SKPath? Path
    ) Form { get; set; }

    public override int GetHashCode() => Form.GetHashCode();

    public void Apply(SKCanvas canvas)
    {
        var (outer, transform, area, radius, isHole, path) = Form;
        outer?.Apply(canvas);
        canvas.SetMatrix(transform.ToSkia());
        if (path != null)
        {
            canvas.ClipPath(path, antialias: true);
            return;
        }
        Rounded.SetRect(area, radius, radius);
        canvas.ClipRoundRect(
            Rounded,
            isHole ? SKClipOperation.Difference : SKClipOperation.Intersect,
            isHole || radius > 0
        );
    }
}
