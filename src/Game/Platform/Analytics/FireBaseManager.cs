namespace Veltrane.Game.Platform.Analytics;

/// <summary>Starts remote configuration and push messaging.</summary>
public sealed class FireBaseManager : Singleton<FireBaseManager>
{
    // Pending: analytics (push topics)
    public static void SetSubscribed(string topic, bool isSubscribed) { }
}
