namespace Veltrane.Game.Look;

/// <summary>The game's kinds of lettering. A template picks one, and at most resizes or recolours it.</summary>
public sealed record TextLook(float Size, Color Color, Color? Edge = null, TextGradient? Gradient = null)
{
    private const float OutlinePerSize = 0.095f;

    /// <summary>Large and white with an outline: ribbons and buttons.</summary>
    public static readonly TextLook Title = new(42, Color.White, Palette.Edge(Tone.Coral));

    /// <summary>Brown, for cream panels.</summary>
    public static readonly TextLook Heading = new(32, Palette.Ink),
        Body = new(26, Palette.Ink),
        Caption = new(20, Palette.FadedInk),
        Number = new(28, Palette.Ink);

    /// <summary>White, for dark pills and backdrops.</summary>
    public static readonly TextLook Light = new(26, Color.White);

    /// <summary>White with a dark outline, which reads on any picture.</summary>
    public static readonly TextLook Outlined = new(26, Color.White, Palette.Navy);

    /// <summary>Large and golden: what was won.</summary>
    public static readonly TextLook Prize = new(
        58,
        Color.White,
        Palette.Edge(Tone.Gold),
        new TextGradient(Palette.PaleGold, Palette.Gold)
    );

    public TextStyle Style =>
        new()
        {
            FontSize = Size,
            Gradient = Gradient,
            Outline = Edge is { } rim ? new TextOutline(rim, Size * OutlinePerSize) : null,
            Shadow = Edge is { } shade ? new TextShadow(shade, new Vector2(0, -Size * 0.05f)) : null,
        };

    public TextLook Sized(float size) => this with { Size = size };

    public TextLook Colored(Color color) => this with { Color = color, Gradient = null };

    /// <summary>Outlined to suit art of a tone.</summary>
    public TextLook On(Tone tone) => this with { Edge = Palette.Edge(tone) };

    public Label NewLabel() => new() { Style = Style, Color = Color };
}
