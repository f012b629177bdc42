namespace Veltrane.Engine.Drawing;

/// <summary>Hides whatever is drawn on or under its node outside the node's rectangle, and keeps the pointer off it.</summary>
public sealed class ClipMask : Component, IPointerFilter
{
    /// <summary>Half the side of a square node, or more, makes a round window.</summary>
    public float CornerRadius { get; set; }

    /// <summary>The next mask up, as <see cref="DrawOrder"/> last found it.</summary>
    internal ClipMask? Outer { get; set; }

    public bool TakesPointerAt(Vector2 screenPoint, Camera camera) =>
        camera.TryScreenToLocal(Node, screenPoint, out var local) && Node.Rect.Contains(local);

    protected override void OnDisable() => Outer = null;

    internal void Apply(Brush brush)
    {
        Outer?.Apply(brush);
        brush.Transform = Planar.Flatten(Node.WorldMatrix * brush.WorldToDevice);
        brush.ClipTo(Node.Rect, CornerRadius);
    }
}
