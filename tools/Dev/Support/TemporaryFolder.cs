namespace Veltrane.Dev.Support;

/// <summary>An empty folder that is deleted, with what was put in it, on disposal.</summary>
public sealed class TemporaryFolder : IDisposable
{
    public string Path { get; } = Directory.CreateTempSubdirectory("veltrane-").FullName;

    public void Dispose() => Directory.Delete(Path, recursive: true);
}
