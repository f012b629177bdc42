/*
 * Keeps the list of lock zones in step with their nodes, driven by notifications while the
 * component is enabled. Each handler checks the type and contents of its parameter and does
 * nothing when they do not fit. New zones, whether copied, made from a record or loaded, go
 * through CreateAreaLockByData, which makes the child node, fills it and appends it to the list.
 */
using static Veltrane.Editor.NotificationManager;

namespace Veltrane.Editor;

/// <summary>Holds the level's lock zones, and adds, changes and deletes them when it is notified.</summary>
public sealed class StageAreaLockContent : Component
{
    public const string NodeName = "AreaLockContent";
    public const float Depth = -9.9f;

    private const float CopyOffset = 0.65f;
    private const float NeighbourOffset = 1.18f;

    public readonly List<WholeAreaLock> stageAreaLock = [];

    public int mAreaLockCount => stageAreaLock.Count;

    private (Identifier Id, MyNotifyDelegate Handler)[] Subscriptions =>
        [
            (Identifier.AreaLockAdd, AddAreaLock),
            (Identifier.AreaLockDel, DelAreaLock),
            (Identifier.AreaLockModify, ModifyAreaLock),
            (Identifier.AreaLockLoadLevel, LoadLevelAddAllAreaLock),
        ];

    public void ClearAreaLock()
    {
        stageAreaLock.ForEach(zone => zone.Node.DestroyNow());
        stageAreaLock.Clear();
    }

    protected override void OnEnable()
    {
        foreach (var (id, handler) in Subscriptions)
            NAddObserver_Editor(this, handler, id);
    }

    protected override void OnDisable()
    {
        foreach (var (id, _) in Subscriptions)
            NRemoveObserver_Editor(this, id);
    }

    private void AddAreaLock(BaseParameter? parameter)
    {
        // A source zone takes precedence over a bare record. Either way the new zone goes to the
        // right of the last one in the list: with that at x = 2, a copy lands at 2.65 and a fresh
        // record at 3.18. With an empty list, a copy goes beside its source and a record to the
        // origin.
        if (parameter is EditorArealockParameter { wholeAreaLock: { } source })
            CreateAreaLockByData(source.data, Beside(stageAreaLock.LastOrDefault() ?? source, CopyOffset));
        else if (parameter is EditorArealockParameter { itemData: { } record })
            CreateAreaLockByData(
                record,
                stageAreaLock is [.., var last] ? Beside(last, NeighbourOffset) : Vector2.Zero
            );

        static Vector2 Beside(WholeAreaLock zone, float offset) => zone.Node.Position.XY() + Vector2.UnitX * offset;
    }

    private void DelAreaLock(BaseParameter? parameter)
    {
        // Remove also tests membership, so a zone that is not in this list keeps its node.
        if (parameter is EditorArealockParameter { wholeAreaLock: { } zone } && stageAreaLock.Remove(zone))
            zone.Node.DestroyNow();
    }

    private void ModifyAreaLock(BaseParameter? parameter)
    {
        if (parameter is EditorArealockParameter { wholeAreaLock: { } zone, itemData: { } record })
            zone.SetData(record);
    }

    private void LoadLevelAddAllAreaLock(BaseParameter? parameter) =>
        (parameter as EditorArealockLoadLevelParameter)?.wholeAreaLockList.ForEach(record =>
            CreateAreaLockByData(record, record.pos.XY())
        );

    private void CreateAreaLockByData(StageEditorAreaLockWholeData record, Vector2 at)
    {
        // The zone copies the record into its own data, so a copied zone can be edited apart from
        // its source. The depth is always Depth; a loaded record gives only x and y.
        var zone = Node.AddChild($"AreaLock{mAreaLockCount}").Add<WholeAreaLock>();
        zone.Node.Position = at.WithZ(Depth);
        zone.SetData(record);
        stageAreaLock.Add(zone);
    }
}
