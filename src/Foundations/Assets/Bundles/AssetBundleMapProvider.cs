/*
 * Answers which bundle holds an asset, what a bundle depends on and what its file is called. Init
 * opens the map, itself an asset in a bundle, and passes its text to InitByJson, which checks it,
 * builds both indexes and then swaps them in. Lookups read those indexes and give an empty result
 * or a null item for unknown names, and likewise before a map is accepted.
 */
using Newtonsoft.Json;
using static Veltrane.Game.Assets.AssetBundleMap;

namespace Veltrane.Game.Assets;

/// <summary>One loaded bundle map, indexed by asset and by bundle. A map that is refused changes nothing.</summary>
public sealed class AssetBundleMapProvider
{
    private Dictionary<string, AssetBundleItem> _assetToBundle = [];
    private Dictionary<string, AssetBundleItem> _bundleDict = [];

    public AssetBundleMap? AssetBundleMap { get; private set; }

    public bool Init(string assetBundleMapPath)
    {
        var bundle = AssetBundle.LoadFromFile(assetBundleMapPath);
        if (bundle?.LoadAsset<TextAsset>(ABUtility.AssetBundleMapFileName) is not { } json)
        {
            DebugEx.LogError(assetBundleMapPath + (bundle is null ? " 加载失败" : " textAsset is null"));
            return false;
        }

        try
        {
            InitByJson(json.Text);
            return true;
        }
        catch (Exception error) when (error is JsonException or InvalidDataException or ArgumentException)
        {
            DebugEx.LogError(error.ToString());
            return false;
        }
    }

    /// <summary>
    /// Throws when the map is refused; Init turns those exceptions into false.
    /// </summary>
    public void InitByJson(string jsonText)
    {
        var map = JsonConvert.DeserializeObject<AssetBundleMap>(jsonText);
        if (map is null || map.assetBundleBuilds.Any(item => item is null))
            throw new InvalidDataException("The bundle map is incomplete.");

        // Filled as locals and assigned only after the last check, so an exception leaves the
        // former map and its indexes in place together.
        Dictionary<string, AssetBundleItem> byAsset = [];
        Dictionary<string, AssetBundleItem> byBundle = [];
        foreach (var item in map.assetBundleBuilds)
        {
            RefuseEscapingName(item.GetAssetBundleFilePathWithMD5());
            // Add throws on a repeated key, so a bundle listed twice, or an asset listed in two
            // bundles, refuses the map.
            byBundle.Add(item.ABPath, item);
            foreach (var asset in item.assetNames)
                byAsset.Add(asset, item);
        }
        // BundleManager.LoadAsync calls itself for the direct dependencies before it registers a
        // bundle, so a cycle would make it recurse without end.
        RefuseCycles(byBundle);

        (AssetBundleMap, _assetToBundle, _bundleDict) = (map, byAsset, byBundle);
    }

    public string GetAssetBundlePath(string? assetPath) =>
        _assetToBundle.GetValueOrDefault(assetPath ?? "")?.ABPath ?? "";

    public bool GetAssetBundleExist(string assetBundlePath) => _bundleDict.ContainsKey(assetBundlePath);

    public AssetBundleItem? GetAssetBundleItem(string assetBundlePath) =>
        _bundleDict.GetValueOrDefault(assetBundlePath);

    public string GetAssetBundleFilePathWithMD5(string assetBundlePath) =>
        GetAssetBundleItem(assetBundlePath)?.GetAssetBundleFilePathWithMD5() ?? "";

    public string[] GetDirectDependencies(string assetBundlePath) => GetAssetBundleItem(assetBundlePath)?.DP ?? [];

    public string[] GetAllDependencies(string assetBundlePath) =>
        GetAssetBundleItem(assetBundlePath)?.AllDependencies ?? [];

    public IReadOnlyList<AssetBundleItem> GetAllAssetBundleItems() => AssetBundleMap?.assetBundleBuilds ?? [];

    // A downloaded map names files that are written and deleted, so none may lie outside the bundle folder.
    private static void RefuseEscapingName(string fileName)
    {
        // "ui/../a.ab" splits into "ui", ".." and "a.ab" and is refused; "/a.ab" is refused for
        // its empty first step, and "C:a.ab" for its colon.
        if (fileName.Contains(':') || fileName.Split('/', '\\').Any(step => step is "" or ".."))
            throw new InvalidDataException($"The bundle map names a file outside the bundle folder: {fileName}");
    }

    private static void RefuseCycles(Dictionary<string, AssetBundleItem> bundles)
    {
        HashSet<string> entered = [];
        HashSet<string> cleared = [];
        foreach (var path in bundles.Keys)
            Visit(path);

        void Visit(string path)
        {
            if (cleared.Contains(path))
                return;
            // Entered but not cleared means the path is still being walked. If a needs b and b
            // needs a, the second visit to a fails here. A bundle that two others share has been
            // cleared by its second visit and returns above.
            if (!entered.Add(path))
                throw new InvalidDataException($"The bundle {path} depends on itself.");

            // A dependency that the map does not list counts as having none of its own.
            foreach (var dependency in bundles.GetValueOrDefault(path)?.DP ?? [])
                Visit(dependency);
            cleared.Add(path);
        }
    }
}
