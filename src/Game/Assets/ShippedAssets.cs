using System.Diagnostics.CodeAnalysis;
using System.Runtime.CompilerServices;

namespace Veltrane.Game.Assets;

/// <summary>
/// Immediate, uncounted access to the bundles that came with the game: for the art that a template
/// names, and for tools.
/// </summary>
public static class ShippedAssets
{
    private static readonly Lock Gate = new();
    private static readonly Dictionary<string, AssetBundle?> Bundles = [];
    private static Lazy<AssetBundleMapProvider> Map = new(ReadMap);

    public static IEnumerable<string> Paths => Map.Value.GetAllAssetBundleItems().SelectMany(item => item.assetNames);

    public static bool Exists(string assetPath) => Map.Value.GetAssetBundlePath(assetPath).Length > 0;

    public static T? Load<T>(string assetPath)
        where T : class
    {
        var bundlePath = Map.Value.GetAssetBundlePath(assetPath);
        if (bundlePath.Length == 0)
            return null;

        lock (Gate)
        {
            if (!Bundles.TryGetValue(bundlePath, out var bundle))
                Bundles[bundlePath] = bundle = Open(Map.Value.GetAssetBundleFilePathWithMD5(bundlePath));
            return (T?)bundle?.LoadAsset(assetPath, typeof(T));
        }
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
    internal static void ServeNamedSprites() => Sprite.Resolver = name => Load<Sprite>(AssetPaths.Art(name));

    private static AssetBundle? Open(string fileName) =>
        AssetBundle.LoadFromFile(Path.Combine(ContentFolder.Bundles, fileName));

    private static AssetBundleMapProvider ReadMap()
    {
        var map = new AssetBundleMapProvider();
        map.Init(Path.Combine(ContentFolder.Bundles, ABUtility.AssetBundleMapBundleName));
        return map;
    }
}
