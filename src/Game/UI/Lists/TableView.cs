namespace Veltrane.Game.UI;

/// <summary>
/// A long list of equal cells in the scroll view on its node. Only the cells in view exist; those that scroll out
/// are filled anew for the ones that come in. The view's content must have no layout of its own.
/// </summary>
/// <param name="m_pCell">Builds a cell. Its size is the list's pitch.</param>
public class TableView(Func<Node> m_pCell) : Component
{
    private readonly Dictionary<int, Node> m_dCells = [];
    private readonly Queue<Node> m_vReUseCells = [];
    private Action<Node, int>? action;
    private Vector2 m_CellSize;

    public int ItemCount { get; private set; }

    private ScrollView View => Node.Require<ScrollView>();

    /// <summary>The way in which the indices run.</summary>
    private Vector2 Direction => View.Vertical ? -Vector2.UnitY : Vector2.UnitX;

    private Vector2 StartEdge => View.Vertical ? Edge.Top : Edge.Left;

    /// <summary>Shows a new list from its start.</summary>
    /// <param name="action">Fills a cell, which may have shown another item before, for an index.</param>
    public void Init(int MaxCount, Action<Node, int> action)
    {
        (ItemCount, this.action) = (MaxCount, action);
        RecycleOutside(0, -1);
        if (m_vReUseCells.Count == 0)
            m_vReUseCells.Enqueue(NewCell());
        m_CellSize = m_vReUseCells.Peek().Size;

        var content = View.Content.Pin(StartEdge);
        var total = Length(m_CellSize) * ItemCount;
        content.Size = View.Vertical ? content.Size with { Y = total } : content.Size with { X = total };
        View.StopMovement();
        View.Scrolled -= OnScrollValueChanged;
        View.Scrolled += OnScrollValueChanged;
        OnScrollValueChanged(View.NormalizedPosition);
    }

    public int NumberOfCellsInTableView() => ItemCount;

    public void OnScrollValueChanged(Vector2 position)
    {
        var offset = Length(View.Travel * new Vector2(position.X, 1 - position.Y));
        var first = Math.Max(0, (int)(offset / Length(m_CellSize)));
        var last = Math.Min(ItemCount - 1, (int)((offset + Length(View.Viewport.Size)) / Length(m_CellSize)));
        RecycleOutside(first, last);
        for (var index = first; index <= last; index++)
        {
            if (!m_dCells.ContainsKey(index))
                SetCell(m_vReUseCells.TryDequeue(out var spare) ? spare : NewCell(), index);
        }
    }

    protected virtual void TableCellAtIndex(Node cell, int index) => action?.Invoke(cell, index);

    private float Length(Vector2 size) => View.Vertical ? size.Y : size.X;

    private Node NewCell() => View.Content.AddChild(() => m_pCell().Hidden());

    private void SetCell(Node cell, int index)
    {
        var place = Direction * m_CellSize * index;
        m_dCells[index] = cell.Pin(StartEdge, place.X, place.Y);
        cell.Active = true;
        cell.MoveToFront();
        TableCellAtIndex(cell, index);
    }

    private void RecycleOutside(int first, int last)
    {
        foreach (var (index, cell) in m_dCells.Where(shown => shown.Key < first || shown.Key > last).ToArray())
        {
            m_dCells.Remove(index);
            m_vReUseCells.Enqueue(cell.Hidden());
        }
    }
}
