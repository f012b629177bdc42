/*
 * Drives the server clock and the countdown timers by moving the world's time on with SkipTime and
 * Run, then checks what they report and when their callbacks fire.
 */
namespace Veltrane.Tests.Game.Core;

public class ClockTests : WorldTest
{
    [Isolated]
    public void Only_a_valid_stamp_sets_the_server_time_and_a_later_login_keeps_it()
    {
        World.Start(
            new HeadlessHost { Zone = TimeZoneInfo.CreateCustomTimeZone("East", TimeSpan.FromHours(3), null, null) }
        );
        var clock = NetTimeTool.Instance;
        // None of these sets the time: the ten digits are too short, and the last text has
        // thirteen characters like a valid stamp but no digits.
        foreach (var stamp in (string?[])[null, "", "1700000000", "not a number!"])
            clock.SetNetTime(stamp);
        Assert.Equal((false, Clock.UtcNow), (clock.IsGetNetDone, clock.GetNetTime()));

        clock.SetNetTime("1700000000000");
        ((HeadlessHost)World.Host).SkipTime(TimeSpan.FromSeconds(90));
        // Init must keep the time already set: the stamp is 22:13:20 UTC, and the 90 skipped
        // seconds make it 22:14:50.
        clock.Init();

        Assert.Equal((true, new DateTime(2023, 11, 14, 22, 14, 50)), (clock.IsGetNetDone, clock.GetNetTime()));
        // At UTC+3 it is already 01:14:50 on the 15th, so the local day began at that date's
        // midnight.
        Assert.Equal(
            new DateTimeOffset(2023, 11, 15, 0, 0, 0, TimeSpan.FromHours(3)).ToUnixTimeSeconds(),
            clock.GetLocalMorningTimeStamp()
        );
    }

    [Isolated]
    public void A_countdown_fires_once_below_zero_and_a_unique_one_refuses_a_twin_until_then()
    {
        var clocks = new Node().Spawn().Add<TimerCountDownManager>();
        var fired = 0;
        int Add() =>
            clocks.AddClock(TimeSpan.FromSeconds(3), () => fired++, EventType.CoinRvRewardCD, ActionType.Unique);

        Assert.Equal((1001, -1), (Add(), Add()));
        Run(2.5f);
        Assert.Equal((0, TimeSpan.Zero), (fired, clocks.GetTimerCountByEventType(1001)));
        Run(1);
        Assert.Equal((1, TimeSpan.MaxValue), (fired, clocks.GetSingleTimerCountByEventType(EventType.CoinRvRewardCD)));

        // The refused twin used up no id, so the next clock gets 1002.
        Assert.Equal(1002, Add());
        clocks.RemoveClock(1002);
        Run(10);
        Assert.Equal(1, fired);
    }
}
