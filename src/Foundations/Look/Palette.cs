namespace Veltrane.Game.Look;

/// <summary>The colours of the lagoon. Templates take theirs from here.</summary>
public static class Palette
{
    public static readonly Color Ink = Color.Hex(0x7c4520);
    public static readonly Color FadedInk = Color.Hex(0xa97c4f);
    public static readonly Color Cream = Color.Hex(0xfff6de);
    public static readonly Color Sand = Color.Hex(0xf3dba8);
    public static readonly Color Wood = Color.Hex(0xb46f34);
    public static readonly Color Turquoise = Color.Hex(0x2fc9d0);
    public static readonly Color Navy = Color.Hex(0x123a5c);
    public static readonly Color Green = Color.Hex(0x45b52e);
    public static readonly Color Blue = Color.Hex(0x2388dd);
    public static readonly Color Coral = Color.Hex(0xe8484f);
    public static readonly Color Gold = Color.Hex(0xffc531);
    public static readonly Color PaleGold = Color.Hex(0xfff3a0);
    public static readonly Color Purple = Color.Hex(0x8f5cea);
    public static readonly Color Grey = Color.Hex(0x9dadb9);

    /// <summary>The light that glows and rays add to what lies behind them.</summary>
    public static readonly Color Sunlight = Color.Hex(0xffb838, 0.6f);

    /// <summary>What dims the screen behind a dialog.</summary>
    public static readonly Color Backdrop = Color.Hex(0x082742, 0.72f);

    /// <summary>The dark edge of a tone's art, which also outlines the text on it.</summary>
    public static Color Edge(Tone tone) =>
        Color.Hex(
            tone switch
            {
                Tone.Green => 0x23741a,
                Tone.Blue => 0x135697,
                Tone.Coral => 0x9c2233,
                Tone.Gold => 0x8a4a12,
                Tone.Purple => 0x4a259b,
                _ => 0x5a6b79u,
            }
        );
}

/// <summary>The colours that buttons and ribbons come in. Green is the main action, blue the second, coral warns.</summary>
public enum Tone
{
    Green,
    Blue,
    Coral,
    Gold,
    Purple,

    /// <summary>For buttons that are out of use; there is no grey ribbon.</summary>
    Grey,
}
