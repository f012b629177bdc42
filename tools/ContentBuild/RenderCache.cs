namespace Veltrane.ContentBuild;

/// <summary>Rendered pictures and sounds by the hash of what they were made from. It can be deleted at any time.</summary>
public sealed class RenderCache(string folder)
{
    /// <summary>One cache for all of a user's checkouts, so that a new checkout or a clean build renders nothing.</summary>
    public static RenderCache ForUser()
    {
        var data = Environment.GetFolderPath(
            Environment.SpecialFolder.LocalApplicationData,
            Environment.SpecialFolderOption.DoNotVerify
        );
        return new(Path.Combine(data, "veltrane-content-cache"));
    }

    public byte[] GetOrRender(string key, Func<byte[]> render)
    {
        var path = Path.Combine(folder, key[..2], key);
        if (File.Exists(path))
            return File.ReadAllBytes(path);

        var bytes = render();
        WholeFile.Write(path, bytes);
        return bytes;
    }
}
