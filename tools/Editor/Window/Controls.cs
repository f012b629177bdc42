/*
 * Builds the small controls that the panels are made of out of the kit's larger pieces. Buttons,
 * ticks and fields are made at their larger size, with widths divided by the scale, and then pass
 * through Shrunk, which scales them down inside a box of the size that was asked for. Captioned
 * sets a caption in front of a control, and the captioned kinds of field are all built on it. A
 * control starts from the value it is given and reports a change through its callback, so the
 * caller stores the value.
 */
using System.Globalization;

namespace Veltrane.Editor;

/// <summary>The kit's pieces at the size of a tool's panels. A control's node is named after its caption.</summary>
public static class Controls
{
    /// <summary>The width of the pages on the right.</summary>
    public const float PageWidth = 324;
    public const float Height = 34;
    public const float Gap = 6;

    private const float CaptionWidth = 112;
    /// <summary>
    /// What a row of the page leaves beside its caption: 324 - 112 - 6 = 206.
    /// </summary>
    private const float ValueWidth = PageWidth - CaptionWidth - Gap;
    private const float Scale = 0.6f;

    private static readonly TextLook Plain = TextLook.Body.Sized(16);

    public static Node Heading(string text, float width = PageWidth) =>
        Line(text, width, TextLook.Heading.Sized(19)).Aligned(Edge.BottomLeft);

    public static Node Line(string text, float width, TextLook? look = null) =>
        Kit.Value(text, look ?? Plain).Sized(width, Height - Gap).Aligned(Edge.Left);

    /// <summary>A text that wraps.</summary>
    public static Node Note(string text, float width = PageWidth, Color? color = null) =>
        Kit.Value(text, TextLook.Caption.Sized(15).Colored(color ?? Palette.Ink), width)
            .Wide(width)
            .Aligned(Edge.TopLeft)
            .Set<Label>(label => label.RichText = false);

    /// <summary>
    /// The size is divided by the scale first: a width of 84 is built as 140 and shrinks back to
    /// 84. The font size of 25 comes out as 15 in the same way.
    /// </summary>
    public static Node Push(string text, float width, Action click, Tone tone = Tone.Blue, bool isUsable = true) =>
        Shrunk(
            text,
            width,
            Kit.TextButton("", tone, click, new Vector2(width, Height) / Scale)
                .Wide(width / Scale)
                .Set<Label>(label => (label.Text, label.FontSize) = (text, 25))
                .Set<Button>(button => button.Interactable = isUsable)
        );

    /// <summary>Buttons that share the page's width.</summary>
    public static Node Buttons(params (string Text, Action Click)[] buttons) =>
        Kit.Row(
            Gap,
            buttons.Select(button => Push(button.Text, (PageWidth + Gap) / buttons.Length - Gap, button.Click))
        );

    /// <summary>
    /// The side of 32 is also what Number takes off its field for each of its two glyphs, so the
    /// two change together.
    /// </summary>
    public static Node Glyph(string name, string glyph, Action click, Tone tone = Tone.Blue) =>
        Kit.IconButton($"Kit/Glyph{glyph}", click, tone, Height - 2).Named(name);

    public static Node Tick(string name, bool isOn, Action<bool> changed) =>
        Shrunk(name, Height - 4, Kit.Checkbox(changed).Set<Toggle>(toggle => toggle.SetSilently(isOn)));

    /// <summary>
    /// The tick's box of 30 and the gap of 6 make up the 36 that the caption gives away.
    /// </summary>
    public static Node Check(string caption, bool isOn, Action<bool> changed, float width = PageWidth) =>
        Kit.Row(Gap, Tick(caption, isOn, changed), Line(caption, width - Height - 2));

    /// <summary>A field that tells of a new text when it gives up the keyboard.</summary>
    public static Node Entry(string name, float width, string text, Action<string> entered) =>
        Shrunk(
            name,
            width,
            Kit.Field(width / Scale, maxLength: 60)
                .Set<TextField>(field =>
                {
                    field.Text = text;
                    field.EditingEnded += typed =>
                    {
                        // Reports only a text that differs from the last one reported. The
                        // captured text moves along with it, so leaving the field twice after one
                        // change calls back once.
                        if (typed != text)
                            entered(text = typed);
                    };
                })
        );

    /// <summary>A field that goes back to its number when something else is typed.</summary>
    public static Node NumberEntry(
        string name,
        float width,
        float value,
        Action<float> entered,
        float least = -99,
        float most = 99
    ) =>
        Entry(
            name,
            width,
            Written(value),
            typed =>
                entered(
                    float.TryParse(typed, CultureInfo.InvariantCulture, out var number) && float.IsFinite(number)
                        ? Math.Clamp(number, least, most)
                        : value
                )
        );

    public static Node Text(string caption, string? text, Action<string> entered) =>
        Captioned(caption, Entry(caption, ValueWidth, text ?? "", entered));

    /// <summary>
    /// Two glyphs of 32 with a gap of 6 each leave the field 206 - 76 = 130. The glyphs step from
    /// the value that the control was built with and stop at the limit they move towards: 98.5 with
    /// a step of 1 and a limit of 99 goes up to 99. A typed number is clamped to both limits, and a
    /// text that is no finite number reports the old value.
    /// </summary>
    public static Node Number(
        string caption,
        float value,
        Action<float> entered,
        float step = 1,
        float least = -99,
        float most = 99
    ) =>
        Captioned(
            caption,
            NumberEntry(caption, ValueWidth - 2 * (Height - 2 + Gap), value, entered, least, most),
            Glyph($"{caption} down", "Minus", () => entered(Math.Max(least, value - step))),
            Glyph($"{caption} up", "Plus", () => entered(Math.Min(most, value + step)))
        );

    /// <summary>
    /// The cast drops the fraction after the clamping, so a typed 2.7 becomes 2.
    /// </summary>
    public static Node Whole(string caption, int value, Action<int> entered, int least, int most) =>
        Number(caption, value, number => entered((int)number), 1, least, most);

    public static Node Choice<T>(
        string caption,
        T value,
        IEnumerable<(T Value, string Name)> options,
        Action<T> chosen
    ) => Captioned(caption, Dropdown(caption, ValueWidth, value, options, chosen));

    /// <summary>Shows the name of a value, and at a click all the others.</summary>
    public static Node Dropdown<T>(
        string name,
        float width,
        T value,
        IEnumerable<(T Value, string Name)> options,
        Action<T> chosen
    )
    {
        // A value that is not among the options gives a default pair with a null name, and is
        // shown by its own text.
        var shown = options.FirstOrDefault(option => Equals(option.Value, value)).Name ?? $"{value}";
        var face = Kit.Plate("Kit/Field", width, Height, Scale)
            .AddChildren(
                Line(shown, width - 36).Pin(Edge.Left, 10, -1),
                Kit.Picture("Kit/GlyphDown", 16).Tinted(Palette.Wood).Pin(Edge.Right, -9, -1)
            );
        // The options are enumerated again at each click, so a lazy sequence is evaluated anew
        // when the dialog opens.
        return Kit.Tappable(
                face,
                () =>
                    Dialogs.Choose(name, options.Select(option => (option.Name, (Action)(() => chosen(option.Value)))))
            )
            .Named(name);
    }

    /// <summary>A line of a list, which is golden while it is chosen.</summary>
    public static Node ListLine(string name, string text, float width, bool isChosen, Action click) =>
        Kit.Plate("Kit/Plate", width, Height - 4, 0.4f)
            .Tinted(isChosen ? Palette.Gold : Palette.Sand)
            .Blocking()
            .Named(name)
            .With(new Button(click))
            .AddChildren(Line(text, width - 16));

    public static Node Captioned(string caption, params Node[] controls) =>
        Kit.Row(Gap, [Line(caption, CaptionWidth), .. controls]);

    /// <summary>
    /// Adding zero turns a negative zero into a plain one: -0.001 rounds to -0 and would otherwise
    /// be written with its sign. Trailing zeros are dropped, so 2.50 is written "2.5", with a point
    /// in any culture.
    /// </summary>
    public static string Written(float number) =>
        (MathF.Round(number, 2) + 0f).ToString("0.##", CultureInfo.InvariantCulture);

    /// <summary>
    /// The box keeps the unscaled size for the layout around it, while the name goes to the control
    /// inside, which is the node to look for.
    /// </summary>
    private static Node Shrunk(string name, float width, Node control) =>
        Kit.Box(width, Height, control.Named(name).Scaled(Scale));
}
