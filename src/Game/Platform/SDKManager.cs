namespace Veltrane.Game.Platform;

/// <summary>Starts the outside services.</summary>
// Pending: net (the rest, and the addresses from the settings)
public sealed class SDKManager
{
    public static string privacyURL => "";

    public static string termsURL => "";
}
