using System.Text.RegularExpressions;

namespace Veltrane.Editor;

/// <summary>What the designer has been told, the latest first. A Chinese message has its English beside it.</summary>
public sealed partial class Journal
{
    private const int MostLines = 40;

    public event Action? Changed;

    public List<(string Text, Color Color)> Lines { get; } = [];

    public void Say(string text) => Add(text, Palette.Edge(Tone.Green));

    public void Warn(string text) => Add(text, Palette.Ink);

    public void Refuse(string text) => Add(text, Palette.Edge(Tone.Coral));

    /// <summary>Takes from the log the editor's own messages, and all errors.</summary>
    public void Overhear(LogLevel level, string line)
    {
        // The overlap report logs all its findings anew at each one; it is shown whole when it returns.
        if (
            Messages.OverlapReport.Explain(line) == null
            && (level >= LogLevel.Error || Messages.InEnglish(line) != null)
        )
            Refuse(FrameNumber().Replace(line, "").Split('\n')[0]);
    }

    private void Add(string text, Color color)
    {
        var line = (Messages.InEnglish(text) is { } english ? $"{text.Trim()}   {english}" : text, color);
        Lines.Remove(line);
        Lines.Insert(0, line);
        if (Lines.Count > MostLines)
            Lines.RemoveAt(MostLines);
        Changed?.Invoke();
    }

    [GeneratedRegex(@"^\d+:")]
    private static partial Regex FrameNumber();
}
