using ICSharpCode.SharpZipLib.Zip;

namespace Veltrane.Game.Assets;

/// <summary>The game's package, where it is installed as one zip archive. A desktop's files lie loose, and it has none.</summary>
public sealed class InstalledPackage(string path) : IDisposable
{
    private readonly ZipFile archive = new(path);

    public static string? Location { get; set; }

    /// <summary>In the archive's order.</summary>
    public IEnumerable<ZipEntry> Files => archive.Cast<ZipEntry>().Where(entry => entry.IsFile);

    /// <exception cref="InvalidDataException">The entry is larger than any of our files, whatever it says of itself.</exception>
    public void CopyTo(ZipEntry entry, Stream target)
    {
        using var source = archive.GetInputStream(entry);
        var buffer = new byte[PreloadManager.BufferSize];
        for (long copied = 0; source.Read(buffer) is > 0 and var count; )
        {
            if ((copied += count) > Download.LargestFile)
                throw new InvalidDataException($"{entry.Name} is too large.");
            target.Write(buffer, 0, count);
        }
    }

    public void Dispose() => archive.Close();
}
