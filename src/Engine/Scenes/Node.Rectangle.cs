namespace Veltrane.Engine.Scenes;

// The rectangle that widgets fill. Anchors and the pivot are fractions: (0, 0) is lower left, (1, 1) upper right.
public sealed partial class Node
{
    private static readonly Vector2 Middle = new(0.5f);

    private Vector2 anchorMin = Middle;
    private Vector2 anchorMax = Middle;
    private Vector2 pivot = Middle;
    private Vector2 ownSize;

    public Vector2 AnchorMin
    {
        get => anchorMin;
        set => Change(ref anchorMin, value);
    }

    public Vector2 AnchorMax
    {
        get => anchorMax;
        set => Change(ref anchorMax, value);
    }

    /// <summary>The point of the rectangle that sits at the node's position, and that it turns and scales about.</summary>
    public Vector2 Pivot
    {
        get => pivot;
        set => Reshape(ref pivot, value);
    }

    /// <summary>Where the pivot lies, seen from the anchors.</summary>
    public Vector2 AnchoredPosition
    {
        get => offset.XY();
        set => Change(ref offset, value.WithZ(offset.Z));
    }

    /// <summary>What the rectangle adds to the span between its anchors: its whole size when they coincide.</summary>
    public Vector2 OwnSize
    {
        get => ownSize;
        set => Reshape(ref ownSize, value);
    }

    public Vector2 Size
    {
        get => ownSize + AnchorSpan;
        set => OwnSize = value - AnchorSpan;
    }

    /// <summary>The rectangle in this node's own space.</summary>
    public Rect Rect
    {
        get
        {
            var size = Size;
            return new Rect(-pivot * size, size);
        }
    }

    /// <summary>Changes when this node or a child is resized or switched, or the children change. Layouts watch it.</summary>
    internal int ShapeVersion { get; private set; }

    private Vector2 AnchorSpan =>
        Parent == null || anchorMin == anchorMax ? Vector2.Zero : Parent.Size * (anchorMax - anchorMin);

    private Vector2 AnchorPoint =>
        Parent == null ? Vector2.Zero : Parent.Size * (anchorMin + (anchorMax - anchorMin) * pivot - Parent.pivot);

    /// <summary>Ties the node to one point of its parent.</summary>
    public Node Anchor(float x, float y)
    {
        AnchorMin = AnchorMax = new Vector2(x, y);
        return this;
    }

    /// <summary>Fills the parent, less the given margins.</summary>
    public Node Stretch(float left = 0, float top = 0, float right = 0, float bottom = 0)
    {
        (AnchorMin, AnchorMax) = (Vector2.Zero, Vector2.One);
        OwnSize = -new Vector2(left + right, top + bottom);
        AnchoredPosition = new Vector2(left, bottom) + OwnSize * pivot;
        return this;
    }

    private void Reshape(ref Vector2 field, Vector2 value)
    {
        if (field != value)
            NoteShapeChange();
        Change(ref field, value);
    }

    private void NoteShapeChange()
    {
        ShapeVersion++;
        Parent?.ShapeVersion += 1;
    }
}
