namespace Veltrane.Game.Platform.Analytics;

/// <summary>Sends events to the second analytics service.</summary>
public static class FirebaseAnalyticsManager
{
    // Pending: analytics
    public static void FirebaseAnalyticsTrackEvent(string type) { }
}
