/*
 * Checks what the analytics layer reports by listening to the journal, which collects the sent
 * events with their values. The tests cover the grade of a win, the properties added to events,
 * the milestones of a new player and the limit on the journal's size. Except for the grade, which
 * is a plain calculation, each test calls Start first.
 */
namespace Veltrane.Tests.Game.Platform;

public class AnalyticsTests : SavedGameTest
{
    /// <summary>
    /// The grade does not simply rise with the jokers: seven with one star give 2, but three with
    /// three stars give 4.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 3, 1)]
    [InlineData(0, 0, 2, 2)]
    [InlineData(0, 7, 1, 2)]
    [InlineData(0, 2, 3, 2)]
    [InlineData(1, 1, 3, 2)]
    [InlineData(2, 0, 2, 3)]
    [InlineData(0, 3, 3, 4)]
    [InlineData(3, 9, 1, 4)]
    [InlineData(2, 2, 3, 5)]
    public void A_win_is_graded_by_its_boosters_and_stars(int extraCards, int jokers, int stars, int overview) =>
        Assert.Equal(overview, TGATrackManager.OverviewOfWin(extraCards, jokers, stars));

    [Isolated]
    public void Events_carry_the_common_properties_over_their_own()
    {
        Start();
        var journal = Journal.Listen();

        // The first value of a repeated name wins, a common property replaces the event's own OS,
        // and a name without a value is dropped.
        TGATrackManager.AddKeyEvent("tap", "a", 1, "a", 2, "OS", "mine", "b");
        foreach (var (change, isBack) in new[] { (5, false), (-5, false), (5, true), (-5, true), (0, false) })
            TGATrackManager.ItemChangeDot(1008, change, Item_position.stage, isBack);

        var tap = journal[0].Values;
        Assert.Equal([1, "ANDROID", -1], [tap["a"], tap["OS"], tap["operating_card"]]);
        Assert.False(tap.ContainsKey("b") || tap.ContainsKey("total_active_day"));
        // Type 1 is a gain and type 2 a cost. A change taken back is a negative amount of the
        // opposite type, so returning 5 coins is a cost of -5. A change of zero sends nothing.
        Assert.Equal(
            ["5 1", "5 2", "-5 2", "-5 1"],
            journal.Skip(1).Select(item => $"{item.Values["Item_num"]} {item.Values["Item_type"]}")
        );
    }

    [Isolated]
    public void Milestones_are_sent_once_and_only_in_the_first_25_hours()
    {
        Start();
        var (novice, journal) = (NoviceDotManager.Instance, Journal.Listen());
        // No first login time is set yet, so this sends nothing, and the streak of 3 appears only
        // later in the list.
        novice.FirstDayStreak(3);
        PlayerDataEntity.Current.FirstLoginTime = NetTimeTool.Instance.GetUTCTimeStamp();
        // Three seconds short of 15 minutes: the first run of 2.5 seconds is not enough, the later
        // one of 4 is.
        Prefs.SetFloat("PlayerCumulativeTime", 15 * 60 - 3);

        novice.CheckLogin();
        Host.Run(2.5f);
        // Only spending of item 1008 counts. Two costs of 10000 reach the limit of 20000, and the
        // last 5 go over it.
        foreach (
            var (item, change) in new[] { (1008, -10000), (1002, -50000), (1008, 50000), (1008, -10000), (1008, -5) }
        )
            novice.FirstDayConsumeGoldCoins(item, change);
        Host.Run(4);
        // With the 6.5 seconds already run this is still within 25 hours, so the lost level
        // reports its milestones. The next minute crosses the limit, and the streak of 9 is
        // ignored.
        Host.SkipTime(new TimeSpan(24, 59, 0));
        TGATrackManager.ReportLevel(
            ETGAEvent.stage_end,
            [],
            new() { streaks_complete = 6, use_joker = 5 },
            isWon: false
        );
        Host.SkipTime(TimeSpan.FromMinutes(1));
        novice.FirstDayStreak(9);

        Assert.Equal(
            ["DNU_Coincost_over2W", "DNU_usage_15min", "DNU_Streak_over3", "DNU_Streak_over5", "use_joker5"],
            journal.Names(LocalAttribution.Events)
        );
        // A lost level is graded 6, outside the grades of the wins.
        Assert.Equal(6, journal.Single(entry => entry.Name == "stage_end").Values["Overview"]);
    }

    [Isolated]
    public void The_journal_stays_small_and_only_web_links_are_opened()
    {
        Start();
        for (var i = 0; i < 4000; i++)
            TGATrackManager.TGATrackEvent(ETGAEvent.shop_click);
        AppsFlyerTrackerCallbacks.Instance.onOpenStoreLinkGenerated("file:///bin/sh");
        AppsFlyerTrackerCallbacks.Instance.onOpenStoreLinkGenerated("https://store.example/");

        var files = new DirectoryInfo(Host.ProfileFolder).GetFiles(ServiceJournal.FileName + "*");
        // Four thousand events are spread over two files, neither of them larger than the limit.
        Assert.Equal(2, files.Length);
        Assert.All(files, file => Assert.InRange(file.Length, 1, ServiceJournal.LargestFile));
        Assert.Equal(["https://store.example/"], Host.OpenedLinks);
    }
}
