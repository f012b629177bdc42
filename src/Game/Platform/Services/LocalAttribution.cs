using Newtonsoft.Json;

namespace Veltrane.Game.Platform;

/// <summary>Stands in for the attribution service: every install is organic, and events go to the journal.</summary>
public sealed class LocalAttribution : IAttribution
{
    public const string Events = "attribution";

    private const string LaunchedKey = "AttributionLaunched";

    public string InstallId => LocalDevice.AliasFor("install");

    public void SetCustomer(string customerId, IReadOnlyDictionary<string, object?> additionalData) =>
        ServiceJournal.Write("attribution customer", customerId, additionalData);

    public void Start(AttributionSetup setup, AppsFlyerTrackerCallbacks receiver)
    {
        var install = new AppsFlyerUserconversionData
        {
            af_status = "Organic",
            is_first_launch = !Prefs.Has(LaunchedKey),
        };
        Prefs.SetInt(LaunchedKey, 1);
        World.Post(() => receiver.onConversionDataSuccess(JsonConvert.SerializeObject(install)));
    }

    public void Track(string name, IReadOnlyDictionary<string, object?>? values = null) =>
        ServiceJournal.Write(Events, name, values);

    public void GenerateInviteLink(IReadOnlyDictionary<string, string> parameters, AppsFlyerTrackerCallbacks receiver)
    {
        var query = string.Join('&', parameters.Select(pair => $"{pair.Key}={Uri.EscapeDataString(pair.Value)}"));
        World.Post(() => receiver.onInviteLinkGenerated(SDKManager.Locate($"invite?{query}")));
    }

    // The token itself stays out of the journal.
    public void SetUninstallToken(string token) => ServiceJournal.Write("attribution uninstall", "token set");
}
