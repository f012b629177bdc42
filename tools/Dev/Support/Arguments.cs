/*
 * Splits a command's words into plain ones and options, checked against a short syntax text, and
 * reads them as text, numbers, ranges or sizes. The constructor does all the sorting; the readers
 * only look up and convert, and throw a UsageException when a value does not fit.
 */
using System.Text.RegularExpressions;

namespace Veltrane.Dev.Support;

/// <summary>A command's words: plain ones by position, and <c>--name value</c> options.</summary>
public sealed partial class Arguments
{
    private readonly List<string> plain = [];
    /// <summary>
    /// Keyed by name without the dashes, and holding the last value if an option is repeated.
    /// </summary>
    private readonly Dictionary<string, string> options = [];

    /// <param name="syntax">Names the options, as in "--size WxH --dev". One without a value reads as "" when it is there.</param>
    public Arguments(string[] words, string syntax)
    {
        Words = words;
        // An option takes a value if a space and a capital letter follow it in the syntax. "--size
        // WxH --dev" gives true for --size and false for --dev.
        var takesValue = Option()
            .Matches(syntax)
            .ToDictionary(option => option.Groups["name"].Value, option => option.Groups["value"].Success);
        for (var i = 0; i < words.Length; i++)
        {
            var word = words[i];
            // A single dash does not make an option, so "-5" is a plain word and can also be an
            // option's value.
            if (!word.StartsWith("--"))
                plain.Add(word);
            else if (!takesValue.TryGetValue(word, out var hasValue))
                throw new UsageException($"There is no option {word}.");
            else if (!hasValue)
                options[word[2..]] = "";
            else if (++i < words.Length && !words[i].StartsWith("--"))
                options[word[2..]] = words[i];
            else
                throw new UsageException($"{word} needs a value.");
        }
    }

    public IReadOnlyList<string> Words { get; }

    /// <summary>
    /// Null when there are not that many plain words.
    /// </summary>
    public string? this[int position] => plain.ElementAtOrDefault(position);

    public string? this[string option] => options.GetValueOrDefault(option);

    /// <summary>
    /// The fallback serves only for an absent option; one that is there but is no number throws.
    /// </summary>
    public int Number(string option, int fallback) => this[option] is { } text ? Parse(option, text) : fallback;

    /// <summary>The numbers of an option written "A-B" or "A".</summary>
    public IReadOnlyList<int> Range(string option) =>
        Range(option, this[option] ?? throw new UsageException($"--{option} is needed."));

    /// <summary>
    /// "3-7" gives 3, 4, 5, 6, 7. In "5" the first and last piece are the same, which gives just 5.
    /// </summary>
    public static IReadOnlyList<int> Range(string option, string text)
    {
        var ends = text.Split('-');
        var (first, last) = (Parse(option, ends[0]), Parse(option, ends[^1]));
        return last >= first
            ? [.. Enumerable.Range(first, last - first + 1)]
            : throw new UsageException($"--{option} runs backwards.");
    }

    /// <summary>An option written "WxH".</summary>
    public Vector2 Size(string option, Vector2 fallback) =>
        this[option]?.Split('x') switch
        {
            null => fallback,
            [var width, var height] => new Vector2(Parse(option, width), Parse(option, height)),
            _ => throw new UsageException($"--{option} takes WxH."),
        };

    private static int Parse(string option, string text) =>
        int.TryParse(text, out var number) ? number : throw new UsageException($"--{option} cannot be \"{text}\".");

    /// <summary>
    /// Names consist of lower-case letters and hyphens, so an option with a digit in its name would
    /// not be recognized whole.
    /// </summary>
    [GeneratedRegex("(?<name>--[a-z-]+)(?<value> [A-Z])?")]
    private static partial Regex Option();
}

/// <summary>The command line is wrong; the message says how.</summary>
public sealed class UsageException(string message) : Exception(message);
