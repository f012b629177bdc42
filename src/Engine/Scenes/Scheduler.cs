namespace Veltrane.Engine.Scenes;

/// <summary>Something that a component has asked to happen in a later step.</summary>
public abstract class ScheduledWork(Component owner)
{
    private bool stopped;

    public bool IsOver => stopped || owner.Destroyed;

    public void Stop() => stopped = true;

    internal abstract void Tick();
}

/// <summary>A delayed or repeating call.</summary>
public sealed class TimedCall(Component owner, Action action, float delay, float? period) : ScheduledWork(owner)
{
    private readonly long askedInFrame = Clock.Frame;
    private double due = Clock.ExactTime + delay;

    internal Action Action => action;

    internal override void Tick()
    {
        if (Clock.Frame == askedInFrame || Clock.ExactTime < due - Clock.Tolerance)
            return;
        if (period is { } seconds)
            due += seconds;
        else
            Stop();
        Guard.Run(action);
    }
}

/// <summary>Runs routines and timed calls, in the order in which they were asked for.</summary>
internal static class Scheduler
{
    private static readonly List<ScheduledWork> Work = [];

    public static void Add(ScheduledWork work) => Work.Add(work);

    public static void Step()
    {
        for (int i = 0, count = Work.Count; i < count; i++)
        {
            if (!Work[i].IsOver)
                Work[i].Tick();
        }
        Work.RemoveAll(static work => work.IsOver);
    }

    public static void Reset() => Work.Clear();
}
