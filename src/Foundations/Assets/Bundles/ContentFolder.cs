namespace Veltrane.Game.Assets;

/// <summary>
/// Finds the built content: in "content" beside a published game, or in the "artifacts" folder
/// that also holds the running program.
/// </summary>
public static class ContentFolder
{
    public static string Bundles { get; internal set; } = Find();

    private static string Find()
    {
        static string In(string folder) => Path.Combine(folder, "content", ABUtility.StreamingAssetsBundleDir);

        for (var folder = new DirectoryInfo(AppContext.BaseDirectory); folder is not null; folder = folder.Parent)
            if (Directory.Exists(In(folder.FullName)))
                return In(folder.FullName);
        return In(AppContext.BaseDirectory);
    }
}
