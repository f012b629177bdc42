/*
 * Turns prop events into changes of a list of items, each with a child node of its own. Events
 * carry a record as their first argument, and ItemFor finds the item that belongs to it.
 * AddScenePropsItem picks the item's class by the kind of prop, corrects some depths and starts
 * the item; adding, modifying and loading all end there. GetData goes the other way and reads the
 * records back from the items for saving.
 */
namespace Veltrane.Editor;

/// <summary>Holds a stand-in for each prop of the level, and adds, changes and deletes them at the editor's events.</summary>
public sealed class StageScenePropsContent : Component
{
    private const float DepthBeneathCards = 1;

    /// <summary>In the order in which they are saved.</summary>
    public readonly List<StageScenePropsItem> stageScenePropsItems = [];

    private List<StageScenePropsData> stageScenePropsDatas = [];

    /// <summary>
    /// Built anew at each read. Delegates for the same method and instance compare equal, so those
    /// built for removal match those that were added.
    /// </summary>
    private (StageEditorEventType Type, Action<EventArgs[]> Handler)[] Subscriptions =>
        [
            (StageEditorEventType.AddSceneProps, AddSceneProps),
            (StageEditorEventType.ModifySceneProps, ModifySceneProps),
            (StageEditorEventType.DelSceneProps, DelSceneProps),
            (StageEditorEventType.LoadLevelSceneProps, LoadLevelSceneProps),
            (StageEditorEventType.UpdateScenePropsShow, UpdateScenePropsShow),
        ];

    /// <summary>Listens, once however often it is called.</summary>
    public void Init()
    {
        // Removing first keeps a handler from being registered twice, since OnEnable calls Init as
        // well.
        OnDisable();
        foreach (var (type, handler) in Subscriptions)
            StageEditorEventManager.AddLinster(type, handler);
    }

    public void ClearSceneProps()
    {
        RemoveItems();
        stageScenePropsDatas.Clear();
    }

    /// <summary>
    /// Each item first writes its rounded, current position into its record, so calling this
    /// changes the records and may shift the nodes slightly. Records of kind Non are then left out.
    /// </summary>
    public List<StageScenePropsData> GetData() =>
        [
            .. stageScenePropsItems
                .Select(item => item.GetData())
                .Where(record => record.ScenePropsId > ScenePropsType.Non),
        ];

    protected override void OnEnable() => Init();

    protected override void OnDisable()
    {
        foreach (var (type, handler) in Subscriptions)
            StageEditorEventManager.RemoveLinster(type, handler);
    }

    private static StageScenePropsData? RecordIn(EventArgs[] arguments) =>
        arguments is [EventObj { Value: StageScenePropsData record }, ..] ? record : null;

    /// <summary>
    /// Arguments without a record give null, which matches no item, because items get their data in
    /// Init before they join the list.
    /// </summary>
    private StageScenePropsItem? ItemFor(EventArgs[] arguments) =>
        stageScenePropsItems.Find(item => item.data == RecordIn(arguments));

    private void AddSceneProps(EventArgs[] arguments)
    {
        if (RecordIn(arguments) is { } record && ItemFor(arguments) == null)
            AddScenePropsItem(record);
    }

    private void ModifySceneProps(EventArgs[] arguments)
    {
        // Deleting comes first because AddSceneProps ignores a record that already has an item.
        // Making the item anew lets a changed kind get its proper class, and moves the prop to the
        // end of the saved order. A record without an item is simply added.
        DelSceneProps(arguments);
        AddSceneProps(arguments);
    }

    private void DelSceneProps(EventArgs[] arguments)
    {
        if (ItemFor(arguments) is { } item && stageScenePropsItems.Remove(item))
            item.Node.DestroyNow();
    }

    /// <summary>A level or model without props leaves those that there are.</summary>
    private void LoadLevelSceneProps(EventArgs[] arguments)
    {
        stageScenePropsDatas = arguments is [EventObj { Value: List<StageScenePropsData> records }, ..] ? records : [];
        if (stageScenePropsDatas.Count > 0)
            RemoveItems();
        stageScenePropsDatas.ForEach(AddScenePropsItem);
    }

    private void UpdateScenePropsShow(EventArgs[] arguments)
    {
        if (ItemFor(arguments) is { } item)
            item.UpdateShow(item.data);
    }

    private void AddScenePropsItem(StageScenePropsData record)
    {
        var item = record.ScenePropsId switch
        {
            ScenePropsType.ColorBanner => new StageBannerScenePropsItem(),
            ScenePropsType.GoHome => new StageGoHomePropsItem(),
            ScenePropsType.AreaLock => new StageAreaLockPropsItem(),
            ScenePropsType.MoveUpBoard => new StageMoveUpBoardPropsItem(),
            _ => new StageScenePropsItem(),
        };
        // A collectable or board at exactly the lock zones' depth of -9.9 is moved to 1, beneath
        // the cards; other depths stay. The record itself is changed, and before Init, which
        // places the node from it.
        if (
            record is
            {
                ScenePropsId: (>= ScenePropsType.Collect1 and <= ScenePropsType.Collect3) or ScenePropsType.MoveUpBoard,
                Pos.Z: StageAreaLockContent.Depth
            }
        )
            record.Pos.Z = DepthBeneathCards;
        // The item must be attached before Init, which sets the position of its node.
        Node.AddChild(nameof(StageScenePropsItem)).Add(item).Init(record);
        stageScenePropsItems.Add(item);
    }

    private void RemoveItems()
    {
        stageScenePropsItems.ForEach(item => item.Node.DestroyNow());
        stageScenePropsItems.Clear();
    }
}
