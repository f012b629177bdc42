using System.Globalization;

namespace Veltrane.Game.Core.Toolkit;

/// <summary>Texts in the player's language. An unknown key gives the key itself.</summary>
public static class StrUtil
{
    // Pending: the language table and the saved settings
    public static string GetText(string? text) => text ?? "";

    /// <summary>The key's text with its placeholders ("{0}", "{1}" ...) filled in.</summary>
    public static string GetText(string? text, params object?[] args) =>
        string.Format(CultureInfo.InvariantCulture, GetText(text), args);
}
