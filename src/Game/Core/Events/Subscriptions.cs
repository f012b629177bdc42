namespace Veltrane.Game.Core;

/// <summary>The handlers that one listener has put on the event bus, so that it can take them all off again.</summary>
public sealed class Subscriptions
{
    private readonly List<(EGameEvet Type, GameEventHandler Handler)> handlers = [];

    public void Add(EGameEvet type, GameEventHandler handler)
    {
        handlers.Add((type, handler));
        EventListenerManager.Register(type, handler);
    }

    /// <summary>For a handler that needs neither sender nor arguments, and may serve several events.</summary>
    public void Add(Action handler, params ReadOnlySpan<EGameEvet> types)
    {
        foreach (var type in types)
            Add(type, (_, _) => handler());
    }

    public void Clear()
    {
        handlers.ForEach(entry => EventListenerManager.Remove(entry.Type, entry.Handler));
        handlers.Clear();
    }
}
