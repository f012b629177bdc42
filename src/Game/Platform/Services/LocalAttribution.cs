using System.Text.RegularExpressions;
using Newtonsoft.Json;

namespace Veltrane.Game.Platform;

/// <summary>
/// Stands in for the attribution service. An install is organic unless its profile holds an invitation, and events go to
/// the journal.
/// </summary>
public sealed partial class LocalAttribution : IAttribution
{
    public const string Events = "attribution";

    /// <summary>A file in the profile that holds the invitation by which the player came.</summary>
    public const string InvitationFile = "invite.txt";

    private const string LaunchedKey = "AttributionLaunched";

    public string InstallId => LocalDevice.AliasFor("install");

    public void SetCustomer(string customerId, IReadOnlyDictionary<string, object?> additionalData) =>
        ServiceJournal.Write("attribution customer", customerId, additionalData);

    public void Start(AttributionSetup setup, AppsFlyerTrackerCallbacks receiver)
    {
        var inviter = Inviter();
        var install = new AppsFlyerUserconversionData
        {
            af_status = inviter == null ? "Organic" : "Non-organic",
            af_referrer_customer_id = inviter,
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

    /// <summary>The user id in the invitation's link.</summary>
    private static string? Inviter()
    {
        try
        {
            var path = Prefs.ProfileFile(InvitationFile);
            return File.Exists(path) && InviterInLink().Match(File.ReadAllText(path)) is { Success: true } id
                ? id.Value
                : null;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"Could not read {InvitationFile}: {error.Message}");
            return null;
        }
    }

    [GeneratedRegex("(?<=af_sub1=)[0-9]+")]
    private static partial Regex InviterInLink();
}
