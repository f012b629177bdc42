/*
 * Turns an enum member or a plain name, with optional values, into one LogEvent call on the
 * backend.
 */
namespace Veltrane.Game.Platform;

/// <summary>Sends events to the second analytics service.</summary>
public sealed class FirebaseAnalyticsManager : Singleton<FirebaseAnalyticsManager>
{
    public static void FirebaseAnalyticsTrackEvent(FirebaseAnalyticsEvent type) =>
        FirebaseAnalyticsTrackEvent(type.ToString());

    /// <summary>
    /// Without parameters the backend gets null, not an empty dictionary. Names must differ, or
    /// ToDictionary throws.
    /// </summary>
    public static void FirebaseAnalyticsTrackEvent(string type, params (string Name, object? Value)[]? parameters) =>
        PlatformServices.Backend.LogEvent(type, parameters is { Length: > 0 } ? parameters.ToDictionary() : null);
}
