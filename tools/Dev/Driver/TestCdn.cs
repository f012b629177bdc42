/*
 * Builds an altered copy of the shipped asset bundles for a test. Each With call repacks one
 * bundle into a staging folder and records its new hash and length in a map held in memory.
 * Nothing is handed on to the profile's cdn folder until Publish packs that map and passes the
 * staging folder to PublishCommand. So the changes come first and Publish last, and a bundle
 * changed afterwards needs another Publish.
 */
using System.Text;
using Newtonsoft.Json;

namespace Veltrane.Dev.Driver;

/// <summary>The shipped content with some bundles changed, published where the profile's own server serves it.</summary>
public sealed class TestCdn(string profile)
{
    public const int PublishedLifeLimit = 7;

    private readonly AssetBundleMapProvider map = Shipped();
    private readonly string staging = Directory.CreateDirectory(Path.Combine(profile, "staging")).FullName;

    public string PathOf(string file) => Path.Combine(profile, "cdn", ABUtility.GetRemoteFolder(), file);

    /// <summary>
    /// The path carries the hash now in the map, so the answer for a bundle changes once With has
    /// altered it.
    /// </summary>
    public string FileOf(string bundle) => PathOf(map.GetAssetBundleFilePathWithMD5(bundle));

    public AssetBundleMap.AssetBundleItem Entry(string bundle) => map.GetAssetBundleItem(bundle)!;

    /// <summary>Changes a constant of the tables, which a journey can then read.</summary>
    public TestCdn WithLifeLimit(int lives = PublishedLifeLimit) =>
        With(
            "form",
            text => System.Text.RegularExpressions.Regex.Replace(text, @"(?m)^lifeLimit\t\d+", $"lifeLimit\t{lives}")
        );

    /// <summary>Rewrites the texts of a bundle.</summary>
    public TestCdn With(string bundle, Func<string, string> change) =>
        With(
            bundle,
            asset => asset with { Data = Encoding.UTF8.GetBytes(change(Encoding.UTF8.GetString(asset.Data))) }
        );

    /// <summary>
    /// Starts from the shipped bundle, so a second call for the same bundle replaces the first
    /// one's changes instead of adding to them.
    /// </summary>
    public TestCdn With(string bundle, Func<PackedAsset, PackedAsset> change)
    {
        // The path comes from a newly read map, because the field's map may already hold the hash
        // of an altered bundle, which is not a shipped file.
        using var stream = File.OpenRead(
            Path.Combine(ContentFolder.Bundles, Shipped().GetAssetBundleFilePathWithMD5(bundle))
        );
        var bytes = BundleFile.Pack(
            BundleFile
                .ReadIndex(stream)
                .ConvertAll(entry =>
                    change(new(entry.Path, entry.Kind, entry.Header, BundleFile.ReadData(stream, entry)))
                )
        );
        (Entry(bundle).MD5, Entry(bundle).length) = (Utility.GetMD5Hash(bytes), bytes.Length);
        var path = Path.Combine(staging, Entry(bundle).GetAssetBundleFilePathWithMD5());
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllBytes(path, bytes);
        return this;
    }

    public TestCdn Publish()
    {
        var json = Encoding.UTF8.GetBytes(JsonConvert.SerializeObject(map.AssetBundleMap));
        var bytes = BundleFile.Pack([new(ABUtility.AssetBundleMapFileName, AssetKind.Text, [], json)]);
        File.WriteAllBytes(Path.Combine(staging, ABUtility.AssetBundleMapBundleName), bytes);
        // The hash is taken over the packed bundle, not over the JSON inside it.
        File.WriteAllText(Path.Combine(staging, ABUtility.AssetBundleMapMD5FileName), Utility.GetMD5Hash(bytes));
        PublishCommand.Publish(staging, Path.Combine(profile, "cdn"));
        return this;
    }

    private static AssetBundleMapProvider Shipped()
    {
        var shipped = new AssetBundleMapProvider();
        if (!shipped.Init(Path.Combine(ContentFolder.Bundles, ABUtility.AssetBundleMapBundleName)))
            throw new InvalidOperationException("The shipped bundles have no map.");
        return shipped;
    }
}
