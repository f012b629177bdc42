namespace Veltrane.Engine.Widgets;

/// <summary>Lines children up, left to right or top to bottom.</summary>
public abstract class LineLayout(int along) : Layout
{
    private readonly List<Node> items = [];
    private readonly int across = 1 - along;

    public float Spacing
    {
        get;
        set => Set(ref field, value);
    }

    /// <summary>Where the children gather when there is room to spare: (0, 0) is lower left, (1, 1) upper right.</summary>
    public Vector2 Alignment
    {
        get;
        set => Set(ref field, value);
    } = new(0.5f);

    /// <summary>Makes every child as wide as the column, or as high as the row.</summary>
    public bool FillAcross
    {
        get;
        set => Set(ref field, value);
    }

    protected override void Arrange()
    {
        Gather(items);
        ShareOutRoom();
        var content = Measure();
        FitTo(content);

        var inner = Inner;
        var start = inner.Min + (inner.Size - content) * Alignment;
        var cursor = start[along];
        for (var i = 0; i < items.Count; i++)
        {
            // y runs up, so a column is laid from its last child.
            var item = items[along == 0 ? i : items.Count - 1 - i];
            var corner = inner.Min + (inner.Size - item.Size) * Alignment;
            corner[along] = cursor;
            Place(item, corner);
            cursor += item.Size[along] + Spacing;
        }
    }

    private static bool Grows(Node item) => item.Get<LayoutItem>() is { Grows: true };

    private void ShareOutRoom()
    {
        var room = Inner.Size;
        var spare = room[along] - Spacing * (items.Count - 1);
        var growers = 0;
        foreach (var item in items)
        {
            if (FillAcross)
                Resize(item, item.Size.WithElement(across, room[across]));
            if (Grows(item))
                growers++;
            else
                spare -= item.Size[along];
        }
        foreach (var item in items)
        {
            if (Grows(item))
                Resize(item, item.Size.WithElement(along, Math.Max(0, spare / growers)));
        }
    }

    private Vector2 Measure()
    {
        var content = Vector2.Zero;
        content[along] = Spacing * Math.Max(0, items.Count - 1);
        foreach (var item in items)
        {
            content[along] += item.Size[along];
            content[across] = Math.Max(content[across], item.Size[across]);
        }
        return content;
    }
}

/// <summary>Lines children up from left to right.</summary>
public sealed class RowLayout() : LineLayout(along: 0);

/// <summary>Lines children up from top to bottom.</summary>
public sealed class ColumnLayout() : LineLayout(along: 1);
