namespace Veltrane.Game.Platform;

/// <summary>Stands in for push messaging and the second event log. It issues a token, and no message ever comes.</summary>
public sealed class LocalAppBackend : IAppBackend
{
    public const string Events = "events";
    public const string Topics = "topics";

    public void CheckDependencies(Action<int> done) => World.Post(() => done(0));

    public void Listen(FireBaseManager listener) =>
        World.Post(() => listener.OnTokenReceived(this, LocalDevice.AliasFor("push")));

    public void SetSubscribed(string topic, bool isSubscribed) =>
        ServiceJournal.Write(Topics, topic, new Dictionary<string, object?> { ["subscribed"] = isSubscribed });

    public void LogEvent(string name, IReadOnlyDictionary<string, object?>? parameters) =>
        ServiceJournal.Write(Events, name, parameters);
}
