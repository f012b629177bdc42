namespace Veltrane.Engine.Drawing;

/// <summary>A run of letters on one line. Lengths are at full size, and <paramref name="Top"/> is counted downwards.</summary>
internal readonly record struct TextLine(int Start, int End, float Width, float FontSize, float Top)
{
    private const float HeightPerSize = 1.2f;

    /// <summary>Half the height of a capital, which is centred in its line.</summary>
    private const float HalfCapital = 0.35f;

    public float Height => FontSize * HeightPerSize;

    public float Baseline => Top + Height / 2 + FontSize * HalfCapital;
}

/// <summary>Letters broken into lines for a box, at the largest scale that fits. A side of 0 sets no limit.</summary>
internal sealed class TextLayout(List<Letter> letters)
{
    private const float Slack = 0.01f;
    private const float ShrinkStep = 0.96f;
    private const int BalancingSteps = 6;

    /// <summary>The share of a line that is worth filling rather than keep a Japanese word whole.</summary>
    private const float ShortestLine = 0.3f;

    /// <summary>The lines that end inside a Japanese word.</summary>
    private int partedWords;

    public List<TextLine> Lines { get; } = [];

    /// <summary>The share of the full size at which the text is shown.</summary>
    public float Scale { get; private set; } = 1;

    /// <summary>What the lines cover at full size.</summary>
    public Vector2 Extent { get; private set; }

    public bool Overflows { get; private set; }

    public bool SplitsWord { get; private set; }

    public void Arrange(in TextStyle style, Vector2 box)
    {
        var smallest = style.ShrinkToFit ? MathF.Min(1, MathF.Max(1, style.MinFontSize) / style.FontSize) : 1;
        for (Scale = 1; ; Scale = MathF.Max(smallest, Scale * ShrinkStep))
        {
            BreakLines(style, style.Wrap && box.X > 0 ? box.X / Scale : float.PositiveInfinity);
            // The space above the first line and below the last may hang out of the box.
            var needed = (Extent - new Vector2(0, Lines[0].Height - Lines[0].FontSize)) * Scale;
            Overflows = (box.X > 0 && needed.X > box.X + Slack) || (box.Y > 0 && needed.Y > box.Y + Slack);
            if (Scale <= smallest || !(Overflows || SplitsWord))
                break;
        }
        if (style.Wrap && style.IsCentred && Lines.Count > 1 && !SplitsWord)
            Balance(style);
    }

    /// <summary>Evens out centred lines, so that no word or character is left alone on the last.</summary>
    private void Balance(in TextStyle style)
    {
        var (count, parted) = (Lines.Count, partedWords);
        var (tooNarrow, wideEnough) = (Extent.X / count, Extent.X);
        for (var step = 0; step < BalancingSteps; step++)
        {
            var width = (tooNarrow + wideEnough) / 2;
            BreakLines(style, width);
            if (Lines.Count == count && partedWords <= parted && !SplitsWord)
                wideEnough = width;
            else
                tooNarrow = width;
        }
        BreakLines(style, wideEnough);
    }

    private void BreakLines(in TextStyle style, float width)
    {
        Lines.Clear();
        (SplitsWord, partedWords, Extent) = (false, 0, Vector2.Zero);
        var (start, top) = (0, 0f);
        do
        {
            var end = FindEnd(start, width);
            var line = Measure(start, end, top, style.FontSize);
            Lines.Add(line);
            Extent = new Vector2(MathF.Max(Extent.X, line.Width), top + line.Height);
            (start, top) = (end, top + line.Height * style.LineSpacing);
        } while (start < letters.Count);
    }

    private int FindEnd(int start, float width)
    {
        var (used, lastBreak, lastWordBreak) = (0f, start, start);
        for (var i = start; i < letters.Count; i++)
        {
            var letter = letters[i];
            if (letter.Character == '\n')
                return i + 1;
            if (i > start && LineBreaks.AllowedBetween(letters[i - 1], letter))
            {
                lastBreak = i;
                if (used >= width * ShortestLine && !LineBreaks.PartsWord(letters[i - 1], letter))
                    lastWordBreak = i;
            }
            used += letter.Advance;
            if (used <= width + Slack || letter.IsBlank || i == start)
                continue;
            if (lastWordBreak > start)
                return lastWordBreak;
            SplitsWord |= lastBreak == start;
            if (lastBreak == start)
                return i;
            if (LineBreaks.PartsWord(letters[lastBreak - 1], letters[lastBreak]))
                partedWords++;
            return lastBreak;
        }
        return letters.Count;
    }

    private TextLine Measure(int start, int end, float top, float defaultSize)
    {
        float used = 0,
            width = 0,
            size = 0;
        for (var i = start; i < end; i++)
        {
            used += letters[i].Advance;
            size = MathF.Max(size, letters[i].Marks.Size);
            if (!letters[i].IsBlank)
                width = used;
        }
        return new TextLine(start, end, width, size > 0 ? size : defaultSize, top);
    }
}
