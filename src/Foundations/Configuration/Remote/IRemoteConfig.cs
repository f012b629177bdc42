namespace Veltrane.Game.Configuration;

/// <summary>The remote-configuration service. Its callbacks come on the main thread, in a later frame.</summary>
public interface IRemoteConfig
{
    bool IsDeveloperMode { get; set; }

    /// <summary>The activated values by key. They are kept from one run to the next.</summary>
    IReadOnlyDictionary<string, string> Values { get; }

    /// <summary>Fetches the latest values without putting them in force.</summary>
    void Fetch(Action<Task> done);

    /// <summary>Makes the values fetched last, if any, the <see cref="Values"/>.</summary>
    void Activate(Action done);
}
