using static Veltrane.Game.Activities.EActivityState;

namespace Veltrane.Game.Activities;

// The activity on the home screen: its entrance, and the windows that it opens by itself.
public abstract partial class BaseGameActivitySystem
{
    private int visits;

    /// <summary>What its entrance, reminders and end panel show.</summary>
    public virtual ActivityTheme Theme => ActivityTheme.Plain;

    /// <summary>The theme of a calendar row, asked of a system that is not going to run it.</summary>
    internal virtual ActivityTheme PreviewTheme(int activityId) => Theme;

    /// <summary>Running, or in its keep period.</summary>
    public bool IsOnShow => State is EActivityOpen or EActivityEndRetain;

    public bool IsLastDay => CheckOpen() && GetCountDownTime().Days < 1;

    /// <summary>The queue's row for the activity's panel. Without one, a reminder opens the panel directly.</summary>
    public virtual QueueID? PanelWindow => null;

    public virtual QueueID? LastDayWindow => null;

    /// <summary>The window for the <see cref="ReminderDays"/>.</summary>
    public virtual QueueID? DayWindow => null;

    /// <summary>The days of the run, from 1, on which <see cref="DayWindow"/> shows.</summary>
    protected virtual IEnumerable<int> ReminderDays => [];

    /// <summary>False when the keep period has nothing to show, so that a tap on the entrance ends it.</summary>
    protected virtual bool HasResult => true;

    /// <summary>Whether the player has enough to play with for the panel to open by itself after a level.</summary>
    protected virtual bool IsWorthOpening => false;

    /// <summary>Whether the entrance shows its red dot.</summary>
    public abstract bool IsHaveRed();

    public bool CheckActivityBtnShow() =>
        FGameActivityData is { activityPanelName: not "", entranceButtonName: not "" } && IsOnShow;

    /// <summary>The entrance has been set up, as at every arrival home.</summary>
    public virtual void HomeEntranceShow() { }

    public void HomeEntranceClick()
    {
        FireBaseManager.SubscribeAsync(PushTopics.OpenActivity);
        TGATrackManager.TGATrackUserResourceInfoByEvent(ETGAUserEvent.openActivityPanel, ActivityId);
        MarkEntered();
        OpenHomeEntrance();
    }

    /// <summary>Only a player who has been inside gets the keep period.</summary>
    public void MarkEntered()
    {
        if (BaseActivityData is not { EntryClick: not 1 } record)
            return;
        record.EntryClick = 1;
        record.SetChange();
    }

    /// <summary>Opens the row's panel with the activity's id.</summary>
    public virtual void OpenHomeEntrance()
    {
        if (State == EActivityEndRetain && !HasResult)
            CloseActivity();
        else if (State == EActivityEndRetain && Leaderboards.KindOf(ActivityId) is { } board)
            Leaderboards.FetchFinal(board, OpenPanel, unranked: CloseActivity);
        else if (IsOnShow)
            OpenPanel();

        void OpenPanel() => OpenPanelMangr.OpenUIWindow(FGameActivityData.activityPanelName, ActivityId);
    }

    /// <summary>The way in from a reminder: the panel is the next in the home queue.</summary>
    public virtual void OpenHomeEntranceByQueueWindow()
    {
        if (!IsOnShow)
            return;
        if (PanelWindow is not { } window)
        {
            OpenPanelMangr.OpenUIWindow(FGameActivityData.activityPanelName, ActivityId);
            return;
        }
        var queue = WindowsTaskManager.Instance;
        queue.InsertWindowInfo(
            queue.GetTaskInfo(CheckOpen() ? EWindowTaskType.ERank : EWindowTaskType.ENormal, window, ActivityId)
        );
    }

    /// <summary>Its panel has opened, so nobody needs to be shown the way in.</summary>
    public void CountVisit()
    {
        visits++;
        MarkIntroduced();
    }

    /// <summary>
    /// A run explains itself where it first acts. That may be in a level, before the entrance has had its turn.
    /// </summary>
    /// <param name="speech">Stands in the activity's own show, and hides when nothing needs to be said.</param>
    /// <returns>Whether there is something to read.</returns>
    public bool Introduce(GuideSpeech speech)
    {
        var isNew = !IsIntroduced;
        speech.Say(
            isNew ? "ACTIVITY_INTRODUCTION" : null,
            [StrUtil.GetText(Theme.NameKey), StrUtil.GetText(Theme.PitchKey)]
        );
        if (isNew)
            speech.PopUp();
        MarkIntroduced();
        return isNew;
    }

    /// <summary>
    /// For a queued window that brings the activity to mind: due while that runs, and until the player has been inside.
    /// </summary>
    public Func<bool> DueUntilVisited()
    {
        var before = visits;
        return () => CheckOpen() && visits == before;
    }

    /// <summary>Asked after a map level, until it has once answered true in this login: it has queued its panel.</summary>
    public virtual bool AutoEject() => IsWorthOpening && QueueOwnPanel(EWindowTaskType.ERank, ActivityId);

    /// <summary>Whether each run is announced by the reminder that <see cref="ActivityOpenRemindC"/> names.</summary>
    public virtual bool AutoEjectWindow() => false;

    /// <summary>Runs at every arrival home while the activity is open.</summary>
    public virtual void CheckToHomeOpen(bool isBattle) { }

    /// <summary>The id of the last-day window while that is due, else 0.</summary>
    public virtual int Within24Hours() => LastDayWindow is { } window && IsLastDay ? (int)window : 0;

    /// <summary>
    /// The latest reminder day that has come, and the id of its window. Another reminder may have taken the day's place.
    /// </summary>
    public virtual List<int>? StartDay()
    {
        var today = GetCountStartTime().Days + 1;
        var day = ReminderDays.Where(day => day <= today).DefaultIfEmpty().Max();
        return DayWindow is { } window && CheckOpen() && day > 0 ? [day, (int)window] : null;
    }

    /// <summary>For an activity that has shown itself, so that its entrance does not announce it afterwards.</summary>
    protected void MarkIntroduced()
    {
        if (!IsIntroduced)
            NoviceGuideManager.Instance.CompleteGuid((EGuideID)FGameActivityData.guidId);
    }

    /// <summary>Adds <see cref="PanelWindow"/> to the home queue, if the activity is open.</summary>
    protected bool QueueOwnPanel(EWindowTaskType type, params object?[] param)
    {
        if (PanelWindow is not { } window || !CheckOpen())
            return false;
        var queue = WindowsTaskManager.Instance;
        var task = queue.GetTaskInfo(type, window, param);
        var (isDue, needsTokens) = (DueUntilVisited(), IsWorthOpening);
        task.IsDue = () => isDue() && (IsWorthOpening || !needsTokens);
        queue.AddWindowInfo(task);
        MarkEntered();
        return true;
    }
}
