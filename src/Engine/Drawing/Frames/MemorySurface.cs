using SkiaSharp;

namespace Veltrane.Engine.Drawing;

/// <summary>A frame drawn by the processor: for pictures, for tests, and for a window without OpenGL.</summary>
public sealed class MemorySurface : IDisposable
{
    private readonly SKBitmap bitmap;
    private readonly SKCanvas canvas;
    private readonly Retoucher retoucher;

    public MemorySurface(int width, int height)
    {
        bitmap = new SKBitmap(width, height, SKColorType.Bgra8888, SKAlphaType.Premul);
        canvas = new SKCanvas(bitmap);
        retoucher = new Retoucher(width, height);
    }

    public int Width => bitmap.Width;

    public int Height => bitmap.Height;

    /// <summary>Rows from the top down, four bytes a pixel: blue, green, red, alpha.</summary>
    public nint Pixels => bitmap.GetPixels();

    public int BytesPerRow => bitmap.RowBytes;

    /// <summary>A new surface that holds the present frame.</summary>
    public static MemorySurface Capture(float scale = 1)
    {
        var surface = new MemorySurface(
            (int)MathF.Round(Screen.Width * scale),
            (int)MathF.Round(Screen.Height * scale)
        );
        surface.DrawFrame();
        return surface;
    }

    public void DrawFrame() => Painter.Draw(canvas, retoucher);

    /// <summary>The colour of a pixel, counted from the lower left corner like a screen point.</summary>
    public Color ColorAt(Vector2 point)
    {
        var pixel = bitmap.GetPixel((int)point.X, Height - 1 - (int)point.Y);
        return Color.FromBytes(pixel.Red, pixel.Green, pixel.Blue, pixel.Alpha);
    }

    public byte[] ToPng()
    {
        using var pixels = bitmap.PeekPixels();
        using var data = pixels.Encode(new SKPngEncoderOptions(SKPngEncoderFilterFlags.Sub, zLibLevel: 2))!;
        return data.ToArray();
    }

    public void Dispose()
    {
        canvas.Dispose();
        bitmap.Dispose();
    }
}
