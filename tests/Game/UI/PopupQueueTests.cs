/*
 * Tests the queue that shows home-screen popups one after another. SetRows supplies the order and
 * stop marks, Task builds a queue entry whose Opened callback notes its id in opened, and
 * CloseEach closes whatever shows so that the queue can move on. All rows share one template, so
 * the ids in opened are the only way to tell the popups apart. Popups wait for
 * MapPanel.IsMapLoadFinish, which tests set before they expect any to show.
 */
using Veltrane.Game.Map;

namespace Veltrane.Tests.Game.UI;

public class PopupQueueTests : InterfaceTest
{
    private readonly List<int> opened = [];

    /// <summary>
    /// Sorts 5, 3, 5, 1 belong to ids 1 to 4, so the order is 4, 2, then 1 before 3, as equal sorts
    /// keep the order of adding. With 4 as the stop task nothing follows it. In both cases the end
    /// is announced once.
    /// </summary>
    [Isolated]
    [Case(0, "4 2 1 3")]
    [Case(4, "4")]
    public void Popups_show_one_at_a_time_by_sort_order_until_a_stop_task(int stopId, string order)
    {
        Start();
        SetRows([5, 3, 5, 1], stopId);
        var drained = 0;
        EventListenerManager.Register(EGameEvet.OnAutoNextLevel, (_, _) => drained++);
        for (var id = 1; id <= 4; id++)
            Queue.AddWindowInfo(Task(id));

        Queue.OpenNextWindow();
        Run(1);
        Assert.Empty(opened);

        MapPanel.IsMapLoadFinish = true;
        Queue.OpenNextWindow();
        // The second call must neither open another popup beside the first nor announce the end
        // twice.
        Queue.OpenNextWindow();
        CloseEach();
        Assert.Equal((order, 1, false), (string.Join(' ', opened), drained, Panels.IsScreenMasked));
    }

    [Isolated]
    public void Invitations_come_one_an_arrival_and_none_after_three_popups_and_only_if_still_due()
    {
        Start();
        // By sort value the ids run 7, 1, 2, 5, 6, 3, 8, 4. The first arrival stops after five of
        // them, leaving 3, 8 and 4 for later.
        SetRows([30, 35, 50, 70, 40, 45, 20, 60]);
        MapPanel.IsMapLoadFinish = true;
        for (var id = 1; id <= 7; id++)
            Queue.AddWindowInfo(Task(id));

        var isDue = true;
        var offer = Task(8);
        offer.IsDue = () => isDue;
        Queue.AddWindowInfo(offer);

        Arrive();
        Assert.Equal([7, 1, 2, 5, 6], opened);
        // Task 8 sorts before 4, but it is asked again when its turn comes and is passed over, so
        // 4 comes after 3.
        isDue = false;

        // One that is due again has one turn.
        Queue.AddWindowInfo(Task(4));
        Arrive();
        Assert.Equal([7, 1, 2, 5, 6, 3], opened);
        Arrive();
        Assert.Equal([7, 1, 2, 5, 6, 3, 4], opened);

        // Someone who goes on to a level first still gets an invitation; another player does not.
        opened.Clear();
        Queue.AddWindowInfo(Task(2));
        Queue.AddWindowInfo(Task(4));
        // ClearData drops task 2 but keeps the invitation 4; only ForgetPlayer, further down,
        // clears invitations too.
        Queue.ClearData();
        Arrive();
        Queue.AddWindowInfo(Task(3));
        Queue.ClearData();
        Queue.ForgetPlayer();
        Arrive();
        Assert.Equal([4], opened);

        void Arrive()
        {
            Queue.NoteArrival();
            Queue.OpenNextWindow();
            CloseEach();
        }
    }

    [Isolated]
    [Case(UiType.Top)]
    [Case(UiType.SecondTop)]
    public void Inserts_go_first_newest_foremost_and_a_task_without_a_panel_passes_on(UiType openWindow)
    {
        Start();
        SetRows([1, 8, 9, 0]);
        // Task 4 has the lowest sort, so it is tried before task 1. It cannot open, and the queue
        // must go on without recording it.
        WindowQueueC.Infos[4].uiFileName = "NoSuchTemplate";
        MapPanel.IsMapLoadFinish = true;
        // A window is already open, so both inserts wait and the later one, 3, goes ahead of 2.
        // Closing this window is what starts the queue.
        Open<DownLoadTipPanel>(openWindow);

        Queue.InsertWindowInfo(Task(2));
        Queue.InsertWindowInfo(Task(3));
        Queue.AddWindowInfo(Task(1));
        Queue.AddWindowInfo(Task(4));
        CloseEach();

        Assert.Equal([3, 2, 1], opened);
    }

    [Isolated]
    public void A_popup_covers_neither_a_reward_nor_what_the_one_before_it_led_to()
    {
        Start();
        SetRows([1, 2]);
        MapPanel.IsMapLoadFinish = true;
        Queue.AddWindowInfo(Task(1));
        // The popup's closing opens a text tip, which holds task 1 back until the tip has gone
        // after about three seconds.
        Open<UIQuitGame>()
            .CloseUIWindow(closeFinish: () => OpenPanelMangr.OpenGameTextTip(nameof(GameTextTip), null, "Hello"));
        Run(2);
        Assert.Empty(opened);
        Run(2);
        Assert.Equal([1], opened);

        OpenPanelMangr.OpenUIGeneralAward([new(commonRewardType.coin, 5)]);
        World.Find<DownLoadTipPanel>()!.ClosePanel();
        // Even an inserted task waits while the reward window is open.
        Queue.InsertWindowInfo(Task(2));
        Run(2);
        Assert.Equal([1], opened);
        World.Find<UIGeneralAward>()!.Close();
        Run(1);
        Assert.Equal([1, 2], opened);
    }

    /// <summary>
    /// Coming home twice queues the reward once. Stopping the queue leaves the player's flag set,
    /// so the next homecoming queues it again; the flag is cleared only when the panel shows.
    /// </summary>
    [Isolated]
    public void A_feedback_reward_stays_due_until_its_panel_has_opened()
    {
        Start();
        Register(nameof(QueueID.FeedbackRewardPanel), Download);
        var player = PlayerDataEntity.Current;
        (player.IsFeedLoginOpen, player.IsFeedLoginOpenActivity, player.FBRewardPanel) = (true, "1", true);
        Queue.ClearData();

        ComeHome();
        ComeHome();
        Assert.Equal(1, Queue.GetTackCount());
        Queue.StopTask();
        Assert.True(player.IsFeedLoginOpen);

        ComeHome();
        MapPanel.IsMapLoadFinish = true;
        Queue.OpenNextWindow();
        Run(1);
        Assert.Equal((true, false), (IsOpen<DownLoadTipPanel>(), player.IsFeedLoginOpen));

        static void ComeHome() => EventListenerManager.Trigger(EGameEvet.GameToHome, false);
    }

    /// <summary>
    /// Ids count from 1 in the order of the sorts, so the default stopId of 0 matches no row.
    /// </summary>
    private static void SetRows(int[] sorts, int stopId = 0) =>
        WindowQueueC.SetRows(
            sorts
                .Select(
                    (sort, i) =>
                        new QueueInfoData
                        {
                            id = i + 1,
                            uiFileName = Download,
                            uiSort = sort,
                            stopTask = i + 1 == stopId ? 1 : 0,
                        }
                )
                .ToDictionary(row => row.id)
        );

    private BaseWindowTask Task(int id)
    {
        var task = Queue.GetTaskInfo(EWindowTaskType.ENormal, (QueueID)id);
        task.Opened = () => opened.Add(id);
        return task;
    }

    private void CloseEach()
    {
        // Six rounds of one second close up to six popups in a row; a test that expects more from
        // one call needs more rounds.
        for (var turn = 0; turn < 6; turn++)
        {
            Run(1);
            World.Find<DownLoadTipPanel>()?.ClosePanel();
        }
    }
}
