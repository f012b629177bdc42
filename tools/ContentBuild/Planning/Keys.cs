namespace Veltrane.ContentBuild.Planning;

/// <summary>Hashes that stand for everything an output is made from.</summary>
internal static class Keys
{
    public static string Of(params IEnumerable<string> parts) => Utility.GetMD5Hash(string.Join('\0', parts));

    /// <summary>The key of this tool's own sources in one folder, which are embedded for the purpose.</summary>
    public static string OfCode(string folder)
    {
        var tool = typeof(Keys).Assembly;
        return Of(
            tool.GetManifestResourceNames()
                .Where(name => name.StartsWith(folder + ".", StringComparison.Ordinal))
                .Order(StringComparer.Ordinal)
                .Select(name => Utility.GetMD5Hash(tool.GetManifestResourceStream(name)!))
        );
    }
}
