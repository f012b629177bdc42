/*
 * Checks when an activity announces itself, reminds the player, opens its own panel and hands out
 * its daily gift. A small activity, Fair, is put into the config tables and registered with the
 * manager, so the shared logic in its base class runs without the rules of any particular
 * activity. Prepare has to come before StartUp, because the windows are decided on arrival; Arrive
 * does both in that order. Several journeys then drop the popups and trigger one rule by hand.
 */
using Veltrane.Game.Activities;
using Veltrane.Game.Activities.Balloons;
using Veltrane.Game.Activities.RankWheel;
using Veltrane.Game.Battle;
using Veltrane.Game.Home;

namespace Veltrane.Tests.Journeys.Activities;

/// <summary>The windows that an activity opens by itself, on an activity made up for the purpose.</summary>
public class ReminderJourneys
{
    /// <summary>
    /// The config row, the reminder row and the registration all use this id and have to agree.
    /// </summary>
    private const int Id = 900;
    private const int MinutesInDay = 24 * 60;

    private static readonly DateTime Opens = new(2027, 3, 3, 0, 0, 0, DateTimeKind.Utc);

    [Journey(Launches = 2, MinutesBetweenLaunches = MinutesInDay)]
    public void A_run_is_announced_once_and_the_reminder_leads_into_it(Player player)
    {
        var fair = Arrive(player, new Fair(), days: 5);
        if (player.Launch == 2)
        {
            // Both the queue and the screen are checked, since a window that is already open no
            // longer waits.
            Assert.False(WindowsTaskManager.Instance.IsWaiting(QueueID.ActivityOpenRemind));
            Assert.False(player.TryWaitUntil(player.IsActive<GeneralActivityOpenRemind>, seconds: 3));
            return;
        }

        player.Tap("ACTIVITY_GO");

        player.WaitFor<RateNowPanel>();
        Assert.Equal((false, 1), (player.IsActive<GeneralActivityOpenRemind>(), fair.Record!.EntryClick));
    }

    /// <summary>The run lasts four days, and its second is missed.</summary>
    [Journey(Launches = 3, MinutesBetweenLaunches = MinutesInDay)]
    public void Each_login_brings_the_reminder_of_its_day_or_of_one_that_was_missed(Player player)
    {
        // Launches come a day apart, and the extra day applies to each later one, so they fall on
        // days 1, 3 and 4. Day 3 has to catch up on the reminder of day 2.
        if (player.Launch > 1)
            player.Host.SkipTime(TimeSpan.FromDays(1));
        QueueID[] windows = [QueueID.ActivityOpenRemind, Fair.SecondDay, Fair.LastDay];
        player.LoadSave();
        List<QueueID> queued = [];
        // The stand-in windows are plain reminders; only their ids matter here.
        foreach (var window in windows)
            WindowQueueC.Infos[(int)window].uiFileName = nameof(ActivityOpenRemind);

        Prepare(player, new Fair { HasDayWindows = true }, days: 4);
        // The condition also stores what it found, so the list compared below is the one that
        // ended the wait.
        player.WaitUntil(() => (queued = [.. windows.Where(WindowsTaskManager.Instance.IsWaiting)]).Count > 0);

        Assert.Equal([windows[player.Launch - 1]], queued);
        // The start comes last, because opening windows would take them out of the queue before
        // they are looked at.
        player.StartUp();
    }

    [Journey]
    public void A_waiting_reminder_closes_only_at_its_own_signal(Player player)
    {
        var fair = Arrive(player, new Fair(), days: 5);
        player.DropPopups();
        OpenPanelMangr.OpenUIWindow(nameof(TurntableActivityOpenRemind), fair);

        // The tap leads onward but leaves the window waiting for a signal with its own number: 3
        // must leave it open, and 5 closes it.
        player.Tap("ACTIVITY_GO");
        EventListenerManager.Trigger(EGameEvet.CloseOpenRemindPanel, null, new EventInt(3));
        Assert.True(player.IsActive<TurntableActivityOpenRemind>());
        EventListenerManager.Trigger(EGameEvet.CloseOpenRemindPanel, null, new EventInt(5));

        player.WaitFor<RateNowPanel>();
    }

    [Journey]
    public void The_panel_opens_by_itself_after_a_map_level_once_a_login(Player player)
    {
        var fair = Arrive(player, new Fair(), days: 5);
        player.DropPopups();
        (GameDataCenter.GameMode, fair.HasTokens) = (EGameMode.Normal, true);

        // The elements are evaluated in order, so the second return happens within the same login
        // and must not queue the panel again.
        Assert.Equal([true, false], [OpensOnReturn(), OpensOnReturn()]);
        Assert.Equal(1, fair.Record!.EntryClick);

        static bool OpensOnReturn()
        {
            // Whatever an earlier return has queued would otherwise be taken for a result of this
            // one.
            WindowsTaskManager.Instance.ClearData();
            GameActivitySystemManager.GameToHome(sender: true, null);
            return WindowsTaskManager.Instance.IsWaiting(QueueID.RateNowPanel);
        }
    }

    [Journey]
    public void The_daily_gift_comes_once_a_day_and_repeats_its_last_count(Player player)
    {
        var fair = Arrive(player, new Fair(), days: 9);
        player.DropPopups();
        // The list has two values for a run of nine days, so the second one has to serve for each
        // later gift.
        fair.FGameActivityData.DailyRewardCount = [new() { Value = 100 }, new() { Value = 300 }];
        List<int> gifts = [];

        // The days add up: the first two calls share a day, the third comes a day later and the
        // last four days after that. The repeated call brings 0.
        foreach (var daysLater in (int[])[0, 0, 1, 4])
        {
            player.PassTime(TimeSpan.FromDays(daysLater));
            var (before, isDone) = (player.Coins, false);
            fair.ActivityDailyReward(
                pkUIHomePanel.Instance.Node,
                (int)commonRewardType.coin,
                () => isDone = true,
                Item_position.other
            );
            // When no gift is due the callback runs at once and there is no window to claim from.
            if (!isDone)
                player.Tap("REWARD_CLAIM");
            // Waiting for the window to go as well leaves the screen free for the next round.
            player.WaitUntil(() => isDone && !player.IsActive<GetRewardByRateNowPanel>());
            gifts.Add(player.Coins - before);
        }

        Assert.Equal([100, 0, 300, 300], gifts);
    }

    private static Fair Arrive(Player player, Fair fair, int days)
    {
        Prepare(player, fair, days);
        player.StartUp();
        return fair;
    }

    private static void Prepare(Player player, Fair fair, int days)
    {
        player.GivePast(level: 13);
        // Only the opening period varies between journeys. The panel name matches the window that
        // Fair reports, so RateNowPanel serves as the activity's own panel.
        var row = new FGameActivityData
        {
            id = Id,
            switchState = 1,
            openTimeType = 1,
            openTime = $"{Opens:O}",
            closeTime = $"{Opens.AddDays(days):O}",
            activityPanelName = nameof(RateNowPanel),
            entranceButtonName = nameof(UIGameActivityEntranceBtn),
        };
        GameActivityC.SetRows(new() { [Id] = row });
        ActivityOpenRemindC.SetRows(
            new()
            {
                [1] = new() { activityId = Id, activityShow = (int)QueueID.ActivityOpenRemind },
            }
        );
        GameActivitySystemManager.Register(Id, fair);
    }

    /// <summary>
    /// Overrides just what the journeys steer and leaves the rest to the base class. The balloon
    /// record is borrowed for its common fields, such as EntryClick.
    /// </summary>
    private sealed class Fair : BaseGameActivitySystem<BalloonActivityData>
    {
        /// <summary>
        /// Borrowed queue ids: they only have to differ from each other and from the opening
        /// reminder.
        /// </summary>
        public const QueueID SecondDay = QueueID.BlindBoxActivityTripleGuide,
            LastDay = QueueID.BlindBoxActivityWithin24Hours;

        /// <summary>
        /// Decides both the red dot and whether the panel is worth opening, so switching it on
        /// allows the automatic opening.
        /// </summary>
        public bool HasTokens { get; set; }

        /// <summary>
        /// Off by default, which leaves the opening reminder as the sole timed window in the other
        /// journeys.
        /// </summary>
        public bool HasDayWindows { get; init; }

        public override QueueID? PanelWindow => QueueID.RateNowPanel;

        public override QueueID? DayWindow => HasDayWindows ? SecondDay : null;

        public override QueueID? LastDayWindow => HasDayWindows ? LastDay : null;

        protected override IEnumerable<int> ReminderDays => [2];

        protected override bool IsWorthOpening => HasTokens;

        public override bool IsHaveRed() => HasTokens;

        public override bool AutoEjectWindow() => true;
    }
}
