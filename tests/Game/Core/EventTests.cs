/*
 * Pins down the order and timing of the two ways of calling listeners, and when the log writes.
 * Each handler appends its letter to a string, so one comparison shows who was called, in which
 * order and with what. Handlers also change the list during a call, which the bus and the signal
 * treat differently.
 */
namespace Veltrane.Tests.Game.Core;

public class EventTests : WorldTest
{
    [Fact]
    public void The_bus_holds_a_handler_once_and_calls_the_list_as_it_stood()
    {
        const EGameEvet Event = EGameEvet.TTestEvent;
        var calls = "";
        void A(object? sender, EventArgs? args) => calls += $"A{sender}";
        void C(object? sender, EventArgs? args) => calls += "C";
        void B(object? sender, EventArgs? args)
        {
            calls += "B";
            EventListenerManager.Remove(Event, B);
            EventListenerManager.Register(Event, C);
        }

        EventListenerManager.Register(Event, A);
        EventListenerManager.Register(Event, B);
        // Registering A again moves it behind B, so the first call gives B, A1. C, added
        // meanwhile, waits for the second call, which gives A, C.
        EventListenerManager.Register(Event, A);
        EventListenerManager.Trigger(Event, 1);
        EventListenerManager.Trigger(Event);

        Assert.Equal("BA1AC", calls);
    }

    [Fact]
    public void A_signal_calls_the_newest_listener_first_and_skips_one_removed_meanwhile()
    {
        RAction<int>? signal = null;
        var calls = "";
        void A(int value) => calls += $"A{value}";
        void B(int value) => calls += "B";
        void C(int value)
        {
            calls += "C";
            signal -= B;
            signal -= C;
        }

        signal -= A;
        // The second A is ignored and keeps its old place. Going from the newest, C runs, B has
        // just been removed, then A runs.
        signal = signal + A + B + C + A;
        signal.Dispatch(1);
        signal.Dispatch(2);

        Assert.Equal("CA1A2", calls);
    }

    [Isolated]
    public void The_log_is_silent_until_it_is_switched_on()
    {
        // With the log off, even a format that lacks an argument must neither throw nor write.
        DebugEx.LogError("{1}", "too few arguments");
        EventListenerManager.Trigger(EGameEvet.TTestEvent1);
        Assert.Empty(Host.Logged);

        GameSetting.Instance.EnableLog = true;
        Step(12);
        // Without arguments the text is not formatted, so the braces survive. The prefix 12
        // matches the steps run.
        DebugEx.Log("{x}");
        DebugEx.Log("{0}", 5);
        EventListenerManager.Trigger(EGameEvet.TTestEvent1, null);
        EventListenerManager.Trigger(EGameEvet.TTestEvent1);

        Assert.Equal(
            ["12:{x}", "5", "12:无此事件：TTestEvent1, 没有监听者。"],
            Host.Logged.Select(line => line.Message)
        );
    }
}
