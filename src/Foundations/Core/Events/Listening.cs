using System.Runtime.CompilerServices;

namespace Veltrane.Game.Core;

/// <summary>
/// How a component listens to the event bus: with one call, which holds until the component is next disabled or
/// destroyed. Asking twice for the same handler subscribes it once.
/// </summary>
public static class Listening
{
    private static readonly ConditionalWeakTable<Component, Subscriptions> ByComponent = [];

    public static void Listen(this Component listener, EGameEvet type, GameEventHandler handler) =>
        Of(listener).Add(type, handler, handler);

    /// <summary>For a handler that needs neither sender nor arguments.</summary>
    public static void Listen(this Component listener, EGameEvet type, Action handler) =>
        Of(listener).Add(type, handler, (_, _) => handler());

    /// <summary>For a handler that serves several events.</summary>
    public static void Listen(this Component listener, Action handler, params ReadOnlySpan<EGameEvet> types)
    {
        foreach (var type in types)
            listener.Listen(type, handler);
    }

    public static void Listen(this Component listener, IEnumerable<(EGameEvet Type, GameEventHandler Handler)> handlers)
    {
        foreach (var (type, handler) in handlers)
            listener.Listen(type, handler);
    }

    /// <summary>Ends the component's listening early: to one event, or to all.</summary>
    public static void StopListening(this Component listener, EGameEvet? type = null)
    {
        if (ByComponent.TryGetValue(listener, out var subscriptions))
            subscriptions.Remove(type);
    }

    private static Subscriptions Of(Component listener)
    {
        if (ByComponent.TryGetValue(listener, out var subscriptions))
            return subscriptions;

        ByComponent.Add(listener, subscriptions = new Subscriptions());
        listener.AtNextDisable(() =>
        {
            listener.StopListening();
            ByComponent.Remove(listener);
        });
        return subscriptions;
    }

    private sealed class Subscriptions
    {
        private readonly Dictionary<(EGameEvet Type, Delegate Asked), GameEventHandler> registered = [];

        public void Add(EGameEvet type, Delegate asked, GameEventHandler handler)
        {
            registered.TryAdd((type, asked), handler);
            EventListenerManager.Register(type, registered[(type, asked)]);
        }

        public void Remove(EGameEvet? type)
        {
            foreach (var (key, handler) in registered.Where(entry => type == null || entry.Key.Type == type))
            {
                EventListenerManager.Remove(key.Type, handler);
                registered.Remove(key);
            }
        }
    }
}
