using SkiaSharp;

namespace Veltrane.Engine.Drawing;

/// <summary>Pixels that are ready to be drawn, with what drawing wants to know about them.</summary>
internal sealed class Picture : IDisposable
{
    /// <summary>Smaller pictures get their mipmaps at once: adding them to a texture later stalls the driver.</summary>
    private const int BackdropTexels = 1_000_000;

    private SKShader? tiles;
    private bool isMovable;

    /// <param name="image">In memory, four bytes a pixel. It now belongs to the picture.</param>
    public Picture(SKImage image)
    {
        (Image, Width, Height) = (image, image.Width, image.Height);
        using var pixels = image.PeekPixels();
        Coverage = new Coverage(pixels);
    }

    public SKImage Image { get; private set; }

    public int Width { get; }

    public int Height { get; }

    public Vector2 Size => new(Width, Height);

    public Coverage Coverage { get; }

    /// <summary>The picture repeated without end, a unit to a texel.</summary>
    public SKShader Tiles =>
        tiles ??= Image.ToShader(
            SKShaderTileMode.Repeat,
            SKShaderTileMode.Repeat,
            new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Nearest)
        );

    /// <summary>Null when the bytes are not a PNG, JPEG or WebP file. Any thread may call it.</summary>
    public static Picture? Decode(byte[] file)
    {
        if (file.Length == 0)
            return null;
        using var data = SKData.CreateCopy(file);
        using var codec = SKCodec.Create(data);
        if (codec == null)
            return null;
        using var bitmap = SKBitmap.Decode(codec, new SKImageInfo(codec.Info.Width, codec.Info.Height));
        if (bitmap == null)
            return null;
        // An image shares the pixels of a bitmap that cannot change.
        bitmap.SetImmutable();
        return new Picture(SKImage.FromBitmap(bitmap)) { isMovable = true };
    }

    /// <summary>Whether it could become a texture.</summary>
    public bool IsMovable => isMovable;

    /// <summary>Keeps a decoded picture as a texture alone, rather than in memory too. Only that context can then draw it.</summary>
    public void MoveTo(GRContext context, bool mipmapped)
    {
        if (!isMovable)
            return;
        FrameWatch.Current?.Lap(FramePart.Paint);
        if (Image.ToTextureImage(context, mipmapped || Width * Height < BackdropTexels) is not { } texture)
            return;
        Dispose();
        (Image, tiles, isMovable) = (texture, null, false);
        FrameWatch.Current?.Lap(FramePart.Upload);
    }

    public void Dispose()
    {
        tiles?.Dispose();
        Image.Dispose();
    }
}
