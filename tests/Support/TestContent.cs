/*
 * Lets a test write content sources into a temporary folder, run the real ContentBuilder over them
 * and inspect the bundles that come out. With fills the content folder and returns the same object
 * for chaining, and Build turns that folder into the built one. BundleFileOf and Load read the
 * result through the bundle map, so they need a Build or Serve first. Sources, output and render
 * cache share one root, which is held until Dispose.
 */
using Veltrane.ContentBuild;
using Veltrane.Dev.Support;

namespace Veltrane.Tests.Support;

/// <summary>A small content folder of a test's own, built as the real one is.</summary>
public sealed class TestContent(params Type[] templateOwners) : IDisposable
{
    private readonly TemporaryFolder root = new();

    public string Bundles => Path.Combine(root.Path, "built", ABUtility.StreamingAssetsBundleDir);

    public TestContent With(string file, string text)
    {
        var path = Path.Combine(root.Path, "content", file);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, text);
        return this;
    }

    /// <summary>Builds, and gives the mistakes as "origin: message".</summary>
    public List<string> Build()
    {
        var cache = new RenderCache(Path.Combine(root.Path, "cache"));
        var problems = ContentBuilder.Build(
            Path.Combine(root.Path, "content"),
            Path.Combine(root.Path, "built"),
            templateOwners,
            cache
        );
        return [.. problems.Select(problem => $"{Path.GetFileName(problem.Origin)}: {problem.Message}")];
    }

    /// <summary>Builds, and starts the game's asset system on the result. For isolated tests.</summary>
    public void Serve(HeadlessHost host)
    {
        Assert.Empty(Build());
        // The override is static, so it holds for the whole process and not just for this object.
        ABUtility.StreamingAssetsOverride = Bundles;
        Assert.True(ContentLoader.LoadRegistries(host));
    }

    public string BundleFileOf(string assetPath)
    {
        var map = new AssetBundleMapProvider();
        Assert.True(map.Init(Path.Combine(Bundles, ABUtility.AssetBundleMapBundleName)));
        return Path.Combine(Bundles, map.GetAssetBundleFilePathWithMD5(map.GetAssetBundlePath(assetPath)));
    }

    public T? Load<T>(string assetPath)
        where T : class => AssetBundle.LoadFromFile(BundleFileOf(assetPath))?.LoadAsset<T>(assetPath);

    public void Dispose() => root.Dispose();
}
