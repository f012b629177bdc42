namespace Veltrane.Game.Assets;

/// <summary>The names of bundle files and the folders they live in.</summary>
public static class ABUtility
{
    public const int AssetBundleOffset = 1;
    public const string SaveBundleDir = "Bundle";
    public const string StreamingAssetsBundleDir = "Bundle";
    public const string AssetBundleMapFileName = "assetbundlemap.json";
    public const string AssetBundleMapBundleName = AssetBundleMapFileName + ABExtension;
    public const string AssetBundleMapMD5FileName = "assetbundlemap.json.md5.txt";
    public const string AssetBundleMapMD5TempFileName = "assetbundlemap.json.md5.txt.temp";
    public const string AssetRootPath = "Assets/Update";
    public const string ABExtension = ".ab";

    public static readonly string[] AssetBundleVariant = ["hd", "sd"];

    /// <summary>Other built-in bundles than the shipped ones, for tools and tests.</summary>
    public static string? StreamingAssetsOverride { get; set; }

    public static string GetStreamingAssetsFileDir() => StreamingAssetsOverride ?? ContentFolder.Bundles;

    public static string GetStreamingAssetsFilePath(string fileName) =>
        Path.Combine(GetStreamingAssetsFileDir(), fileName);

    public static string GetPersistentDataDir() => Path.Combine(World.Host.ProfileFolder, SaveBundleDir);

    public static string GetPersistentDataFilePath(string fileName) => Path.Combine(GetPersistentDataDir(), fileName);

    /// <summary>The bundles that hold a chapter's levels and their difficulty templates.</summary>
    public static string[] GetChapterBundles(int chapter) =>
        [$"stagedata/chapter{chapter:00}", $"stagepokerdata/{chapter}"];

    /// <summary>Where on the CDN this version's files lie.</summary>
    public static string GetRemoteFolder() =>
        $"VeltraneSolitaire/Bundle/Android/{GameSetting.Instance.GetBundleVersion()}";

    public static string GetTemporaryCacheDir() => Path.Combine(World.Host.ProfileFolder, "Cache", SaveBundleDir);

    public static string GetTemporaryFilePath(string fileName) => Path.Combine(GetTemporaryCacheDir(), fileName);
}
