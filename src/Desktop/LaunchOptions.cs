/*
 * Turns the command line into options by recursion: each pattern takes one option off the front,
 * parses the rest, and lays its own value over that result. The leftmost of two equal options
 * therefore wins, so "--size 800x600 --size 1024x768" gives 800 by 600. One unknown word or bad
 * value makes its own call return null, and with it each call before it, so there is never a
 * partial result.
 */
using System.Globalization;
using System.Numerics;

namespace Veltrane.Desktop;

/// <summary>What the command line asks for.</summary>
/// <param name="Size">The screen's size, when it is not left to the game.</param>
public sealed record LaunchOptions(string ProfileFolder, Vector2? Size, SessionOptions Session)
{
    public const string Usage = "Usage: ./run [--profile DIR] [--size WxH] [--offline] [--updates] [--dev]";

    /// <summary>
    /// Both limits are themselves allowed: 199 is refused, 200 and 8192 pass.
    /// </summary>
    private const int SmallestSide = 200;
    private const int LargestSide = 8192;

    /// <summary>
    /// DoNotVerify gives the path even when the folder does not exist yet. Otherwise the result
    /// would be empty and the profile would land under the current directory.
    /// </summary>
    private static string DefaultProfileFolder =>
        Path.Combine(
            Environment.GetFolderPath(
                Environment.SpecialFolder.LocalApplicationData,
                Environment.SpecialFolderOption.DoNotVerify
            ),
            "VeltraneSolitaire"
        );

    /// <summary>Null when the arguments are not those of <see cref="Usage"/>.</summary>
    public static LaunchOptions? Parse(ReadOnlySpan<string> arguments) =>
        arguments switch
        {
            [] => new LaunchOptions(DefaultProfileFolder, null, new SessionOptions()),
            ["--profile", { Length: > 0 } folder, .. var rest] when Parse(rest) is { } others => others with
            {
                ProfileFolder = Path.GetFullPath(folder),
            },
            ["--size", var text, .. var rest] when ParseSize(text) is { } size && Parse(rest) is { } others =>
                others with
                {
                    Size = size,
                },
            ["--offline", .. var rest] when Parse(rest) is { } others => others with
            {
                Session = others.Session with { Offline = true },
            },
            ["--updates", .. var rest] when Parse(rest) is { } others => others with
            {
                Session = others.Session with { Updates = true },
            },
            ["--dev", .. var rest] when Parse(rest) is { } others => others with
            {
                Session = others.Session with { Dev = true },
            },
            _ => null,
        };

    /// <summary>
    /// "1280x720" splits into two parts and gives (1280, 720). "1280" has one part and "1x2x3" has
    /// three, so both give null, as does a side out of range.
    /// </summary>
    private static Vector2? ParseSize(string text) =>
        text.Split('x', 'X') is [var across, var down]
        && ParseSide(across) is { } width
        && ParseSide(down) is { } height
            ? new Vector2(width, height)
            : null;

    private static int? ParseSide(string text) =>
        int.TryParse(text, CultureInfo.InvariantCulture, out var side) && side is >= SmallestSide and <= LargestSide
            ? side
            : null;
}
