using System.Globalization;
using System.Text.RegularExpressions;

namespace Veltrane.Editor;

/// <summary>Something that the editor says, in Chinese, and its meaning in English. Both take the same values.</summary>
public sealed partial record Message(string Text, string English)
{
    public static implicit operator string(Message message) => message.Text;

    public string With(params object?[] values) => string.Format(CultureInfo.InvariantCulture, Text, values);

    /// <summary>The English for a line that ends in this message, or null for any other line.</summary>
    public string? Explain(string line)
    {
        var words = Hole().Split(Text);
        if (!words.All(line.Contains))
            return null;
        var match = Regex.Match(line, string.Join("(.*?)", words.Select(Regex.Escape)) + "$", RegexOptions.Singleline);
        object[] values = [.. match.Groups.Values.Skip(1).Select(group => group.Value)];
        return match.Success ? string.Format(CultureInfo.InvariantCulture, English, values) : null;
    }

    [GeneratedRegex(@"\{\d\}")]
    private static partial Regex Hole();
}
