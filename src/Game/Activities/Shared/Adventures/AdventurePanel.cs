using Veltrane.Game.Map;

namespace Veltrane.Game.Activities;

/// <summary>
/// The panel of an adventure. It holds the activity's game mode for as long as it is open, and plays one show at a
/// time, during which its levels cannot be entered.
/// </summary>
public abstract class AdventurePanel<TSystem> : ActivityPanel<TSystem>
    where TSystem : BaseGameActivitySystem, IAdventure
{
    /// <summary>Starts a level, and is grey during a show. The template may leave it out.</summary>
    protected Button LevelButton = null!;

    private Routine? show;

    /// <summary>A show is under way.</summary>
    public bool IsPerforming => show is { IsOver: false };

    protected override bool IsBusy => IsPerforming;

    public override void CloseUIWindow(bool isAnimator = true, Action? closeFinish = null, bool isLoadind = true)
    {
        show?.Stop();
        Activity.LeaveMode();
        base.CloseUIWindow(isAnimator: false, closeFinish, isLoadind);
    }

    protected sealed override void Show(object?[] param)
    {
        Activity.EnterMode();
        Lay();
        Perform(Open());
    }

    protected override void OnUpdate() => LevelButton.Alive()?.Interactable = !IsPerforming;

    /// <summary>Fills the panel with what the player saw last.</summary>
    protected abstract void Lay();

    /// <summary>Shows what has happened since, such as a win. It plays only while the activity runs.</summary>
    protected abstract IEnumerable<Wait> Arrive();

    protected void Perform(IEnumerable<Wait> steps) => show = StartRoutine(steps);

    /// <summary>The title, the time left and the way out.</summary>
    protected Node Heading(string titleKey, Tone tone) =>
        Kit.Layer(
            "Heading",
            Kit.Ribbon(titleKey, 580, tone).Pin(Edge.Top, 0, -4),
            pkUIBtnCoin.Build().Pin(Edge.TopLeft, 22, -14),
            Kit.Countdown(190).Pin(Edge.TopLeft, 24, -78).Into(out TimeLeft),
            // The last prize is followed by word that it was the last.
            Kit.CloseButton(() => CloseUIWindow())
                .With(new BusyGrey(() => IsPerforming && Activity.State == EActivityState.EActivityHide))
                .Pin(Edge.TopRight, -20, -16)
        );

    /// <summary>The last prize has been won, so the activity goes for the rest of its time.</summary>
    protected void Finish()
    {
        Activity.HideActivity();
        OpenPanelMangr.OpenUIGeneralActivityOverPanel(Activity.ActivityId, () => CloseUIWindow());
    }

    private IEnumerable<Wait> Open()
    {
        var wasRunning = Activity.CheckOpen();

        // After a level the panel opens while the map is still loading behind its curtain.
        yield return Wait.Until(() => MapPanel.IsMapLoadFinish && !LoadingManager.Instance.IsShown);
        if (wasRunning)
            yield return Wait.For(Arrive());
        else
            OnTimeUp();
    }
}
