using Newtonsoft.Json;

namespace Veltrane.Game.Configuration;

/// <summary>Reads the JSON form of a table or sheet, in which a null leaves a member at its default.</summary>
internal static class RemoteJson
{
    private static readonly JsonSerializerSettings Settings = new() { NullValueHandling = NullValueHandling.Ignore };

    public static T Parse<T>(string json) =>
        JsonConvert.DeserializeObject<T>(json, Settings)
        ?? throw new JsonSerializationException("The text holds no object.");
}
