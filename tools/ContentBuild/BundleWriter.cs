/*
 * Turns a plan's assets into bundle files, reusing those of the last build whose key is unchanged.
 * ContentBuilder asks IsAt first and skips Write if the stamp matches and the listed files exist.
 * Write packs the stale bundles, writes the map, cleans the folder and leaves two records for the
 * next run: built.json maps keys to bundles, and stamp.txt holds the stamp and the file names.
 */
using System.Text;
using Newtonsoft.Json;
using static Veltrane.Game.Assets.AssetBundleMap;

namespace Veltrane.ContentBuild;

/// <summary>Writes the bundles whose sources changed, then the map, and removes the files that it no longer lists.</summary>
internal sealed class BundleWriter(string output)
{
    private static readonly JsonSerializerSettings Compact = new() { NullValueHandling = NullValueHandling.Ignore };

    private readonly string folder = Path.Combine(output, ABUtility.StreamingAssetsBundleDir);
    private readonly string stampFile = Path.Combine(output, "stamp.txt");
    private readonly string builtFile = Path.Combine(output, "built.json");

    public bool IsAt(string stamp) =>
        File.Exists(stampFile)
        && File.ReadAllLines(stampFile) is [var written, .. var files]
        && written == stamp
        && files.All(file => File.Exists(PathOf(file)));

    public void Write(Plan plan, string stamp)
    {
        Directory.CreateDirectory(folder);
        // Removed first and written last, so a build that stops halfway or returns with problems
        // is not taken for a finished one.
        File.Delete(stampFile);
        var before = File.Exists(builtFile)
            ? JsonConvert.DeserializeObject<Dictionary<string, AssetBundleItem>>(File.ReadAllText(builtFile))
            : null;

        // The key covers the signature, the bundle's name and the assets' keys. Sorting by path
        // keeps it the same whatever order the planners added them in.
        var bundles = plan
            .Assets.OrderBy(asset => asset.Path, StringComparer.Ordinal)
            .GroupBy(asset => asset.Bundle)
            .ToDictionary(bundle =>
                Keys.Of([$"{BundleFile.Signature}", bundle.Key, .. bundle.Select(asset => asset.Key)])
            );
        // A listing in built.json is not enough for reuse; the bundle's file must still be on
        // disk.
        AssetBundleItem? Existing(string key) =>
            before?.GetValueOrDefault(key) is { } item && File.Exists(PathOf(item.GetAssetBundleFilePathWithMD5()))
                ? item
                : null;

        // Prepares the contents of changed bundles before any bundle is written, so that a problem
        // leaves the old files in place.
        var stale = bundles.Where(bundle => Existing(bundle.Key) is null).SelectMany(bundle => bundle.Value);
        plan.ForEach(stale, asset => asset.Origin, asset => _ = asset.Packed.Value);
        if (plan.Problems.Count > 0)
            return;

        var built = bundles.ToDictionary(
            bundle => bundle.Key,
            bundle => Existing(bundle.Key) ?? WriteBundle(bundle.Value)
        );
        WriteMap([.. built.Values]);
        string[] files =
        [
            ABUtility.AssetBundleMapBundleName,
            ABUtility.AssetBundleMapMD5FileName,
            .. built.Values.Select(item => item.GetAssetBundleFilePathWithMD5()),
        ];
        // The stamp and built.json lie outside this folder, so the list need not spare them.
        IoUtility.DeleteUselessFilesAndDirectories(folder, files.Select(PathOf));
        WholeFile.Write(builtFile, Encoding.UTF8.GetBytes(JsonConvert.SerializeObject(built, Compact)));
        File.WriteAllLines(stampFile, [stamp, .. files]);
    }

    private AssetBundleItem WriteBundle(IGrouping<string, PlannedAsset> assets)
    {
        var bytes = BundleFile.Pack([.. assets.Select(asset => asset.Packed.Value)]);
        var item = new AssetBundleItem
        {
            ABPath = assets.Key,
            assetNames = [.. assets.Select(asset => asset.Path)],
            MD5 = Utility.GetMD5Hash(bytes),
            length = bytes.Length,
        };
        WholeFile.Write(PathOf(item.GetAssetBundleFilePathWithMD5()), bytes);
        return item;
    }

    /// <summary>
    /// Sets UM on reused items too, so an old value from built.json does not survive. The number of
    /// bundles bounds the chapters tried: 5 bundles give chapters 2 to 6, and names that match no
    /// bundle have no effect.
    /// </summary>
    private void WriteMap(AssetBundleItem[] items)
    {
        // The levels of later chapters are fetched when the player gets there.
        var later = Enumerable.Range(2, items.Length).SelectMany(ABUtility.GetChapterBundles).ToHashSet();
        foreach (var item in items)
            item.UM = later.Contains(item.ABPath) ? UpdateModel.AsNeededUpdate : UpdateModel.Non;
        var json = JsonConvert.SerializeObject(new AssetBundleMap { assetBundleBuilds = items }, Compact);
        var bytes = BundleFile.Pack([
            new(ABUtility.AssetBundleMapFileName, AssetKind.Text, [], Encoding.UTF8.GetBytes(json)),
        ]);
        WholeFile.Write(PathOf(ABUtility.AssetBundleMapBundleName), bytes);
        Utility.WriteAllText(PathOf(ABUtility.AssetBundleMapMD5FileName), Utility.GetMD5Hash(bytes));
    }

    private string PathOf(string fileName) => Path.Combine(folder, fileName);
}
