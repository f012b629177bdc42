namespace Veltrane.Game.UI;

/// <summary>The pooled cells that a panel has asked for. One that arrives when it is no longer wanted goes straight back.</summary>
public sealed class CellSet
{
    private readonly List<Node> cells = [];
    private int clearings;

    /// <param name="owner">The root of the panel or cell with which this one is removed.</param>
    public void Add(string template, Node parent, Node owner, Action<Node> arrived)
    {
        var askedAt = clearings;
        UIManager.Instance.AddUI(
            template,
            parent,
            owner,
            UiType.Cell,
            (cell, _) =>
            {
                if (askedAt != clearings || owner.Get<UiObject>()?.Scene == null)
                {
                    UIManager.Instance.RemoveUI(cell);
                    return;
                }
                cells.Add(cell);
                cell.Require<UiObject>().Removed += () => cells.Remove(cell);
                arrived(cell);
            }
        );
    }

    public void Clear()
    {
        clearings++;
        foreach (var cell in cells.ToArray())
            UIManager.Instance.RemoveUI(cell);
    }
}
