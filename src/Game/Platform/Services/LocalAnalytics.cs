/*
 * Turns analytics calls into journal entries, with events and user properties under separate
 * service names, and derives its ids from the device's id.
 */
namespace Veltrane.Game.Platform;

/// <summary>Stands in for the event-analytics service by writing to the <see cref="ServiceJournal"/>.</summary>
public sealed class LocalAnalytics : IAnalytics
{
    public const string Events = "analytics";
    public const string UserProperties = "user";

    /// <summary>
    /// Worked out at the first read and then kept. The purpose text is part of the hash, so this id
    /// differs from DistinctId.
    /// </summary>
    public string DeviceId => field ??= LocalDevice.AliasFor("analytics device");

    public string DistinctId => field ??= LocalDevice.AliasFor("analytics visitor");

    public void EnableAutoTrack() => ServiceJournal.Write(Events, "app_start");

    public void Track(string name, IReadOnlyDictionary<string, object?> properties) =>
        ServiceJournal.Write(Events, name, properties);

    public void WriteUser(ETGAUserSetType how, IReadOnlyDictionary<string, object?> properties) =>
        ServiceJournal.Write(UserProperties, how.ToString(), properties);

    public void Flush() => ServiceJournal.Flush();
}
