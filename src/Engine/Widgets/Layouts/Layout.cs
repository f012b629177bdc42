namespace Veltrane.Engine.Widgets;

/// <summary>
/// Sizes its node and places its children, at the end of any step in which one of them was added, removed, switched
/// or resized. Children that stretch over the node (backgrounds) or carry a floating <see cref="LayoutItem"/> keep
/// their own place.
/// </summary>
public abstract class Layout : Component
{
    private int arrangedVersion = -1;
    private Vector2 arrangedSize;

    public Margins Padding
    {
        get;
        set => Set(ref field, value);
    }

    /// <summary>Makes the node as wide as what it holds.</summary>
    public bool FitWidth
    {
        get;
        set => Set(ref field, value);
    }

    /// <summary>Makes the node as high as what it holds.</summary>
    public bool FitHeight
    {
        get;
        set => Set(ref field, value);
    }

    /// <summary>Fitting never makes the node smaller than this.</summary>
    public Vector2 MinSize
    {
        get;
        set => Set(ref field, value);
    }

    protected virtual bool IsStale => arrangedVersion != Node.ShapeVersion || arrangedSize != Node.Size;

    /// <summary>The rectangle inside the padding.</summary>
    protected Rect Inner => new(Node.Rect.Min + new Vector2(Padding.Left, Padding.Bottom), Node.Size - Padding.Total);

    /// <summary>Brings every layout on and under a node up to date at once, for code that needs the sizes now.</summary>
    public static void RebuildNow(Node root)
    {
        foreach (var child in root.Children)
            RebuildNow(child);
        Refresh(root);
    }

    protected internal override void OnLateUpdate()
    {
        // Going upward settles nested layouts in one step, whichever of them is updated first.
        var node = Node;
        while (node != null && Refresh(node))
            node = node.Parent;
    }

    protected abstract void Arrange();

    protected void Set<T>(ref T setting, T value)
    {
        setting = value;
        arrangedVersion = -1;
    }

    protected void FitTo(Vector2 content)
    {
        var (size, wanted) = (Node.Size, Vector2.Max(MinSize, content + Padding.Total));
        if (FitWidth || FitHeight)
            Node.Size = new Vector2(FitWidth ? wanted.X : size.X, FitHeight ? wanted.Y : size.Y);
    }

    /// <summary>Fills <paramref name="items"/> with the children that take part, each at its settled size.</summary>
    protected void Gather(List<Node> items)
    {
        items.Clear();
        for (var i = 0; i < Node.Children.Count; i++)
        {
            var child = Node.Children[i];
            if (!child.Active || child.AnchorMin != child.AnchorMax || child.Get<LayoutItem>() is { Floats: true })
                continue;
            Refresh(child);
            items.Add(child);
        }
    }

    protected static void Resize(Node child, Vector2 size)
    {
        child.Size = size;
        Refresh(child);
    }

    protected static void Place(Node child, Vector2 lowerLeft) =>
        child.LocalPosition = (lowerLeft + child.Size * child.Pivot).WithZ(child.LocalPosition.Z);

    private static bool Refresh(Node node)
    {
        if (node.Get<Layout>() is not { Enabled: true, IsStale: true } layout)
            return false;
        layout.Arrange();
        (layout.arrangedVersion, layout.arrangedSize) = (node.ShapeVersion, node.Size);
        return true;
    }
}

/// <summary>Room kept free inside the edges of a rectangle.</summary>
public readonly record struct Margins(float Left, float Top, float Right, float Bottom)
{
    public Margins(float horizontal, float vertical)
        : this(horizontal, vertical, horizontal, vertical) { }

    public Vector2 Total => new(Left + Right, Top + Bottom);
}

/// <summary>How a child takes part in its parent's layout.</summary>
public sealed class LayoutItem : Component
{
    /// <summary>The layout leaves this child alone.</summary>
    public bool Floats { get; set; }

    /// <summary>In a row or column of fixed length, this child takes a share of what the others leave.</summary>
    public bool Grows { get; set; }
}
