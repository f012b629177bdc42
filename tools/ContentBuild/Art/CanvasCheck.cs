using System.Xml.Linq;
using SkiaSharp;

namespace Veltrane.ContentBuild.Art;

/// <summary>
/// Refuses a drawing that its own canvas cuts off. Scenery runs past its canvas on purpose, so this is only for drawings
/// below <see cref="SceneryArea"/>, and for none that is marked data-bleed.
/// </summary>
internal static class CanvasCheck
{
    /// <summary>In design pixels, like the rest.</summary>
    private const float SceneryArea = 400 * 400;

    /// <summary>How far beyond the canvas to look, and how much of that may hold the softened edge of an outline.</summary>
    private const int Margin = 8,
        Softness = 1;

    private const int FaintestAlpha = 60;
    private const int MostStrayPixels = 12;

    public static bool Covers(XElement svg, float width, float height) =>
        width * height < SceneryArea && svg.Attribute("data-bleed") is null;

    public static void Run(string name, XElement svg, float width, float height)
    {
        if (CountOutside(svg, width, height) > MostStrayPixels)
            throw new FormatException(
                $"{name} is cut off by its canvas. Widen its view with a viewBox, or mark it data-bleed=\"true\" if it is meant to be."
            );
    }

    private static int CountOutside(XElement svg, float width, float height)
    {
        var view = Numbers.Of(svg, "viewBox") is [var x, var y, var across, var down]
            ? (X: x, Y: y, Width: across, Height: down)
            : (X: 0, Y: 0, Width: width, Height: height);
        var margin = (X: Margin * view.Width / width, Y: Margin * view.Height / height);
        var wider = new XElement(svg);
        wider.SetAttributeValue("width", width + 2 * Margin);
        wider.SetAttributeValue("height", height + 2 * Margin);
        wider.SetAttributeValue(
            "viewBox",
            FormattableString.Invariant(
                $"{view.X - margin.X} {view.Y - margin.Y} {view.Width + 2 * margin.X} {view.Height + 2 * margin.Y}"
            )
        );

        var png = SvgRasteriser.ToPng(
            wider.ToString(SaveOptions.DisableFormatting),
            width + 2 * Margin,
            height + 2 * Margin,
            scale: 1
        );
        using var picture = SKBitmap.Decode(png);
        var canvas = SKRectI.Inflate(
            new SKRectI(Margin, Margin, picture.Width - Margin, picture.Height - Margin),
            Softness,
            Softness
        );
        return picture
            .Pixels.Index()
            .Count(pixel =>
                pixel.Item.Alpha >= FaintestAlpha
                && !canvas.Contains(pixel.Index % picture.Width, pixel.Index / picture.Width)
            );
    }
}
