namespace Veltrane.Engine.Drawing;

/// <summary>
/// A veil of one colour over its node's rectangle, with a round or square hole. It takes the pointer everywhere unless
/// <see cref="PointerPassesHole"/> or another <see cref="IPointerFilter"/> says otherwise.
/// </summary>
public sealed class HoleMask : Graphic, IPointerFilter
{
    public HoleMask() => Color = Color.Black.WithAlpha(0.65f);

    /// <summary>The middle of the hole in the node's own space.</summary>
    public Vector2 Center { get; set; }

    /// <summary>The width and height of the hole; zero for none.</summary>
    public Vector2 HoleSize { get; set; }

    public float CornerRadius { get; set; }

    /// <summary>Setting this makes the hole a circle.</summary>
    public float Radius
    {
        get => HoleSize.X / 2;
        set => (HoleSize, CornerRadius) = (new Vector2(2 * value), value);
    }

    public bool PointerPassesHole { get; set; }

    private bool HasHole => HoleSize is { X: > 0, Y: > 0 };

    private float Rounding => MathF.Min(CornerRadius, MathF.Min(HoleSize.X, HoleSize.Y) / 2);

    public bool TakesPointerAt(Vector2 screenPoint, Camera camera)
    {
        if (!PointerPassesHole || !HasHole)
            return true;
        var beyondCore =
            Vector2.Abs(camera.ScreenToLocal(Node, screenPoint) - Center) - HoleSize / 2 + new Vector2(Rounding);
        return Vector2.Max(beyondCore, Vector2.Zero).Length() > Rounding;
    }

    internal override void Draw(Brush brush)
    {
        if (HasHole)
            brush.ClipOut(new Rect(Center - HoleSize / 2, HoleSize), Rounding);
        brush.DrawBox(Node.Rect, Color);
    }
}
