namespace Veltrane.Engine.Drawing;

/// <summary>
/// Looks down, in perspective, on the scene under its node. The flat cameras leave that scene alone; a
/// <see cref="TiltedView"/> shows it. Each thing is drawn flat at the size that its distance gives it, so a large sprite
/// should either face the camera or be seen from afar.
/// </summary>
/// <param name="target">The point of the world in the middle of the picture.</param>
/// <param name="angles">Degrees: x tips the camera down, and y turns it.</param>
/// <param name="distance">From the target. The further, the weaker the perspective.</param>
/// <param name="pixelsPerUnit">At the target.</param>
public sealed class TiltedCamera(Vector3 target, Vector3 angles, float distance, float pixelsPerUnit) : Component
{
    private readonly Matrix4x4 toCamera =
        Matrix4x4.CreateTranslation(-target)
        * Matrix4x4.CreateFromQuaternion(Quaternion.Conjugate(Geometry.ToRotation(angles)))
        * Matrix4x4.CreateTranslation(0, 0, distance);

    /// <summary>A node turned like this faces the camera.</summary>
    public Quaternion Rotation { get; } = Geometry.ToRotation(angles);

    public Vector3 Position { get; } =
        target - Vector3.Transform(Vector3.UnitZ * distance, Geometry.ToRotation(angles));

    /// <summary>The visuals of the scene, as <see cref="DrawOrder"/> last found them.</summary>
    internal List<DrawEntry> Members { get; } = [];

    /// <summary>Where a point of the world is seen, in pixels from the middle of the picture.</summary>
    public Vector2 Project(Vector3 world) => Vector3.Transform(world, toCamera).XY() * PixelsPerUnitAt(world);

    public float PixelsPerUnitAt(Vector3 world) => pixelsPerUnit * distance / DepthOf(world);

    public float DepthOf(Vector3 world) => Vector3.Transform(world, toCamera).Z;

    /// <summary>The ray through a point of the picture.</summary>
    public Ray RayThrough(Vector2 pixels) =>
        new(Position, Vector3.Normalize(Vector3.Transform((pixels / pixelsPerUnit).WithZ(distance), Rotation)));

    /// <summary>Makes a node face the camera at a point of the world, with its sprites a design pixel to a pixel.</summary>
    public Node Facing(Node node, Vector3 at)
    {
        (node.Position, node.Rotation) = (at, Rotation);
        node.LocalScale = new Vector3(Sprite.PixelsPerUnit / PixelsPerUnitAt(at));
        return node;
    }

    /// <summary>The flat projection that agrees with the perspective round a point. Its z grows along the line of sight.</summary>
    internal Matrix4x4 ProjectionAt(Vector3 world)
    {
        var seen = Vector3.Transform(world, toCamera);
        var (scale, slant) = (pixelsPerUnit * distance / seen.Z, seen.XY() / seen.Z);
        var flat = Matrix4x4.CreateScale(scale, scale, 1);
        (flat.M31, flat.M32) = (-slant.X * scale, -slant.Y * scale);
        (flat.M41, flat.M42) = (seen.X * scale, seen.Y * scale);
        (flat.M13, flat.M23) = (slant.X, slant.Y);
        return toCamera * flat;
    }
}
