namespace Veltrane.Game.Core;

/// <summary>Creates and empties the folders in which the game caches downloads.</summary>
public static class DirectoryFileTool
{
    public static void CreateDirectory(string path) => Directory.CreateDirectory(path);

    /// <summary>Deletes the files directly inside a folder; false when there is no such folder.</summary>
    public static bool DeleteAllFile(string fullPath)
    {
        if (!Directory.Exists(fullPath))
            return false;

        foreach (var file in Directory.GetFiles(fullPath))
            File.Delete(file);
        return true;
    }
}
