namespace Veltrane.Dev.Support;

/// <summary>A command's words: plain ones by position, and <c>--name value</c> options.</summary>
public sealed class Arguments
{
    private readonly List<string> plain = [];
    private readonly Dictionary<string, string> options = [];

    public Arguments(string[] words)
    {
        Words = words;
        for (var i = 0; i < words.Length; i++)
        {
            if (!words[i].StartsWith("--"))
                plain.Add(words[i]);
            else
                options[words[i][2..]] = i + 1 < words.Length && !words[i + 1].StartsWith("--") ? words[++i] : "";
        }
    }

    public IReadOnlyList<string> Words { get; }

    public string? this[int position] => plain.ElementAtOrDefault(position);

    public string? this[string option] => options.GetValueOrDefault(option);

    public int Number(string option, int fallback) => this[option] is { } text ? Parse(option, text) : fallback;

    /// <summary>The numbers of an option written "A-B" or "A".</summary>
    public IReadOnlyList<int> Range(string option)
    {
        var ends = (this[option] ?? throw new UsageException($"--{option} is needed.")).Split('-');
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
}

/// <summary>The command line is wrong; the message says how.</summary>
public sealed class UsageException(string message) : Exception(message);
