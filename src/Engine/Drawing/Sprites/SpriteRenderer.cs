namespace Veltrane.Engine.Drawing;

/// <summary>A sprite in the world, 100 design pixels to a unit, placed about its node's pivot.</summary>
public sealed class SpriteRenderer : Renderer
{
    private Vector2? size;

    public SpriteRenderer() { }

    public SpriteRenderer(string art, int sortOrder = 0) => (Sprite, SortOrder) = (Sprite.Named(art), sortOrder);

    public Sprite? Sprite { get; set; }

    /// <summary>In world units; the sprite's own size until it is set. With a size and no sprite, a plain box is drawn.</summary>
    public Vector2 Size
    {
        get => size ?? (Sprite?.Size ?? Vector2.Zero) / Sprite.PixelsPerUnit;
        set => size = value;
    }

    public SpriteMode Mode { get; set; }

    /// <summary>Mirrors the picture where it stands.</summary>
    public bool FlipX { get; set; }

    public bool FlipY { get; set; }

    /// <summary>The rectangle that the sprite covers in its node's space.</summary>
    public Rect Rect => new(-Node.Pivot * Size, Size);

    internal override Rect? Bounds => Rect;

    internal override Sprite? Art => Sprite;

    internal override void Draw(Brush brush)
    {
        var rect = Rect;
        if (Sprite == null)
        {
            brush.DrawBox(rect, Color);
            return;
        }
        var pixel = new Vector2(FlipX ? -1 : 1, FlipY ? -1 : 1) / Sprite.PixelsPerUnit;
        brush.Transform = new Matrix3x2(pixel.X, 0, 0, pixel.Y, rect.Center.X, rect.Center.Y) * brush.Transform;
        var pixels = size * Sprite.PixelsPerUnit ?? Sprite.Size;
        brush.DrawSprite(Sprite, new Rect(-pixels / 2, pixels), Color, Mode);
    }
}
