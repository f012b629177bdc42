namespace Veltrane.Engine.Scenes;

public abstract partial class Component
{
    private List<Routine>? routines;
    private List<TimedCall>? calls;

    /// <summary>
    /// Runs <paramref name="steps"/> up to its first wait, and the rest in later steps. It ends when the node is
    /// switched off or the component is destroyed, and does not begin on a node that is off.
    /// </summary>
    public Routine StartRoutine(IEnumerable<Wait> steps)
    {
        var routine = new Routine(this, steps);
        if (!Node.ActiveInTree)
        {
            routine.Stop();
            return routine;
        }
        (routines ??= []).RemoveAll(static other => other.IsOver);
        routines.Add(routine);
        Scheduler.Add(routine);
        routine.Resume();
        return routine;
    }

    public void StopRoutines() => routines?.ForEach(static routine => routine.Stop());

    /// <summary>Calls once after a delay in game time, also while the node is off, but not once it is destroyed.</summary>
    public TimedCall CallAfter(float seconds, Action action) => Schedule(new TimedCall(this, action, seconds, null));

    /// <summary>Like <see cref="CallAfter"/>, and then again every <paramref name="period"/> seconds.</summary>
    public TimedCall CallEvery(float firstDelay, float period, Action action) =>
        Schedule(new TimedCall(this, action, firstDelay, period));

    /// <summary>Cancels the pending calls of one method, or all of them.</summary>
    public void CancelCalls(Action? action = null)
    {
        foreach (var call in calls ?? [])
        {
            if (action == null || call.Action == action)
                call.Stop();
        }
    }

    public bool IsCallPending(Action action) => calls?.Exists(call => !call.IsOver && call.Action == action) ?? false;

    private TimedCall Schedule(TimedCall call)
    {
        (calls ??= []).RemoveAll(static other => other.IsOver);
        calls.Add(call);
        Scheduler.Add(call);
        return call;
    }
}
