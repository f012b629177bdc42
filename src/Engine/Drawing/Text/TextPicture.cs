/*
 * Paints the visible letters of a finished layout into an image that can be drawn again cheaply.
 * The constructor does all the work: it sizes the image, has AddRuns gather letters of one look
 * into runs, paints the runs and takes a snapshot. Runs are placed in the layout's full-size
 * lengths, and the canvas transform brings in margin, scale and density. The runs are needed only
 * while painting, but the picture lives on until the text block releases it.
 */
using SkiaSharp;

namespace Veltrane.Engine.Drawing;

/// <summary>Laid-out text painted once into a picture: the shadow, then the outline, then the letters.</summary>
internal sealed class TextPicture
{
    private const float LongestSide = 4096;
    private const float UnderlineDrop = 0.14f;
    private const float UnderlineWeight = 0.05f;

    /// <summary>Where a gradient begins above the baseline, as a share of the font size.</summary>
    private const float GradientHeight = 0.72f;

    private readonly List<Run> runs = [];

    public TextPicture(TextBlock block, TextLayout layout, Color color, float density)
    {
        var margin = MarginFor(block.Style);
        var size = (layout.Extent + new Vector2(2 * margin)) * layout.Scale;
        // Holds the longer side to about 4096 pixels: 1000 design pixels at density 8 would need
        // 8000, so the density drops to 4.096. The caller goes on comparing the density that it
        // asked for, so the cap does not cause repainting.
        density = MathF.Min(density, LongestSide / MathF.Max(size.X, size.Y));
        var info = new SKImageInfo((int)(size.X * density) + 1, (int)(size.Y * density) + 1);
        // Taken back from the whole pixels so that the picture is not stretched: 100.3 at density
        // 2 becomes 201 pixels, which is 100.5.
        Size = new Vector2(info.Width, info.Height) / density;

        foreach (var line in layout.Lines)
            AddRuns(block, line, (layout.Extent.X - line.Width) * block.Alignment.X);
        using var surface = SKSurface.Create(info);
        // The translation comes second and so is scaled too, which lets the margin stay in
        // full-size lengths like the runs.
        surface.Canvas.Scale(density * layout.Scale);
        surface.Canvas.Translate(margin, margin);
        Paint(surface.Canvas, block.Style, color);
        Picture = new Picture(surface.Snapshot());

        // The blobs can go only after Paint has used them; the snapshot does not need them.
        runs.ForEach(run => run.Glyphs.Dispose());
        runs.Clear();
    }

    public Picture Picture { get; }

    /// <summary>In design pixels.</summary>
    public Vector2 Size { get; }

    /// <summary>The room round the lines for accents, the outline and the shadow, at full size.</summary>
    public static float MarginFor(in TextStyle style) =>
        MathF.Ceiling(style.FontSize * 0.15f + (style.Outline?.Width ?? 0) + (style.Shadow?.Offset.Length() ?? 0));

    /// <summary>
    /// The layout covers hidden letters as well, so cutting the run at VisibleLetters does not move
    /// those already shown. Blanks at the end are dropped, which keeps an underline from running
    /// past the last word.
    /// </summary>
    private void AddRuns(TextBlock block, TextLine line, float x)
    {
        var letters = block.Letters;
        var end = Math.Min(line.End, block.VisibleLetters);
        while (end > line.Start && letters[end - 1].IsBlank)
            end--;

        using var builder = new SKTextBlobBuilder();
        for (var i = line.Start; i < end; )
        {
            var (first, left) = (letters[i], x);
            var (glyphs, offsets) = (new List<ushort>(), new List<float>());
            for (; i < end && letters[i].LooksLike(first); i++)
            {
                // A blank adds no glyph but still moves x, so the gap stays and an underline
                // crosses it.
                if (!letters[i].IsBlank)
                {
                    glyphs.Add(letters[i].Shape.Glyph);
                    offsets.Add(x);
                }
                x += letters[i].Advance;
            }
            builder.AddHorizontalRun([.. glyphs], first.Shape.Face.At(first.Marks.Size), [.. offsets], line.Baseline);
            // Build empties the builder for the next run, and returns null for a run of nothing
            // but blanks.
            if (builder.Build() is { } blob)
                runs.Add(new Run(blob, first.Marks, first.Shape.Thickening * first.Marks.Size, line, left, x));
        }
    }

    private void Paint(SKCanvas canvas, in TextStyle style, Color color)
    {
        using var paint = new SKPaint { IsAntialias = true, StrokeJoin = SKStrokeJoin.Round };
        var rim = style.Outline?.Width ?? 0;
        // Both silhouettes come before the loop that sets a shader, so they are painted in their
        // plain colours.
        if (style.Shadow is { } shadow)
            PaintSilhouette(canvas, paint, shadow.Color, rim, shadow.Offset);
        if (style.Outline is { } outline)
            PaintSilhouette(canvas, paint, outline.Color, rim, Vector2.Zero);

        foreach (var run in runs)
        {
            // A colour tag beats the gradient, and a null shader clears the one left by the run
            // before.
            using var shader =
                run.Marks.Color == null && style.Gradient is { } gradient ? Shade(gradient, run.Line) : null;
            (paint.Color, paint.Shader) = ((run.Marks.Color ?? color).ToSkia(), shader);
            PaintRun(canvas, paint, run, 0);
        }
    }

    /// <summary>Paints all the runs solid on a layer, so that a see-through colour does not darken where letters touch.</summary>
    private void PaintSilhouette(SKCanvas canvas, SKPaint paint, Color color, float rim, Vector2 offset)
    {
        paint.Color = color.ToSkia();
        // The layer takes on the alpha as a whole: at 0.5, two overlapping letters would otherwise
        // reach 0.75 where they meet. Restoring to the saved count merges the layer and also
        // undoes the offset.
        var saved = color.A < 1 ? canvas.SaveLayer(paint) : canvas.Save();
        canvas.Translate(offset.ToSkia());
        paint.Color = color.WithAlpha(1).ToSkia();
        foreach (var run in runs)
            PaintRun(canvas, paint, run, rim);
        canvas.RestoreToCount(saved);
    }

    private static void PaintRun(SKCanvas canvas, SKPaint paint, Run run, float rim)
    {
        // Filled and stroked apart: done in one go, the overlapping contours of some fonts leave holes.
        paint.Style = SKPaintStyle.Fill;
        // A stroke lies half inside the contour, hence twice the rim: rim 3 and thickening 1 give
        // a width of 7, which reaches 3.5 outwards.
        canvas.DrawText(run.Glyphs, 0, 0, paint);
        (paint.Style, paint.StrokeWidth) = (SKPaintStyle.Stroke, run.Thickening + 2 * rim);
        canvas.DrawText(run.Glyphs, 0, 0, paint);
        if (!run.Marks.Underlined)
            return;
        // Measured from the line's largest size, so underlines of differently sized runs meet. At
        // size 20 the line sits 2.8 below the baseline and adds 1 to the stroke, which already
        // holds the rim.
        var y = run.Line.Baseline + run.Line.FontSize * UnderlineDrop;
        paint.StrokeWidth += run.Line.FontSize * UnderlineWeight;
        canvas.DrawLine(run.Left, y, run.Right, y, paint);
    }

    /// <summary>
    /// Spans the line rather than the run, so neighbouring runs share one ramp. At size 100 it
    /// rises 72 from the baseline, with the even mix at 21.6 for a Middle of 0.3; clamping carries
    /// the end colours into descenders and accents.
    /// </summary>
    private static SKShader Shade(TextGradient gradient, TextLine line) =>
        SKShader.CreateLinearGradient(
            new SKPoint(0, line.Baseline),
            new SKPoint(0, line.Baseline - line.FontSize * GradientHeight),
            [gradient.Bottom.ToSkia(), Color.Lerp(gradient.Bottom, gradient.Top, 0.5f).ToSkia(), gradient.Top.ToSkia()],
            [0, gradient.Middle, 1],
            SKShaderTileMode.Clamp
        );

    private sealed record Run(SKTextBlob Glyphs, Marks Marks, float Thickening, TextLine Line, float Left, float Right);
}
