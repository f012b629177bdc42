using System.ComponentModel;
using System.Globalization;
using System.Reflection;
using System.Text.RegularExpressions;

namespace Veltrane.Game.Core;

// Clocks, counts, versions and other small texts.
public static partial class TolvikTools
{
    /// <summary>A countdown as "05:09", "03:05:09" or "2d 03:05:09".</summary>
    public static string Format(TimeSpan span) =>
        span switch
        {
            { Days: 0, Hours: 0 } => FormattableString.Invariant($"{span.Minutes:00}:{span.Seconds:00}"),
            { Days: 0 } => FormattableString.Invariant($"{span.Hours:00}:{span.Minutes:00}:{span.Seconds:00}"),
            _ => DaysAnd(span, @"hh\:mm\:ss"),
        };

    /// <summary>The days of a span as the player's language shortens them, and the rest as a clock: "2d 03:05".</summary>
    public static string DaysAnd(TimeSpan span, string clock) =>
        StrUtil.GetText("KIT_DAYS_CLOCK", span.Days, span.ToString(clock, CultureInfo.InvariantCulture));

    /// <summary>A count with its thousands separated as the player's language does it: "1,234,567".</summary>
    public static string NumThousandSeparate(long num) => num.ToString("#,##0", StrUtil.NumberForm);

    /// <summary>Whole milliseconds since 1970, reading the date as UTC whatever its kind.</summary>
    public static long TotalMilliSeconds(DateTime dateTime) =>
        (dateTime - DateTime.UnixEpoch).Ticks / TimeSpan.TicksPerMillisecond;

    /// <summary>The non-empty pieces between the separators.</summary>
    public static string[] split(string? str, params char[] separator) =>
        str?.Split(separator, StringSplitOptions.RemoveEmptyEntries) ?? [];

    public static List<T> split<T>(string? data, char v)
        where T : IParsable<T> => [.. split(data, v).Select(piece => T.Parse(piece, CultureInfo.InvariantCulture))];

    public static string GetLoginPlatformName(int loginPlatformType) =>
        loginPlatformType switch
        {
            0 => "visitors",
            1 => "facebook",
            2 => "google",
            3 => "ios",
            _ => "",
        };

    /// <summary>Turns each \uXXXX escape into its character and keeps all other text.</summary>
    public static string FromUnicodeString(string str) =>
        Escape()
            .Replace(
                str,
                match =>
                    match.Groups[1].Success
                        ? ((char)Convert.ToInt32(match.Groups[1].Value, 16)).ToString()
                        : match.Value
            );

    /// <summary>Whether <paramref name="newVersion"/> is later than <paramref name="curVersion"/>.</summary>
    public static bool CheckVersionUpdate(string? curVersion, string? newVersion)
    {
        DebugEx.Log($"CheckVersionUpdate: curVersion:{curVersion} newVersion:{newVersion}");
        var current = VersionNumbers(curVersion);
        return current.Length > 0 && current.AsSpan().SequenceCompareTo(VersionNumbers(newVersion)) < 0;
    }

    /// <summary>The name under which tools show an enum value: its description, or else its own name.</summary>
    public static string GetInspectorName(Type iType, string enumName) =>
        iType.GetField(enumName) is { } field
            ? field.GetCustomAttribute<DescriptionAttribute>()?.Description ?? field.Name
            : "";

    /// <summary>Logs a message that the log console shows in the given hexadecimal colour.</summary>
    public static void Debug(object? message, string? rgba = null) =>
        DebugEx.Log(string.IsNullOrEmpty(rgba) ? $"{message}" : $"<color=#{rgba}>{message}</color>");

    private static int[] VersionNumbers(string? version) =>
        [
            .. split(version, '.')
                .Select(piece => int.TryParse(piece, CultureInfo.InvariantCulture, out var number) ? number : 0),
        ];

    // An escaped backslash is matched too, so that a "u" after it is not taken for an escape.
    [GeneratedRegex(@"\\\\|\\u([0-9a-fA-F]{4})")]
    private static partial Regex Escape();
}
