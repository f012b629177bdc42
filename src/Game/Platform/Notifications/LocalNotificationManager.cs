namespace Veltrane.Game.Platform;

/// <summary>Schedules a single message without a title. The game's own reminders are <see cref="LocalNotificationSystem"/>'s.</summary>
public sealed class LocalNotificationManager : Singleton<LocalNotificationManager>
{
    private int lastId;

    public void SetNotificationMessage(string message, DateTime fireTime) =>
        PlatformServices.Notifications.Schedule(new Notification(++lastId, "", message, fireTime));
}
