namespace Veltrane.Game.Guides;

/// <summary>A step that points at something on the board and waits. One that finds nothing to show goes straight on.</summary>
/// <param name="ends">The events that end the step.</param>
public abstract class GuideStepState(params EGameEvet[] ends) : StateBehaviour
{
    private bool isWaiting;

    protected GuideStepState()
        : this(EGameEvet.Guide_uiContinue) { }

    /// <summary>What attribution is told when the tip is shown.</summary>
    protected virtual EAfDottingType? Attribution => null;

    public sealed override void OnEnter(Animator animator, State state)
    {
        DebugEx.Log($"进入引导ID{GuideFsm.CurGuideData?.id}");
        isWaiting = true;
        foreach (var end in ends)
            EventListenerManager.Register(end, Next);

        if (Prepare() is not { } tip)
        {
            Next(this, null);
            return;
        }
        EventListenerManager.Trigger(EGameEvet.Guide_uiShowTips_merge, this, tip);
        if (Attribution is { } shown)
            GameDotting.SetAfDotting(shown);
    }

    public sealed override void OnExit(Animator animator, State state)
    {
        foreach (var end in ends)
            EventListenerManager.Remove(end, Next);
        Leave();
    }

    /// <summary>The current step's text as a tip that a tap dismisses.</summary>
    protected static GuideMergeEventData WeakTip(Vector3 at, object?[]? arguments = null) =>
        new(GuideFsm.CurStepData?.language, showButton: true, at, at, arguments);

    /// <summary>Lifts what the step is about above the mask, and says what to show; null if it is not there.</summary>
    protected abstract GuideMergeEventData? Prepare();

    /// <summary>The player has done the step.</summary>
    protected virtual void Done() { }

    /// <summary>The machine leaves the step, done or not.</summary>
    protected virtual void Leave() { }

    private void Next(object? sender, EventArgs? args)
    {
        if (!isWaiting || !GuideFsm.IsRun)
            return;
        isWaiting = false;
        GuideFsm.ChangeCondition(GuideFsm.CurStepData?.nextID ?? (int)GuideFsmCondition.Close);
        EventListenerManager.Trigger(EGameEvet.Guide_uiCloseTips, this);
        Done();
    }
}
