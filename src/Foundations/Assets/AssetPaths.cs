namespace Veltrane.Game.Assets;

/// <summary>The paths under which the content build files each kind of asset.</summary>
public static class AssetPaths
{
    private const string Root = ABUtility.AssetRootPath;

    public static string Sprite(string folder, string name) => $"{Root}/Sprite/{folder}/{name}.png";

    /// <summary>The path of "Folder/name", which is a texture when it starts with "Texture/".</summary>
    public static string Art(string name) =>
        name.StartsWith("Texture/", StringComparison.Ordinal) ? $"{Root}/{name}.png" : $"{Root}/Sprite/{name}.png";

    /// <summary>A large picture's second file, with half as many pixels each way.</summary>
    public static string HalfSize(string picture) => picture.Replace(".png", "@half.png");

    public static string Table(string formName) => $"{Root}/Form/{formName}.txt";

    public static string Level(string stageId) => $"{Root}/StageData/{stageId}.txt";

    public static string Registry(string typeName) => $"{Root}/ScriptableData/AssetData/{typeName}.asset";

    public static string Template(PrefabType type, string name, string? folder = null) =>
        folder switch
        {
            null => $"{Root}/{type}/{name}.prefab",
            _ when folder.StartsWith("Assets/", StringComparison.Ordinal) => $"{folder}/{name}.prefab",
            _ => $"{Root}/{type}/{folder}/{name}.prefab",
        };
}
