namespace Veltrane.Engine.Drawing;

/// <summary>Sorts everything on and under its node as one object; their own orders count only among themselves.</summary>
public sealed class SortGroup : Component, ISortable
{
    public SortGroup() => Entry = new DrawEntry(this);

    public int SortOrder { get; set; }

    public string SortLayer { get; set; } = "";

    internal DrawEntry Entry { get; }

    internal List<DrawEntry> Members { get; } = [];
}
