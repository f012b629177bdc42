namespace Veltrane.Game.Look;

// The roots of panel templates. Each has a canvas, the panel's component, and its open and close animation.
public static partial class Kit
{
    /// <summary>Dialog sizes. A dialog keeps its width, and grows taller when its content needs that.</summary>
    public static readonly Vector2 Small = new(580, 340),
        Medium = new(740, 360),
        Large = new(960, 600),
        Wide = new(1180, 630);

    private const float FrameMargin = 50;
    private const float RoomForRibbon = 78;
    private const float RoomForFooter = 80;
    private const float RibbonHeight = 116;
    private const string FooterName = "Footer";

    /// <summary>A framed window under a ribbon, over a dimmed screen. Its content is a centred column.</summary>
    /// <param name="title">A text key; empty for a title that the panel writes into the part "Title".</param>
    /// <param name="onClose">What the close button does. A window closes itself by default.</param>
    /// <param name="closable">False leaves the close button out.</param>
    public static Node Dialog<T>(
        string title,
        Vector2 size,
        Func<T, IEnumerable<Node>> content,
        Action<T>? onClose = null,
        bool closable = true,
        Tone ribbon = Tone.Coral,
        PanelMotion motion = PanelMotion.Pop
    )
        where T : Component, new() =>
        Panel<T>(
                panel =>
                    [
                        Backdrop(),
                        Window(title, size, content(panel), closable ? CloseAction(panel, onClose) : null, ribbon),
                    ],
                motion
            )
            .With(new pkUICommonGaPanel());

    /// <summary>Sets a dialog in a scene of its own, with figures beside its window.</summary>
    public static Node Amid(this Node dialog, string scenery, params Node[] figures)
    {
        var scene = Layer("Scene", [Scenery(scenery), .. figures]).FadingIn();
        dialog.AddChildren(scene);
        scene.SiblingIndex = dialog.Child(PanelMotions.WindowName).SiblingIndex;
        return dialog;
    }

    /// <summary>A full screen under water, with a ribbon and a close button. Its content is placed by hand.</summary>
    /// <param name="staysInView">It neither fades in nor hides behind the pop-ups that it opens.</param>
    public static Node Page<T>(
        string title,
        Func<T, IEnumerable<Node>> content,
        Action<T>? onClose = null,
        Tone ribbon = Tone.Coral,
        string background = "Kit/Lagoon",
        float ribbonWidth = 620,
        bool staysInView = false
    )
        where T : Component, new() =>
        Panel<T>(
            panel =>
                [
                    Scenery(background).Named("Background"),
                    Layer("Content", content(panel)),
                    Ribbon(title, ribbonWidth, ribbon).Pin(Edge.Top, 0, -10),
                    .. CloseAction(panel, onClose) is { } close
                        ? [CloseButton(close).Pin(Edge.TopRight, -20, -16)]
                        : (Node[])[],
                ],
            staysInView ? PanelMotion.None : PanelMotion.Fade
        );

    /// <summary>A panel of any shape: a HUD, a tip, a reward show. A child named "Window" pops with it.</summary>
    public static Node Panel<T>(Func<T, IEnumerable<Node>> content, PanelMotion motion = PanelMotion.Pop)
        where T : Component, new()
    {
        var root = Layer(typeof(T).Name).With(new Canvas());
        var panel = root.Add<T>();
        return root.AddChildren(content(panel)).Animated(motion);
    }

    /// <summary>How a feature is played: a few pictures with captions, over a dark screen that a tap closes.</summary>
    public static Node HelpSheet<T>(
        string title,
        IEnumerable<(Node Picture, string TextKey)> steps,
        Action<T>? onClose = null
    )
        where T : Component, new() =>
        Panel<T>(panel =>
            [
                ReadingBackdrop(CloseAction(panel, onClose)),
                Layer(
                    PanelMotions.WindowName,
                    Ribbon(title, 620, Tone.Blue).At(0, 270),
                    HelpSteps(steps).At(0, -10),
                    TapToContinue().At(0, -300)
                ),
            ]
        );

    /// <summary>The pictures of a help sheet with their captions and arrows; four fit the screen.</summary>
    public static Node HelpSteps(params IEnumerable<(Node Picture, string TextKey)> steps) =>
        Row(
            0,
            steps
                .SelectMany(step =>
                    (Node[])
                        [
                            Box(48, 340, Picture("Kit/GlyphRight", 56).Tinted(Palette.Gold).At(0, 60)),
                            Box(
                                270,
                                340,
                                Glow(300).At(0, 60),
                                step.Picture.At(0, 60),
                                Text(step.TextKey, TextLook.Light).Sized(256, 120).Aligned(Edge.Top).Pin(Edge.Bottom)
                            ),
                        ]
                )
                .Skip(1)
        );

    /// <summary>The breathing hint under a show that a tap ends.</summary>
    public static Node TapToContinue() => Text("KIT_TAP_TO_CONTINUE", TextLook.Light).Pulsing();

    /// <summary>A backdrop so dark that text can stand on it, whatever lies behind.</summary>
    public static Node ReadingBackdrop(Action? onTap = null) =>
        Backdrop(onTap).Tinted(Palette.Backdrop.WithAlpha(0.96f));

    /// <summary>Dims and blocks everything behind a panel.</summary>
    public static Node Backdrop(Action? onTap = null)
    {
        var backdrop = new Node(PanelMotions.BackdropName)
            .Stretch()
            .With(new Image { Color = Palette.Backdrop })
            .Blocking();
        return onTap == null ? backdrop : backdrop.With(Sounding(new Button(onTap)));
    }

    /// <summary>The frame, ribbon and column of a <see cref="Dialog"/>, for panels that put more around it.</summary>
    /// <param name="title">Null leaves the ribbon out.</param>
    public static Node Window(
        string? title,
        Vector2 size,
        IEnumerable<Node> content,
        Action? onClose = null,
        Tone ribbon = Tone.Coral
    )
    {
        var column = new Node(PanelMotions.ContentName, content) { Size = size };
        var footer = column.Find(FooterName);
        var buttons = Layer(PanelMotions.ButtonsName, footer == null ? [] : [FitFooter(footer, size.X)]);
        FitContent(column, title == null ? FrameMargin : RoomForRibbon, footer == null ? FrameMargin : RoomForFooter);

        // On a narrow window the ribbon wraps round the frame, and the close button sits on its corner.
        var wraps = title != null && size.X < Medium.X;
        var frame = Layer(
            PanelMotions.FrameName,
            Plate("Kit/Shadow").Stretch(-30, -18, -30, -42),
            Plate("Kit/Frame").Stretch().Blocking()
        );
        if (title != null)
            frame.AddChildren(
                Ribbon(title, wraps ? size.X + 90 : Math.Min(size.X - 130, 720), ribbon).At(Edge.Top, 0, 2)
            );
        if (onClose != null)
            buttons.AddChildren(CloseButton(onClose).At(Edge.TopRight, wraps ? -4 : -14, wraps ? 38 : -16));

        return new Node(PanelMotions.WindowName, frame, column, buttons) { Size = size }
            .With(new ColumnLayout { FitHeight = true })
            .At(
                0,
                title == null ? 0
                    : footer == null ? -22
                    : -10
            );
    }

    /// <summary>The buttons of a dialog, sitting on the lower edge of its frame.</summary>
    public static Node Footer(params IEnumerable<Node> buttons) =>
        Row(buttons).Named(FooterName).At(Edge.Bottom, 0, 16);

    /// <summary>A banner with a title, which is the part "Title".</summary>
    public static Node Ribbon(string title, float width = 560, Tone tone = Tone.Coral) =>
        Plate($"Kit/Ribbon{tone}", width, RibbonHeight)
            .Named("Ribbon")
            .AddChildren(Text(title, TextLook.Title.On(tone)).Sized(width - 190, 62).At(0, 13).Part("Title"));

    private static void FitContent(Node column, float top, float bottom)
    {
        var padding = new Margins(FrameMargin, top, FrameMargin, bottom);
        column.Add(
            new ColumnLayout
            {
                Spacing = Gap,
                Padding = padding,
                MinSize = column.Size,
                FitHeight = true,
            }
        );
        foreach (var text in column.GetAllInChildren<TextFitter>(includeInactive: true))
            text.MaxWidth = Math.Min(text.MaxWidth, column.Size.X - padding.Total.X);
    }

    /// <summary>Shares the frame's width among the buttons that show, so that long words cannot push them past it.</summary>
    private static Node FitFooter(Node footer, float width)
    {
        var shown = footer.Children.Where(button => button.Active).ToList();
        var spare = Math.Max(0, width - shown.Sum(button => button.Size.X + Gap));
        foreach (var button in shown)
            LimitButtonWidth(button, button.Size.X + spare / shown.Count);
        return footer;
    }

    private static Action? CloseAction<T>(T panel, Action<T>? onClose) =>
        onClose != null ? () => onClose(panel)
        : panel is IClosesItself window ? window.CloseByButton
        : null;
}
