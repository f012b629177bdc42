namespace Veltrane.Game.Platform;

/// <summary>The event-analytics service.</summary>
public interface IAnalytics
{
    string DeviceId { get; }

    /// <summary>The id under which the service knows this visitor.</summary>
    string DistinctId { get; }

    /// <summary>Turns on the events that the service sends by itself, such as the start of the app.</summary>
    void EnableAutoTrack();

    void Track(string name, IReadOnlyDictionary<string, object?> properties);

    void WriteUser(ETGAUserSetType how, IReadOnlyDictionary<string, object?> properties);

    void Flush();
}
