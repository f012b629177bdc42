namespace Veltrane.Game.Core;

/// <summary>The sort orders that a tree's parts had at one moment, kept so that the tree can be lifted as a whole.</summary>
internal sealed class AuthoredOrders(IEnumerable<ISortable> parts)
{
    private readonly (ISortable Part, int Order)[] authored = [.. parts.Select(part => (part, part.SortOrder))];

    public void Rebase(int baseOrder)
    {
        foreach (var (part, order) in authored)
            part.SortOrder = baseOrder + order;
    }
}
