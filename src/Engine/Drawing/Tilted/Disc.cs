using SkiaSharp;

namespace Veltrane.Engine.Drawing;

/// <summary>A coin at any angle, about its node's y axis.</summary>
/// <param name="face">A circle that fills its picture.</param>
/// <param name="rim">
/// The edge, as a band along the top that runs out into the lower half of a circle. Its top border is the height of the
/// band, and its left border the margin round the circle, where it may carry the shadow of a coin that lies flat.
/// </param>
public sealed class Disc(float radius, float thickness, Sprite face, Sprite rim) : Solid(radius)
{
    /// <summary>Seen edge-on, the circles keep this much of their height, as a flat picture has no inverse.</summary>
    private const float Flattest = 0.03f;

    /// <summary>A disc whose axis is at least this upright lies flat.</summary>
    private const float Level = 0.95f;

    /// <summary>Few, because each tint is a filter of its own.</summary>
    private const float Shades = 16;

    public float Thickness => thickness;

    internal Vector3 Axis => Vector3.Normalize(Vector3.TransformNormal(Vector3.UnitY, Node.WorldMatrix));

    internal override void DrawSeenFrom(TiltedCamera camera, Brush brush)
    {
        var (at, toEye) = (Node.Position, Vector3.Normalize(camera.Position - Node.Position));
        var side = MathF.CopySign(1, Vector3.Dot(Axis, toEye));
        var normal = Axis * side;
        if (MathF.Abs(normal.Y) < Level || Get<RigidBody>() is { IsLive: true, IsTouching: false })
            CastShadow(brush, normal);

        var faceCenter = at + normal * (thickness / 2);
        DrawRim(brush, faceCenter, normal, toEye);
        var x = Vector3.Normalize(Vector3.TransformNormal(Vector3.UnitX, Node.WorldMatrix)) * Radius;
        UsePlane(brush, faceCenter, x, Vector3.Cross(x, normal));
        var light = MathF.Round(Shades * (0.7f + 0.3f * MathF.Max(0, normal.Y))) / Shades;
        DrawRound(brush, face, Color * new Color(light, light, light));
    }

    private void CastShadow(Brush brush, Vector3 normal)
    {
        var upright = MathF.Abs(normal.Y);
        var lean = MathF.Sqrt(MathF.Max(0, 1 - upright * upright));
        var downhill = lean > 0.01f ? Vector3.Normalize(normal with { Y = 0 }) : Vector3.UnitZ;
        DrawShadow(
            brush,
            underside: Radius * lean + thickness / 2 * upright,
            Vector3.Cross(Vector3.UnitY, downhill) * Radius,
            downhill * (Radius * upright + thickness * lean)
        );
    }

    private void DrawRim(Brush brush, Vector3 faceCenter, Vector3 normal, Vector3 toEye)
    {
        var across = Vector3.Cross(normal, toEye);
        var (sin, cos) = (across.Length(), MathF.Max(Flattest, Vector3.Dot(normal, toEye)));
        if (sin < Flattest || rim.Picture is not { } picture)
            return;
        across /= sin;
        var density = picture.Width / rim.Size.X;
        var texel = 2 * Radius / (picture.Width - 2 * rim.Border.Left * density);
        var band = (int)(rim.Border.Top * density);
        var up = Vector3.Cross(toEye, across);
        UsePlane(brush, faceCenter - across * (texel * picture.Width / 2), across * texel, up * (texel * cos));
        var height = picture.Height - band + thickness * sin / (texel * cos);
        brush.DrawNinePatch(picture, new SKRectI(0, 0, picture.Width, band), new Vector2(picture.Width, height), Color);
    }
}
