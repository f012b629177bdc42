using System.Diagnostics.CodeAnalysis;

namespace Veltrane.Engine.Drawing;

/// <summary>Text among the sprites of the world. Like theirs, its lengths are design pixels, 100 to a unit.</summary>
public sealed class WorldText : Renderer
{
    private readonly TextBlock block = new();

    [AllowNull]
    public string Text
    {
        get => block.Text;
        set => block.Text = value ?? "";
    }

    public TextStyle Style
    {
        get => block.Style;
        set => block.Style = value;
    }

    /// <summary>The box about the node's pivot that the text is fitted into. A side of 0 sets no limit.</summary>
    public Vector2 Box { get; set; }

    /// <summary>The size of the text without wrapping or shrinking.</summary>
    public Vector2 PreferredSize => block.NaturalSize;

    internal override Rect? Bounds =>
        Planar.Bounds(block.InkIn(BoxRect), Matrix3x2.CreateScale(1 / Sprite.PixelsPerUnit));

    private Rect BoxRect => new(-Node.Pivot * Box, Box);

    internal override void Draw(Brush brush)
    {
        brush.Zoom(1 / Sprite.PixelsPerUnit);
        block.Draw(brush, BoxRect, Color);
    }

    protected override void OnDisable() => block.ReleasePicture();
}
