using SkiaSharp;

namespace Veltrane.Engine.Drawing.Frames;

/// <summary>
/// What a visual draws with: the canvas, set to its node's space, and one paint that carries its inherited alpha, greying
/// and blending. Skia's y runs downwards, so points and rectangles go through <see cref="Planar"/>.
/// </summary>
internal sealed class Brush
{
    /// <summary>Below this many screen pixels to a texel, plain smoothing starts to skip texels.</summary>
    private const float MipmapThreshold = 0.45f;
    private const int MaxTintFilters = 512;

    private static readonly SKSamplingOptions Smooth = new(SKFilterMode.Linear);
    private static readonly SKSamplingOptions Mipmapped = new(SKFilterMode.Linear, SKMipmapMode.Linear);

    private readonly SKPaint paint = new();
    private readonly Dictionary<(uint Rgb, bool Greyed), SKColorFilter> tintFilters = [];
    private float alpha;
    private bool greyed;

    public SKCanvas Canvas { get; set; } = null!;

    /// <summary>Takes the camera's world to the pixels of the surface.</summary>
    public Matrix4x4 WorldToDevice { get; set; }

    /// <summary>Takes the space being drawn in, with y upwards, to the pixels of the surface.</summary>
    public Matrix3x2 Transform
    {
        get;
        set
        {
            field = value;
            Canvas.SetMatrix(new SKMatrix(value.M11, -value.M21, value.M31, value.M12, -value.M22, value.M32, 0, 0, 1));
        }
    }

    /// <summary>Surface pixels to a unit of the space being drawn in, along its longer axis.</summary>
    public float Scale =>
        MathF.Max(
            new Vector2(Transform.M11, Transform.M12).Length(),
            new Vector2(Transform.M21, Transform.M22).Length()
        );

    private bool IsTurned => MathF.Abs(Transform.M12) + MathF.Abs(Transform.M21) > 1e-4f;

    public void Begin(float inheritedAlpha, bool grey, bool additive)
    {
        (alpha, greyed) = (inheritedAlpha, grey);
        paint.BlendMode = additive ? SKBlendMode.Plus : SKBlendMode.SrcOver;
    }

    public void UseWorldSpace() => Transform = Planar.Flatten(WorldToDevice);

    /// <summary>Scales the space being drawn in.</summary>
    public void Zoom(float factor) => Transform = Matrix3x2.CreateScale(factor) * Transform;

    /// <summary>The paint for a shape of one colour.</summary>
    public SKPaint Solid(Color color)
    {
        Prepare(color, TintFilter(Color.White));
        paint.IsAntialias = true;
        return paint;
    }

    public SKPaint Stroke(Color color, float width)
    {
        Solid(color).Style = SKPaintStyle.Stroke;
        (paint.StrokeWidth, paint.StrokeCap) = (width, SKStrokeCap.Round);
        return paint;
    }

    /// <summary>The paint for a picture whose colours are multiplied by a tint.</summary>
    public SKPaint Tinted(Color tint, SKShader? shader = null)
    {
        Prepare(Color.White.WithAlpha(tint.A), TintFilter(tint));
        paint.Shader = shader;
        // Smoothed edges would show as seams between upright pictures that are laid side by side.
        paint.IsAntialias = IsTurned;
        return paint;
    }

    public void DrawPicture(SKImage picture, Rect rect, Color tint)
    {
        var pixelsPerTexel = Scale * MathF.Max(rect.Width / picture.Width, rect.Height / picture.Height);
        Canvas.DrawImage(picture, rect.ToSkia(), pixelsPerTexel < MipmapThreshold ? Mipmapped : Smooth, Tinted(tint));
    }

    public void DrawBox(Rect rect, Color color, float cornerRadius = 0)
    {
        var radius = MathF.Min(cornerRadius, MathF.Min(rect.Width, rect.Height) / 2);
        Solid(color).IsAntialias = radius > 0 || IsTurned;
        Canvas.DrawRoundRect(rect.ToSkia(), radius, radius, paint);
    }

    private void Prepare(Color color, SKColorFilter? filter)
    {
        paint.Color = color.WithAlpha(color.A * alpha).ToSkia();
        (paint.ColorFilter, paint.Shader, paint.Style) = (filter, null, SKPaintStyle.Fill);
    }

    private SKColorFilter? TintFilter(Color tint)
    {
        var opaque = tint.WithAlpha(1).ToSkia();
        if (opaque == SKColors.White && !greyed)
            return null;
        if (tintFilters.TryGetValue(((uint)opaque, greyed), out var filter))
            return filter;

        if (tintFilters.Count == MaxTintFilters)
        {
            foreach (var old in tintFilters.Values)
                old.Dispose();
            tintFilters.Clear();
        }
        filter = greyed ? GreyFilter(tint) : SKColorFilter.CreateBlendMode(opaque, SKBlendMode.Modulate);
        return tintFilters[((uint)opaque, greyed)] = filter;
    }

    private static SKColorFilter GreyFilter(Color tint)
    {
        float[] luminance = [0.299f * tint.R, 0.587f * tint.G, 0.114f * tint.B, 0, 0];
        float[] matrix = [.. luminance, .. luminance, .. luminance, 0, 0, 0, 1, 0];
        return SKColorFilter.CreateColorMatrix(matrix);
    }
}
