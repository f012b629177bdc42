using System.Runtime.InteropServices;
using SkiaSharp;

namespace Veltrane.Engine.Drawing;

/// <summary>A soft-edged band through a row of points, whose width and colour can change along it.</summary>
public class LineRenderer : EffectRenderer
{
    private readonly List<Vector2> meshPoints = [];
    private (float, float, Color, Color, Vector2) meshLook;
    private SKVertices? mesh;

    /// <summary>In the node's own space, or in the world with <see cref="InWorldSpace"/>.</summary>
    public List<Vector2> Points { get; init; } = [];

    public bool InWorldSpace { get; set; }

    /// <summary>The width at the first point, in design pixels.</summary>
    public float Width { get; set; } = 10;

    /// <summary>The width at the last point, when it differs.</summary>
    public float? EndWidth { get; set; }

    /// <summary>Multiplies the colour at the first point.</summary>
    public Color StartTint { get; set; } = Color.White;

    public Color EndTint { get; set; } = Color.White;

    /// <summary>Stretched along the line, with its left side at the first point.</summary>
    public Sprite? Sprite { get; set; }

    internal override void Draw(Brush brush)
    {
        if (Points.Count < 2)
            return;
        if (InWorldSpace)
            brush.UseWorldSpace();
        var pixel = InWorldSpace ? WorldPixel : LocalPixel;
        var texels = Sprite?.Picture?.Size ?? Vector2.One;
        var look = (Width * pixel, (EndWidth ?? Width) * pixel, StartTint, EndTint, texels);
        if (
            mesh == null
            || meshLook != look
            || !CollectionsMarshal.AsSpan(Points).SequenceEqual(CollectionsMarshal.AsSpan(meshPoints))
        )
        {
            mesh?.Dispose();
            (mesh, meshLook) = (BuildMesh(pixel, texels), look);
            meshPoints.Clear();
            meshPoints.AddRange(Points);
        }
        brush.DrawMesh(mesh, Extent(pixel), Sprite?.Picture, Color);
    }

    private Rect Extent(float pixel)
    {
        var (min, max) = (Points[0], Points[0]);
        foreach (var point in Points)
            (min, max) = (Vector2.Min(min, point), Vector2.Max(max, point));
        var half = new Vector2(MathF.Max(Width, EndWidth ?? Width) * pixel / 2);
        return new Rect(min - half, max - min + 2 * half);
    }

    private SKVertices BuildMesh(float pixel, Vector2 texels)
    {
        var last = Points.Count - 1;
        var (corners, sources, colors) = (
            new SKPoint[2 * Points.Count],
            new SKPoint[2 * Points.Count],
            new SKColor[2 * Points.Count]
        );
        var across = Vector2.Zero;
        for (var i = 0; i <= last; i++)
        {
            var t = (float)i / last;
            var along = Points[Math.Min(i + 1, last)] - Points[Math.Max(i - 1, 0)];
            if (along != Vector2.Zero)
                across = new Vector2(-along.Y, along.X) / along.Length();
            var half = across * (float.Lerp(Width, EndWidth ?? Width, t) * pixel / 2);
            (corners[2 * i], corners[2 * i + 1]) = ((Points[i] + half).ToSkia(), (Points[i] - half).ToSkia());
            (sources[2 * i], sources[2 * i + 1]) = (new SKPoint(t * texels.X, 0), new SKPoint(t * texels.X, texels.Y));
            colors[2 * i] = colors[2 * i + 1] = Color.Lerp(StartTint, EndTint, t).ToSkia();
        }
        return SKVertices.CreateCopy(SKVertexMode.TriangleStrip, corners, sources, colors);
    }
}
