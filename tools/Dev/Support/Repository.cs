/*
 * Climbs from the running program's folder to the nearest one that holds Veltrane.slnx, once per
 * process; a failed search surfaces as a TypeInitializationException, because a static initializer
 * runs it.
 */
namespace Veltrane.Dev.Support;

/// <summary>The checkout that this tool was built in.</summary>
public static class Repository
{
    public static string Root { get; } = FindRoot();

    public static string PathOf(string relative) => Path.Combine(Root, relative);

    private static string FindRoot()
    {
        var folder = new DirectoryInfo(AppContext.BaseDirectory);
        while (!File.Exists(Path.Combine(folder.FullName, "Veltrane.slnx")))
            folder = folder.Parent ?? throw new InvalidOperationException("This runs only inside the repository.");
        return folder.FullName;
    }
}
