namespace Veltrane.Engine.Storage;

/// <summary>Keeps a second copy of the game off a profile. The system releases it however the process ends.</summary>
public sealed class ProfileLock : IDisposable
{
    private readonly FileStream file;

    private ProfileLock(FileStream file) => this.file = file;

    /// <summary>Null when another copy holds the profile.</summary>
    public static ProfileLock? TryAcquire(string profileFolder)
    {
        Directory.CreateDirectory(profileFolder);
        var path = Path.Combine(profileFolder, "lock");
        try
        {
            return new ProfileLock(new FileStream(path, FileMode.OpenOrCreate, FileAccess.Read, FileShare.None));
        }
        catch (IOException) when (File.Exists(path))
        {
            return null;
        }
    }

    public void Dispose() => file.Dispose();
}
