using Newtonsoft.Json;

namespace Veltrane.Game.Configuration;

/// <summary>Reads the JSON form of a table or sheet, in which a null leaves a member at its default.</summary>
internal static class RemoteJson
{
    // Replacing keeps the reader from adding to a list that a row only works out from its columns.
    private static readonly JsonSerializerSettings Settings = new()
    {
        NullValueHandling = NullValueHandling.Ignore,
        ObjectCreationHandling = ObjectCreationHandling.Replace,
    };

    public static T Parse<T>(string json) =>
        JsonConvert.DeserializeObject<T>(json, Settings)
        ?? throw new JsonSerializationException("The text holds no object.");
}
