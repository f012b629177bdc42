/*
 * Shrinks a thin strip of each screen edge to a few colours and stretches them over the bar beside
 * it. Paint reads the strips back from the surface its canvas draws on, so the screen's content
 * must be there first.
 */
using SkiaSharp;

namespace Veltrane.Engine.Drawing;

/// <summary>Continues the picture over the bars beside a letterboxed screen: its edges, stretched and softened.</summary>
internal static class Bars
{
    /// <summary>So thin a part of the screen counts as its edge that the counters along it stay out.</summary>
    private const int EdgesInScreen = 100;

    private const int SoftColours = 12;

    private static readonly SKSamplingOptions Softly = new(SKFilterMode.Linear, SKMipmapMode.Linear);
    private static readonly SKSamplingOptions Smoothly = new(SKCubicResampler.Mitchell);

    public static void Paint(SKCanvas canvas, SKRectI screen, SKRectI surface)
    {
        // Whole-number division: a screen of 1920 by 1080 gives strips 10 pixels deep, and one
        // with a side under 100 gives 0, which paints nothing.
        var depth = Math.Min(screen.Width, screen.Height) / EdgesInScreen;
        if (depth < 1 || canvas.Surface is not { } frame)
            return;
        var (left, top, right, bottom) = (screen.Left, screen.Top, screen.Right, screen.Bottom);
        Stretch(new(left, top, left + depth, bottom), new(surface.Left, top, left, bottom));
        Stretch(new(right - depth, top, right, bottom), new(right, top, surface.Right, bottom));
        Stretch(new(left, top, right, top + depth), new(left, surface.Top, right, top));
        Stretch(new(left, bottom - depth, right, bottom), new(left, bottom, right, surface.Bottom));

        void Stretch(SKRectI edge, SKRectI bar)
        {
            // Sides that the screen reaches, or misses by a single pixel, have no bar to fill.
            if (bar.Width <= 1 || bar.Height <= 1)
                return;
            // Twelve colours along the edge and one across it, so a bar varies only along its
            // edge.
            var info = edge.Width < edge.Height ? new SKImageInfo(1, SoftColours) : new SKImageInfo(SoftColours, 1);
            using var colours = MarkPainting.Textures is { } context
                ? SKSurface.Create(context, budgeted: true, info)
                : SKSurface.Create(info);
            using var picture = frame.Snapshot(edge);
            if (colours == null || picture == null)
                return;
            colours.Canvas.DrawImage(picture, info.Rect, Softly);
            using var soft = colours.Snapshot();
            canvas.DrawImage(soft, bar, Smoothly);
        }
    }
}
