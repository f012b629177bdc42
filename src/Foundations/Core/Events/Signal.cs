namespace Veltrane.Game.Core;

/// <summary>
/// A signal from one object to a few known listeners. Listeners subscribe with <c>+=</c> and leave
/// with <c>-=</c>, also while the field is still null; each is held once, and the newest hears first.
/// </summary>
public abstract class Signal<TListener>
    where TListener : Delegate
{
    private readonly List<TListener> listeners = [];

    public bool IsHeard => listeners.Count > 0;

    protected static TSignal With<TSignal>(TSignal? signal, TListener listener)
        where TSignal : Signal<TListener>, new()
    {
        signal ??= new();
        if (!signal.listeners.Contains(listener))
            signal.listeners.Add(listener);
        return signal;
    }

    protected static TSignal Without<TSignal>(TSignal? signal, TListener listener)
        where TSignal : Signal<TListener>, new()
    {
        signal ??= new();
        signal.listeners.Remove(listener);
        return signal;
    }

    /// <summary>Calls the listeners, skipping any that an earlier one has removed meanwhile.</summary>
    protected void CallEach(Action<TListener> call)
    {
        TListener[] snapshot = [.. listeners];
        for (var i = snapshot.Length - 1; i >= 0; i--)
        {
            if (listeners.Contains(snapshot[i]))
                call(snapshot[i]);
        }
    }
}
