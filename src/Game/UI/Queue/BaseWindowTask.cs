namespace Veltrane.Game.UI;

/// <summary>
/// A pop-up waiting in the home queue. When its turn comes it opens a top panel, passes on to the next task, or
/// hands over to a component that continues the queue when it is done.
/// </summary>
public abstract class BaseWindowTask
{
    /// <summary>The task was put at the front, and later ones do not pass it.</summary>
    public bool IsInsert;
    public QueueID WindowId;
    public object?[] WindowParam = [];

    /// <summary>The seconds between being taken from the queue and <see cref="OpenCheck"/>.</summary>
    public float OpenTime;

    /// <summary>Smaller values open first.</summary>
    public int QueueSort;

    /// <summary>Taking this task drops all the others.</summary>
    public bool IsStopTask;

    /// <summary>Asked just before the pop-up opens, which may be several levels after it was queued.</summary>
    public Func<bool>? IsDue;

    /// <summary>Runs when the task's panel has really opened: the moment to forget that it was due.</summary>
    public Action? Opened;

    /// <summary>The panel that the window-queue table names for this pop-up.</summary>
    protected string? PanelName => WindowQueueC.GetDataByID((int)WindowId)?.uiFileName;

    public virtual void InitData() => OpenTime = 0.1f;

    public virtual void SetWindowParam(object?[] cmd) => WindowParam = cmd;

    public abstract void OpenCheck();

    /// <summary>Opens a panel with the task's parameters, or passes on when there is none to open.</summary>
    public void OpenTask(string? uiFileName)
    {
        // The queue goes on when the last pop-up closes, so whatever it opens is one.
        if (uiFileName != null && UIManager.IsExitAsset(uiFileName))
            OpenPanelMangr.Open(uiFileName, WindowParam, uiType: UiType.Top, opened: Opened);
        else
        {
            OpenPanelMangr.SettleUnshown(WindowParam);
            Next();
        }
    }

    protected static void Next() => WindowsTaskManager.Instance.OpenNextWindow();

    protected void HandOver(EGameEvet type) =>
        EventListenerManager.Trigger(type, WindowId, new QueueWindowParam { cmd = WindowParam });
}
