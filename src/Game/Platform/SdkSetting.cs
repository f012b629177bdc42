namespace Veltrane.Game.Platform;

/// <summary>
/// The keys, ids and addresses that come with the build (<c>content/settings/SdkSetting.json</c>). The game reads them
/// through <see cref="SDKManager"/>; the local server takes its keys from the same file.
/// </summary>
public sealed class SdkSetting : ScriptableSingleton<SdkSetting>
{
    public Dictionary<string, string> Values = [];

    /// <summary>Empty for a setting that the build leaves out.</summary>
    public static string Get([System.Runtime.CompilerServices.CallerMemberName] string name = "") =>
        Instance.Values.GetValueOrDefault(name, "");
}
