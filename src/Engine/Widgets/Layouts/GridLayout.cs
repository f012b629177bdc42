namespace Veltrane.Engine.Widgets;

/// <summary>Puts children in the middle of equal cells, in reading order.</summary>
public sealed class GridLayout : Layout
{
    private readonly List<Node> items = [];

    /// <summary>Left at zero, a cell is as large as the largest child.</summary>
    public Vector2 CellSize
    {
        get;
        set => Set(ref field, value);
    }

    public Vector2 Spacing
    {
        get;
        set => Set(ref field, value);
    }

    /// <summary>Left at zero, there are as many columns as fit the node's width.</summary>
    public int Columns
    {
        get;
        set => Set(ref field, value);
    }

    /// <summary>Where the cells gather when there is room to spare: (0, 0) is lower left, (1, 1) upper right.</summary>
    public Vector2 Alignment
    {
        get;
        set => Set(ref field, value);
    } = new(0.5f, 1);

    /// <summary>Centres a last row that is not full.</summary>
    public bool CentreLastRow
    {
        get;
        set => Set(ref field, value);
    }

    protected override void Arrange()
    {
        Gather(items);
        if (items.Count == 0)
        {
            FitTo(Vector2.Zero);
            return;
        }

        var cell = CellSize == Vector2.Zero ? LargestItem() : CellSize;
        var pitch = cell + Spacing;
        var columns = Columns > 0 ? Columns : Math.Max(1, (int)((Inner.Width + Spacing.X) / pitch.X));
        if (CentreLastRow)
            columns = Math.Min(columns, items.Count);
        var rows = (items.Count + columns - 1) / columns;
        var content = new Vector2(columns, rows) * pitch - Spacing;
        FitTo(content);

        var start = Inner.Min + (Inner.Size - content) * Alignment;
        var lastRowShift = CentreLastRow ? (rows * columns - items.Count) / 2f : 0;
        for (var i = 0; i < items.Count; i++)
        {
            var rowsBelow = rows - 1 - i / columns;
            var slot = new Vector2(i % columns + (rowsBelow == 0 ? lastRowShift : 0), rowsBelow);
            Place(items[i], start + slot * pitch + (cell - items[i].Size) / 2);
        }
    }

    private Vector2 LargestItem()
    {
        var largest = Vector2.One;
        foreach (var item in items)
            largest = Vector2.Max(largest, item.Size);
        return largest;
    }
}
