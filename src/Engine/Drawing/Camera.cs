namespace Veltrane.Engine.Drawing;

/// <summary>
/// An orthographic view that fills the screen and looks along its node's z axis. Screen points are pixels and viewport
/// points are fractions, both from the lower left; their z is the distance in front of the camera.
/// </summary>
public sealed class Camera : Component
{
    public const int AllLayers = ~0;

    /// <summary>Half the height of the view in world units. The default shows world sprites at their design size.</summary>
    public float Size { get; set; } = Screen.DesignSize.Y / 2 / Sprite.PixelsPerUnit;

    /// <summary>A camera of greater depth draws over one of lesser depth.</summary>
    public int Depth { get; set; }

    /// <summary>One bit for each node layer that this camera draws. A canvas tied to it is drawn whatever its layer.</summary>
    public int LayerMask { get; set; } = AllLayers;

    /// <summary>Laid over the screen before this camera draws.</summary>
    public Color Background { get; set; } = Color.Clear;

    public float PixelsPerUnit => Screen.Height / (2 * Size);

    internal Matrix4x4 WorldToScreenMatrix =>
        Matrix4x4.CreateTranslation(-Node.Position)
        * Matrix4x4.CreateFromQuaternion(Quaternion.Conjugate(Node.Rotation))
        * Matrix4x4.CreateScale(PixelsPerUnit, PixelsPerUnit, 1)
        * Matrix4x4.CreateTranslation((Screen.Size / 2).WithZ());

    public static int MaskOf(params ReadOnlySpan<int> layers)
    {
        var mask = 0;
        foreach (var layer in layers)
            mask |= 1 << layer;
        return mask;
    }

    public bool Sees(int layer) => (LayerMask & (1 << layer)) != 0;

    public Vector3 WorldToScreen(Vector3 world) => Vector3.Transform(world, WorldToScreenMatrix);

    public Vector3 ScreenToWorld(Vector3 screen)
    {
        var inView = ((screen.XY() - Screen.Size / 2) / PixelsPerUnit).WithZ(screen.Z);
        return Node.Position + Vector3.Transform(inView, Node.Rotation);
    }

    public Vector3 ScreenToWorld(Vector2 screen) => ScreenToWorld(screen.WithZ());

    public Vector3 WorldToViewport(Vector3 world) => WorldToScreen(world) / Screen.Size.WithZ(1);

    public Vector3 ViewportToWorld(Vector3 viewport) => ScreenToWorld(viewport * Screen.Size.WithZ(1));

    /// <summary>The point of a node's own plane that lies under a screen point; zero when the node is seen edge-on.</summary>
    public Vector2 ScreenToLocal(Node node, Vector2 screen) =>
        TryScreenToLocal(node, screen, out var local) ? local : Vector2.Zero;

    public bool TryScreenToLocal(Node node, Vector2 screen, out Vector2 local)
    {
        var visible = Matrix3x2.Invert(Planar.Flatten(node.WorldMatrix * WorldToScreenMatrix), out var inverse);
        local = visible ? Vector2.Transform(screen, inverse) : Vector2.Zero;
        return visible;
    }

    /// <summary>The upright box on screen round a node's rectangle.</summary>
    public Rect ScreenRectOf(Node node) =>
        Planar.Bounds(node.Rect, Planar.Flatten(node.WorldMatrix * WorldToScreenMatrix));
}
