namespace Veltrane.Engine.Drawing;

/// <summary>
/// Shows the scene of a <see cref="TiltedCamera"/> about its node's pivot, in its place among the graphics of a canvas.
/// So the scene moves and fades with its panel, and whatever covers the panel covers the scene and takes its presses.
/// </summary>
public sealed class TiltedView : Graphic, IPressHandler
{
    private readonly DepthOrder order = new();

    /// <summary>Raised with the camera's ray through the pointer.</summary>
    public event Action<Ray>? Pressed;

    public TiltedCamera? Camera { get; set; }

    /// <summary>Where on the canvas, as a position in the world, a point of the scene is seen.</summary>
    public Vector3 OnCanvas(Vector3 inScene) => Node.ToWorld((Camera?.Project(inScene) ?? Vector2.Zero).WithZ());

    public void OnPointerDown(PointerEvent pointer)
    {
        if (Camera is { IsLive: true })
            Pressed?.Invoke(Camera.RayThrough(HitTest.ToLocal(Node, pointer.Position)));
    }

    public void OnPointerUp(PointerEvent pointer) { }

    internal override void Draw(Brush brush)
    {
        if (Camera is not { IsLive: true } camera)
            return;
        var (outer, clip, toDevice) = (brush.WorldToDevice, brush.Clip, new Matrix4x4(brush.Transform));
        var alpha = Entry.GroupAlpha * Alpha;
        foreach (var visual in order.BackToFront(camera))
        {
            brush.WorldToDevice = camera.ProjectionAt(visual.Node.Position) * toDevice;
            brush.Clip = clip;
            visual.Entry.Scope.Clip?.Apply(brush);
            brush.Transform = Planar.Flatten(visual.Node.WorldMatrix * brush.WorldToDevice);
            brush.Begin(alpha * visual.Entry.GroupAlpha, visual.Greyed, visual.Additive);
            if (visual is Solid solid)
                solid.DrawSeenFrom(camera, brush);
            else
                visual.Draw(brush);
        }
        brush.WorldToDevice = outer;
    }
}
