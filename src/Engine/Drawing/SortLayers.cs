namespace Veltrane.Engine.Drawing;

/// <summary>Named bands of the drawing order, which count before any sort order does.</summary>
public static class SortLayers
{
    public const string Default = "Default";

    private static string[] names = [Default];

    /// <summary>Names the layers from back to front, <see cref="Default"/> among them. Other names count as that one.</summary>
    public static void Define(params string[] backToFront) => names = backToFront;

    internal static int RankOf(string name) =>
        name.Length > 0 && Array.IndexOf(names, name) is >= 0 and var index ? index - Array.IndexOf(names, Default) : 0;
}
