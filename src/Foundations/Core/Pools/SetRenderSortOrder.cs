namespace Veltrane.Game.Core;

/// <summary>
/// Lifts all the renderers and sort groups of an object to a base order, keeping the order among them that its
/// template gave. Parts added after its creation are left alone.
/// </summary>
public sealed class SetRenderSortOrder : Component
{
    private AuthoredOrders? authored;

    /// <summary>The base order last applied.</summary>
    public int CurSortOrderID { get; private set; }

    /// <summary>How far above its canvas the object draws.</summary>
    public int CustomChangeSortOrder { get; set; } = 1;

    /// <summary>Follow the canvas above whenever the object is switched on.</summary>
    public bool isAutoSetSortOderByParentCanvas { get; set; }

    public void Init() =>
        authored ??= new([
            .. Node.GetAllInChildren<Renderer>(includeInactive: true),
            .. Node.GetAllInChildren<SortGroup>(includeInactive: true),
        ]);

    public void SetSortOrder(int changeOrder)
    {
        Init();
        CurSortOrderID = changeOrder;
        authored!.Rebase(changeOrder);
    }

    public void SetSortLayer(string sortlayer)
    {
        foreach (var part in Node.GetAllInChildren<ISortable>(includeInactive: true))
            part.SortLayer = sortlayer;
    }

    /// <summary>Puts the object just above the canvas that it lies in, unless it is a canvas itself.</summary>
    public SetRenderSortOrder AutoSetSortOderByParentCanvas()
    {
        if (Node.GetInParents<Canvas>() is { } canvas && canvas.Node != Node)
            SetSortOrder(canvas.EffectiveSortOrder + CustomChangeSortOrder);
        return this;
    }

    protected override void OnCreate() => Init();

    protected override void OnEnable()
    {
        if (isAutoSetSortOderByParentCanvas)
            AutoSetSortOderByParentCanvas();
    }
}
