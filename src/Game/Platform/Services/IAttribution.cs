namespace Veltrane.Game.Platform;

/// <summary>The service that tells which campaign an install came from. It calls back in a later frame.</summary>
public interface IAttribution
{
    /// <summary>The service's own id of this install.</summary>
    string InstallId { get; }

    void SetCustomer(string customerId, IReadOnlyDictionary<string, object?> additionalData);

    void Start(AttributionSetup setup, AppsFlyerTrackerCallbacks receiver);

    void Track(string name, IReadOnlyDictionary<string, object?>? values = null);

    void GenerateInviteLink(IReadOnlyDictionary<string, string> parameters, AppsFlyerTrackerCallbacks receiver);

    void SetUninstallToken(string token);
}

/// <summary>What the attribution service is started with.</summary>
public readonly record struct AttributionSetup(string DevKey, string AppId, string InviteTemplate, bool IsDebug);
