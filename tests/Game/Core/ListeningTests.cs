/*
 * Checks that a component's subscription ends with the component, whether its node is switched off
 * or destroyed.
 */
namespace Veltrane.Tests.Game.Core;

public sealed class ListeningTests
{
    [Isolated]
    [Case(true)]
    [Case(false)]
    public void A_component_hears_an_event_once_until_it_is_disabled_or_destroyed(bool isDestroyed)
    {
        var listener = new Counter();
        var node = new Node("Listener").With(listener).Spawn();
        listener.Listen(EGameEvet.GameToHome, listener.Count);
        // The same handler is added twice on purpose: Heard would reach 2 on the first trigger if
        // both were kept.
        listener.Listen(EGameEvet.GameToHome, listener.Count);
        EventListenerManager.Trigger(EGameEvet.GameToHome);

        if (isDestroyed)
            node.DestroyNow();
        else
            node.Active = false;
        // Nobody unsubscribes by hand, so a count still at 1 shows that the component did so
        // itself.
        EventListenerManager.Trigger(EGameEvet.GameToHome);

        Assert.Equal(1, listener.Heard);
    }

    private sealed class Counter : Component
    {
        public int Heard { get; private set; }

        public void Count() => Heard++;
    }
}
