namespace Veltrane.Game.Platform;

/// <summary>The service behind push messages and the second event log. It calls back on the main thread.</summary>
public interface IAppBackend
{
    /// <summary>Answers 0 when the service can be used, and another status when it cannot.</summary>
    void CheckDependencies(Action<int> done);

    /// <summary>From now on tells the listener of tokens, messages and links.</summary>
    void Listen(FireBaseManager listener);

    void SetSubscribed(string topic, bool isSubscribed);

    void LogEvent(string name, IReadOnlyDictionary<string, object?>? parameters);
}
