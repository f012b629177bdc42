namespace Veltrane.Game.UI;

/// <summary>Marks a renderer or inner canvas that draws at a fixed offset from its panel, wherever that is stacked.</summary>
public sealed class LAutoOrder(int order) : Component
{
    internal void Apply(int panelOrder)
    {
        foreach (var part in Node.Components.OfType<ISortable>())
            part.SortOrder = panelOrder + order;
    }
}
