namespace Veltrane.Game.Social;

/// <summary>The pictures of one provider's accounts, as files in the profile.</summary>
/// <param name="prefix">What stands before the user id in a file's name.</param>
internal sealed class HeadImageCache(string folder, string prefix)
{
    private (string Path, Sprite? Picture) loaded = ("", null);

    /// <summary>Null when there is none. Nothing is downloaded.</summary>
    public Sprite? Load(string? userId)
    {
        WithFile(
            userId,
            path =>
            {
                if (loaded.Path != path)
                    loaded = (path, File.Exists(path) ? Sprite.FromFile(path, File.ReadAllBytes(path)) : null);
            }
        );
        return loaded.Path == PathOf(userId) ? loaded.Picture : null;
    }

    /// <summary>Keeps a picture, and has the panels show it.</summary>
    public void Store(string? userId, byte[] png) =>
        WithFile(
            userId,
            path =>
            {
                Directory.CreateDirectory(Path.GetDirectoryName(path)!);
                File.WriteAllBytes(path, png);
                loaded = ("", null);
                EventListenerManager.Trigger(EGameEvet.UpdateHeadImage, null);
            }
        );

    public void Delete(string? userId) =>
        WithFile(
            userId,
            path =>
            {
                loaded = ("", null);
                if (File.Exists(path))
                    File.Delete(path);
            }
        );

    /// <summary>The id comes from outside, so one that could lead out of the folder has no file.</summary>
    private string? PathOf(string? userId) =>
        string.IsNullOrEmpty(userId) || userId.Contains("..") || userId.AsSpan().ContainsAny("/\\:\0")
            ? null
            : Prefs.ProfileFile(Path.Combine(folder, "Head", $"{prefix}{userId}.png"));

    private void WithFile(string? userId, Action<string> use)
    {
        try
        {
            if (PathOf(userId) is { } path)
                use(path);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"Could not reach the account's picture: {error.Message}");
        }
    }
}
