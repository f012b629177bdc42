using SkiaSharp;

namespace Veltrane.Engine.Drawing;

/// <summary>The white, soft-edged shapes that effects are drawn with when they name no art.</summary>
internal static class SoftShapes
{
    private const int DotSide = 64;

    private static readonly SKColor Faded = SKColors.White.WithAlpha(0);

    public static Picture Dot { get; } = new(PaintDot());

    /// <summary>Solid along the x axis, and fading towards y = 0 and y = 1.</summary>
    public static SKShader Band { get; } =
        SKShader.CreateLinearGradient(
            new SKPoint(0, 0),
            new SKPoint(0, 1),
            [Faded, SKColors.White, SKColors.White, Faded],
            [0, 0.25f, 0.75f, 1],
            SKShaderTileMode.Clamp
        );

    private static SKImage PaintDot()
    {
        const float radius = DotSide / 2f;
        using var surface = SKSurface.Create(new SKImageInfo(DotSide, DotSide));
        using var shader = SKShader.CreateRadialGradient(
            new SKPoint(radius, radius),
            radius,
            [SKColors.White, Faded],
            [0.35f, 1],
            SKShaderTileMode.Clamp
        );
        using var paint = new SKPaint { Shader = shader };
        surface.Canvas.DrawPaint(paint);
        return surface.Snapshot();
    }
}
