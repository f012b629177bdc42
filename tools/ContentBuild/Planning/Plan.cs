using System.Collections.Concurrent;
using System.Text;
using System.Xml;
using Newtonsoft.Json;

namespace Veltrane.ContentBuild.Planning;

/// <summary>An asset that is made only if its bundle has to be written. Equal keys mean equal results.</summary>
internal sealed record PlannedAsset(string Bundle, string Path, string Origin, string Key, Lazy<PackedAsset> Packed);

/// <summary>What a build is to produce, and the mistakes found on the way.</summary>
internal sealed class Plan(string source, RenderCache cache)
{
    private readonly ConcurrentDictionary<string, PlannedAsset> assets = [];
    private readonly ConcurrentQueue<ContentException> problems = [];

    public IEnumerable<PlannedAsset> Assets => assets.Values.OrderBy(asset => asset.Path, StringComparer.Ordinal);
    public IReadOnlyCollection<ContentException> Problems => problems;
    public Registries Registries { get; } = new();

    public string Folder(string name) => Path.GetFullPath(Path.Combine(source, name));

    public List<FileInfo> Files(string folder, string pattern) =>
        new DirectoryInfo(Folder(folder)) is { Exists: true } found
            ?
            [
                .. found
                    .EnumerateFiles(pattern, SearchOption.AllDirectories)
                    .OrderBy(file => file.FullName, StringComparer.Ordinal),
            ]
            : [];

    /// <summary>A file's path below a content folder, with "/" and without its extension.</summary>
    public string NameOf(FileInfo file, string folder) =>
        Path.ChangeExtension(Path.GetRelativePath(Folder(folder), file.FullName), null).Replace('\\', '/');

    public void Add(string bundle, string path, string origin, AssetKind kind, byte[] data) =>
        Add(bundle, path, origin, Utility.GetMD5Hash(data), () => new PackedAsset(path, kind, [], data));

    public void AddText(string bundle, string path, string origin, string text, AssetKind kind = AssetKind.Text) =>
        Add(bundle, path, origin, kind, Encoding.UTF8.GetBytes(text));

    /// <summary>Adds an asset that is slow to make; <paramref name="key"/> covers all that it depends on.</summary>
    public void AddRendered(
        string bundle,
        string path,
        string origin,
        AssetKind kind,
        float[] header,
        string key,
        Func<byte[]> render
    ) => Add(bundle, path, origin, key, () => new PackedAsset(path, kind, header, cache.GetOrRender(key, render)));

    /// <summary>Works through the items side by side, noting each one's mistake instead of stopping at the first.</summary>
    public void ForEach<T>(IEnumerable<T> items, Func<T, string> origin, Action<T> work) =>
        Parallel.ForEach(
            Partitioner.Create(items, EnumerablePartitionerOptions.NoBuffering),
            item => Try(origin(item), () => work(item))
        );

    public void Try(string origin, Action work)
    {
        try
        {
            work();
        }
        catch (ContentException problem)
        {
            problems.Enqueue(problem);
        }
        catch (Exception error) when (error is XmlException or JsonException or FormatException)
        {
            problems.Enqueue(new ContentException(origin, error.Message));
        }
    }

    private void Add(string bundle, string path, string origin, string key, Func<PackedAsset> pack)
    {
        if (
            !assets.TryAdd(
                path,
                new PlannedAsset(bundle.ToLowerInvariant(), path, origin, Keys.Of(path, key), new(pack))
            )
        )
            throw new ContentException(origin, $"{path} is also made by {assets[path].Origin}.");
    }
}
