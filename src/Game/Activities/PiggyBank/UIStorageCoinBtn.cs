/*
 * Draws the bank's entrance button and keeps its coin text, last-day clock and activity binding
 * current. InitData queues the guide window for a player who has not finished the guide, and while
 * that guide is open OpenPanel reports the tap to it instead of opening the bank. RefreshRed
 * redraws the parts that Build names, so the names in both must agree.
 */
namespace Veltrane.Game.Activities.PiggyBank;

/// <summary>The piggy bank's entrance, which also shows the coins inside and marks the last day.</summary>
public sealed class UIStorageCoinBtn : UIGameActivityEntranceBtn
{
    private Label CoinCount = null!;

    public override void InitData(int activityId)
    {
        base.InitData(activityId);
        var queue = WindowsTaskManager.Instance;
        // A missing system counts as closed. The check for a waiting window keeps a second
        // InitData from queueing the guide twice.
        if (
            ActivitySystem?.CheckOpen() != true
            || NoviceGuideManager.Instance.CheckGuideIdFinish(EGuideID.StorageCoinBtn)
            || queue.IsWaiting(QueueID.StorageCoinGuidePanel)
        )
            return;
        queue.AddWindowInfo(queue.GetTaskInfo(EWindowTaskType.ENormal, QueueID.StorageCoinGuidePanel, this));
        // A run can begin while the map is idle, when nothing else would start the queue.
        queue.OpenNextWindow();
    }

    public override void OpenPanel()
    {
        GameDotting.SetAfDotting("piggy_click_icon");
        if (StorageCoinGuidePanel.GuideOpen)
            EventListenerManager.Trigger(EGameEvet.StorageCoinBtnGuide, null);
        else
            base.OpenPanel();
    }

    public override void RefreshRed()
    {
        base.RefreshRed();
        if (ActivitySystem is not StorageCoinSystem bank)
            return;
        UI["CoinCount"].Active = bank.CheckOpen();
        // The clock also stays on when the run is over but retained, a state in which the entrance
        // leads to the activity-over panel.
        UI["LastDay"].Active = bank.IsLastDay || bank.State == EActivityState.EActivityEndRetain;
        CoinCount.Text = Piggy.Describe(bank);
    }

    protected override void RefershDownTime()
    {
        // The bound activity can end before the bank does. BindToNext then takes the first open
        // one from the settings, or 0 if none is open, and the search is repeated at the next
        // refresh.
        if (!ActivityEntity.Current.IsOpen(StorageCoinMangr.entity.StorageBingingActivityId))
            (ActivitySystem as StorageCoinSystem)?.BindToNext();
    }

    [Template(nameof(UIStorageCoinBtn), PrefabType.UI, UiType = UiType.Cell)]
    private static Node Build() =>
        Build<UIStorageCoinBtn>(button =>
            [
                Kit.Value("", TextLook.Prize.Sized(22))
                    .Sized(104, 28)
                    .At(0, -17)
                    .Part("CoinCount")
                    .Into(out button.CoinCount),
                Kit.Picture("Icons/Clock", 38).At(-38, 36).Pulsing(0.15f).Part("LastDay"),
            ]
        );
}
