namespace Veltrane.Game.UI;

/// <summary>Lifts an object's renderers from the orders that they had at the latest <see cref="Init"/>.</summary>
public sealed class AutoSetSortOrder : Component
{
    private AuthoredOrders? remembered;

    public AutoSetSortOrder Init()
    {
        remembered = new(Node.GetAllInChildren<Renderer>(includeInactive: true));
        return this;
    }

    public AutoSetSortOrder AutoSetSortOderByParentCanvas() =>
        Node.GetInParents<Canvas>() is { } canvas ? SetSortOder(canvas.EffectiveSortOrder) : this;

    public AutoSetSortOrder SetSortOder(int order)
    {
        remembered?.Rebase(order);
        return this;
    }
}
