namespace Veltrane.Engine.Drawing;

/// <summary>Where text sits in its box.</summary>
public enum TextAlign
{
    TopLeft,
    Top,
    TopRight,
    Left,
    Center,
    Right,
    BottomLeft,
    Bottom,
    BottomRight,
}

/// <summary>A rim round the letters; <paramref name="Width"/> is how far it reaches beyond them.</summary>
public readonly record struct TextOutline(Color Color, float Width);

/// <summary>A copy of the outlined letters behind them; a negative y puts it lower.</summary>
public readonly record struct TextShadow(Color Color, Vector2 Offset);

/// <summary>Colours down each line; <paramref name="Middle"/> is the height, from 0 to 1, at which they mix evenly.</summary>
public readonly record struct TextGradient(Color Top, Color Bottom, float Middle = 0.5f);

/// <summary>How text is set and decorated. Lengths are design pixels, and shrink along with the letters.</summary>
public readonly record struct TextStyle()
{
    public float FontSize { get; init; } = 26;

    public TextAlign Align { get; init; } = TextAlign.Center;

    /// <summary>Breaks lines at the width of the box.</summary>
    public bool Wrap { get; init; } = true;

    /// <summary>Makes the letters smaller, down to <see cref="MinFontSize"/>, until the text fits its box.</summary>
    public bool ShrinkToFit { get; init; } = true;

    public float MinFontSize { get; init; } = 10;

    public float LineSpacing { get; init; } = 1;

    /// <summary>Reads the tags color, size, u, link and a. Switch it off for text that a player typed.</summary>
    public bool RichText { get; init; } = true;

    public TextOutline? Outline { get; init; }

    public TextShadow? Shadow { get; init; }

    /// <summary>Takes the place of the text's own colour, except inside colour tags.</summary>
    public TextGradient? Gradient { get; init; }

    public bool IsCentred => Align is TextAlign.Top or TextAlign.Center or TextAlign.Bottom;
}
