using Veltrane.Game.Activities.Offers;
using Veltrane.Game.Home;
using Veltrane.Game.Map;

namespace Veltrane.Game.Activities;

/// <summary>Keeps a button in the home screen's <see cref="EntranceColumn"/> for each activity that is on show.</summary>
public sealed class UIGameActivityEntranceBtnManager : Component
{
    /// <summary>The column fades out as the map nears its end, whose way on it would cover.</summary>
    private const float GoneAtOffset = 80,
        FadeDistance = 164;

    private readonly Dictionary<int, UIBaseGameActivityEntranceBtn> UiGameActivityEntranceBtnDic = [];

    /// <summary>A guide points at a button, so the column must not fade.</summary>
    private bool IsFixedScrollView;

    private EntranceColumn Column => Node.Require<EntranceColumn>();

    public UIBaseGameActivityEntranceBtn? GetEntranceBtn(int activityId) =>
        UiGameActivityEntranceBtnDic.GetValueOrDefault(activityId);

    /// <summary>True when the guide of one of the buttons has started.</summary>
    public bool CheckGuide() => UiGameActivityEntranceBtnDic.Values.Any(button => button.CheckGuide());

    /// <summary>Makes the buttons agree with the activities.</summary>
    public void InitData()
    {
        IsFixedScrollView = false;
        foreach (var system in GameActivitySystemManager.GetSystems<BaseGameActivitySystem>())
        {
            if (system.CheckActivityBtnShow())
                AddEntranceBtn(system.ActivityId);
            else
                RemoveEntranceBtn(system.ActivityId);
        }
        RefreshScroll();
        Column.Refresh();
    }

    public void AddEntranceBtn(int activityId)
    {
        if (GetEntranceBtn(activityId) is { } button)
            button.InitData(activityId);
        else if (GameActivityC.GetDataByID(activityId) is { entranceButtonName: not "", activityPanelName: not "" } row)
            UIManager.Instance.AddUI(
                row.entranceButtonName,
                Column.Content,
                Node.GetInParents<UiObject>()?.Node,
                UiType.Cell,
                (loaded, _) => Adopt(activityId, loaded)
            );
        GameActivityController.AddActivityModelBuyBtn(activityId, isOpenPanel: false, isTop: false);
    }

    public void RemoveEntranceBtn(int activityId)
    {
        if (UiGameActivityEntranceBtnDic.Remove(activityId, out var button))
            UIManager.Instance.RemoveUI(button.Node);
        GameActivityController.RemoveActivityModelBuyBtn(activityId);
    }

    protected override void OnEnable()
    {
        this.Listen(EGameEvet.GameActivityOpen, (id, _) => AddEntranceBtn((int)id!));
        this.Listen(EGameEvet.GameActivityClose, (id, _) => RemoveEntranceBtn((int)id!));
        this.Listen(EGameEvet.ActiivtyScrollview, ActiivtyScrollview);
        this.Listen(EGameEvet.Fadeactivity, RefreshScroll);
        this.Listen(EGameEvet.UpdateActivityDesc, Column.Refresh);
    }

    /// <summary>The buttons go back to the pool with the home panel, whose cells they are.</summary>
    protected override void OnDisable() => UiGameActivityEntranceBtnDic.Clear();

    private void Adopt(int activityId, Node loaded)
    {
        var button = loaded.Require<UIBaseGameActivityEntranceBtn>();
        var isWanted = IsLive && GameActivitySystemManager.GetSystem(activityId)?.IsOnShow == true;
        if (!isWanted || !UiGameActivityEntranceBtnDic.TryAdd(activityId, button))
        {
            UIManager.Instance.RemoveUI(loaded);
            return;
        }
        button.InitData(activityId);
        EventListenerManager.Trigger(EGameEvet.UpdateActivityDesc, null);
    }

    private void RefreshScroll() =>
        Column.Alpha =
            !IsFixedScrollView && MapPanel.Exists && MapPanel.Instance is { IsLive: true, GameMap: { } map }
                ? Math.Clamp((map.GetBoundaryOffest() - GoneAtOffset) / FadeDistance, 0, 1)
                : 1;

    private void ActiivtyScrollview(object? sender, EventArgs? args)
    {
        IsFixedScrollView = args is EventBool { State: true };
        if (!IsFixedScrollView)
            return;
        Column.Alpha = 1;
        if (sender is Node button)
            Column.BringIntoView(button);
    }
}
