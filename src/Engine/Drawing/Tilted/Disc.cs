using SkiaSharp;

namespace Veltrane.Engine.Drawing;

/// <summary>A coin at any angle, about its node's y axis. It is made from one picture, so that a pile is drawn in one go.</summary>
/// <param name="sheet">
/// A row of four square cells, in each of which the coin's circle takes up six sevenths: its face; its rim, as a band that
/// runs down into the lower half of the circle; the dark that covers a face turned from the light; and its shadow.
/// </param>
public sealed class Disc(float radius, float thickness, Sprite sheet) : Solid(radius)
{
    /// <summary>Half a cell, in radii.</summary>
    private const float Cell = 7f / 6;

    /// <summary>Seen edge-on, the circles keep this much of their height, as a flat picture has no inverse.</summary>
    private const float Flattest = 0.03f;

    /// <summary>A disc whose axis is at least this upright lies flat: it is fully lit, and its shadow is out of sight.</summary>
    private const float Level = 0.95f;

    private static readonly Rect Whole = new(-Cell, -Cell, 2 * Cell, 2 * Cell);

    private enum Piece
    {
        Face,
        Rim,
        Dark,
        Shadow,
    }

    public float Thickness => thickness;

    internal Vector3 Axis => Vector3.Normalize(Vector3.TransformNormal(Vector3.UnitY, Node.WorldMatrix));

    internal override void DrawSeenFrom(TiltedCamera camera, Brush brush)
    {
        var (at, toEye) = (Node.Position, Vector3.Normalize(camera.Position - Node.Position));
        var normal = Axis * MathF.CopySign(1, Vector3.Dot(Axis, toEye));
        if (normal.Y < Level || Get<RigidBody>() is { IsLive: true, IsTouching: false })
            DrawShadow(brush, normal);

        var faceCenter = at + normal * (thickness / 2);
        DrawRim(brush, faceCenter, normal, toEye);
        var x = Vector3.Normalize(Vector3.TransformNormal(Vector3.UnitX, Node.WorldMatrix)) * Radius;
        UsePlane(brush, faceCenter, x, Vector3.Cross(x, normal));
        Draw(brush, Piece.Face, Whole, Color);
        Draw(brush, Piece.Dark, Whole, Color.White.WithAlpha(Alpha * (Level - normal.Y)));
    }

    private void DrawShadow(Brush brush, Vector3 normal)
    {
        var upright = MathF.Abs(normal.Y);
        var lean = MathF.Sqrt(MathF.Max(0, 1 - upright * upright));
        var downhill = lean > 0.01f ? Vector3.Normalize(normal with { Y = 0 }) : Vector3.UnitZ;
        var shade = UseGround(
            brush,
            underside: Radius * lean + thickness / 2 * upright,
            Vector3.Cross(Vector3.UnitY, downhill) * Radius,
            downhill * (Radius * upright + thickness * lean)
        );
        Draw(brush, Piece.Shadow, Whole, shade);
    }

    private void DrawRim(Brush brush, Vector3 faceCenter, Vector3 normal, Vector3 toEye)
    {
        var across = Vector3.Cross(normal, toEye);
        var (sin, cos) = (across.Length(), MathF.Max(Flattest, Vector3.Dot(normal, toEye)));
        if (sin < Flattest)
            return;
        across *= Radius / sin;
        UsePlane(brush, faceCenter, across, Vector3.Cross(toEye, across) * cos);
        var band = thickness * sin / (Radius * cos);
        // The cell holds a band of up to a radius. A disc seen nearly edge-on needs more, which is stretched.
        var held = MathF.Min(band, 1);
        if (band > held)
            Draw(brush, Piece.Rim, new Rect(-Cell, held - band, 2 * Cell, band - held), Color, top: 0.2f, bottom: 0.4f);
        Draw(brush, Piece.Rim, new Rect(-Cell, -band - Cell, 2 * Cell, Cell + held), Color, top: (1 - held / Cell) / 2);
    }

    /// <param name="top">With <paramref name="bottom"/>, the stretch of the cell's height that is drawn.</param>
    private void Draw(Brush brush, Piece piece, Rect rect, Color tint, float top = 0, float bottom = 1)
    {
        if (sheet.Picture is not { Height: var side } picture)
            return;
        var left = (int)piece * side;
        brush.DrawPart(picture, new SKRectI(left, (int)(top * side), left + side, (int)(bottom * side)), rect, tint);
    }
}
