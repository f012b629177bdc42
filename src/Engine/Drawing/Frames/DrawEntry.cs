namespace Veltrane.Engine.Drawing;

/// <summary>A visual's or a sort group's place in the drawing order, and what it inherits from the nodes above it.</summary>
internal sealed class DrawEntry(Component owner)
{
    private int layerRank;
    private int order;
    private float distance;

    public Component Owner => owner;

    public DrawScope Scope { get; set; }

    public int TreeIndex { get; set; }

    public float GroupAlpha
    {
        get
        {
            var alpha = 1f;
            for (var group = Scope.Group; group != null; group = group.Outer)
                alpha *= group.Alpha;
            return alpha;
        }
    }

    public bool GroupGreyed
    {
        get
        {
            var group = Scope.Group;
            while (group is { Greyed: false })
                group = group.Outer;
            return group != null;
        }
    }

    public static int Compare(DrawEntry a, DrawEntry b) =>
        a.layerRank != b.layerRank ? a.layerRank.CompareTo(b.layerRank)
        : a.order != b.order ? a.order.CompareTo(b.order)
        : a.distance != b.distance ? b.distance.CompareTo(a.distance)
        : a.TreeIndex.CompareTo(b.TreeIndex);

    public bool IsSeenBy(Camera camera) =>
        (Scope.SortingCanvas?.Camera ?? Scope.RootCanvas?.Camera) is { } own
            ? own == camera
            : camera.Sees(owner.Node.Layer);

    public void RefreshKey()
    {
        // Rounded, so that the noise of a turned parent cannot reorder parts that lie in one plane.
        distance = MathF.Round((Scope.RootCanvas ?? owner).Node.Position.Z, 4);
        var canvas = Scope.SortingCanvas;
        var sortable = owner as ISortable;
        order = Math.Max(sortable?.SortOrder ?? canvas?.SortOrder ?? 0, canvas?.SortOrder ?? int.MinValue);
        layerRank = SortLayers.RankOf(
            sortable is { SortLayer.Length: > 0 } ? sortable.SortLayer : canvas?.SortLayer ?? ""
        );
    }
}

/// <summary>The nearest canvases, group and mask on or above a node, and the outermost canvas inside the root one.</summary>
internal record struct DrawScope(
    Canvas? RootCanvas,
    Canvas? Panel,
    Canvas? SortingCanvas,
    AlphaGroup? Group,
    ClipMask? Clip
);
