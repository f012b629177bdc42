namespace Veltrane.Tests.Game.Configuration;

/// <summary>Writes tables for tests, with a space between two cells.</summary>
internal static class TableText
{
    public static string Of(params string[] lines) => string.Join("\r\n", lines).Replace(' ', '\t');

    public static Dictionary<int, TRow> Rows<TRow>(params string[] lines)
        where TRow : new() => ReadBase.GetDicData<TRow>("test", Of(lines));
}
