namespace Veltrane.Engine.Drawing;

/// <summary>A round thing in the scene of a <see cref="TiltedCamera"/>, which alone can draw it. Its sizes are world units.</summary>
public abstract class Solid : Renderer
{
    /// <summary>A shadow has faded away when it lies this many radii below.</summary>
    private const float LongestShadow = 14;
    private const float ShadowSpread = 1.25f;

    private protected Solid(float radius) => Radius = radius;

    public float Radius { get; }

    internal abstract void DrawSeenFrom(TiltedCamera camera, Brush brush);

    internal sealed override void Draw(Brush brush) { }

    /// <summary>Makes the brush draw on the plane of two axes through a point, a unit to an axis.</summary>
    private protected static void UsePlane(Brush brush, Vector3 origin, Vector3 x, Vector3 y)
    {
        var toDevice = brush.WorldToDevice;
        var (right, up) = (Vector3.TransformNormal(x, toDevice), Vector3.TransformNormal(y, toDevice));
        var at = Vector3.Transform(origin, toDevice);
        brush.Transform = new Matrix3x2(right.X, right.Y, up.X, up.Y, at.X, at.Y);
    }

    /// <summary>
    /// Makes the brush draw where its shadow falls, straight down on the nearest rigid body, and gives the shadow's tint.
    /// </summary>
    /// <param name="underside">How far below the centre the solid ends.</param>
    /// <param name="x">With <paramref name="z"/>, the half axes of its outline from above.</param>
    private protected Color UseGround(Brush brush, float underside, Vector3 x, Vector3 z)
    {
        var from = Node.Position - Vector3.UnitY * (underside * 1.02f);
        if (Dynamics.RaycastBodies(new Ray(from, -Vector3.UnitY)) is not { } ground)
            return Color.Clear;
        UsePlane(brush, ground.Point, x * ShadowSpread, z * ShadowSpread);
        return Color.White.WithAlpha(Alpha * (1 - ground.Distance / (LongestShadow * Radius)));
    }
}

/// <summary>A ball: one picture, which always faces the camera.</summary>
/// <param name="shadow">A soft round blot.</param>
public sealed class Orb(float radius, Sprite face, Sprite? shadow = null) : Solid(radius)
{
    private static readonly Rect Round = new(-1, -1, 2, 2);

    internal override void DrawSeenFrom(TiltedCamera camera, Brush brush)
    {
        if (shadow != null)
        {
            var shade = UseGround(brush, Radius, Vector3.UnitX * Radius, Vector3.UnitZ * Radius);
            brush.DrawSprite(shadow, Round, shade, SpriteMode.Stretched);
        }
        var right = Vector3.Transform(Vector3.UnitX * Radius, camera.Rotation);
        UsePlane(brush, Node.Position, right, Vector3.Transform(Vector3.UnitY * Radius, camera.Rotation));
        brush.DrawSprite(face, Round, Color, SpriteMode.Stretched);
    }
}
