/*
 * Keeps reminders scheduled only while the player is away. Init must run first: it clears what the
 * last session left, loads the saved times and works out whether this is the day's first run.
 * After that, a pause or a quit schedules the sign-in, free-coin and come-back reminders through
 * SendNotify, and a resume cancels them all. Each reminder has a fixed id, and by the contract of
 * INotifications a new one replaces the old one of the same id.
 */
namespace Veltrane.Game.Platform;

/// <summary>Schedules the game's reminders when it goes to the background or quits, and cancels them when it is back.</summary>
public sealed class LocalNotificationSystem : HolmarSingleton<LocalNotificationSystem>
{
    private const int SignInId = 10001;
    private const int FreeCoinsId = 10003;
    private const int SignInHour = 14;
    private const int FreeCoinsHour = 23;
    private const int DefaultImportance = 3;
    private const int HighImportance = 4;
    private const int PercentOfFirstCoinText = 51;

    /// <summary>
    /// Days are counted from the date on which the game is left, and Hour is on the local clock.
    /// Each row needs an id of its own, or it would replace another row's reminder.
    /// </summary>
    private static readonly (int Id, int Days, int Hour, string Title, string Text)[] ComeBacks =
    [
        (10004, 1, 12, "Pemberlane", "We miss you! Please come back to pick up a FREE gift!"),
        (10005, 2, 12, "Come back please!", "Your bonus awaits. Come back to collect it!"),
        (
            10007,
            6,
            12,
            "Hey! How have you been these days?",
            "We miss you so much!!! Please come back to collect your bonus!!!"
        ),
        (10006, 6, 10, "We miss you!!! Please come back!", "Tap to collect credits and Win a free round! "),
    ];

    private LocalNotificatoinDataEntity dataEntity = new();

    /// <summary>Only the first run of a day reminds of the sign-in, and only once.</summary>
    private bool bCanSendSingInNotification;

    private static INotifications Service => PlatformServices.Notifications;

    /// <summary>
    /// A missing or empty creation time counts as not the first day.
    /// </summary>
    private static bool bIsUserFirstDay =>
        LoginManager.Instance.Create_time is { Length: > 0 } created
        && IsToday(NetTimeTool.ConvertToLocalDateTime(created));

    public void Init()
    {
        CleanAllNotification();
        dataEntity = new LocalNotificatoinDataEntity();
        dataEntity.Init();
        // The saved time must be compared before it is overwritten below; otherwise each run would
        // look like a later run of the same day.
        bCanSendSingInNotification = !IsToday(NetTimeTool.ConvertToLocalDateTime(dataEntity.LastPlayGameTimeStamp));
        if (bCanSendSingInNotification)
            dataEntity.ResetAllLocalNotificationTime();
        dataEntity.LastPlayGameTimeStamp = NetTimeTool.Instance.GetUTCTimeStamp();
        Service.RegisterChannel(new(GameSetting.Instance.GameName, DefaultImportance));
    }

    public void SendNotify()
    {
        // Without a login nothing is scheduled, the come-back messages included.
        if (!LoginManager.Instance.IsLogin)
            return;
        Service.RegisterChannel(new("Default Channel", HighImportance));
        RemindOfSignIn();
        RemindOfFreeCoins();
        // The hour of leaving does not matter, since the sum starts from midnight. Leaving on the
        // 3rd at 20:00 sets the row with 1 day and hour 12 to the 4th at 12:00.
        foreach (var (id, days, hour, title, text) in ComeBacks)
            SendLocalNotification(title, text, Clock.LocalNow.Date.AddDays(days).AddHours(hour), id);
    }

    public static void CleanAllNotification() => Service.CancelAll();

    public static void SendLocalNotification(
        string strTitle,
        string strNotificationText,
        DateTime fireTime,
        int nNotificationId
    )
    {
        DebugEx.Log($"SendLocalNotification {strTitle} | {strNotificationText} | {fireTime:s} | {nNotificationId}");
        Service.Schedule(new Notification(nNotificationId, strTitle, strNotificationText, fireTime));
    }

    protected override void OnPause(bool paused)
    {
        if (paused)
            SendNotify();
        else
            CleanAllNotification();
    }

    /// <summary>
    /// A quit may follow a pause that has already scheduled everything; the fixed ids keep the
    /// come-back messages from doubling.
    /// </summary>
    protected override void OnQuit() => SendNotify();

    private static bool IsToday(DateTime local) => NetTimeTool.isSameDay(local, NetTimeTool.Instance.GetLocalNetTime());

    private void RemindOfSignIn()
    {
        if (bIsUserFirstDay || !bCanSendSingInNotification || Clock.LocalNow.Hour > SignInHour)
            return;
        var time = Clock.LocalNow.Date + new TimeSpan(SignInHour, Rng.Range(0, 60), Rng.Range(0, 60));
        if (dataEntity.SendSignInNotification())
            SendLocalNotification(
                GameSetting.Instance.GameName,
                StrUtil.GetText("MESSAGING_DAILYREWARDS"),
                time,
                SignInId
            );
        // Cleared even if dataEntity refused the reminder, so later pauses in this run do not ask
        // it again. The early return above leaves the flag as it was.
        bCanSendSingInNotification = false;
    }

    private void RemindOfFreeCoins()
    {
        // The time at which the next free coins are ready is also the time at which the reminder
        // fires. Once it has passed there is nothing left to announce.
        var ready = PlayerDataEntity.Current.NextGetTimingCoinTime;
        if (
            !dataEntity.CheckCDCoinkNotification()
            || NetTimeTool.Instance.GetLocalNetTime() >= ready
            || Clock.LocalNow.Hour != FreeCoinsHour
        )
            return;
        // A draw below 51 picks the first pair of texts, any other the second.
        var (title, text) =
            Rng.Range(0, 100) < PercentOfFirstCoinText
                ? ("Pemberlane", "It's Solitaire time! Your free coins is ready now!")
                : ("Time to collect your creatures", "Tap to collect credits and Win a free round!");
        SendLocalNotification(title, text, ready, FreeCoinsId);
    }
}
