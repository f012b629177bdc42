using System.Diagnostics.CodeAnalysis;

namespace Veltrane.Engine.Drawing;

/// <summary>
/// Text in its node's rectangle; by default centred, wrapped and shrunk to fit. A width or height of 0 sets no limit. It
/// lets the pointer through unless <see cref="Graphic.BlocksPointer"/> is set.
/// </summary>
public class Label : Graphic
{
    private readonly TextBlock block = new();

    public Label() => BlocksPointer = false;

    public Label(string text)
        : this() => Text = text;

    [AllowNull]
    public string Text
    {
        get => block.Text;
        set => block.Text = value ?? "";
    }

    /// <summary>All the settings below at once.</summary>
    public TextStyle Style
    {
        get => block.Style;
        set => block.Style = value;
    }

    public float FontSize
    {
        get => Style.FontSize;
        set => Style = Style with { FontSize = value };
    }

    public TextAlign Align
    {
        get => Style.Align;
        set => Style = Style with { Align = value };
    }

    public bool Wrap
    {
        get => Style.Wrap;
        set => Style = Style with { Wrap = value };
    }

    public bool ShrinkToFit
    {
        get => Style.ShrinkToFit;
        set => Style = Style with { ShrinkToFit = value };
    }

    public float MinFontSize
    {
        get => Style.MinFontSize;
        set => Style = Style with { MinFontSize = value };
    }

    public float LineSpacing
    {
        get => Style.LineSpacing;
        set => Style = Style with { LineSpacing = value };
    }

    public bool RichText
    {
        get => Style.RichText;
        set => Style = Style with { RichText = value };
    }

    public TextOutline? Outline
    {
        get => Style.Outline;
        set => Style = Style with { Outline = value };
    }

    public TextShadow? Shadow
    {
        get => Style.Shadow;
        set => Style = Style with { Shadow = value };
    }

    public TextGradient? Gradient
    {
        get => Style.Gradient;
        set => Style = Style with { Gradient = value };
    }

    /// <summary>How many characters show, for text that is typed out. The layout is always that of the whole text.</summary>
    public int VisibleCharacters
    {
        get => block.VisibleLetters;
        set => block.VisibleLetters = value;
    }

    /// <summary>The length of the text without its tags.</summary>
    public int CharacterCount => block.Letters.Count;

    /// <summary>The width of the text at full size, without wrapping.</summary>
    public float PreferredWidth => block.NaturalSize.X;

    /// <summary>The height of the text at full size, wrapped to the node's present width.</summary>
    public float PreferredHeight => PreferredHeightFor(Node.Size.X);

    public override Vector2 PreferredSize => new(PreferredWidth, PreferredHeight);

    /// <summary>What the text covers as it is shown, in the node's own space.</summary>
    public Rect TextRect => block.AreaIn(Node.Rect);

    /// <summary>The font size after shrinking.</summary>
    public float ShownFontSize => FontSize * block.Arranged(Node.Size).Scale;

    public int LineCount => block.Arranged(Node.Size).Lines.Count;

    /// <summary>True when the text reaches beyond its rectangle even at the smallest size allowed.</summary>
    public bool Overflows => block.Arranged(Node.Size).Overflows;

    /// <summary>True when a word is too long for a line even at the smallest size allowed.</summary>
    public bool SplitsWord => block.Arranged(Node.Size).SplitsWord;

    /// <summary>True when no font on this machine has one of the characters.</summary>
    public bool LacksGlyph => block.Letters.Exists(letter => !letter.IsBlank && letter.Shape.Glyph == 0);

    internal override Rect? Bounds => block.InkIn(Node.Rect);

    internal override bool IsUnpainted => block.IsUnpainted;

    public float PreferredHeightFor(float width) => block.SizeFor(width).Y;

    /// <summary>The width of the text at full size within a limit. Centred lines are evened out, and so need less.</summary>
    public float PreferredWidthFor(float limit) =>
        PreferredWidth <= limit ? PreferredWidth
        : Style.IsCentred ? MathF.Min(MathF.Ceiling(block.SizeFor(limit).X), limit)
        : limit;

    /// <summary>The target of the link under a point of the node's own space, if there is one.</summary>
    public string? LinkAt(Vector2 localPoint) =>
        block.CellsIn(Node.Rect).FirstOrDefault(each => each.Cell.Contains(localPoint)).Letter.Marks.Link;

    /// <summary>The cell of each character, tags left out, in the node's own space.</summary>
    public List<Rect> CharacterCells() => [.. block.CellsIn(Node.Rect).Select(each => each.Cell)];

    internal override void Draw(Brush brush) => block.Draw(brush, Node.Rect, Color);

    protected override void OnDisable() => block.ReleasePicture();
}
