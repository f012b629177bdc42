using System.Text.Json;

namespace Veltrane.Server.Protocol;

/// <summary>The keys and ids that the server shares with the game (<c>content/settings/SdkSetting.json</c>).</summary>
internal static class SharedSettings
{
    private static readonly JsonElement Values = Read();

    public static string Get(string name) => Values.GetProperty(name).GetString()!;

    private static JsonElement Read()
    {
        using var file = typeof(SharedSettings).Assembly.GetManifestResourceStream("SdkSetting")!;
        return JsonSerializer.Deserialize<JsonElement>(file).GetProperty("Values");
    }
}
