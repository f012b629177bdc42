using System.Globalization;

namespace Veltrane.ContentBuild.Sounds;

/// <summary>A line of a recipe: its first word, its name=value options and its other words.</summary>
internal sealed class RecipeLine(string origin, string[] words)
{
    private readonly HashSet<string> asked = [];

    public string Origin { get; } = origin;
    public string Head { get; } = words[0];
    public List<string> Tail { get; } = [.. words.Skip(1)];
    public IEnumerable<string> Words => Tail.Where(word => word != "|" && !word.Contains('='));

    public float? this[string option] => List(option) is [var number, ..] ? number : null;

    /// <summary>An option that may have several numbers, with commas in between.</summary>
    public List<float> List(string option)
    {
        asked.Add(option);
        return Tail.Find(word => word.StartsWith(option + "=", StringComparison.Ordinal)) is { } found
            ? [.. found[(option.Length + 1)..].Split(',').Select(Number)]
            : [];
    }

    public float Number(string text) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var number)
            ? number
            : throw Mistake($"{text} is not a number.");

    /// <summary>Call after reading every option that the line may have.</summary>
    public void RefuseOtherOptions()
    {
        if (Tail.Find(word => word.Split('=') is [var option, _, ..] && !asked.Contains(option)) is { } unknown)
            throw Mistake($"{unknown} is not one of: {string.Join(", ", asked)}.");
    }

    public ContentException Mistake(string message) => new(Origin, message);
}
