namespace Veltrane.Game.Assets;

/// <summary>Clears a download folder of what is no longer needed.</summary>
public static class IoUtility
{
    /// <summary>Deletes every file below the directory that is not reserved, and the folders that this empties.</summary>
    public static void DeleteUselessFilesAndDirectories(string directory, IEnumerable<string> reserveFiles)
    {
        if (Directory.Exists(directory))
            DeleteUselessWithAbsPath(new DirectoryInfo(directory), [.. reserveFiles.Select(Path.GetFullPath)]);
        else
            DebugEx.Log($"DeleteUselessFilesAndDirectories:{directory} 不存在");
    }

    private static void DeleteUselessWithAbsPath(DirectoryInfo directory, HashSet<string> kept)
    {
        foreach (var child in directory.GetDirectories().Where(child => child.LinkTarget is null))
        {
            DeleteUselessWithAbsPath(child, kept);
            if (!child.EnumerateFileSystemInfos().Any())
                child.Delete();
        }

        foreach (var file in directory.GetFiles().Where(file => !kept.Contains(file.FullName)))
            file.Delete();
    }
}
