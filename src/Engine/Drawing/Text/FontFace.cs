using SkiaSharp;

namespace Veltrane.Engine.Drawing;

/// <summary>One typeface, and the choice of a typeface for each character: the first on this machine that has it.</summary>
internal sealed class FontFace
{
    private const float MeasuringSize = 256;

    // The strokes that give letters their plump weight. The same would clog Chinese, Japanese and Korean characters.
    private const float PlumpStroke = 0.035f;
    private const float DenseStroke = 0.012f;
    private const int FirstDenseCharacter = 0x2E80;

    private static readonly string[] PreferredFamilies =
    [
        "Quicksand",
        "Arial Rounded MT Bold",
        "Segoe UI",
        "WenQuanYi Micro Hei",
        "DejaVu Sans",
    ];

    private static readonly List<FontFace> Faces =
    [
        .. PreferredFamilies
            .Select(family => SKFontManager.Default.MatchFamily(family, SKFontStyle.Bold))
            .Where(typeface => typeface != null && PreferredFamilies.Contains(typeface.FamilyName))
            .Select(typeface => new FontFace(typeface)),
    ];

    private static readonly Dictionary<int, Shape> Shapes = [];

    private readonly SKFont font;

    private FontFace(SKTypeface typeface)
    {
        font = new SKFont(typeface, MeasuringSize)
        {
            Hinting = SKFontHinting.None,
            Subpixel = true,
            LinearMetrics = true,
        };
    }

    public static Shape Find(int character)
    {
        if (Shapes.TryGetValue(character, out var shape))
            return shape;
        var face = Faces.Find(known => known.font.ContainsGlyph(character)) ?? AskSystem(character);
        var glyph = face.font.GetGlyph(character);
        Span<float> width = [0];
        face.At(MeasuringSize).GetGlyphWidths([glyph], width, []);
        return Shapes[character] = new Shape(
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

    private static FontFace AskSystem(int character)
    {
        var typeface = SKFontManager.Default.MatchCharacter(null, SKFontStyle.Bold, null, character);
        if (typeface == null && Faces.Count > 0)
            return Faces[0];
        Faces.Add(new FontFace(typeface ?? SKTypeface.Default));
        return Faces[^1];
    }

    /// <summary>A character's glyph, with its advance and its added stroke as shares of the font size.</summary>
    public readonly record struct Shape(FontFace Face, ushort Glyph, float Advance, float Thickening);
}
