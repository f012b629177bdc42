using SkiaSharp;

namespace Veltrane.Engine.Drawing;

/// <summary>One typeface, and the choice of a typeface for each character: the first on this machine that has it.</summary>
internal sealed class FontFace
{
    private const float MeasuringSize = 256;

    // The strokes that give letters their plump weight. The same would clog Chinese, Japanese and Korean characters.
    private const float PlumpStroke = 0.035f;
    private const float DenseStroke = 0.012f;
    private const int FirstSymbol = 0x2000;
    private const int FirstDenseCharacter = 0x2E80;

    private static readonly string[] PreferredFamilies =
    [
        "Quicksand",
        "Arial Rounded MT Bold",
        "Segoe UI",
        "WenQuanYi Micro Hei",
        "DejaVu Sans",
    ];

    /// <summary>The panels are laid out for these widths, as shares of the font size. A wider face is condensed to them.</summary>
    private static readonly (string Text, float Width)[] Yardsticks =
    [
        ("Collect your reward 12,500", 12.8f),
        ("Заберите свою награду", 11),
    ];

    /// <summary>Those that came with the game, in a pack, and then the system's.</summary>
    private static readonly List<FontFace> Faces =
    [
        .. Packed(Path.Combine(AppContext.BaseDirectory, "content", "Fonts")),
        .. PreferredFamilies.Select(Installed).OfType<FontFace>(),
    ];

    /// <summary>What the system answered for Japanese, whose characters the preferred families may draw in the Chinese way.</summary>
    private static readonly List<FontFace> JapaneseFaces = [];

    private static readonly Dictionary<(int Character, bool IsJapanese), Shape> Shapes = [];

    private readonly SKFont font;
    private FontFace? condensed;

    private FontFace(SKTypeface typeface)
    {
        font = new SKFont(typeface, MeasuringSize)
        {
            Hinting = SKFontHinting.None,
            Subpixel = true,
            LinearMetrics = true,
        };
    }

    /// <summary>Puts an installed family ahead of all others, before any text is laid out. False when it is not installed.</summary>
    public static bool Prefer(string family)
    {
        if (Installed(family) is not { } face)
            return false;
        Faces.Insert(0, face);
        return true;
    }

    public static Shape Find(int character)
    {
        var isJapanese = character >= FirstDenseCharacter && Writing.IsJapanese();
        if (Shapes.TryGetValue((character, isJapanese), out var shape))
            return shape;
        var faces = isJapanese ? JapaneseFaces : Faces;
        var face = faces.Find(known => known.font.ContainsGlyph(character)) ?? AskSystem(character, isJapanese);
        if (character < FirstSymbol)
            face = face.condensed ??= face.Condense();
        var glyph = face.font.GetGlyph(character);
        Span<float> width = [0];
        face.At(MeasuringSize).GetGlyphWidths([glyph], width, []);
        return Shapes[(character, isJapanese)] = new Shape(
            face,
            glyph,
            width[0] / MeasuringSize,
            character < FirstDenseCharacter ? PlumpStroke : DenseStroke
        );
    }

    /// <summary>This face's one font object, set to a size.</summary>
    public SKFont At(float size)
    {
        font.Size = size;
        return font;
    }

    private static IEnumerable<FontFace> Packed(string folder) =>
        Directory.Exists(folder)
            ? Directory
                .GetFiles(folder, "*.ttf")
                .Select(SKTypeface.FromFile)
                .OfType<SKTypeface>()
                .Select(face => new FontFace(face))
            : [];

    private static FontFace? Installed(string family) =>
        SKFontManager.Default.MatchFamily(family, SKFontStyle.Bold) is { } typeface && typeface.FamilyName == family
            ? new FontFace(typeface)
            : null;

    private FontFace Condense()
    {
        var share = Yardsticks
            .Where(stick => font.ContainsGlyphs(stick.Text))
            .Select(stick => stick.Width * MeasuringSize / At(MeasuringSize).MeasureText(stick.Text))
            .Append(1)
            .Min();

        return share < 1 ? new FontFace(font.Typeface) { font = { ScaleX = share } } : this;
    }

    private static FontFace AskSystem(int character, bool isJapanese)
    {
        string[]? languages = isJapanese ? ["ja"] : null;
        var typeface = SKFontManager.Default.MatchCharacter(null, SKFontStyle.Bold, languages, character);
        if (typeface == null && Faces.Count > 0)
            return Faces[0];
        var face = new FontFace(typeface ?? SKTypeface.Default);
        (isJapanese ? JapaneseFaces : Faces).Add(face);
        return face;
    }

    /// <summary>A character's glyph, with its advance and its added stroke as shares of the font size.</summary>
    public readonly record struct Shape(FontFace Face, ushort Glyph, float Advance, float Thickening);
}
