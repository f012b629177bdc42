namespace Veltrane.Engine.Animation;

/// <summary>
/// Runs a state machine. Writing a parameter or asking for a state changes nothing at once: the machine takes at
/// most one transition at its next evaluation. Switching the node off forgets the state and the parameters without
/// an exit call, so a pooled object starts afresh.
/// </summary>
public sealed class Animator(StateMachine machine) : AnimatedComponent
{
    private readonly Dictionary<string, int> parameters = [];
    private (State State, float Fraction)? requested;
    private ClipPlayback? playback;
    private float timeInState;
    private bool mustTestConditions;

    public StateMachine Machine => machine;

    /// <summary>The current state; null before the first evaluation.</summary>
    public State? State { get; private set; }

    /// <summary>The time in the current state over its length. It keeps growing past 1.</summary>
    public float Progress => State is { Length: > 0 } ? timeInState / State.Length : 1;

    public override IEnumerable<Clip> Clips => machine.States.Select(state => state.Clip).OfType<Clip>();

    public bool IsIn(string stateName) => State?.Name == stateName;

    public int GetInt(string parameter) => parameters.GetValueOrDefault(parameter);

    public void Set(string parameter, int value)
    {
        parameters[parameter] = value;
        mustTestConditions = true;
    }

    public void Set(string parameter, bool value) => Set(parameter, value ? 1 : 0);

    public void Fire(string trigger) => Set(trigger, true);

    /// <summary>Goes to a state at the next evaluation, whatever the transitions say; the current one starts again.</summary>
    public void Play(string stateName, float fromFraction = 0) => requested = (StateNamed(stateName), fromFraction);

    protected override void OnDisable()
    {
        if (Node.ActiveInTree)
            return;
        (State, playback, requested) = (null, null, null);
        parameters.Clear();
    }

    private protected override void Evaluate(float seconds)
    {
        var isFirst = State == null;
        if (requested is var (state, fraction))
        {
            requested = null;
            Enter(state, fraction);
            return;
        }
        if (isFirst)
            Enter(machine.States[0]);
        else
        {
            timeInState += seconds;
            playback?.Advance(seconds);
        }

        if (State is not { } current)
            return;
        if (TakeTransition(current) is { } next)
            Enter(StateNamed(next.To));
        else if (!isFirst)
            Notify(current, static call => call.Behaviour.OnUpdate(call.Animator, call.State));
    }

    private Transition? TakeTransition(State current)
    {
        if (!mustTestConditions && !current.HasTimedExit)
            return null;
        var open =
            (mustTestConditions ? FirstOpen(machine.FromAnyState, except: current.Name) : null)
            ?? FirstOpen(current.Transitions);
        mustTestConditions = false;
        foreach (var condition in open?.Conditions ?? [])
        {
            if (condition.Consumes)
                parameters.Remove(condition.Parameter);
        }
        return open;
    }

    private Transition? FirstOpen(List<Transition> transitions, string? except = null)
    {
        foreach (var transition in transitions)
        {
            if (transition.To != except && IsOpen(transition))
                return transition;
        }
        return null;
    }

    private bool IsOpen(Transition transition)
    {
        foreach (var condition in transition.Conditions)
        {
            if (GetInt(condition.Parameter) != condition.Value)
                return false;
        }
        return timeInState >= transition.ExitTime * State!.Length - Clock.Tolerance;
    }

    private void Enter(State next, float fraction = 0)
    {
        playback?.Settle();
        if (State is { } previous)
        {
            Notify(previous, static call => call.Behaviour.OnExit(call.Animator, call.State));
            // An exit behaviour may have put the object back in its pool.
            if (State == null)
                return;
        }

        (State, timeInState, mustTestConditions) = (next, fraction * next.Length, true);
        playback = next.Clip is { } clip ? new ClipPlayback(clip, Node, clip.Loops, fraction) : null;
        playback?.Advance(0);
        Notify(next, static call => call.Behaviour.OnEnter(call.Animator, call.State));
    }

    private void Notify(State state, Action<(StateBehaviour Behaviour, Animator Animator, State State)> callback)
    {
        foreach (var behaviour in state.Behaviours)
            Guard.Run(callback, (behaviour, this, state));
    }

    private State StateNamed(string name) =>
        machine.Find(name) ?? throw new ArgumentException($"{Node.Path} has no state \"{name}\".");
}
