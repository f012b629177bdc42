/*
 * Chooses the windows that activities show when the GameToHome event arrives, which InitInstance
 * subscribes to. Each open system is first told of the arrival; then Remind queues a reminder
 * unless the player comes from a level, and in the normal mode AotoOpenActivityWindow lets one
 * system open its panel. What was already tried or shown is kept in flags and dictionaries of
 * PlayerDataEntity, which this code sets but does not clear.
 */
using Veltrane.Game.Battle;

namespace Veltrane.Game.Activities;

// Which activity puts itself in front of a player who arrives home: at most one reminder a login, and after each map
// level at most one activity's own panel.
public sealed partial class GameActivitySystemManager
{
    private static PlayerDataEntity Player => PlayerDataEntity.Current;

    private static List<BaseGameActivitySystem> OpenSystems =>
        m_GameActiveSystemList.FindAll(system => system.CheckOpen());

    public override void InitInstance() => EventListenerManager.Register(EGameEvet.GameToHome, GameToHome);

    /// <param name="sender">Whether the player comes from a level.</param>
    public static void GameToHome(object? sender, EventArgs? args)
    {
        // Only a boxed true counts as coming from a level; null or any other sender is treated as
        // a login.
        var fromLevel = sender is true;
        ActivityPayout.ShowFromLevel();
        OpenSystems.ForEach(system => system.CheckToHomeOpen(fromLevel));
        if (!fromLevel)
            Remind();
        Player.SetChange();
        if (GameDataCenter.CurGameMode?.GetGameModeType() == EGameMode.Normal)
            AotoOpenActivityWindow();
    }

    private static void Remind()
    {
        // An activity not yet announced goes first. If it is already in its last day, the last-day
        // window stands in for the announcement, and it is marked announced even if that window
        // was held back.
        if (NoPopUpOpenWindow() is not { } unannounced)
        {
            if (!AutoOpenWindowByCondition(OpenSystems))
                AutoOpenWindowByCondition1();
        }
        else if (unannounced.Within24Hours() != 0)
        {
            AutoOpenWindowByCondition([unannounced]);
            MarkAnnounced(unannounced);
        }
        else
            AotoOpenWindow(unannounced);
    }

    private static BaseGameActivitySystem? NoPopUpOpenWindow() =>
        OpenSystems.Find(system =>
            system.AutoEjectWindow() && !Player.IsEjectIntrodiction.GetValueOrDefault(system.ActivityId)
        );

    /// <summary>The reminder that announces a run.</summary>
    private static void AotoOpenWindow(BaseGameActivitySystem system)
    {
        if (Player.ActivityAutoOpen)
            return;
        // Set before the checks, so an attempt that ends in a cooldown or finds no reminder row
        // uses up the turn too, but leaves the activity unannounced.
        Player.ActivityAutoOpen = true;
        if (
            IsCoolingDown(Player.OpenTime1, system)
            || Player.ActivityAutoOpenEveryDay.GetValueOrDefault(system.ActivityId)
            || ActivityOpenRemindC.GetDataByActivityID(system.ActivityId) is not { } reminder
        )
            return;
        Queue(reminder.activityShow, system);
        MarkAnnounced(system);
    }

    /// <summary>The last-day window of the first of these that has one due.</summary>
    private static bool AutoOpenWindowByCondition(List<BaseGameActivitySystem> systems)
    {
        if (Player.ActivityAutoOpenByCondition)
            return false;
        Player.ActivityAutoOpenByCondition = true;
        var shown = Player.ActivityAutoOpenEveryLoginByCondition;
        // Within24Hours is both test and result: 0 means nothing is due, and any other value is
        // the window id that Queue receives.
        var due = systems.Find(system =>
            system.Within24Hours() != 0
            && !IsCoolingDown(Player.OpenTime2, system)
            && !shown.GetValueOrDefault(system.ActivityId)
        );
        if (due == null)
            return false;
        Queue(due.Within24Hours(), due);
        return shown[due.ActivityId] = true;
    }

    /// <summary>The window of a particular day of a run.</summary>
    private static void AutoOpenWindowByCondition1()
    {
        if (Player.ActivityAutoOpenByCondition1)
            return;
        Player.ActivityAutoOpenByCondition1 = true;
        var shown = Player.ActivityAutoOpenEveryLoginByCondition1;
        foreach (var system in OpenSystems)
        {
            if (system.StartDay() is not [var day, var window] || IsCoolingDown(Player.OpenTime3, system))
                continue;
            // The day is part of the key, so a later day of the same run can show its own window:
            // activity 1200 on day 3 gives "12003".
            var key = $"{system.ActivityId}{day}";
            if (shown.GetValueOrDefault(key))
                continue;
            Queue(window, system);
            shown[key] = true;
            return;
        }
    }

    private static void AotoOpenActivityWindow()
    {
        var opened = Player.ActivityAutoOpenEveryLogin;
        // AutoEject runs inside the search, which stops at the first system that returns true, so
        // later ones are not asked. The mark is tested first, or a panel already shown would be
        // tried again.
        if (OpenSystems.Find(system => !opened.GetValueOrDefault(system.ActivityId) && system.AutoEject()) is { } first)
            opened[first.ActivityId] = true;
    }

    private static void MarkAnnounced(BaseGameActivitySystem system) =>
        Player.IsEjectIntrodiction[system.ActivityId] = Player.ActivityAutoOpenEveryDay[system.ActivityId] = true;

    /// <summary>
    /// Duration drops the sign, so a stamp ahead of the server's time counts as well. With a
    /// popupCDtime of 60, a stamp 20 s away on either side blocks the window, and one exactly 60 s
    /// away does not.
    /// </summary>
    private static bool IsCoolingDown(Dictionary<int, DateTime> stamps, BaseGameActivitySystem system) =>
        stamps.TryGetValue(system.ActivityId, out var shown)
        && (NetTimeTool.Instance.GetNetTime() - shown).Duration().TotalSeconds < ConstConfig.mData.popupCDtime;

    private static void Queue(int window, BaseGameActivitySystem system)
    {
        var queue = WindowsTaskManager.Instance;
        var task = queue.GetTaskInfo(EWindowTaskType.ENormal, (QueueID)window, system);
        task.IsDue = system.DueUntilVisited();
        queue.AddWindowInfo(task);
    }
}
