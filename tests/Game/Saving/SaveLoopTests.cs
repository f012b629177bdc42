/*
 * Exercises the repeating save pass and the two day changes that it carries out, one by local date
 * and one by UTC date. A test alters the shared records behind the Current properties, lets
 * simulated time pass through RunSavePass or Host, then compares memory with OnDisk. The UTC
 * change needs a server time first, which KnowServerTime supplies from the simulated clock.
 */
using Veltrane.Game.Activities;
using Veltrane.Game.Activities.CoinPusher;
using Veltrane.Game.Activities.StartBoxes;
using Veltrane.Game.Home;

namespace Veltrane.Tests.Game.Saving;

public class SaveLoopTests : SavedGameTest
{
    [Isolated]
    public void Changes_are_written_every_two_seconds_once_tracking_is_on()
    {
        Load();
        MapDataEntity.Current.LevelID = 2;
        // With IsUpdateChange still off, a pass leaves the store empty although the level has
        // changed.
        RunSavePass();
        Assert.Equal("", OnDisk(GameInterface.MapData));

        Saves.IsUpdateChange = true;
        // One frame runs with tracking on before the level becomes 3, so that this change has to
        // wait for a later pass.
        Host.Step();
        MapDataEntity.Current.LevelID = 3;
        Host.Run(1.9f);
        Assert.DoesNotContain("\"LevelID\":3", OnDisk(GameInterface.MapData));

        // 1.9 + 0.2 = 2.1 seconds, which takes the loop just past its two-second mark.
        Host.Run(0.2f);
        Assert.Contains("\"LevelID\":3", OnDisk(GameInterface.MapData));
        Assert.False(MapDataEntity.Current.IsChange);
        // The first is of all: what is missing later has been lost.
        Assert.NotEqual("", OnDisk(GameInterface.Vip));
    }

    [Isolated]
    public void A_pass_that_the_disk_refuses_is_made_up_by_the_next()
    {
        Start();
        // A folder that bears the preference file's name makes the write fail.
        var obstacle = Directory.CreateDirectory(Path.Combine(Host.ProfileFolder, Prefs.FileName));
        MapDataEntity.Current.LevelID = 3;
        RunSavePass();
        Assert.Contains("Could not save", LoggedText);

        obstacle.Delete();
        // The level is not set again here, so the failed pass must have left the change pending.
        RunSavePass();
        Assert.Contains("\"LevelID\":3", OnDisk(GameInterface.MapData));
    }

    [Isolated]
    public void The_local_day_follows_the_zone_and_clears_the_day_counts_on_disk_too()
    {
        // At 13 hours ahead of UTC, local midnight falls at 11:00 UTC, so the local date can
        // change while the UTC date stays the same.
        var zone = TimeZoneInfo.CreateCustomTimeZone("East", TimeSpan.FromHours(13), null, null);
        World.Start(new HeadlessHost { Zone = zone, ProfileFolder = Host.ProfileFolder });
        Start();
        KnowServerTime();
        RunSavePass();
        var utcDayStamp = PlayerDataEntity.Current.CrossDayTime;
        AdDataEntity.Current.AddViewNum(GameAdType.game_win, 2);
        CoinGetRvDataEntity.Current.SetGetFreeCoinOnce();
        CoinGetRvDataEntity.Current.SetGetRvCoinOnce();
        LifeGetRvDataEntity.Current.ShowRvOnce();
        MotivationalVideoData.Current.ViewNum = PlayerStageDataEntity.Current.CurDayGameCount = 1;

        // Local midnight lies between this skip of 59 minutes and the next of one, so the counts
        // must survive here and be cleared by the pass after that.
        Host.SkipTime(TimeSpan.FromMinutes(59));
        RunSavePass();
        Assert.DoesNotContain(0, DayCounts());

        Host.SkipTime(TimeSpan.FromMinutes(1));
        RunSavePass();
        Assert.All(DayCounts(), count => Assert.Equal(0, count));
        Assert.Contains("\"EveryDayViewNum\":{}", OnDisk(GameInterface.AdData));
        // An unchanged stamp shows that the reset came from the local day alone.
        Assert.Equal(utcDayStamp, PlayerDataEntity.Current.CrossDayTime);
    }

    /// <summary>
    /// An open activity loses its purchase mark on the new UTC day, while an ended one keeps it.
    /// The first pass runs without server time and must leave the mark alone in both cases.
    /// </summary>
    [Isolated]
    [Case(EActivityState.EActivityOpen, false)]
    [Case(EActivityState.EActivityEnd, true)]
    public void The_utc_day_waits_for_server_time_and_resets_an_open_push_coin_activity(
        EActivityState state,
        bool stillBought
    )
    {
        Start();
        var pusher = new PushCoinActivityData
        {
            ActivityId = 32,
            State = state,
            todayIsBuy = true,
        };
        ActivityEntity.Current.AddActivityData(pusher);
        RunSavePass();
        Assert.True(pusher.todayIsBuy);

        KnowServerTime();
        RunSavePass();
        Assert.Contains($"\"todayIsBuy\":{(stillBought ? "true" : "false")}", OnDisk(GameInterface.ActivityData));
    }

    /// <summary>
    /// With resetType 1 the 30 free minutes are added to what is left, so 10 becomes 40, but time
    /// that ran out 100 minutes ago counts as nothing and gives 30. With resetType 0 the 10 minutes
    /// stay as they are. The view count goes back to 0 in all three cases.
    /// </summary>
    [Isolated]
    [Case(1, -100, 30)]
    [Case(1, 10, 40)]
    [Case(0, 10, 10)]
    public void A_new_utc_day_adds_free_playing_time(int resetType, int minutesLeft, int expected)
    {
        ActivityCardGameStartC.SetRows(
            new()
            {
                [1] = new()
                {
                    activityId = 5,
                    resetType = resetType,
                    freeTime = 30,
                },
            }
        );
        Start();
        var now = NetTimeTool.Instance.GetNetTime();
        var record = new CardGameStartActivityData
        {
            ActivityId = 5,
            RemainingGameTime = now.AddMinutes(minutesLeft),
            EveryAutoViewNum = 2,
        };
        ActivityEntity.Current.AddActivityData(record);

        // The times are compared exactly, so no frame may run between reading now and this call.
        ActivityEntity.Current.CrossDayUtc();

        Assert.Equal((now.AddMinutes(expected), 0), (record.RemainingGameTime, record.EveryAutoViewNum));
    }

    private static void KnowServerTime() =>
        NetTimeTool.Instance.SetNetTime($"{TolvikTools.TotalMilliSeconds(Clock.UtcNow)}");

    /// <summary>
    /// Serves both the check that no count is 0 and the check that all are, so a count added here
    /// must also be raised in the test before time is skipped.
    /// </summary>
    private static int[] DayCounts() =>
        [
            AdDataEntity.Current.GetEveryDayViewNum(GameAdType.game_win),
            CoinGetRvDataEntity.Current.FreeCoinGetCount,
            CoinGetRvDataEntity.Current.WatchRVToGetCoinCount,
            LifeGetRvDataEntity.Current.WatchRVToGetLifeCount,
            MotivationalVideoData.Current.ViewNum,
            PlayerStageDataEntity.Current.CurDayGameCount,
        ];
}
