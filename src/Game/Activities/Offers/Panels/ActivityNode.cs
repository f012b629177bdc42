/*
 * Keeps the home buttons in step with the offers that are open. Init rebuilds them from the
 * controller's list and starts a repeating check that drops offers no longer found, while events
 * add or remove single buttons in between. Place gives the button list and the node's children the
 * same order. Disabling stops the check and empties the list, so Init has to run again afterwards.
 */
namespace Veltrane.Game.Activities.Offers;

/// <summary>Keeps a home button for each open offer among its node's children, in the order of the offers' rows.</summary>
public sealed class ActivityNode : Component
{
    private readonly List<BtnActivity> btns = [];
    private readonly CellSet cells = new();

    public void Init()
    {
        cells.Clear();
        btns.Clear();
        GameActivityController.CheckActivityTime();
        GameActivityController.entity.ActivityInfos.ForEach(AddButton);
        // Without this, a second Init would leave two repeating checks running.
        CancelCalls();
        CallEvery(0, 1, UpdateEndTime);
    }

    public int GetBtnCount() => btns.Count;

    public void CreateBtn(object? sender, EventArgs? args)
    {
        if (sender is OpenActivityInfo info)
            AddButton(info);
    }

    /// <summary>
    /// The sender is the offer's id; one that matches no button yields null, which Remove ignores.
    /// </summary>
    public void CloseActivity(object? sender, EventArgs? args) =>
        Remove(btns.Find(button => button.GetActivityId().Equals(sender)));

    public void UpdateEndTime()
    {
        // Walks a copy, because Remove changes btns during the loop.
        foreach (var button in btns.ToList())
        {
            if (GameActivityController.GetActivityInfo(button.GetActivityId()) == null)
                Remove(button);
            else
                button.UpdateEndTime();
        }
    }

    protected override void OnEnable()
    {
        this.Listen(EGameEvet.OpenActivity, CreateBtn);
        this.Listen(EGameEvet.CloseActivity, CloseActivity);
    }

    protected override void OnDisable()
    {
        CancelCalls();
        btns.Clear();
    }

    /// <summary>An activity's offer is reached from inside the activity, and gets no button.</summary>
    private void AddButton(OpenActivityInfo info)
    {
        if (
            GameFestivalActivityC.GetDataByID(info.activityId) is { btnFile: not "" } row
            && row.type != (int)ActivityType.Type10
            && !GameActivityController.IsSoldInActivity(row)
        )
            cells.Add(row.btnFile, Node, Node.GetInParents<UiObject>()!.Node, cell => Place(cell, info));
    }

    private void Place(Node cell, OpenActivityInfo info)
    {
        var button = cell.Require<BtnActivity>();
        button.Init(info);
        // Counts the buttons with a smaller sortType: beside 10, 20 and 30, a new 20 gets index 1,
        // ahead of its equal.
        cell.SiblingIndex = btns.Count(other => other.GetActivityInfo().sortType < info.sortType);
        btns.Insert(cell.SiblingIndex, button);
        EventListenerManager.Trigger(EGameEvet.UpdateInternalPurchaseDesc);
    }

    private void Remove(BtnActivity? button)
    {
        if (button != null && btns.Remove(button))
            UIManager.Instance.RemoveUI(button.Node);
    }
}
