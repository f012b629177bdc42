using System.Diagnostics.CodeAnalysis;
using System.Runtime.CompilerServices;

namespace Veltrane.Game.Assets;

/// <summary>
/// Immediate, uncounted access to the bundles that came with the game: for the art that a template
/// names, and for tools. An update's bundles take their place for the art alone.
/// </summary>
public static class ShippedAssets
{
    private static readonly Lock Gate = new();
    private static readonly Dictionary<string, AssetBundle?> Bundles = [];
    private static Lazy<AssetBundleMapProvider> Map = new(ReadMap);
    private static Func<string, string?> findUpdated = _ => null;

    public static IEnumerable<string> Paths => Map.Value.GetAllAssetBundleItems().SelectMany(item => item.assetNames);

    public static bool Exists(string assetPath) =>
        findUpdated(assetPath) != null || Map.Value.GetAssetBundlePath(assetPath).Length > 0;

    public static T? Load<T>(string assetPath)
        where T : class
    {
        var fileName = Map.Value.GetAssetBundleFilePathWithMD5(Map.Value.GetAssetBundlePath(assetPath));
        return fileName.Length == 0 ? null : LoadFrom<T>(Path.Combine(ContentFolder.Bundles, fileName), assetPath);
    }

    /// <summary>Shows an update's art from now on, also where older art has been shown already.</summary>
    /// <param name="findFile">Gives the downloaded file that holds an asset, or null.</param>
    public static void PreferUpdatedArt(Func<string, string?> findFile)
    {
        findUpdated = findFile;
        ServeNamedSprites();
    }

    /// <summary>Sees what a content build has changed, for a tool that stays open meanwhile.</summary>
    public static void Reopen()
    {
        lock (Gate)
            Bundles.Clear();
        Map = new(ReadMap);
    }

    // Templates name their art wherever they are built: in the game, a tool or a test.
    [ModuleInitializer]
    [SuppressMessage("Usage", "CA2255", Justification = "The game is the application, whichever program hosts it.")]
    internal static void ServeNamedSprites() => Sprite.Resolver = name => LoadArt(AssetPaths.Art(name));

    private static Sprite? LoadArt(string assetPath) =>
        (findUpdated(assetPath) is { } file ? LoadFrom<Sprite>(file, assetPath) : null) ?? Load<Sprite>(assetPath);

    private static T? LoadFrom<T>(string file, string assetPath)
        where T : class
    {
        lock (Gate)
        {
            if (!Bundles.TryGetValue(file, out var bundle))
                Bundles[file] = bundle = AssetBundle.LoadFromFile(file);
            return bundle?.LoadAsset<T>(assetPath);
        }
    }

    private static AssetBundleMapProvider ReadMap()
    {
        var map = new AssetBundleMapProvider();
        map.Init(Path.Combine(ContentFolder.Bundles, ABUtility.AssetBundleMapBundleName));
        return map;
    }
}
