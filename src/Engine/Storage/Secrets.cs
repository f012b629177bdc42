using System.Runtime.CompilerServices;

namespace Veltrane.Engine.Storage;

/// <summary>
/// Tokens that must stay on this device, each in a file of the profile that only its owner can read. They are no part
/// of the save, so they are never uploaded or logged with it.
/// </summary>
public static class Secrets
{
    public const string FolderName = "private";

    private const UnixFileMode OwnerOnly = UnixFileMode.UserRead | UnixFileMode.UserWrite;

    private static readonly ConditionalWeakTable<Host, Dictionary<string, string?>> Known = [];

    public static string? Get(string name)
    {
        var known = Known.GetOrCreateValue(World.Host);
        if (known.TryGetValue(name, out var value))
            return value;
        WithFile(name, path => value = File.Exists(path) ? File.ReadAllText(path) : null);
        return known[name] = value;
    }

    /// <summary>For a secret that a developer may have written into its file by now.</summary>
    public static string? Reread(string name)
    {
        Known.GetOrCreateValue(World.Host).Remove(name);
        return Get(name);
    }

    /// <summary>Stores a secret at once; null or empty forgets it. If the disk refuses, it lasts for this run.</summary>
    public static void Set(string name, string? value)
    {
        Known.GetOrCreateValue(World.Host)[name] = value;
        WithFile(name, path => Write(path, value));
    }

    private static void Write(string path, string? value)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        if (string.IsNullOrEmpty(value))
        {
            File.Delete(path);
            return;
        }

        // On Windows the file inherits the access rights of the user's data folder.
        var options = new FileStreamOptions { Mode = FileMode.CreateNew, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows())
            options.UnixCreateMode = OwnerOnly;
        var draft = path + ".new";
        File.Delete(draft);
        using (var writer = new StreamWriter(draft, options))
            writer.Write(value);
        File.Move(draft, path, overwrite: true);
    }

    private static void WithFile(string name, Action<string> use)
    {
        try
        {
            if (Prefs.ProfileFile(Path.Combine(FolderName, name)) is { } path)
                use(path);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error($"Could not reach the private file {name}: {error.Message}");
        }
    }
}
