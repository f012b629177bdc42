/*
 * Turns the arrival event into entries in the window queue. InitInstance registers GameToHome,
 * which runs the checks in a fixed order; they read flags and counters kept elsewhere and queue
 * through Add, AddWhile or AddReward. Several flags work once and are cleared by the check itself,
 * while a queued reward leaves its flag to the Opened callback. Conditions travel as delegates, so
 * that they can be tested again when the pop-up's turn comes.
 */
using Veltrane.Game.Activities;
using Veltrane.Game.Activities.Wheels;
using Veltrane.Game.Map;
using Veltrane.Game.Progression.DailyTasks;
using Veltrane.Game.Shop;
using Veltrane.Game.Social;
using Veltrane.Game.Updates;

namespace Veltrane.Game.Home;

/// <summary>
/// Queues the pop-ups that are due each time the player arrives on the home screen. The order of the checks only
/// decides between pop-ups of equal sort order.
/// </summary>
public sealed class CheckTaskController : HolmarSingleton<CheckTaskController>
{
    /// <summary>
    /// Level 14 still gets no offer; 15 is the first that can.
    /// </summary>
    private const int LastLevelWithoutDownload = 14;

    private static PlayerDataEntity Player => PlayerDataEntity.Current;

    public override void InitInstance() => EventListenerManager.Register(EGameEvet.GameToHome, GameToHome);

    /// <param name="sender">True when the player comes back from a level.</param>
    private static void GameToHome(object? sender, EventArgs? args)
    {
        if (sender is true)
        {
            CheckNewUserDownload();
            CheckMainAdvert();
        }
        else if (MapLevelController.IsOnDownLoadMap)
            Add(
                QueueID.DownLoadTipPanel,
                new DownLoadTipPanel.Offer(MapPanel.OnDownLoadMap, "MAP_NEXT_CHAPTER", "DOWNLOAD_INFO")
            );
        // Cleared whichever branch ran, so the flag lasts for one arrival at most.
        MapLevelController.IsOnDownLoadMap = false;

        CheckDailyTasks();
        CheckInvitations();
        CheckFeedbackReward();
        CheckConnectActivity();
        if (MapLevelController.Instance.CheckGameNow())
            Add(EWindowTaskType.ERateNowTask, QueueID.RateNowPanel).IsDue = MapLevelController.Instance.CheckGameNow;
        CheckVersion();
        SaveDataManager.Instance.LookForNews();
    }

    private static void CheckNewUserDownload()
    {
        if (MapDataEntity.Current.LevelID <= LastLevelWithoutDownload || !GameSetting.Instance.IsEnableAssetsUpdate)
            return;

        if (InGameUpdateManager.TakeNewUserDownload() is { } download)
            Add(QueueID.DownLoadTipPanel, new DownLoadTipPanel.Offer(download));
    }

    /// <summary>
    /// OpenMainAd picks the panel: 0 gives OrdinaryADPanel, 1 gives AdvancementADPanel, and from 2
    /// on there is none. With ad_window_cd at 5, an OpenLevelCount of 4 stops here and 5 goes on.
    /// </summary>
    private static void CheckMainAdvert()
    {
        var adverts = AdDataEntity.Current;
        var isFirst = adverts.OpenMainAd == 0;
        if (adverts.OpenMainAd >= 2 || adverts.OpenLevelCount < ConstConfig.mData.ad_window_cd || !HasVideo())
            return;

        // The count starts over even if the pop-up is dropped later, so the next one needs the
        // full count again.
        adverts.OpenLevelCount = 0;
        AddWhile(HasVideo, isFirst ? QueueID.OrdinaryADPanel : QueueID.AdvancementADPanel);

        // isFirst is captured, so the later test asks for the same kind of video even if
        // OpenMainAd has changed meanwhile.
        bool HasVideo() => AdsManager.IsNeedShow(isFirst ? GameAdType.MainAdReward : GameAdType.MainAdDoubleReward);
    }

    private static void CheckDailyTasks()
    {
        if (!GameSetting.Instance.EnableProgressionPopups)
            return;

        // Finished tasks bring up the whole panel, so the waiting tips are cleared; the small tip
        // gets its chance only when no task is finished.
        if (DailyTasksMangr.tasksData.GetFinishTastCount() > 0)
        {
            DailyTasksMangr.ClearFinishTips();
            EventListenerManager.Trigger(EGameEvet.TaskFinish, null);
            Add(QueueID.pkUIDailyTaskPanel);
        }
        else if (DailyTasksMangr.GetFinishTip() != 0)
            Add(EWindowTaskType.ETaskTip, QueueID.TaskFinishTip);
    }

    private static void CheckInvitations()
    {
        if (PlayerItemManager.OpenCardStart)
            AddWhile(HoldsOpenCardTickets, QueueID.OpenCardStartTipPanel);
        // Cleared even when nothing was queued, so one setting of the flag gives one attempt.
        PlayerItemManager.OpenCardStart = false;

        AddWhile(UiDiceShop.IsOpen, QueueID.pkUiDiceShop);
        AddWhile(UiConnectFb.IsOpen, QueueID.UiConnectFb, UiConnectFb.Invitation);
        AddWhile(UiCollectionEmail.IsOpen, QueueID.UiCollectionEmail);
        if (GameSetting.Instance.EnableProgressionPopups)
            AddWhile(FBRewardPanel.IsOpen, QueueID.FBRewardPanel);
        AddWhile(UiUserRecall.IsOpen, QueueID.pkUiUserRecall);

        if (!Player.IsLoginOpen)
            return;

        AddWhile(() => WheelOffer.IsOnShow, QueueID.UITurntable599Panel);
        Player.IsLoginOpen = false;

        static bool HoldsOpenCardTickets() =>
            GameActivitySystemManager.GetSystem((int)EGameActivityId.OpenCard) is { } table
            && table.CheckOpen()
            && table.IsHaveRed();
    }

    private static void CheckFeedbackReward()
    {
        if (!Player.IsFeedLoginOpen)
            return;

        var gift = new FeedbackGift(Player.FeedLoginRewards, Player.FeedLoginRewardUserId);
        if (Player.IsFeedLoginOpenActivity == "1")
            AddReward(QueueID.FeedbackRewardPanel, Settle, 2, gift);
        else if (Player.IsFeedLoginOpenActivity == "2")
            AddReward(QueueID.FeedbackFBRewardPanel, Settle, 1, gift);
        else
            Settle();

        // A value other than "1" or "2" has no panel whose opening could clear the flag, so it is
        // settled at once; otherwise it would come back on each arrival.
        static void Settle() => Player.IsFeedLoginOpen = false;
    }

    private static void CheckConnectActivity()
    {
        // On the first login this returns with the flag still set, so the notice is kept for a
        // later one.
        if (!Player.FBActivityIsOpen || Player.LoginCount == 1)
            return;

        AddWhile(IsConnectActivityOpen, QueueID.pkUiConnectFbActivity, UiConnectFb.EventNotice);
        Player.FBActivityIsOpen = false;

        static bool IsConnectActivityOpen() =>
            !Player.IsFBClick && NetTimeTool.Instance.GetUTCTimeStamp() < Player.FBCloseTTiem;
    }

    private static void CheckVersion()
    {
        // This flag falls only when the panel opens, whereas isUdapteByQueue below falls at once,
        // queued or not.
        if (PlayerBuyMangr.isUdapteRewsrdByQueue)
            AddReward(QueueID.LifeExchangePanel, () => PlayerBuyMangr.isUdapteRewsrdByQueue = false, 1);
        if (PlayerBuyMangr.isUdapteByQueue)
            Add(QueueID.VersionUpdatePanel);
        PlayerBuyMangr.isUdapteByQueue = false;
    }

    /// <summary>Queues a pop-up once, and only shows it if it is still due when its turn comes.</summary>
    private static void AddWhile(Func<bool> isDue, QueueID id, params object?[] param)
    {
        // If the id is already waiting, the new request is dropped and the waiting task keeps its
        // own condition and parameters.
        if (isDue() && !WindowsTaskManager.Instance.IsWaiting(id))
            Add(id, param).IsDue = isDue;
    }

    /// <summary>A reward stays due until its panel has opened, because the queue may be emptied before that.</summary>
    private static void AddReward(QueueID id, Action opened, params object?[] param)
    {
        if (!WindowsTaskManager.Instance.IsWaiting(id))
            Add(id, param).Opened = opened;
    }

    private static BaseWindowTask Add(QueueID id, params object?[] param) => Add(EWindowTaskType.ENormal, id, param);

    private static BaseWindowTask Add(EWindowTaskType type, QueueID id, params object?[] param)
    {
        // Callers set IsDue or Opened on the returned task after it has been queued, so it must be
        // the very object that went in.
        var task = WindowsTaskManager.Instance.GetTaskInfo(type, id, param);
        WindowsTaskManager.Instance.AddWindowInfo(task);
        return task;
    }
}
