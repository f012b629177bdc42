/*
 * Turns each call into one entry of the journal under the name "notifications", and shows the
 * player nothing. It keeps no list of pending reminders, so scheduling and cancelling are both
 * just entries, in the order in which they came.
 */
namespace Veltrane.Game.Platform;

/// <summary>Stands in for the system's notifications by writing to the <see cref="ServiceJournal"/>.</summary>
public sealed class LocalNotifications : INotifications
{
    public const string Service = "notifications";

    /// <summary>
    /// The id and description are constants, so registering again with another name or importance
    /// writes a further entry for the same channel.
    /// </summary>
    public void RegisterChannel(NotificationChannel channel) =>
        Write(
            "channel",
            new()
            {
                ["id"] = NotificationChannel.Id,
                ["name"] = channel.Name,
                ["description"] = NotificationChannel.Description,
                ["importance"] = channel.Importance,
            }
        );

    public void Schedule(Notification notification)
    {
        Write(
            "schedule",
            new()
            {
                ["id"] = notification.Id,
                ["title"] = notification.Title,
                ["text"] = notification.Text,
                ["fireTime"] = notification.FireTime,
                ["channel"] = NotificationChannel.Id,
                ["smallIcon"] = Notification.SmallIcon,
                ["largeIcon"] = Notification.LargeIcon,
            }
        );
        // The game is on its way to the background, or out.
        ServiceJournal.Flush();
    }

    /// <summary>
    /// Needs no values, as it concerns all reminders, and unlike Schedule it does not flush.
    /// </summary>
    public void CancelAll() => Write("cancel all", []);

    private static void Write(string name, Dictionary<string, object?> values) =>
        ServiceJournal.Write(Service, name, values);
}
