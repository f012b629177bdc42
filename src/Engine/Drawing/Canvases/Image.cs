using SkiaSharp;

namespace Veltrane.Engine.Drawing;

/// <summary>The way in which an <see cref="Image"/> is uncovered as its fill amount grows.</summary>
public enum FillMode
{
    LeftToRight,
    RightToLeft,
    BottomToTop,
    TopToBottom,

    /// <summary>Like a clock's hand, from twelve.</summary>
    Clockwise,
    CounterClockwise,
}

/// <summary>A sprite that covers its node's rectangle, or a plain colour when it has no sprite.</summary>
public class Image : Graphic
{
    private SKPath? wedge;
    private (Rect Rect, float Sweep) wedgeShape;

    public Image() { }

    public Image(string art) => Sprite = Sprite.Named(art);

    public Sprite? Sprite { get; set; }

    public SpriteMode Mode { get; set; }

    /// <summary>Scales the borders of a sliced sprite, or the tiles of a tiled one.</summary>
    public float DetailScale { get; set; } = 1;

    /// <summary>Shows the whole sprite undistorted, as large as fits, in the middle of the rectangle.</summary>
    public bool KeepAspect { get; set; }

    /// <summary>With <see cref="KeepAspect"/>: as small as fills the rectangle instead, and reaching beyond it one way.</summary>
    public bool Covers { get; set; }

    /// <summary>Rounds the corners of a plain colour.</summary>
    public float CornerRadius { get; set; }

    public FillMode Fill { get; set; }

    /// <summary>How much is shown, from 0 to 1.</summary>
    public float FillAmount
    {
        get;
        set => field = float.IsNaN(value) ? 0 : Math.Clamp(value, 0, 1);
    } = 1;

    public override Vector2 PreferredSize => Sprite?.Size ?? Vector2.Zero;

    /// <summary>Gives the node the sprite's design size.</summary>
    public void SetNativeSize()
    {
        if (Sprite != null)
            Node.Size = Sprite.Size;
    }

    internal override Sprite? Art => Sprite;

    internal override void Draw(Brush brush)
    {
        if (FillAmount == 0)
            return;
        var rect = DrawnRect();
        if (FillAmount < 1)
            ClipToFill(brush, rect);
        if (Sprite == null)
            brush.DrawBox(rect, Color, CornerRadius);
        else
            brush.DrawSprite(Sprite, rect, Color, KeepAspect ? SpriteMode.Stretched : Mode, DetailScale);
    }

    private Rect DrawnRect()
    {
        var rect = Node.Rect;
        if (!KeepAspect || Sprite == null)
            return rect;
        var room = rect.Size / Sprite.Size;
        var size = Sprite.Size * (Covers ? MathF.Max(room.X, room.Y) : MathF.Min(room.X, room.Y));
        return new Rect(rect.Center - size / 2, size);
    }

    private void ClipToFill(Brush brush, Rect rect)
    {
        if (Fill is FillMode.Clockwise or FillMode.CounterClockwise)
        {
            brush.ClipTo(Wedge(rect, FillAmount * (Fill == FillMode.Clockwise ? 360 : -360)));
            return;
        }
        var share = Fill is FillMode.LeftToRight or FillMode.RightToLeft
            ? new Vector2(FillAmount, 1)
            : new Vector2(1, FillAmount);
        var size = rect.Size * share;
        var corner = Fill is FillMode.LeftToRight or FillMode.BottomToTop ? rect.Min : rect.Max - size;
        brush.ClipTo(new Rect(corner, size));
    }

    private SKPath Wedge(Rect rect, float sweep)
    {
        const float twelveOClock = -90;
        if (wedge != null && wedgeShape == (rect, sweep))
            return wedge;
        using var builder = new SKPathBuilder();
        builder.MoveTo(rect.Center.ToSkia());
        builder.ArcTo(new Rect(rect.Center - rect.Size, rect.Size * 2).ToSkia(), twelveOClock, sweep, false);
        builder.Close();
        wedge?.Dispose();
        wedgeShape = (rect, sweep);
        return wedge = builder.Detach();
    }
}
