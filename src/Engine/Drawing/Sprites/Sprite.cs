using System.Diagnostics;
using SkiaSharp;

namespace Veltrane.Engine.Drawing;

/// <summary>The margins of a picture that keep their size when it is stretched, in design pixels.</summary>
public readonly record struct Border(float Left, float Top, float Right, float Bottom)
{
    public Border(float all)
        : this(all, all, all, all) { }
}

/// <summary>
/// A picture with a size in design pixels, whatever the resolution of its file. The file is read and decoded when it is
/// first drawn, so a headless run never does either.
/// </summary>
public sealed class Sprite
{
    /// <summary>Design pixels to a world unit.</summary>
    public const float PixelsPerUnit = 100;

    /// <summary>How much of a frame's time for preparing must be left. It is nearly all of it.</summary>
    private const long MillisecondsForLarge = 3;

    private static readonly Dictionary<string, Sprite> References = [];
    private static readonly Vector2 MissingSize = new(64);

    private readonly Func<byte[]>? readFile;
    private readonly Vector2 size;
    private readonly Border border;
    private Sprite? resolved;
    private bool failed;
    private Picture? picture;
    private Picture? decodedAhead;
    private Task? decoding;

    /// <param name="readFile">Gives the bytes of a PNG, JPEG or WebP file.</param>
    public Sprite(string name, Vector2 size, Func<byte[]> readFile, Border border = default)
    {
        Name = name;
        this.size = size;
        this.readFile = readFile;
        this.border = border;
    }

    private Sprite(string name) => (Name, size) = (name, MissingSize);

    /// <summary>Finds the art behind <see cref="Named"/>, or null when there is none. The game's asset layer sets it.</summary>
    public static Func<string, Sprite?>? Resolver
    {
        get;
        set
        {
            field = value;
            foreach (var reference in References.Values)
                (reference.resolved, reference.failed) = (null, false);
        }
    }

    /// <summary>Every name given to <see cref="Named"/> so far that has no art.</summary>
    public static IEnumerable<string> MissingNames =>
        References.Values.Where(sprite => sprite.IsMissing).Select(sprite => sprite.Name).Order().ToList();

    public string Name { get; }

    /// <summary>
    /// Gives a file with half as many pixels each way, where there is one. It is enough for a window of the design's
    /// size, and takes a quarter of the time and memory.
    /// </summary>
    public Func<byte[]>? ReadHalfSize { get; init; }

    public Vector2 Size => Source.size;

    public Border Border => Source.border;

    public bool IsMissing => Source.readFile == null;

    /// <summary>The decoded picture; null, after one logged error, when there is none to be had.</summary>
    internal Picture? Picture => Source.Decode();

    /// <summary>The sprite that holds the file, as long as that has yet to be decoded.</summary>
    internal Sprite? Undecoded =>
        Source is { picture: null, decodedAhead: null, failed: false, readFile: not null } source ? source : null;

    /// <summary>The <see cref="Clock.Frame"/> in which the picture was last asked for.</summary>
    internal long LastDrawn { get; private set; }

    private Func<byte[]>? ReadFitting => PictureCache.PrefersHalfSize ? ReadHalfSize ?? readFile : readFile;

    private Sprite Source => readFile != null ? this : (resolved ??= Resolver?.Invoke(Name)) ?? this;

    /// <summary>The art called "Folder/name". It is looked up when first needed, so a template can name it without a load.</summary>
    public static Sprite Named(string name) =>
        References.TryGetValue(name, out var sprite) ? sprite : References[name] = new Sprite(name);

    /// <summary>A picture that arrived as a file, a design pixel to a texel; null when the bytes are not a picture.</summary>
    public static Sprite? FromFile(string name, byte[] bytes)
    {
        using var data = SKData.CreateCopy(bytes);
        using var codec = SKCodec.Create(data);
        return codec == null ? null : new Sprite(name, new Vector2(codec.Info.Width, codec.Info.Height), () => bytes);
    }

    /// <summary>The picture as a PNG file; null when there is none.</summary>
    public byte[]? ToPng()
    {
        using var file = Picture?.Image.Encode();
        return file?.ToArray();
    }

    /// <summary>The picture as a square of blue, green, red and plain alpha bytes, for a window's icon.</summary>
    public byte[]? ToIcon(int side)
    {
        using var bitmap = new SKBitmap(side, side, SKColorType.Bgra8888, SKAlphaType.Unpremul);
        using var pixels = bitmap.PeekPixels();
        return Picture?.Image.ScalePixels(pixels, new SKSamplingOptions(SKCubicResampler.Mitchell)) == true
            ? bitmap.Bytes
            : null;
    }

    /// <summary>Frees the decoded picture. It is decoded again if it is drawn again.</summary>
    public void Unload()
    {
        var source = resolved ?? this;
        if (source.picture is not { } decoded)
            return;
        PictureCache.Remove(source, decoded);
        decoded.Dispose();
        source.picture = null;
    }

    public override string ToString() => Name;

    /// <summary>Gets the picture ready without waiting for it: true once drawing will not be held up.</summary>
    /// <param name="deadline">The timestamp from which on nothing more is handed to the driver.</param>
    internal bool Prepare(long deadline)
    {
        if (Undecoded is { } source)
        {
            source.DecodeSoon();
            // A file that turned out to be damaged is tried again, and reported, by drawing.
            return source.decoding!.IsCompleted && Undecoded != null;
        }
        if (Picture is not { IsMovable: true } decoded || MarkPainting.Textures is not { } textures)
            return true;
        // A large picture takes long by itself, so it has to be a frame's first.
        var needed = decoded.IsLarge ? MillisecondsForLarge * Stopwatch.Frequency / 1000 : 0;
        if (Stopwatch.GetTimestamp() + needed >= deadline)
            return false;
        decoded.MoveTo(textures, mipmapped: false);
        return true;
    }

    /// <summary>Starts to decode on another thread, unless that is done.</summary>
    internal void DecodeSoon()
    {
        if (Undecoded is { } source)
            source.decoding ??= Task.Run(source.DecodeNow);
    }

    /// <summary>Decodes on another thread, while the main one waits.</summary>
    internal void DecodeAhead()
    {
        if (decoding != null)
            decoding.Wait();
        else
            DecodeNow();
    }

    private void DecodeNow()
    {
        try
        {
            decodedAhead = Picture.Decode(ReadFitting!());
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // Drawing tries again, and reports it.
        }
    }

    private Picture? Decode()
    {
        LastDrawn = Clock.Frame;
        if (picture != null || failed)
            return picture;
        // Set first, so that a file whose reading throws is not tried again in every frame.
        failed = true;
        FrameWatch.Current?.Lap(FramePart.Record);
        decoding?.Wait();
        decoding = null;
        (picture, decodedAhead) = (decodedAhead ?? (ReadFitting is { } read ? Picture.Decode(read()) : null), null);
        failed = picture == null;
        if (picture == null)
            Log.Error($"The picture \"{Name}\" is missing or damaged.");
        else
            PictureCache.Add(this, picture);
        FrameWatch.Current?.Lap(FramePart.Decode);
        FrameWatch.Current?.Note($"{Name} {picture?.Width}x{picture?.Height}");
        return picture;
    }
}
