namespace Veltrane.Game.Core;

/// <summary>Hears an event. The sender is as often a plain value (an id, a flag) as the object that raised it.</summary>
public delegate void GameEventHandler(object? sender, EventArgs? args);

/// <summary>
/// The process-wide event bus. Handlers run at once, inside the raiser's call and in order of
/// registration; whoever registers a handler removes it when it goes away. An exception in one is reported, and stops
/// neither the others nor the raiser.
/// </summary>
public static class EventListenerManager
{
    private static readonly Dictionary<EGameEvet, GameEventHandler?> Events = [];

    /// <summary>Subscribes a handler. One that is already subscribed moves to the end of the order.</summary>
    public static void Register(EGameEvet type, GameEventHandler handler) =>
        Events[type] = Events.GetValueOrDefault(type) - handler + handler;

    public static void Remove(EGameEvet type, GameEventHandler handler)
    {
        if (Events.TryGetValue(type, out var handlers))
            Events[type] = handlers - handler;
    }

    /// <summary>Subscribes a table of handlers.</summary>
    public static void Register(IEnumerable<(EGameEvet Type, GameEventHandler Handler)> handlers)
    {
        foreach (var (type, handler) in handlers)
            Register(type, handler);
    }

    public static void Remove(IEnumerable<(EGameEvet Type, GameEventHandler Handler)> handlers)
    {
        foreach (var (type, handler) in handlers)
            Remove(type, handler);
    }

    public static void Trigger(EGameEvet type, object? obj, EventArgs? args = null)
    {
        foreach (var handler in Delegate.EnumerateInvocationList(Events.GetValueOrDefault(type)))
        {
            try
            {
                handler(obj, args);
            }
            catch (Exception fault)
            {
                Log.Fault(fault);
            }
        }
    }

    /// <summary>Raises an event without data, and logs it if nobody has ever listened.</summary>
    public static void Trigger(EGameEvet type)
    {
        if (Events.ContainsKey(type))
            Trigger(type, null);
        else
            DebugEx.Log($"无此事件：{type}, 没有监听者。");
    }
}
