namespace Veltrane.Game.Core.Pools;

/// <summary>The game's front to the asset manager for templates and pictures; it is the client that holds them.</summary>
public sealed class ResourceManager : HolmarSingleton<ResourceManager>
{
    /// <summary>Loads the template and hands <paramref name="call"/> a new instance at the scene root.</summary>
    public void AddLoad(string assetName, Action<Node>? call, Action? failed = null) =>
        AssetManager.LoadAsync<Prefab>(
            assetName,
            this,
            (_, entry) =>
            {
                Node? instance = null;
                if (entry?.asset is Prefab prefab)
                    Guard.Run(() => instance = prefab.Instantiate());

                if (instance is not null)
                {
                    call?.Invoke(instance);
                    return;
                }

                DebugEx.LogError("AssetManagerLoadAsync Error, assetName:" + assetName);
                if (entry is not null)
                    UnloadAsync(assetName);
                failed?.Invoke();
            }
        );

    // Pending: drawing

    public void DestroyPrefab(Node instance, string assetPath)
    {
        instance.Destroy();
        UnloadAsync(assetPath);
    }

    public void UnloadAsync(string? assetPath) => AssetManager.UnloadAsync(assetPath, this);
}
