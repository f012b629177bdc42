namespace Veltrane.Game.Look;

// Buttons. Each is named after its text key or picture, and moves its child "Face", so the root is free to be tweened.
public static partial class Kit
{
    /// <summary>Button sizes. A button grows wider for a long text, up to half as wide again.</summary>
    public static readonly Vector2 SmallButton = new(150, 64),
        NormalButton = new(210, 84),
        BigButton = new(280, 100);

    private const string ClickSound = "uiClickButton";
    private const float ButtonArtHeight = 88;

    /// <summary>The main action, in green.</summary>
    public static Node Primary(string key, Action? onClick = null, Vector2? size = null) =>
        TextButton(key, Tone.Green, onClick, size);

    public static Node Secondary(string key, Action? onClick = null, Vector2? size = null) =>
        TextButton(key, Tone.Blue, onClick, size);

    public static Node Warning(string key, Action? onClick = null, Vector2? size = null) =>
        TextButton(key, Tone.Coral, onClick, size);

    /// <summary>An offer that is paid for by watching an advert.</summary>
    public static Node Advert(string key, Action? onClick = null, Vector2? size = null) =>
        TextButton(key, Tone.Purple, onClick, size, "Kit/GlyphVideo");

    /// <summary>A text, after an icon if one is given. With an empty key the panel writes the label.</summary>
    public static Node TextButton(
        string key,
        Tone tone,
        Action? onClick = null,
        Vector2? size = null,
        string? icon = null
    )
    {
        var box = size ?? NormalButton;
        var label = ButtonText(key, tone, box);
        Node[] content = icon == null ? [label] : [Picture(icon, box.Y * 0.54f).Named("Icon"), label];
        return Slab(tone, box, onClick, content).Named(key == "" ? "Button" : key);
    }

    /// <summary>A cost in some currency or in money, which its <see cref="PriceTag"/> shows; after a word, if given.</summary>
    public static Node PriceButton(
        Action? onClick = null,
        string icon = "Icons/Coin",
        string key = "",
        Tone tone = Tone.Green,
        Vector2? size = null
    )
    {
        var box = size ?? NormalButton;
        Node[] price =
        [
            Picture(icon, box.Y * 0.52f).Named("Icon").Into(out Image currency),
            ButtonText("", tone, box).Named("Price").Into(out Label amount),
        ];
        return Slab(tone, box, onClick, key == "" ? price : [ButtonText(key, tone, box), .. price])
            .With(new PriceTag(currency, amount))
            .Named(key == "" ? "Buy" : key);
    }

    /// <summary>A square button with a glyph or picture, such as "Kit/GlyphGear".</summary>
    public static Node IconButton(string sprite, Action? onClick = null, Tone tone = Tone.Blue, float size = 72) =>
        GlyphButton("Kit/Square", sprite, onClick, tone, size);

    public static Node RoundButton(string sprite, Action? onClick = null, Tone tone = Tone.Blue, float size = 72) =>
        GlyphButton("Kit/Round", sprite, onClick, tone, size);

    public static Node CloseButton(Action? onClick = null) =>
        Tappable(Picture("Kit/Close", 72), onClick).Named("Close").With(new pkUIBtnClose());

    public static Node HelpButton(Action? onClick = null) =>
        RoundButton("Kit/GlyphHelp", onClick, size: 58).Named("Help");

    /// <summary>Makes a button of any node that has a size: a chest, a tile, an entrance.</summary>
    public static Node Tappable(Node face, Action? onClick = null) =>
        Pressable(face, new Button(onClick), new ButtonLook(face));

    /// <summary>Gives the words of a text button all of a width, and makes them shrink before the button grows past it.</summary>
    internal static void LimitButtonWidth(Node button, float width)
    {
        if (button.Find("Face/Line") is not { } line)
            return;
        var row = line.Require<RowLayout>();
        var texts = line.GetAllInChildren<TextFitter>();
        var icons = line.Children.Where(child => child.Get<Label>() == null).Sum(icon => icon.Size.X);
        var room = width - row.Padding.Total.X - icons - row.Spacing * (line.Children.Count - 1);
        foreach (var text in texts)
            text.MaxWidth = room / texts.Count;
    }

    private static Node GlyphButton(string shape, string sprite, Action? onClick, Tone tone, float size)
    {
        var face = Picture(shape + tone, size)
            .AddChildren(Picture(sprite, size * 0.58f).At(0, size * 0.055f).Named("Icon"));
        return Pressable(face, new Button(onClick), new ButtonLook(face, shape, tone))
            .Named(NameOf(sprite).Replace("Glyph", ""));
    }

    private static Node ButtonText(string key, Tone tone, Vector2 box) =>
        Text(key, TextLook.Title.On(tone).Sized(box.Y * 0.4f), maxWidth: box.X * 1.5f - box.Y * 0.7f)
            .High(box.Y * 0.62f);

    private static Node Slab(Tone tone, Vector2 size, Action? onClick, Node[] content)
    {
        var line = Row(size.Y * 0.08f, content).Named("Line").Into(out RowLayout row);
        (row.Padding, row.MinSize) = (new Margins(size.Y * 0.35f, 0, size.Y * 0.35f, size.Y * 0.13f), size);
        var face = Plate($"Kit/Button{tone}", scale: size.Y / ButtonArtHeight).AddChildren(line.High(size.Y));
        face.Add(new RowLayout { FitWidth = true, FitHeight = true });
        face.Size = size;
        return Pressable(face, new Button(onClick), new ButtonLook(face, "Kit/Button", tone))
            .With(new RowLayout { FitWidth = true });
    }

    /// <summary>The root takes the taps, so the target does not shrink with the pressed face.</summary>
    private static Node Pressable(Node face, Control control, ButtonLook look) =>
        HitArea(face.Size.X, face.Size.Y)
            .Named(face.Name)
            .With(Sounding(control), look)
            .AddChildren(face.Named("Face"));

    private static T Sounding<T>(T control)
        where T : Control
    {
        control.Operated += static () => AudioManager.PlaySound(ClickSound);
        return control;
    }
}
