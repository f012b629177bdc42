/*
 * Reads assets out of one bundle file by their paths. LoadFromFile reads the checked index,
 * LoadAsset decodes an entry on request and keeps the result, and Unload drops what was kept. No
 * stream stays open: each read opens the file again, so the file has to stay in place while
 * sprites or sounds made from it may still read. Damage found while loading gives a warning and
 * null.
 */
using System.Text;
using Newtonsoft.Json;

namespace Veltrane.Game.Assets;

/// <summary>
/// An opened bundle. Opening reads only its index; pixels and samples are read when they are first
/// drawn or heard, so a picture that outlives its bundle stays usable.
/// </summary>
public sealed class AssetBundle
{
    private readonly string filePath;
    private readonly Dictionary<string, BundleFile.Entry> entries;
    /// <summary>
    /// Keyed by path alone. A stored null counts as not loaded, so a registry first asked for with
    /// the wrong type is decoded again when the right one comes.
    /// </summary>
    private readonly Dictionary<string, object?> loaded = [];

    private AssetBundle(string filePath, List<BundleFile.Entry> index)
    {
        this.filePath = filePath;
        // Two entries with the same path make this throw an ArgumentException, which LoadFromFile
        // treats as damage.
        entries = index.ToDictionary(entry => entry.Path);
    }

    /// <summary>The bundle, or null when the file is missing or damaged.</summary>
    public static AssetBundle? LoadFromFile(string filePath)
    {
        if (!File.Exists(filePath))
            return null;

        try
        {
            using var stream = File.OpenRead(filePath);
            return new AssetBundle(filePath, BundleFile.ReadIndex(stream));
        }
        catch (Exception error) when (IsUnreadable(error))
        {
            Log.Warning($"Bundle: {filePath} is unreadable: {error.Message}");
            return null;
        }
    }

    public T? LoadAsset<T>(string assetPath)
        where T : class => (T?)LoadAsset(assetPath, typeof(T));

    /// <summary>The asset, or null when it is missing, damaged or of another type.</summary>
    public object? LoadAsset(string assetPath, Type type)
    {
        if (!entries.TryGetValue(assetPath, out var entry))
            return null;

        try
        {
            var asset = loaded.GetValueOrDefault(assetPath) ?? (loaded[assetPath] = Decode(entry, type));
            // The kept asset may stem from a request for another type, so the type is checked on
            // each call.
            return type.IsInstanceOfType(asset) ? asset : null;
        }
        catch (Exception error) when (IsUnreadable(error))
        {
            Log.Warning($"Bundle: {assetPath} is unreadable: {error.Message}");
            return null;
        }
    }

    public void Unload()
    {
        foreach (var sprite in loaded.Values.OfType<Sprite>())
            sprite.Unload();
        loaded.Clear();
    }

    /// <summary>
    /// Lists what a missing, locked or damaged file can raise while it is read or parsed; a file
    /// that ends too early counts as an IOException. Other exceptions pass through to the caller.
    /// </summary>
    private static bool IsUnreadable(Exception error) =>
        error
            is IOException
                or InvalidDataException
                or UnauthorizedAccessException
                or FormatException
                or ArgumentException
                or JsonException;

    private object? Decode(BundleFile.Entry entry, Type type)
    {
        var name = Path.GetFileNameWithoutExtension(entry.Path);
        return (entry.Kind, entry.Header) switch
        {
            (AssetKind.Text, _) => new TextAsset(name, ReadText(entry)),
            (AssetKind.Registry, _) when type.Name == name => JsonConvert.DeserializeObject(ReadText(entry), type),
            (AssetKind.Template, _) when TemplateLink.Parse(Read(entry)).Resolve() is { } build => new Prefab(
                name,
                build
            ),
            (AssetKind.Picture, [var width, var height, var left, var top, var right, var bottom]) => new Sprite(
                name,
                new(width, height),
                () => ReadLater(entry),
                new(left, top, right, bottom)
            )
            {
                ReadHalfSize = entries.GetValueOrDefault(AssetPaths.HalfSize(entry.Path)) is { } half
                    ? () => ReadLater(half)
                    : null,
            },
            (AssetKind.Sound, [var channels]) => SoundTemplate(name, (int)channels, entry),
            _ => null,
        };
    }

    private Prefab SoundTemplate(string name, int channels, BundleFile.Entry entry)
    {
        using var file = File.OpenRead(filePath);
        // The whole sound is checked once here, because a piece read later cannot be compared with
        // a checksum of the whole.
        BundleFile.Verify(file, entry);
        var clip = new AudioClip(name, channels, PackedSamples.FramesIn(file, entry.Offset), ReadSamples);
        return new Prefab(name, () => LSoundClip.Build(clip));

        void ReadSamples(int first, Span<short> samples)
        {
            using var stream = File.OpenRead(filePath);
            PackedSamples.Read(stream, entry.Offset, channels, first, samples);
        }
    }

    private string ReadText(BundleFile.Entry entry) => Encoding.UTF8.GetString(Read(entry));

    /// <summary>For pixels, which are read in the middle of a frame: damaged ones count as none.</summary>
    private byte[] ReadLater(BundleFile.Entry entry)
    {
        // The sprite calls this after LoadAsset has returned, when the catch there no longer
        // covers it.
        try
        {
            return Read(entry);
        }
        catch (Exception error) when (IsUnreadable(error))
        {
            Log.Warning($"Bundle: {entry.Path} is unreadable: {error.Message}");
            return [];
        }
    }

    private byte[] Read(BundleFile.Entry entry)
    {
        using var stream = File.OpenRead(filePath);
        return BundleFile.ReadData(stream, entry);
    }
}
