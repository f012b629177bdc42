using Veltrane.Dev.Checks;

namespace Veltrane.Dev;

/// <summary>Publishes the content as it is built now into a folder that a server serves as the CDN.</summary>
public static class PublishCommand
{
    /// <summary>Copies a folder of bundles. The map and its checksum go last, so that no game is sent for a file that is not there.</summary>
    /// <returns>How many bundles the CDN did not have yet.</returns>
    public static int Publish(string bundles, string cdn)
    {
        string[] mapFiles = [ABUtility.AssetBundleMapBundleName, ABUtility.AssetBundleMapMD5FileName];
        var version = Path.Combine(cdn, ABUtility.GetRemoteFolder());
        var fresh = Directory
            .GetFiles(bundles, "*", SearchOption.AllDirectories)
            .Select(file => Path.GetRelativePath(bundles, file))
            .Where(name => !mapFiles.Contains(name) && !File.Exists(Path.Combine(version, name)))
            .ToList();
        foreach (var name in fresh.Concat(mapFiles))
        {
            var target = Path.Combine(version, name);
            Utility.CopyAssets(Path.Combine(bundles, name), target + ".part");
            File.Move(target + ".part", target, overwrite: true);
        }
        return fresh.Count;
    }

    internal static int Run(Arguments arguments)
    {
        var cdn = Path.GetFullPath(arguments[0] ?? throw new UsageException("Name the folder that the server serves."));
        if (CheckCommand.Run(new Arguments([], "")) != 0)
        {
            Console.Error.WriteLine("Not published: the content fails the check.");
            return 1;
        }
        try
        {
            Console.WriteLine(
                $"Published {Publish(ContentFolder.Bundles, cdn)} new bundles to {Path.Combine(cdn, ABUtility.GetRemoteFolder())}"
            );
            return 0;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Console.Error.WriteLine($"Not published: {error.Message}");
            return 1;
        }
    }
}
