using SkiaSharp;

namespace Veltrane.Engine.Drawing;

/// <summary>Pixels that are ready to be drawn, with what drawing wants to know about them.</summary>
internal sealed class Picture : IDisposable
{
    /// <summary>Smaller pictures are kept at lower sizes too: adding mipmaps to a texture later stalls the driver.</summary>
    private const int BackdropTexels = 1_000_000;
    private const int LargeTexels = 400_000;
    private const int LowerSizes = 2;

    /// <summary>Below this many screen pixels to a texel, plain smoothing starts to skip texels.</summary>
    private const float LeastScale = 0.45f;

    private static readonly SKSamplingOptions Smooth = new(SKFilterMode.Linear);
    private static readonly SKSamplingOptions Mipmapped = new(SKFilterMode.Linear, SKMipmapMode.Linear);

    private SKImage[] lower = [];
    private SKShader? tiles;

    /// <summary>Text never has them: it is painted at the size that it ends at, so it is smaller only while it moves.</summary>
    private bool mayHaveMipmaps;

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
            new SKSamplingOptions(SKFilterMode.Linear, mayHaveMipmaps ? SKMipmapMode.Nearest : SKMipmapMode.None)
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
        var image = SKImage.FromBitmap(bitmap);
        return new Picture(image) { mayHaveMipmaps = true, lower = LowerSizesOf(image) };
    }

    /// <summary>
    /// What to draw at so many screen pixels to a texel. A lower size does the work of a mipmap, which takes software
    /// OpenGL several times as long.
    /// </summary>
    public (SKImage Image, SKSamplingOptions Sampling) At(float scale)
    {
        if (scale < LeastScale && lower.Length == 0)
            return (Image, mayHaveMipmaps ? Mipmapped : Smooth);
        var image = Image;
        for (var i = 0; i < lower.Length && scale < LeastScale; i++, scale *= 2)
            image = lower[i];
        return (image, Smooth);
    }

    /// <summary>Whether it takes the driver a good part of a frame to make a texture of it.</summary>
    public bool IsLarge => Width * Height >= LargeTexels;

    /// <summary>Whether it has yet to become a texture.</summary>
    public bool IsMovable { get; private set; } = true;

    /// <summary>Keeps the picture as a texture alone, rather than in memory too. Only that context can then draw it.</summary>
    public void MoveTo(GRContext context, bool mipmapped)
    {
        if (IsMovable)
            Move(context, mipmapped);
    }

    public void Dispose()
    {
        tiles?.Dispose();
        Image.Dispose();
        Array.ForEach(lower, image => image.Dispose());
    }

    private void Move(GRContext context, bool mipmapped)
    {
        FrameWatch.Current?.Lap(FramePart.Paint);
        if (Image.ToTextureImage(context, mipmapped) is not { } texture)
            return;
        var lowerTextures = Array.ConvertAll(lower, image => image.ToTextureImage(context) ?? texture);
        Dispose();
        Image = texture;
        lower = lowerTextures;
        tiles = null;
        mayHaveMipmaps = mipmapped;
        IsMovable = false;
        FrameWatch.Current?.Lap(FramePart.Upload);
    }

    private static SKImage[] LowerSizesOf(SKImage image)
    {
        if (image.Width * image.Height >= BackdropTexels)
            return [];
        var sizes = new SKImage[LowerSizes];
        for (var i = 0; i < LowerSizes; i++)
        {
            using var bitmap = new SKBitmap(image.Info.WithSize((image.Width + 1) / 2, (image.Height + 1) / 2));
            using var pixels = bitmap.PeekPixels();
            image.ScalePixels(pixels, new SKSamplingOptions(SKFilterMode.Linear));
            bitmap.SetImmutable();
            image = sizes[i] = SKImage.FromBitmap(bitmap);
        }
        return sizes;
    }
}
