/*
 * Renders with Skia onto a transparent surface and returns the encoded bytes, throwing a
 * FormatException if the SVG cannot be read or the PNG cannot be encoded.
 */
using SkiaSharp;
using Svg.Skia;

namespace Veltrane.ContentBuild.Art;

/// <summary>Draws a self-contained SVG text as a PNG.</summary>
internal static class SvgRasteriser
{
    // Higher levels take several times as long for files that are barely smaller.
    private static readonly SKPngEncoderOptions Quick = new(
        SKPngEncoderFilterFlags.Sub | SKPngEncoderFilterFlags.Up,
        zLibLevel: 3
    );

    public static byte[] ToPng(string text, float width, float height, float scale)
    {
        using var svg = new SKSvg();
        var picture = svg.FromSvg(text) ?? throw new FormatException("The drawing cannot be read.");
        // Rounds up to whole pixels: a width of 50.25 at scale 2 gives 101.
        var size = new SKImageInfo(
            (int)MathF.Ceiling(width * scale),
            (int)MathF.Ceiling(height * scale),
            SKColorType.Rgba8888,
            SKAlphaType.Premul
        );
        using var surface = SKSurface.Create(size);
        surface.Canvas.Clear(SKColors.Transparent);
        // Scales by the rounded size, here 101 / 50.25 instead of 2, so that the drawing fills the
        // last column and row.
        surface.Canvas.Scale(size.Width / width, size.Height / height);
        surface.Canvas.DrawPicture(picture);

        using var pixels = surface.PeekPixels();
        using var png = pixels.Encode(Quick) ?? throw new FormatException("The drawing cannot be encoded.");
        return png.ToArray();
    }
}
