/*
 * Checks when activities run. ActivityPhase.Of derives a phase from the calendar row, the player's
 * record, the level and the time, and ActivityRota.RunAt turns a repeating plan into the dates of
 * one run. Both get the current time as an argument, so the cases do not depend on the real clock.
 */
using Veltrane.Game.Activities;
using Veltrane.Game.Activities.Balloons;
using static Veltrane.Game.Activities.EActivityState;
using static Veltrane.Game.Activities.GameActivityState;

namespace Veltrane.Tests.Game.Activities;

public class CalendarTests
{
    private static readonly DateTime Opens = new(2027, 3, 1, 0, 0, 0, DateTimeKind.Utc);

    /// <summary>The row is open for 48 hours from level 30, and is kept for 24 more.</summary>
    [Theory]
    [InlineData(null, false, 30, -1, NotOpen)]
    [InlineData(null, false, 30, 0, Non)]
    [InlineData(null, false, 29, 1, NotOpen)]
    [InlineData(null, false, 30, 1, CanOpened)]
    [InlineData(null, false, 30, 48, Non)]
    [InlineData(EActivityOpen, false, 30, -1, Ending)]
    [InlineData(EActivityOpen, false, 30, 48, Opening)]
    [InlineData(EActivityOpen, false, 30, 48.01, Ending)]
    [InlineData(EActivityOpen, true, 30, 48.01, EndingKeep)]
    [InlineData(EActivityEndRetain, true, 30, 71.99, EndingKeep)]
    [InlineData(EActivityEndRetain, true, 30, 72, Ending)]
    [InlineData(EActivityHide, true, 30, 47, Hide)]
    [InlineData(EActivityHide, true, 30, 48, Ending)]
    [InlineData(EActivityEnd, true, 30, 1, CanOpened)]
    [InlineData(EActivityEnd, true, 30, 49, Ending)]
    public void The_phase_follows_the_record_the_level_and_the_hour(
        EActivityState? state,
        bool wasEntered,
        int level,
        double hour,
        GameActivityState phase
    )
    {
        // A null state stands for a player without a record, which differs from one whose record
        // has ended.
        var record = state is { } known
            ? new BalloonActivityData { State = known, EntryClick = wasEntered ? 1 : 0 }
            : null;

        // The limits are not alike: at hour 48 exactly a new record can no longer be opened, but
        // an open one still runs. After that it is kept only if it was entered, and hour 72
        // already ends that. An ended record can be opened again while the row is open.
        Assert.Equal(phase, ActivityPhase.Of(Row(), record, level, Opens.AddHours(hour)));
    }

    [Fact]
    public void A_row_that_is_switched_off_or_has_no_readable_level_does_not_run()
    {
        // The level text is changed after Row has called InitData, and it still takes effect.
        var (off, garbled, now) = (Row(), Row(), Opens.AddHours(1));
        (off.switchState, garbled.openParam) = (0, "soon");

        Assert.Equal(NotOpen, ActivityPhase.Of(off, null, 30, now));
        // Switching a row off ends an activity that is already running, even in the middle of its
        // hours.
        Assert.Equal(Ending, ActivityPhase.Of(off, new BalloonActivityData { State = EActivityOpen }, 30, now));
        Assert.Equal(Non, ActivityPhase.Of(garbled, null, 30, now));
    }

    /// <summary>The plan runs on days 3 to 5 and 20 to 28; all figures are days since the epoch.</summary>
    [Theory]
    [InlineData(0, 2, 5)]
    [InlineData(4.9, 2, 5)]
    [InlineData(5, 19, 28)]
    [InlineData(28, 30, 33)]
    [InlineData(2800 + 27.9, 2819, 2828)]
    [InlineData(-1, -9, 0)]
    public void The_rota_gives_the_run_that_is_on_or_else_the_next(double now, int open, int close)
    {
        // Days in a plan count from 1 and include the last, so 3 to 5 means offsets 2 up to 5,
        // with 5 outside. The plan repeats every 28 days: at day 28 the next run opens at 28 + 2,
        // and at day -1 the run that is on opened at 19 - 28 = -9.
        var plan = new FActivityRotaData { Runs = [new() { first = 3, last = 5 }, new() { first = 20, last = 28 }] };
        var epoch = ActivityRota.Epoch;

        Assert.Equal((epoch.AddDays(open), epoch.AddDays(close)), ActivityRota.RunAt(plan, epoch.AddDays(now)));
    }

    [Theory]
    [InlineData(10, "2027-07-04", "2027-10-21")]
    [InlineData(10, "2027-11-30", "2028-10-19")]
    [InlineData(12, "2027-12-30", "2028-01-13")]
    [InlineData(12, "2028-02-01", "2028-12-14")]
    public void A_seasonal_activity_waits_for_its_two_months(int season, string now, string open)
    {
        // The openings keep the rhythm of 28 days, and those outside the season are skipped.
        // Season 12 reaches over the new year: late in December the next run is in January, but
        // from February on the wait lasts until December.
        var plan = new FActivityRotaData { Runs = [new() { first = 18, last = 22 }], season = season };

        Assert.Equal(DateTime.Parse(open), ActivityRota.RunAt(plan, DateTime.Parse(now)).Open);
    }

    private static FGameActivityData Row()
    {
        var row = new FGameActivityData
        {
            switchState = 1,
            openType = 1,
            openParam = "30",
            openTimeType = 1,
            openTime = "2027-03-01",
            closeTime = "2027-03-03T02:00:00+02:00",
            endKeepTime = 24,
        };
        row.InitData();
        return row;
    }
}
