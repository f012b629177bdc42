namespace Veltrane.Game.Assets;

/// <summary>Immediate loads for the development tools. They give nothing in the game as players run it.</summary>
public static class AssetEditorSimulation
{
    public static T? LoadSync<T>(string assetPath)
        where T : class => AssetManager.EnableEditorSimulation ? ShippedAssets.Load<T>(assetPath) : null;
}
