namespace Veltrane.Game.Home;

/// <summary>
/// A column at a side of the home screen whose buttons come and go: the offers, or the activities. It shows three and
/// scrolls when it has more.
/// </summary>
public sealed class EntranceColumn : Component
{
    public const int InView = 3;

    /// <summary>From one button to the next.</summary>
    private const float Pitch = 120;

    /// <summary>Below the buttons, for the arrow that says that there are more.</summary>
    private const float RoomForArrow = 26;
    private const float Width = 112 + 2 * HomeDock.Rim;

    private Node content = null!,
        pane = null!,
        upArrow = null!,
        downArrow = null!;
    private ScrollView scroll = null!;
    private readonly CanvasGroup fade = new();
    private int shownCount = -1;

    /// <summary>The parent of the buttons, each of <see cref="HomeEntrance.Size"/>.</summary>
    public Node Content => content;

    public int Count => CountButtons();

    public bool Scrolls => Count > InView;

    /// <summary>The column takes taps only while it is more than half visible.</summary>
    public float Alpha
    {
        get => fade.Alpha;
        set => (fade.Alpha, fade.BlocksPointer) = (value, value > 0.5f);
    }

    /// <param name="standing">Buttons that belong to the column for good, and come first.</param>
    public static Node Build(params Node[] standing)
    {
        var column = new EntranceColumn();
        var gap = Pitch - HomeEntrance.Size.Y;
        var buttons = Kit.Column(gap, standing).Set<Layout>(layout => layout.Padding = new Margins(0, gap / 2));
        const float height = Pitch * InView + 4 + RoomForArrow;
        return Kit.Box(
                Width,
                height,
                Kit.Plate("Kit/Dock", Width, height).Pin(Edge.Top).Into(out column.pane),
                Kit.Scroll(Width, Pitch * InView, buttons.Into(out column.content))
                    .Pin(Edge.Top, 0, -2)
                    .Into(out column.scroll),
                Arrow("Kit/GlyphUp", -1).At(Edge.Top, 0, 0).Into(out column.upArrow),
                Arrow("Kit/GlyphDown", 1).At(Edge.Bottom, 0, 8).Into(out column.downArrow)
            )
            .With(column, column.fade);

        Node Arrow(string glyph, int direction) =>
            Kit.RoundButton(glyph, () => column.Turn(direction), size: 40).Hidden();
    }

    /// <summary>Shows the arrows and lets the column scroll, if it now holds more buttons than fit.</summary>
    public void Refresh()
    {
        shownCount = CountButtons();
        var scrolls = shownCount > InView;
        scroll.Enabled = scroll.Node.Require<Image>().Enabled = scrolls;
        if (!scrolls)
            scroll.ScrollToStart();
        pane.Active = shownCount > 0;
        pane.Size = new Vector2(Width, scrolls ? Node.Size.Y : shownCount * Pitch + 4);
    }

    public void BringIntoView(Node button)
    {
        Refresh();
        Layout.RebuildNow(content);
        if (Scrolls && button.Parent == content)
            scroll.CentreOn(button);
    }

    protected override void OnLateUpdate()
    {
        if (shownCount != CountButtons())
            Refresh();
        upArrow.Active = scroll.Enabled && scroll.VerticalPosition < 0.98f;
        downArrow.Active = scroll.Enabled && scroll.VerticalPosition > 0.02f;
    }

    private int CountButtons()
    {
        var count = 0;
        for (var i = 0; i < content.Children.Count; i++)
            count += content.Children[i].Active ? 1 : 0;
        return count;
    }

    private void Turn(int direction)
    {
        scroll.StopMovement();
        var from = scroll.VerticalPosition;
        var to = Math.Clamp(from - direction * Pitch * InView / Math.Max(scroll.Travel.Y, 1), 0, 1);
        Tween.Count(0, 100, 0.3f, step => scroll.VerticalPosition = float.Lerp(from, to, step / 100f));
    }
}
