namespace Veltrane.Game.Look;

// Small things that show a value.
public static partial class Kit
{
    /// <summary>A balance: icon, the label "Amount" and, when it can be topped up, a plus. The whole pill is the button.</summary>
    public static Node Pill(string icon, Action? onAdd = null, float width = 210)
    {
        var roomForPlus = onAdd == null ? 14 : 44;
        var face = Box(
            width,
            56,
            Plate("Kit/Pill").Stretch(18, 6, 2, 6),
            Picture(icon, 56).At(Edge.Left, 28).Named("Icon"),
            Value("0", TextLook.Light).Sized(width - 60 - roomForPlus, 36).Pin(Edge.Left, 58).Named("Amount")
        );
        return (
            onAdd == null ? face : Tappable(face.AddChildren(Picture("Kit/Plus", 46).At(Edge.Right, -20, -1)), onAdd)
        ).Named(NameOf(icon) + "Pill");
    }

    /// <summary>An icon beside the label "Amount", such as a coin and a sum.</summary>
    public static Node Amount(string icon, string amount = "", TextLook? style = null)
    {
        style ??= TextLook.Number;
        return Row(
            style.Size * 0.2f,
            Picture(icon, style.Size * 1.3f).Named("Icon"),
            Value(amount, style).Named("Amount")
        );
    }

    /// <summary>The child "Line" of a price, which crosses it out when it is switched on.</summary>
    public static Node StrikeThrough()
    {
        var line = new Node("Line").With(new Image { Color = Palette.Coral, BlocksPointer = false }).Stretch();
        (line.AnchorMin, line.AnchorMax) = (new Vector2(0, 0.44f), new Vector2(1, 0.56f));
        return line.Hidden();
    }

    /// <summary>An item and its count on a tile; its component is a <see cref="RewardTile"/>.</summary>
    public static Node Reward(string icon = "Icons/Gift", string count = "", float size = 112) =>
        Picture("Kit/Tile", size)
            .Named("Reward")
            .AddChildren(
                Picture(icon, size * 0.68f).At(0, size * 0.08f).Named("Icon").Into(out Image picture),
                Value(count, TextLook.Outlined.Sized(size * 0.23f))
                    .Sized(size - 8, size * 0.32f)
                    .At(0, -size * 0.29f)
                    .Named("Count")
                    .Into(out Label label),
                Picture("Kit/Tick", size * 0.5f).At(size * 0.33f, size * 0.33f).Hidden().Into(out Node tick),
                Picture("Icons/Lock", size * 0.38f).At(size * 0.36f, size * 0.36f).Hidden().Into(out Node padlock)
            )
            .With(new RewardTile(picture, label, tick, padlock));

    /// <summary>A count on the upper right corner of its parent, hidden at 0; its component is a <see cref="CountBadge"/>.</summary>
    public static Node Badge(int count = 0) =>
        Plate("Kit/Badge", 36, 36)
            .Named("Badge")
            .With(
                new RowLayout
                {
                    FitWidth = true,
                    MinSize = new Vector2(36),
                    Padding = new Margins(9, 0, 9, 1),
                }
            )
            .AddChildren(Value("", TextLook.Light.Sized(19)).Into(out Label label))
            .With(new CountBadge(label))
            .Set<CountBadge>(badge => badge.Count = count)
            .At(Edge.TopRight, -8, -8);

    /// <summary>The "something waits here" mark on the upper right corner of its parent. Switch the node on and off.</summary>
    public static Node RedDot() =>
        Box(32, 32, Picture("Kit/Badge", 32).AddChildren(Picture("Kit/GlyphAlert", 18)).Pulsing(0.12f))
            .Named("RedDot")
            .At(Edge.TopRight, -8, -8);

    /// <summary>A bar in green, gold or blue, with a label; its component is a <see cref="ProgressBar"/>.</summary>
    public static Node Progress(float width, Tone tone = Tone.Green, float height = 32)
    {
        var scale = height / 32;
        var inset = 4 * scale;
        return Plate("Kit/Track", width, height, scale)
            .Named("Progress")
            .AddChildren(
                Layer("Groove", Plate($"Kit/Fill{tone}", scale: scale).Named("Fill").Into(out Node fill))
                    .Stretch(inset, inset, inset, inset),
                Value("", TextLook.Outlined.Sized(20 * scale)).Sized(width - height, height).Into(out Label label)
            )
            .With(new ProgressBar(fill, label));
    }

    /// <summary>A clock and the time left on a dark pill; its component is a <see cref="CountdownLabel"/>.</summary>
    public static Node Countdown(float width = 180) =>
        Box(
                width,
                48,
                Plate("Kit/Pill", scale: 0.82f).Stretch(16, 6, 0, 6),
                Picture("Icons/Clock", 48).At(Edge.Left, 22, 2),
                Value("", TextLook.Light.Sized(22)).Sized(width - 60, 32).Pin(Edge.Left, 48).With(new CountdownLabel())
            )
            .Named("Countdown");

    /// <summary>A passing message beside an icon, on a dark plate that fits it. It pops with its panel.</summary>
    public static Node Toast(string icon, string key) =>
        Plate("Kit/Pill", scale: 1.6f)
            .Named(PanelMotions.WindowName)
            .With(
                new RowLayout
                {
                    Spacing = 14,
                    Padding = new Margins(28, 18, 38, 18),
                    FitWidth = true,
                    FitHeight = true,
                }
            )
            .AddChildren(Picture(icon, 46), Text(key, TextLook.Outlined.Sized(28), maxWidth: 760));

    /// <summary>A speech bubble that fits its content, with its tail on the given side.</summary>
    public static Node Bubble(Vector2 tailSide, params IEnumerable<Node> content)
    {
        var outward = (tailSide - Edge.Centre) * 2;
        // The art's outline lies further in at the bottom, where its shadow is.
        var reach = tailSide == Edge.Bottom ? 0.5f : 4.5f;
        var tail = Picture("Kit/BubbleTail")
            .Turned(Geometry.AngleOf(outward) + 90)
            .At(tailSide, outward.X * reach, outward.Y * reach);
        return Plate("Kit/Bubble")
            .Named("Bubble")
            .With(
                new ColumnLayout
                {
                    Spacing = 8,
                    Padding = new Margins(26, 16, 26, 22),
                    MinSize = new Vector2(96, 72),
                    FitWidth = true,
                    FitHeight = true,
                }
            )
            .AddChildren([tail, .. content]);
    }

    public static Node Bubble(string key, float maxWidth = 340) => Bubble(Edge.Bottom, Body(key, maxWidth));
}
