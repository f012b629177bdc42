using Veltrane.Game.Home;

namespace Veltrane.Game.Activities;

/// <summary>An activity's button on the home screen: its icon, its red dot, its guide and the way in.</summary>
public abstract class UIBaseGameActivityEntranceBtn : BaseUI
{
    protected Node mRed = null!;
    protected Image mIcon = null!;

    public int ActivityId { get; private set; }

    /// <summary>Null from the moment the button is enabled until <see cref="InitData"/>.</summary>
    public BaseGameActivitySystem? ActivitySystem { get; private set; }

    public FGameActivityData? GameActivityData => ActivitySystem?.FGameActivityData;

    /// <summary>Runs whenever the button is shown, and again when its activity enters the keep period.</summary>
    public virtual void InitData(int activityId)
    {
        (ActivityId, ActivitySystem) = (activityId, GameActivitySystemManager.GetSystem(activityId));
        if (ActivitySystem == null)
        {
            DebugEx.LogError("ActivitySystem:{0} is null", activityId);
            return;
        }
        mIcon.Show(ActivitySystem.Theme.Icon);
        ActivitySystem.HomeEntranceShow();
        ActivitySystem.RRefreshRed += RefreshRed;
        RefreshRed();
    }

    public virtual void RefreshRed() => mRed.Active = ActivitySystem?.IsHaveRed() == true;

    /// <summary>True when the guide of this run, which points at the button, has started.</summary>
    public bool CheckGuide() =>
        ActivitySystem is { FGameActivityData.guidId: var guide } system
        && system.CheckOpen()
        && pkUIHomePanel.Guide((EGuideID)guide, Node, holdsColumn: true);

    /// <summary>The tap.</summary>
    public virtual void OpenPanel() => ActivitySystem?.HomeEntranceClick();

    protected override void OnDisable()
    {
        ActivitySystem?.RRefreshRed -= RefreshRed;
        ActivitySystem = null;
    }
}
