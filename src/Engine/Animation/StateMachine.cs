namespace Veltrane.Engine.Animation;

/// <summary>
/// The states and transitions that an <see cref="Animator"/> runs. The first state added is the entry. Behaviours
/// keep their own fields, so each animator gets a machine of its own.
/// </summary>
public sealed class StateMachine(string name = "Base")
{
    private readonly List<State> states = [];

    public string Name => name;

    public IReadOnlyList<State> States => states;

    /// <summary>Every state name that a transition leads to.</summary>
    public IEnumerable<string> Destinations =>
        states.SelectMany(state => state.Transitions).Concat(FromAnyState).Select(transition => transition.To);

    internal List<Transition> FromAnyState { get; } = [];

    public State Add(string stateName, params StateBehaviour[] behaviours) => Add(stateName, null, behaviours);

    public State Add(string stateName, Clip? clip, params StateBehaviour[] behaviours)
    {
        var state = new State(stateName, clip, behaviours);
        states.Add(state);
        return state;
    }

    /// <summary>A transition out of every other state. These are tried before a state's own.</summary>
    public StateMachine FromAny(string to, params When[] conditions)
    {
        FromAnyState.Add(new Transition(to, conditions));
        return this;
    }

    /// <summary>Whether any state carries a behaviour of this type.</summary>
    public bool Has<TBehaviour>() => states.Exists(state => state.Behaviours.OfType<TBehaviour>().Any());

    public State? Find(string stateName) => states.Find(state => state.Name == stateName);
}

/// <summary>One state of a machine, with its clip, its behaviours and its ways out, which are tried in order.</summary>
public sealed class State(string name, Clip? clip, StateBehaviour[] behaviours)
{
    public string Name => name;

    public Clip? Clip => clip;

    /// <summary>The clip's length, or what <see cref="Lasting"/> gave.</summary>
    public float Length { get; private set; } = clip?.Length ?? 0;

    internal StateBehaviour[] Behaviours => behaviours;

    internal List<Transition> Transitions { get; } = [];

    internal bool HasTimedExit { get; private set; }

    /// <summary>Gives a state without a clip a length.</summary>
    public State Lasting(float seconds)
    {
        Length = seconds;
        return this;
    }

    /// <summary>Leaves as soon as all the conditions hold.</summary>
    public State To(string next, params When[] conditions)
    {
        Transitions.Add(new Transition(next, conditions));
        return this;
    }

    /// <summary>Leaves once the state has run its length and all the conditions hold.</summary>
    public State Then(string next, params When[] conditions) => ToAfter(1, next, conditions);

    /// <summary>Leaves once the state has run a fraction of its length and all the conditions hold.</summary>
    public State ToAfter(float exitTime, string next, params When[] conditions)
    {
        Transitions.Add(new Transition(next, conditions, exitTime));
        HasTimedExit = true;
        return this;
    }
}

/// <summary>A condition on one parameter. Parameters that were never written are 0, false and not fired.</summary>
public readonly record struct When(string Parameter, int Value, bool Consumes = false)
{
    public static When Is(string parameter, int value) => new(parameter, value);

    public static When Is(string parameter, bool value) => new(parameter, value ? 1 : 0);

    /// <summary>A trigger, which the transition uses up.</summary>
    public static When Fired(string trigger) => new(trigger, 1, Consumes: true);
}

internal sealed record Transition(string To, When[] Conditions, float ExitTime = 0);

/// <summary>Logic that sits on a state. <see cref="OnUpdate"/> runs on the steps after the one that entered it.</summary>
public abstract class StateBehaviour
{
    public virtual void OnEnter(Animator animator, State state) { }

    public virtual void OnUpdate(Animator animator, State state) { }

    public virtual void OnExit(Animator animator, State state) { }
}
