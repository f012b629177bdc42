namespace Veltrane.ContentBuild.Planning;

/// <summary>A mistake in the content, with the file (and line) or the method where it lies.</summary>
public sealed class ContentException(string origin, string message) : Exception(message)
{
    public string Origin { get; } = origin;
}
