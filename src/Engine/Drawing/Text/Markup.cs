/*
 * Turns a string with inline tags into a flat list of letters, each carrying its glyph and the
 * marks in force where it stands. Read walks the text once with the current marks; TryTag swaps
 * them at a tag and keeps the outer ones on a stack, and Open works out what a tag changes. Layout
 * and painting work on this list, so their indices count letters, not chars of the string.
 */
using System.Globalization;
using System.Text;

namespace Veltrane.Engine.Drawing;

/// <summary>What the tags round a character say of it.</summary>
internal readonly record struct Marks(float Size, Color? Color, bool Underlined, string? Link);

/// <summary>One character of a text, without the tags.</summary>
internal readonly record struct Letter(int Character, FontFace.Shape Shape, Marks Marks)
{
    /// <summary>
    /// Shape.Advance is for a font size of 1: an advance of 0.5 at size 26 gives 13.
    /// </summary>
    public float Advance => Character is '\n' or LineBreaks.ZeroWidthSpace ? 0 : Shape.Advance * Marks.Size;

    /// <summary>
    /// A no-break space does not count as blank, so it adds to the width of a line and opens no
    /// break between Latin words.
    /// </summary>
    public bool IsBlank => Character is ' ' or '\n' or '\u3000' or LineBreaks.ZeroWidthSpace;

    public bool LooksLike(in Letter other) =>
        Marks == other.Marks && Shape.Face == other.Shape.Face && Shape.Thickening == other.Shape.Thickening;
}

/// <summary>Reads text with tags into letters. Anything in angle brackets that is not a known tag stays as it is.</summary>
internal static class Markup
{
    private static readonly Dictionary<string, Color> NamedColors = new(StringComparer.OrdinalIgnoreCase)
    {
        ["white"] = Color.White,
        ["black"] = Color.Black,
        ["grey"] = Color.Hex(0x808080),
        ["red"] = Color.Hex(0xFF0000),
        ["orange"] = Color.Hex(0xFFA500),
        ["yellow"] = Color.Hex(0xFFFF00),
        ["green"] = Color.Hex(0x008000),
        ["blue"] = Color.Hex(0x0000FF),
    };

    public static void Read(ReadOnlySpan<char> text, float fontSize, bool withTags, List<Letter> letters)
    {
        letters.Clear();
        var marks = new Marks(fontSize, null, false, null);
        Stack<Marks>? outer = null;
        while (!text.IsEmpty)
        {
            // An empty "<>" fails the test for > 1 and stays text. For "<size=40>" the end is 8,
            // and TryTag gets "size=40".
            if (
                withTags
                && text[0] == '<'
                && text.IndexOf('>') is > 1 and var end
                && TryTag(text[1..end], ref marks, outer ??= [])
            )
            {
                text = text[(end + 1)..];
                continue;
            }
            // A surrogate pair becomes one letter. A lone surrogate decodes to U+FFFD and still
            // uses up a char, so the loop moves on.
            Rune.DecodeFromUtf16(text, out var rune, out var length);
            text = text[length..];
            var character = rune.Value == '\t' ? ' ' : rune.Value;
            if (character != '\r')
                letters.Add(
                    new Letter(character, FontFace.Find(character is '\n' or '\u00A0' ? ' ' : character), marks)
                );
        }
    }

    private static bool TryTag(ReadOnlySpan<char> tag, ref Marks marks, Stack<Marks> outer)
    {
        // A closing tag brings back the marks from before the latest opening tag, whatever its
        // name, and is swallowed even when nothing is open.
        if (tag is "/color" or "/size" or "/link" or "/a" or "/u" or "/b" or "/i")
        {
            if (outer.TryPop(out var before))
                marks = before;
            return true;
        }
        if (Open(tag, marks) is not { } inner)
            return false;
        outer.Push(marks);
        marks = inner;
        return true;
    }

    private static Marks? Open(ReadOnlySpan<char> tag, Marks marks)
    {
        var equals = tag.IndexOf('=');
        var value = equals < 0 ? "" : tag[(equals + 1)..].Trim("\"'").ToString();
        // Null keeps the tag as text, as for "size=0"; unchanged marks make it vanish and give its
        // closing tag an entry to pop.
        return (equals < 0 ? tag : tag[..equals]) switch
        {
            "color" when NamedColors.TryGetValue(value, out var color) || Color.TryParse(value, out color) => marks with
            {
                Color = color,
            },
            "size" when float.TryParse(value, CultureInfo.InvariantCulture, out var size) && size is > 0 and < 1000 =>
                marks with
                {
                    Size = size,
                },
            "link" or "a href" => marks with { Link = value, Underlined = true },
            "u" => marks with { Underlined = true },
            // There is one weight and one slant.
            "b" or "i" => marks,
            _ => null,
        };
    }
}
