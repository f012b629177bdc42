namespace Veltrane.Game.Activities;

/// <summary>
/// The main panel of an activity. It finds its system, plays the theme's tune, and ends with the run. Its template may
/// put a <see cref="Kit.Countdown"/> into <see cref="TimeLeft"/>, and the button that sells tokens into <see cref="Shop"/>.
/// </summary>
public abstract class ActivityPanel<TSystem> : UiWindow
    where TSystem : BaseGameActivitySystem
{
    /// <summary>Null where the template has no countdown.</summary>
    protected CountdownLabel TimeLeft = null!;

    /// <summary>It goes with the run, as later tokens would buy no prize.</summary>
    protected Node? Shop;

    private bool isRunning;

    public TSystem Activity { get; private set; } = null!;

    /// <param name="param">The activity's id comes first. It may be left out where only one has this system.</param>
    public sealed override void OpenWindow(object?[] param)
    {
        Activity =
            (param is [int id, ..] ? GameActivitySystemManager.GetSystem<TSystem>(id) : null)
            ?? GameActivitySystemManager.GetSystems<TSystem>()[0];
        isRunning = Activity.CheckOpen();
        Shop?.Active = isRunning;
        TimeLeft?.Format = Describe;
        TimeLeft?.Run(Activity.GetCountDownTime);
        Activity.CountVisit();
        Activity.Theme.PlayTune(this);
        this.Listen(EGameEvet.GameActivityOpen, OnRunOpened);
        Show(param);
    }

    /// <summary>Resets and fills the panel.</summary>
    protected abstract void Show(object?[] param);

    protected virtual string Describe(TimeSpan left) => CountdownLabel.Precise(left);

    /// <summary>While this holds, as during a spin, the end of the run waits. It also waits under another window.</summary>
    protected virtual bool IsBusy => false;

    /// <summary>The run has ended while the panel was open, and no guide is pointing at it.</summary>
    protected virtual void OnTimeUp() => SayOver();

    /// <summary>Says that the run is over, and then closes it and the panel.</summary>
    protected void SayOver() => OpenPanelMangr.OpenUIGeneralActivityOverPanel(Activity.ActivityId, CloseRun);

    /// <summary>Closes the run, shows what that has paid, and closes the panel.</summary>
    protected void CloseRun() => Activity.CloseActivity(() => CloseUIWindow(isAnimator: false));

    protected static void ReportPlayed()
    {
        FirebaseAnalyticsManager.FirebaseAnalyticsTrackEvent(FirebaseAnalyticsEvent.Actvity_played);
        GameDotting.SetAfDotting(EAfDottingType.Actvity_played);
        TGATrackManager.TGATrackEvent(ETGAEvent.Actvity_played);
    }

    /// <param name="uncovered">Puts away what the window has covered, before that is seen again.</param>
    protected Wait Award(OwedRewards prize, int addCoinByBet = 0, Action? uncovered = null) =>
        Wait.Callback(closed =>
        {
            OpenPanelMangr.OpenUIGeneralAward(new RewardShow(prize, Uncover) { AddCoinByBet = addCoinByBet });

            void Uncover()
            {
                if (IsLive)
                    uncovered?.Invoke();
                closed();
            }
        });

    protected Wait DailyGift(Node target, Item_position source) =>
        Wait.Callback(given => Activity.ActivityDailyReward(target, Activity.TokenId, given, source));

    /// <summary>A panel that was left open into the next run would go on showing, and selling, what is no longer there.</summary>
    private void OnRunOpened(object? sender, EventArgs? args)
    {
        if (sender is int id && id == Activity.ActivityId && Activity.CheckOpen())
            CloseUIWindow(isAnimator: false);
    }

    protected override void OnLateUpdate()
    {
        if (!isRunning || Activity.GetCountDownTime() > TimeSpan.Zero)
            return;
        Shop?.Active = false;
        // A window would be refused under a guide, or leave its tip behind on the map.
        if (IsBusy || IsUnderWindow || NoviceGuideManager.Instance.IsRun)
            return;
        isRunning = false;
        GameActivitySystemManager.UpdateActivityById(Activity.FGameActivityData);
        OnTimeUp();
    }
}
