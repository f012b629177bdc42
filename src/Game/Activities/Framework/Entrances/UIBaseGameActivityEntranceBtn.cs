using Veltrane.Game.Battle;

namespace Veltrane.Game.Activities;

/// <summary>An activity's button on the home screen: its icon, its red dot, its guide and the way in.</summary>
public abstract class UIBaseGameActivityEntranceBtn : BaseUI
{
    private const float GuideDelay = 0.1f;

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
        if (ActivitySystem.CheckOpen() && GameDataCenter.GameMode == EGameMode.Normal)
            StartRoutine(GuideWhenFree((EGuideID)ActivitySystem.FGameActivityData.guidId));
        ActivitySystem.RRefreshRed += RefreshRed;
        RefreshRed();
    }

    public virtual void RefreshRed() => mRed.Active = ActivitySystem?.IsHaveRed() == true;

    /// <summary>The tap.</summary>
    public virtual void OpenPanel() => ActivitySystem?.HomeEntranceClick();

    protected override void OnDisable()
    {
        ActivitySystem?.RRefreshRed -= RefreshRed;
        ActivitySystem = null;
    }

    /// <summary>Keeps the column visible, with this button in view, or lets it fade again.</summary>
    protected void HoldColumn(bool isHeld) =>
        EventListenerManager.Trigger(EGameEvet.ActiivtyScrollview, Node, new EventBool(isHeld));

    /// <summary>A run can open at any time, and its guide would close the game or the window that the player is in.</summary>
    private IEnumerable<Wait> GuideWhenFree(EGuideID guide)
    {
        while (UIManager.Instance.CurTopUICount > 0 || OpenPanelMangr.IsShowingReward)
            yield return Wait.Frame;
        if (ActivitySystem?.CheckOpen() == true)
            Guide(guide);
    }

    private void Guide(EGuideID guide) =>
        NoviceGuideManager
            .Instance.OpenNoviceGuideView(guide)
            .OnBeforeStepStart(_ =>
            {
                HoldColumn(true);
                return new GuideMergeEventData { GaoLiangGameObject = Node, IsTargetFree = true };
            })
            .SetDelay(GuideDelay)
            .SetCloseAllView()
            .OnComplete(() => HoldColumn(false));
}
