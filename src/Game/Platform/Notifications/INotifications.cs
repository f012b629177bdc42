namespace Veltrane.Game.Platform;

/// <summary>The system's service for reminders that show while the game is closed.</summary>
public interface INotifications
{
    void RegisterChannel(NotificationChannel channel);

    /// <summary>Replaces the one with the same id.</summary>
    void Schedule(Notification notification);

    void CancelAll();
}

/// <summary>A kind of notification, as the system's settings list it.</summary>
public sealed record NotificationChannel(string Name, int Importance)
{
    public const string Id = "channel_id";
    public const string Description = "Generic notifications";
}

/// <param name="FireTime">By the device's clock.</param>
public sealed record Notification(int Id, string Title, string Text, DateTime FireTime)
{
    public const string SmallIcon = "androidnotificationicon_smallicon";
    public const string LargeIcon = "androidnotificationicon_largeicon";
}
