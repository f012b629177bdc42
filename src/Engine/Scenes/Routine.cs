namespace Veltrane.Engine.Scenes;

/// <summary>A procedure that spans steps by yielding what it waits for. Every wait lasts at least one step.</summary>
public sealed class Routine : ScheduledWork
{
    private readonly Stack<IEnumerator<Wait>> callStack = [];
    private Wait wait;
    private long waitFrame;
    private double waitStart;

    internal Routine(Component owner, IEnumerable<Wait> steps)
        : base(owner) => callStack.Push(steps.GetEnumerator());

    internal override void Tick()
    {
        if (Clock.Frame != waitFrame && Clock.ExactTime - waitStart >= wait.Duration - Clock.Tolerance)
            Resume();
    }

    internal void Resume()
    {
        try
        {
            if (wait.Condition?.Invoke() ?? true)
                RunToNextWait();
        }
        catch (Exception exception)
        {
            Stop();
            Log.Fault(exception);
        }
    }

    private void RunToNextWait()
    {
        while (!IsOver && callStack.TryPeek(out var steps))
        {
            if (!steps.MoveNext())
                callStack.Pop();
            else if (steps.Current.Inner is { } inner)
                callStack.Push(inner.GetEnumerator());
            else
            {
                wait = steps.Current;
                (waitFrame, waitStart) = (Clock.Frame, Clock.ExactTime);
                return;
            }
        }
        Stop();
    }
}

/// <summary>What a routine yields.</summary>
public readonly struct Wait
{
    public static Wait Frame => default;

    internal float Duration { get; private init; }

    internal Func<bool>? Condition { get; private init; }

    internal IEnumerable<Wait>? Inner { get; private init; }

    public static Wait Seconds(float seconds) => new() { Duration = seconds };

    public static Wait Until(Func<bool> condition) => new() { Condition = condition };

    /// <summary>Starts something now, and waits until it has called the action that it is given.</summary>
    public static Wait Callback(Action<Action> start)
    {
        var isDone = false;
        start(() => isDone = true);
        return Until(() => isDone);
    }

    /// <summary>Runs other steps as part of this routine.</summary>
    public static Wait For(IEnumerable<Wait> steps) => new() { Inner = steps };

    public static Wait For(Routine routine) => Until(() => routine.IsOver);
}
