namespace Veltrane.Game.UI;

/// <summary>Keeps the inner canvases and effects of a panel at their authored distance above the panel's own order.</summary>
public sealed class AutoSetCanvas : Component
{
    private AuthoredOrders? authored;

    public AutoSetCanvas Init()
    {
        authored ??= new(Node.GetAllInChildren<Canvas>(includeInactive: true).Where(canvas => canvas.Node != Node));
        return this;
    }

    public AutoSetCanvas AutoSetSortOderByParentCanvas()
    {
        SetSortOrder(Node.GetInParents<Canvas>()?.EffectiveSortOrder ?? 0);
        return this;
    }

    public void SetSortOrder(int changeOrder)
    {
        Init().authored!.Rebase(changeOrder);
        foreach (var effect in Node.GetAllInChildren<SetRenderSortOrder>(includeInactive: true))
            effect.AutoSetSortOderByParentCanvas();
    }

    protected override void OnEnable() => AutoSetSortOderByParentCanvas();
}
