namespace Veltrane.Editor;

/// <summary>A component that has lines to draw over the scene, anew in every step.</summary>
public interface IDrawsGuides
{
    void DrawGuides(Guides guides);
}

/// <summary>Draws the guides of the scene view. Widths are screen pixels, however far the view is zoomed.</summary>
public sealed class Guides(Camera camera) : Component
{
    public static readonly Color Red = Color.Hex(0xff3b3b);

    private const int BehindCards = -10;
    private const int OverAll = SortOrderDefine.UIAnimationSortOderIndex + 100;

    private readonly List<SpriteRenderer> boxes = [];
    private int used;

    /// <summary>The length of a screen pixel in the world.</summary>
    public float Pixel => 1 / camera.PixelsPerUnit;

    public void Line(Vector2 from, Vector2 to, Color color, float width = 1, bool behindCards = false) =>
        Box(
            new(
                (from + to) / 2,
                Geometry.AngleOf(to - from),
                new(Vector2.Distance(from, to) + width * Pixel, width * Pixel)
            ),
            color,
            behindCards
        );

    public void Frame(CardOutline outline, Color color, float width = 1, bool behindCards = false)
    {
        var corners = outline.Corners;
        foreach (var (index, corner) in corners.Index())
            Line(corner, corners[(index + 1) % corners.Length], color, width, behindCards);
    }

    public void Box(CardOutline area, Color color, bool behindCards = false, Sprite? sprite = null)
    {
        if (used == boxes.Count)
            boxes.Add(Node.AddChild("Guide").Add<SpriteRenderer>());
        var box = boxes[used++];
        (box.Enabled, box.Sprite, box.Size, box.Color) = (true, sprite, area.Size, color);
        box.SortOrder = behindCards ? BehindCards : OverAll;
        box.Node.Turned(area.Degrees).Position = area.Centre.WithZ();
    }

    /// <summary>A round knob to take hold of.</summary>
    public void Handle(Vector2 at, Color color)
    {
        Box(new(at, 0, new(18 * Pixel)), Color.White, sprite: Sprite.Named("Kit/Circle"));
        Box(new(at, 0, new(13 * Pixel)), color, sprite: Sprite.Named("Kit/Circle"));
    }

    protected override void OnLateUpdate()
    {
        used = 0;
        foreach (var source in World.FindAll<IDrawsGuides>())
            source.DrawGuides(this);
        foreach (var spare in boxes.Skip(used))
            spare.Enabled = false;
    }
}
