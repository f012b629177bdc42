namespace Veltrane.Game.Look;

/// <summary>
/// The pieces that every panel is built from; see docs/ui-kit.md. Each call returns a new detached node. Pictures and
/// texts let taps through; frames, backdrops and controls stop them.
/// </summary>
public static partial class Kit
{
    private const float LongestLine = 1200;

    /// <summary>A sprite at its design size.</summary>
    public static Node Picture(string sprite)
    {
        var size = Sprite.Named(sprite).Size;
        return Picture(sprite, size.X, size.Y);
    }

    /// <summary>A sprite fitted, undistorted, into a square.</summary>
    public static Node Picture(string sprite, float size) => Picture(sprite, size, size);

    /// <summary>A sprite fitted, undistorted, into a box.</summary>
    public static Node Picture(string sprite, float width, float height) =>
        Box(width, height).Named(NameOf(sprite)).With(new Image(sprite) { KeepAspect = true, BlocksPointer = false });

    /// <summary>A sprite stretched over a box, keeping its borders if it has any.</summary>
    /// <param name="scale">Scales those borders.</param>
    public static Node Plate(string sprite, float width = 0, float height = 0, float scale = 1) =>
        Box(width, height)
            .Named(NameOf(sprite))
            .With(
                new Image(sprite)
                {
                    Mode = SpriteMode.Sliced,
                    DetailScale = scale,
                    BlocksPointer = false,
                }
            );

    /// <summary>A painting that fills the screen and takes its taps. A squarer screen crops its sides.</summary>
    public static Node Scenery(string sprite) =>
        Plate(sprite).Stretch().Blocking().Set<Image>(painting => painting.KeepAspect = painting.Covers = true);

    /// <summary>An unseen rectangle that takes taps.</summary>
    public static Node HitArea(float width = 0, float height = 0) =>
        Box(width, height).Named("HitArea").With(new Image { FillAmount = 0 });

    /// <summary>The text of a key, which follows the language. It is as large as its text and wraps at a width.</summary>
    public static Node Text(string key, TextLook look, float maxWidth = LongestLine)
    {
        var node = Value("", look, maxWidth);
        if (key != "")
            node.Named(key).Require<Label>().SetKey(key);
        return node;
    }

    /// <summary>A label for what the panel writes itself: a number, a name, a composed text.</summary>
    public static Node Value(string text = "", TextLook? look = null, float maxWidth = LongestLine)
    {
        var label = (look ?? TextLook.Number).NewLabel();
        label.Text = text;
        return new Node("Text").With(label, new TextFitter { MaxWidth = maxWidth });
    }

    public static Node Title(string key, float maxWidth = LongestLine) =>
        Text(key, TextLook.Title.On(Tone.Blue), maxWidth);

    public static Node Heading(string key, float maxWidth = LongestLine) => Text(key, TextLook.Heading, maxWidth);

    public static Node Body(string key, float maxWidth = LongestLine) => Text(key, TextLook.Body, maxWidth);

    public static Node Caption(string key, float maxWidth = LongestLine) => Text(key, TextLook.Caption, maxWidth);

    /// <summary>A number as the player's language writes it: "14,050".</summary>
    public static string Grouped(long number) => TolvikTools.NumThousandSeparate(number);

    /// <summary>Shows the text of a key, filled with any arguments, now and after every change of language.</summary>
    public static void SetKey(this Label label, string key, params object?[] arguments) =>
        label.Node.GetOrAdd<TextAutoSwitchLanguage>().Show(key, arguments);

    /// <summary>Shows the art called "Folder/name".</summary>
    public static void Show(this Image image, string sprite) => image.Sprite = Sprite.Named(sprite);

    private static string NameOf(string sprite) => sprite[(sprite.LastIndexOf('/') + 1)..];
}
