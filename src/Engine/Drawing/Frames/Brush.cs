using System.Runtime.InteropServices;
using SkiaSharp;

namespace Veltrane.Engine.Drawing;

/// <summary>
/// What a visual draws with. It notes each touch as a <see cref="Mark"/>, in its node's space and with its inherited
/// alpha, greying and blending; a <see cref="Retoucher"/> then turns into pixels those that are needed.
/// </summary>
internal sealed class Brush
{
    private readonly List<Mark> marks = [];
    private readonly List<ClipShape> clipShapes = [];
    private int clipShapesUsed;
    private float alpha;
    private bool greyed;
    private bool additive;

    /// <summary>Takes the camera's world to the pixels of the surface.</summary>
    public Matrix4x4 WorldToDevice { get; set; }

    /// <summary>Takes the space being drawn in, with y upwards, to the pixels of the surface.</summary>
    public Matrix3x2 Transform { get; set; }

    /// <summary>Where marks may land. What a visual does to it ends with that visual.</summary>
    public (SKRectI Pixels, ClipShape? Shape) Clip { get; set; }

    /// <summary>Surface pixels to a unit of the space being drawn in, along its longer axis.</summary>
    public float Scale => Planar.ScaleOf(Transform);

    /// <summary>The frame so far, from back to front.</summary>
    public ReadOnlySpan<Mark> Marks => CollectionsMarshal.AsSpan(marks);

    /// <summary>The same as <see cref="Transform"/>, for Skia's points and rectangles, in which y runs downwards.</summary>
    private Matrix3x2 Downwards => Transform with { M21 = -Transform.M21, M22 = -Transform.M22 };

    public void BeginFrame()
    {
        marks.Clear();
        clipShapesUsed = 0;
    }

    public void Begin(float inheritedAlpha, bool grey, bool adding) =>
        (alpha, greyed, additive) = (inheritedAlpha, grey, adding);

    public void UseWorldSpace() => Transform = Planar.Flatten(WorldToDevice);

    /// <summary>Scales the space being drawn in.</summary>
    public void Zoom(float factor) => Transform = Matrix3x2.CreateScale(factor) * Transform;

    public void ClipTo(Rect rect, float cornerRadius = 0)
    {
        var isPlain = cornerRadius <= 0 && !Planar.IsTurned(Transform);
        if (!isPlain)
            AddClipShape(rect, cornerRadius);
        Clip = (SKRectI.Intersect(Clip.Pixels, PixelsOf(rect, margin: isPlain ? 0 : 1)), Clip.Shape);
    }

    /// <param name="path">It must not be changed afterwards.</param>
    public void ClipTo(SKPath path) => AddClipShape(default, 0, path: path);

    public void ClipOut(Rect hole, float cornerRadius) => AddClipShape(hole, cornerRadius, isHole: true);

    /// <summary>Lays a colour over all that the clip allows.</summary>
    public void Flood(Color color)
    {
        marks.Add(
            new Mark
            {
                Transform = Matrix3x2.Identity,
                Area = Clip.Pixels,
                Reach = Clip.Pixels,
                Color = color.ToSkia(),
            }
        );
    }

    public void DrawBox(Rect rect, Color color, float cornerRadius = 0)
    {
        var radius = MathF.Min(cornerRadius, MathF.Min(rect.Width, rect.Height) / 2);
        Add(new Mark { Area = rect.ToSkia(), Radius = radius }, rect, color);
    }

    /// <summary>A line with round ends.</summary>
    public void DrawLine(Vector2 from, Vector2 to, float width, Color color)
    {
        var mark = new Mark
        {
            Kind = MarkKind.Line,
            Area = new SKRect(from.X, -from.Y, to.X, -to.Y),
            Radius = width / 2,
        };
        Add(
            mark,
            new Rect(Vector2.Min(from, to) - new Vector2(width / 2), Vector2.Abs(to - from) + new Vector2(width)),
            color
        );
    }

    public void DrawPicture(Picture picture, Rect rect, Color tint) =>
        Add(
            new Mark
            {
                Kind = MarkKind.Picture,
                Picture = picture,
                Area = rect.ToSkia(),
            },
            rect,
            tint
        );

    /// <summary>Some texels of a picture, with hard edges. Parts of one picture in a row go to the driver together.</summary>
    public void DrawPart(Picture picture, SKRectI texels, Rect rect, Color tint) =>
        Add(
            new Mark
            {
                Kind = MarkKind.Part,
                Picture = picture,
                Middle = texels,
                Area = rect.ToSkia(),
            },
            rect,
            tint
        );

    /// <summary>Repeats a picture, a unit to a texel, from the origin to the right and down.</summary>
    public void DrawTiles(Picture picture, Vector2 size, Color tint) =>
        AddFromOrigin(new Mark { Kind = MarkKind.Tiles, Picture = picture }, size, tint);

    /// <summary>Stretches the middle of a picture, with its borders a unit to a texel, from the origin to the right and down.</summary>
    public void DrawNinePatch(Picture picture, SKRectI middle, Vector2 size, Color tint) =>
        AddFromOrigin(
            new Mark
            {
                Kind = MarkKind.NinePatch,
                Picture = picture,
                Middle = middle,
            },
            size,
            tint
        );

    /// <param name="picture">Without one, the mesh is a soft band.</param>
    public void DrawMesh(SKVertices mesh, Rect bounds, Picture? picture, Color tint) =>
        Add(
            new Mark
            {
                Kind = MarkKind.Mesh,
                Mesh = mesh,
                Picture = picture,
            },
            bounds,
            tint
        );

    private void AddFromOrigin(Mark mark, Vector2 size, Color tint) =>
        Add(mark with { Area = SKRect.Create(size.X, size.Y) }, new Rect(0, -size.Y, size.X, size.Y), tint);

    private void Add(Mark mark, Rect bounds, Color color)
    {
        mark.Color = color.WithAlpha(color.A * alpha).ToSkia();
        mark.Reach = SKRectI.Intersect(Clip.Pixels, PixelsOf(bounds, margin: 1.5f));
        if (mark.Color.Alpha == 0 || mark.Reach.Width <= 0 || mark.Reach.Height <= 0)
            return;
        mark.Transform = Downwards;
        mark.Clip = Clip.Shape;
        mark.Greyed = greyed;
        mark.Additive = additive;
        marks.Add(mark);
    }

    private SKRectI PixelsOf(Rect rect, float margin)
    {
        var bounds = Planar.Bounds(rect, Transform);
        var min = Vector2.Round(bounds.Min + new Vector2(0.5f - margin), MidpointRounding.ToNegativeInfinity);
        var max = Vector2.Round(bounds.Max + new Vector2(0.5f + margin), MidpointRounding.ToNegativeInfinity);
        return new SKRectI((int)min.X, (int)min.Y, (int)max.X, (int)max.Y);
    }

    private void AddClipShape(Rect rect, float radius, bool isHole = false, SKPath? path = null)
    {
        if (clipShapesUsed == clipShapes.Count)
            clipShapes.Add(new ClipShape());
        var shape = clipShapes[clipShapesUsed++];
        shape.Form = (Clip.Shape, Downwards, rect.ToSkia(), radius, isHole, path);
        Clip = (Clip.Pixels, shape);
    }
}
