using Veltrane.Game.Home;
using Veltrane.Game.Map;

namespace Veltrane.Game.UI;

/// <summary>
/// The home screen's queue of pop-ups. It shows one at a time, whenever the map is idle, and raises
/// <see cref="EGameEvet.OnAutoNextLevel"/> when it has run empty. An arrival brings one invitation or sale, and none after
/// a few other pop-ups. The rest wait for the next arrival, so that nobody is buried in them.
/// </summary>
public sealed class WindowsTaskManager : HolmarSingleton<WindowsTaskManager>
{
    private const int MostBeforeInvitations = 3;

    /// <summary>
    /// The sort order from which the activities open by themselves. Behind them come reminders, sales and requests.
    /// </summary>
    private const int FirstThatCanWait = 50;

    /// <summary>False while the queue is paused. Whoever a task handed over to sets it again.</summary>
    public bool _isOpenTask = true;

    private readonly List<BaseWindowTask> _windowInfos = [];

    /// <summary>These come back when the player next arrives home.</summary>
    private readonly List<BaseWindowTask> _postponed = [];
    private int _openedSinceArrival;
    private bool _hasInvited;

    /// <summary>The queue was asked to go on while a reward was on screen.</summary>
    private bool _waitsForReward;

    /// <summary>The task that has been taken from the list and has not opened yet.</summary>
    private BaseWindowTask? _waitTask;

    /// <summary>This arrival has brought so much that the entrances' guides wait for the next.</summary>
    public bool IsArrivalFull => _hasInvited || _openedSinceArrival >= MostBeforeInvitations;

    /// <summary>The task whose turn has come, until it opens.</summary>
    public BaseWindowTask? Opening => _waitTask;

    public override void InitInstance() => _ = CheckTaskController.Instance;

    /// <summary>Makes a task, with the sort order and stop flag of its row.</summary>
    public BaseWindowTask GetTaskInfo(EWindowTaskType type, QueueID queueId, params object?[] cmd)
    {
        BaseWindowTask task = type switch
        {
            EWindowTaskType.EMapStar => new MapStarSliderTask(),
            EWindowTaskType.EPass => new PassWindowTask(),
            EWindowTaskType.EShopCoupon => new ShopCouponTask(),
            EWindowTaskType.EShop => new ShopWindowTask(),
            EWindowTaskType.ERateNowTask => new RateNowTask(),
            EWindowTaskType.ERank => new RankActivityTask(),
            EWindowTaskType.ETaskTip => new DailyTaskTipTask(),
            EWindowTaskType.ECollectProp => new CollectCoinTimeOverTask(),
            EWindowTaskType.EMasterCollection => new MasterCollectionRewardTask(),
            EWindowTaskType.ECatchUp => new CatchUpTask(),
            _ => new NormalWindowTask(),
        };
        task.WindowId = queueId;
        task.SetWindowParam(cmd);
        task.InitData();
        if (WindowQueueC.GetDataByID((int)queueId) is { } row)
            (task.QueueSort, task.IsStopTask) = (row.uiSort, row.stopTask == 1);
        return task;
    }

    /// <summary>Queues a task by its sort order, behind its equals and behind inserted ones. It opens nothing.</summary>
    public void AddWindowInfo(BaseWindowTask? task)
    {
        if (task != null)
            _windowInfos.Insert(_windowInfos.FindLastIndex(waiting => !Passes(task, waiting)) + 1, task);
    }

    /// <summary>Starts a new row of pop-ups. The arrival's own have been added, and those put off last time join them.</summary>
    public void NoteArrival()
    {
        (_openedSinceArrival, _hasInvited) = (0, false);
        _postponed.FindAll(task => !IsWaiting(task.WindowId)).ForEach(AddWindowInfo);
        _postponed.Clear();
    }

    /// <summary>Puts a task at the very front, and starts it if no pop-up is open.</summary>
    public void InsertWindowInfo(BaseWindowTask? task)
    {
        if (task == null)
            return;

        task.IsInsert = true;
        _windowInfos.Insert(0, task);
        if (UIManager.Instance.CurTopUICount == 0)
            OpenNextWindow();
    }

    /// <summary>Takes the next task if the home screen is idle.</summary>
    public void OpenNextWindow()
    {
        var ui = UIManager.Instance;
        DebugEx.Log("Start OpenNextWindow!  {0}", _windowInfos.Count);
        _waitsForReward = OpenPanelMangr.IsShowingReward;
        // A guide would refuse the panel, and continues the queue when it ends.
        var isCovered = ui.CurTopUICount > 0 || _waitsForReward || pkUIUserGuide.Instance != null;
        if (isCovered || !_isOpenTask || !MapPanel.IsMapLoadFinish || _waitTask != null)
        {
            DebugEx.Log(
                "Start OpenNextWindow! Return  {0}    {1}    {2}",
                ui.CurTopUICount,
                _isOpenTask,
                MapPanel.IsMapLoadFinish
            );
            return;
        }

        if (IsArrivalFull)
            Postpone();
        if (_windowInfos is [var next, ..])
            Take(next);
        else
        {
            ui.HideScreenMask();
            EventListenerManager.Trigger(EGameEvet.OnAutoNextLevel, null);
        }
    }

    /// <summary>
    /// Empties the queue for a player who has pressed Play. What pays for a level or introduces something that already
    /// shows itself opens all the same, one at an arrival; true when it does.
    /// </summary>
    public bool OpenBeforeLevel()
    {
        var first = _openedSinceArrival > 0 ? null : _windowInfos.Find(GoesBeforeLevel);
        _windowInfos.RemoveAll(task => task == first);
        ClearData();
        InsertWindowInfo(first);
        return first != null;
    }

    /// <summary>Closes a pop-up and does what its button has promised, before the next one can come.</summary>
    public void LeaveFor(UiWindow window, Action promised, bool isAnimator = false)
    {
        _isOpenTask = false;
        window.CloseUIWindow(
            isAnimator,
            () =>
            {
                promised();
                _isOpenTask = true;
            }
        );
    }

    internal void GoOnAfterReward()
    {
        if (_waitsForReward)
            OpenNextWindow();
    }

    /// <summary>Drops the waiting tasks, and the map's move to the next level with them.</summary>
    public void StopTask()
    {
        DebugEx.Log("停止任务队列弹出！！");
        EventListenerManager.Trigger(EGameEvet.RemoveAutoNextLevel, null);
        Drop();
    }

    /// <summary>
    /// Empties the queue, as the player goes on to a level. Invitations and sales have used up their turn to get here, so
    /// they come back at the next arrival.
    /// </summary>
    public void ClearData()
    {
        Postpone();
        Drop();
    }

    /// <summary>Drops those put off as well, which belong to the player who was here before.</summary>
    public void ForgetPlayer()
    {
        Drop();
        _postponed.Clear();
    }

    public int GetTackCount() => _windowInfos.Count;

    public bool IsWaiting(QueueID id) => _waitTask?.WindowId == id || FindWaiting(id) != null;

    /// <summary>The first of these whose turn has not come yet.</summary>
    public BaseWindowTask? FindWaiting(QueueID id) => _windowInfos.Find(task => task.WindowId == id);

    public bool IsFirstmodelOpen() => _windowInfos is [{ WindowId: QueueID.MapStarSlider }, ..];

    /// <summary>Whether the tutorial may start: nothing is due but the star slider and the task tips, which open no panel.</summary>
    public bool CheckOpenGuide() =>
        _windowInfos.Count > 0 ? _windowInfos.TrueForAll(LeavesRoom) : LeavesRoom(_waitTask);

    private static bool LeavesRoom(BaseWindowTask? task) =>
        task is null or { WindowId: QueueID.MapStarSlider or QueueID.TaskFinishTip };

    private static bool GoesBeforeLevel(BaseWindowTask task) =>
        task.WindowId
            is QueueID.LevelRewardPanel
                or QueueID.UICollectPropToCoin
                or QueueID.UICollectCoinOpen
                or QueueID.StorageCoinGuidePanel;

    private static bool CanWait(BaseWindowTask task) => task is { IsInsert: false, QueueSort: >= FirstThatCanWait };

    private static bool Passes(BaseWindowTask task, BaseWindowTask waiting) =>
        task.WindowId > 0 && waiting.WindowId > 0 && !waiting.IsInsert && waiting.QueueSort > task.QueueSort;

    private void Drop()
    {
        _isOpenTask = true;
        var dropped = _windowInfos.ToList();
        _windowInfos.Clear();
        dropped.ForEach(task => OpenPanelMangr.SettleUnshown(task.WindowParam));
    }

    private void Postpone()
    {
        var late = _windowInfos.FindAll(CanWait);
        _windowInfos.RemoveAll(late.Contains);
        _postponed.AddRange(late.ExceptBy(_postponed.Select(task => task.WindowId), task => task.WindowId));
    }

    private void Take(BaseWindowTask task)
    {
        (_isOpenTask, _waitTask) = (false, task);
        DebugEx.Log($"OpenNextWindow  id {task.WindowId}");
        _windowInfos.Remove(task);
        UIManager.Instance.ShowScreenMask();
        if (task.IsStopTask)
            StopTask();

        MainTaskProcessor.DoDelayedAction(
            task.OpenTime,
            () =>
            {
                (_isOpenTask, _waitTask) = (true, null);
                UIManager.Instance.HideScreenMask();
                if (IsOvertaken())
                    _windowInfos.Insert(0, task);
                else
                    Open(task);
            }
        );
    }

    /// <summary>
    /// Whether what closed last has led to another pop-up or to a reward, which is not to be covered. The queue goes on
    /// when that closes.
    /// </summary>
    private bool IsOvertaken()
    {
        _waitsForReward = OpenPanelMangr.IsShowingReward;
        return _waitsForReward || UIManager.Instance.CurrentScene.TopPanels is [{ mUiType: UiType.Top }, ..];
    }

    private void Open(BaseWindowTask task)
    {
        if (task.IsDue?.Invoke() == false)
        {
            OpenPanelMangr.SettleUnshown(task.WindowParam);
            OpenNextWindow();
            return;
        }
        if (!LeavesRoom(task) && task.WindowId != QueueID.MasterCollectionTaskPanel)
        {
            _openedSinceArrival++;
            _hasInvited |= CanWait(task);
        }
        task.OpenCheck();
    }
}
