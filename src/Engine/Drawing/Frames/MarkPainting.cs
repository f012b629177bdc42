/*
 * Paints one mark at a time onto a Skia canvas, limited to the pixels the caller asks for. Draw
 * sets clips and matrix, has Prepare load the shared paint, then picks the Skia call by kind.
 * Prepare gets its colour filters from a cache keyed by tint and greying. As paint and cache are
 * static, calls must not overlap.
 */
using SkiaSharp;

namespace Veltrane.Engine.Drawing;

/// <summary>Turns a <see cref="Mark"/> into pixels.</summary>
internal static class MarkPainting
{
    private const int MaxTintFilters = 512;

    private static readonly SKSamplingOptions Smooth = new(SKFilterMode.Linear);
    private static readonly SKPaint Paint = new() { StrokeCap = SKStrokeCap.Round };
    private static readonly Dictionary<(uint Rgb, bool Greyed), SKColorFilter> TintFilters = [];

    /// <summary>The window's context, while there is one.</summary>
    public static GRContext? Textures { get; set; }

    /// <summary>Paints the part of a mark that lies on some pixels.</summary>
    public static void Draw(this SKCanvas canvas, in Mark mark, SKRectI pixels)
    {
        // Text that a second camera needed larger has been painted anew since this mark was made.
        if (mark.Picture?.Image.Handle == 0)
            return;
        if (Textures != null)
            mark.Picture?.MoveTo(Textures, mark.NeedsMipmaps);
        // The order matters: the pixel rectangle is in surface coordinates, so it is clipped
        // before any matrix is set, and a clip shape leaves its own matrix behind, which the
        // mark's must then replace.
        canvas.Save();
        canvas.ClipRect(pixels);
        mark.Clip?.Apply(canvas);
        canvas.SetMatrix(mark.Transform.ToSkia());
        Prepare(mark);
        var area = mark.Area;
        switch (mark.Kind)
        {
            case MarkKind.Box or MarkKind.Tiles:
                canvas.DrawRoundRect(area, mark.Radius, mark.Radius, Paint);
                break;
            case MarkKind.Picture:
                var (image, sampling) = mark.Picture!.At(mark.TexelScale);
                canvas.DrawImage(image, area, sampling, Paint);
                break;
            case MarkKind.Part:
                canvas.DrawImage(mark.Picture!.Image, mark.Middle, area, Smooth, Paint);
                break;
            case MarkKind.NinePatch:
                canvas.DrawImageNinePatch(mark.Picture!.Image, mark.Middle, area, SKFilterMode.Linear, Paint);
                break;
            case MarkKind.Line:
                // The radius is half the thickness, and the round caps reach that far beyond both
                // ends.
                Paint.StrokeWidth = 2 * mark.Radius;
                canvas.DrawLine(area.Left, area.Top, area.Right, area.Bottom, Paint);
                break;
            case MarkKind.Mesh:
                canvas.DrawVertices(mark.Mesh, SKBlendMode.Modulate, Paint);
                break;
        }
        canvas.Restore();
    }

    /// <summary>
    /// Overwrites what the previous mark left in the paint, even with null. Boxes and lines carry
    /// their colour in the paint; the rest carry only alpha there and are tinted by the filter, so
    /// a fading picture keeps one cached filter.
    /// </summary>
    private static void Prepare(in Mark mark)
    {
        var isPlain = mark.Kind is MarkKind.Box or MarkKind.Line;
        Paint.Color = isPlain ? mark.Color : SKColors.White.WithAlpha(mark.Color.Alpha);
        Paint.ColorFilter = TintFilter(isPlain ? SKColors.White : mark.Color.WithAlpha(byte.MaxValue), mark.Greyed);
        Paint.Shader = mark.Kind is MarkKind.Tiles or MarkKind.Mesh ? mark.Picture?.Tiles ?? SoftShapes.Band : null;
        // Smoothed edges would show as seams between upright pictures that are laid side by side.
        var smoothed = Paint.IsAntialias = (mark.IsTurned && mark.Kind != MarkKind.Part) || mark.Radius > 0;
        // An opaque picture with hard edges can overwrite what lies beneath; smoothed edges must
        // blend with it.
        var replaces = mark is { Kind: MarkKind.Picture, IsSolid: true, Picture.Coverage.IsOpaque: true } && !smoothed;
        Paint.BlendMode =
            mark.Additive ? SKBlendMode.Plus
            : replaces ? SKBlendMode.Src
            : SKBlendMode.SrcOver;
    }

    private static SKColorFilter? TintFilter(SKColor tint, bool greyed)
    {
        // Multiplying by white changes nothing, so no filter is needed.
        if (tint == SKColors.White && !greyed)
            return null;
        if (TintFilters.TryGetValue(((uint)tint, greyed), out var filter))
            return filter;

        // A full cache is emptied whole, and filters still in use are made again on demand.
        if (TintFilters.Count == MaxTintFilters)
        {
            foreach (var old in TintFilters.Values)
                old.Dispose();
            TintFilters.Clear();
        }
        filter = greyed ? GreyFilter((SKColorF)tint) : SKColorFilter.CreateBlendMode(tint, SKBlendMode.Modulate);
        return TintFilters[((uint)tint, greyed)] = filter;
    }

    private static SKColorFilter GreyFilter(SKColorF tint)
    {
        // The tint is multiplied in before weighing: a white pixel under tint (1, 0.5, 0) gives
        // 0.299 + 0.2935 = 0.5925 in red, green and blue alike. The last matrix row keeps alpha.
        float[] luminance = [0.299f * tint.Red, 0.587f * tint.Green, 0.114f * tint.Blue, 0, 0];
        float[] matrix = [.. luminance, .. luminance, .. luminance, 0, 0, 0, 1, 0];
        return SKColorFilter.CreateColorMatrix(matrix);
    }
}
