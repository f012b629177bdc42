namespace Veltrane.Engine.Storage;

/// <summary>Makes a profile's folder fit for playing, before anything in it is read.</summary>
public static class ProfileFolder
{
    /// <summary>Enough for the first saves of the game and its server.</summary>
    private const int RoomNeeded = 1024 * 1024;
    private const UnixFileMode OwnersRights = UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute;

    /// <summary>Creates the folder, and shuts other users out. On Windows it has the rights of the user's data folder.</summary>
    public static void MakePrivate(string folder)
    {
        Directory.CreateDirectory(folder);
        if (OperatingSystem.IsWindows())
            return;
        // A folder with the sticky bit, such as the temporary one, belongs to everybody.
        var mode = File.GetUnixFileMode(folder);
        if (mode.HasFlag(UnixFileMode.StickyBit) || (mode & ~OwnersRights) == 0)
            return;
        try
        {
            File.SetUnixFileMode(folder, mode & OwnersRights);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // As on a memory stick, which has no such rights and is still fit to play on.
            Console.Error.WriteLine($"Other users can read the profile: {error.Message}");
        }
    }

    /// <summary>Throws what the system answers if the game could not save here. The save is not changed.</summary>
    public static void EnsureWritable(string folder)
    {
        using (var probe = File.Create(Path.Combine(folder, "probe"), bufferSize: 0, FileOptions.DeleteOnClose))
            probe.Write(new byte[RoomNeeded]);
        foreach (
            var file in ((string[])["", "-wal", "-shm"])
                .Select(suffix => Path.Combine(folder, Prefs.FileName + suffix))
                .Where(Path.Exists)
        )
            File.Open(file, FileMode.Open, FileAccess.ReadWrite, FileShare.ReadWrite).Dispose();
    }
}
