namespace Veltrane.Game.Core;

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

    public void GetSprite(string? assetPath, Action<Sprite?>? loadCallBack) =>
        AssetManager.LoadAsync<Sprite>(
            assetPath,
            this,
            (_, entry) =>
            {
                var sprite = entry?.asset as Sprite;
                if (sprite is null)
                    DebugEx.LogError("查无此图：  " + assetPath);
                loadCallBack?.Invoke(sprite);
            }
        );

    /// <summary>A texture is a sprite that is named by its whole path.</summary>
    public void GetTexture(string? texturePath, Action<Sprite?>? loadCallBack) => GetSprite(texturePath, loadCallBack);

    public void DestroyPrefab(Node instance, string assetPath)
    {
        instance.Destroy();
        UnloadAsync(assetPath);
    }

    public void UnloadAsync(string? assetPath) => AssetManager.UnloadAsync(assetPath, this);
}
