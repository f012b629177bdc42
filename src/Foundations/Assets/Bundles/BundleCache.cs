namespace Veltrane.Game.Assets;

/// <summary>Keeps released bundles open for a few seconds, in case they are wanted again.</summary>
public sealed class BundleCache
{
    public const int MaxCacheTimeInMilliseconds = 3000;

    private readonly List<BundleCacheNode> _cacheAssetBundlesList = [];

    /// <summary>Takes the bundle out of the cache, or reads it from its file.</summary>
    public AssetBundle? LoadFromFile(string filePath)
    {
        if (Find(filePath) is not { } node)
            return AssetBundle.LoadFromFile(filePath);

        _cacheAssetBundlesList.Remove(node);
        return node.Bundle;
    }

    /// <summary>A failed load is not kept, so that the next request reads the file again.</summary>
    public void UnloadAsync(string filePath, AssetBundle? bundle)
    {
        if (bundle is not null && Find(filePath) is null)
            _cacheAssetBundlesList.Add(new BundleCacheNode(filePath, bundle, Clock.RealTime));
    }

    public void UnloadAllImmediately()
    {
        _cacheAssetBundlesList.ForEach(node => node.Bundle.Unload());
        _cacheAssetBundlesList.Clear();
    }

    /// <summary>Unloads at most one expired bundle.</summary>
    public void Update()
    {
        if (
            _cacheAssetBundlesList is not [var oldest, ..]
            || (Clock.RealTime - oldest.CachedAt) * 1000 < MaxCacheTimeInMilliseconds
        )
            return;

        _cacheAssetBundlesList.RemoveAt(0);
        oldest.Bundle.Unload();
        DebugEx.Log("BundleCache Remove:" + oldest.FilePath);
    }

    private BundleCacheNode? Find(string filePath) => _cacheAssetBundlesList.Find(node => node.FilePath == filePath);

    private sealed record BundleCacheNode(string FilePath, AssetBundle Bundle, double CachedAt);
}
