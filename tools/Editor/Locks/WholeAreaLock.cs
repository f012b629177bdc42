namespace Veltrane.Editor;

/// <summary>One lock zone: a column of locks that hangs down from its place, and its own record.</summary>
public sealed class WholeAreaLock : Component
{
    public const float spacingY = 1.13f;

    public StageEditorAreaLockWholeData data { get; } = new();

    public CardOutline Outline => new(Node.Position.XY() - Drop / 2, 0, AreaLockItem.Size + Drop);

    /// <summary>From the middle of the last lock up to that of the first.</summary>
    private Vector2 Drop => new(0, Math.Max(0, data.nWholeAreaLockCount - 1) * spacingY);

    /// <summary>Copies a record's direction and locks, and draws them.</summary>
    public void SetData(StageEditorAreaLockWholeData record)
    {
        data.SetDataFromAreaLockWholeData(record);
        Node.ClearChildren();
        LoadLockUI();
    }

    public void SetPosition(float x, float y, float z) => data.pos = new(x, y, z);

    /// <summary>It shows at the next <see cref="SetData"/>.</summary>
    public void RemoveLastLockItem() => data.mAreaLockList.RemoveAt(data.nWholeAreaLockCount - 1);

    public void Clear() => SetData(new() { direction = data.direction });

    private void LoadLockUI()
    {
        foreach (var (index, record) in data.mAreaLockList.Index())
        {
            var item = Node.AddChild(AreaLockItem.Build);
            item.LocalPosition = new(0, -spacingY * index, 0);
            item.Require<AreaLockItem>().SetData(record, data.direction);
        }
    }
}
