using System.Text;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Veltrane.Game.Core;

// Saved entities are stored and sent as Base64 of their JSON; remote configuration is merged into JSON rows.
public static partial class TolvikTools
{
    private static readonly JsonMergeSettings MergeByIndex = new()
    {
        MergeArrayHandling = MergeArrayHandling.Merge,
        MergeNullValueHandling = MergeNullValueHandling.Ignore,
    };

    public static string SerializationObjectToBase64Json(object? baseEntityData) =>
        baseEntityData is null ? "" : Base64Coding(StoredJson.Write(baseEntityData));

    /// <summary>Throws for a damaged text. The text is never logged, because it may hold an access token.</summary>
    public static T? DeserializeBase64JsonToObject<T>(string base64Json) =>
        Base64Decoding(base64Json) is { Length: > 0 } json ? StoredJson.Read<T>(json) : default;

    public static string Base64Coding(string str) => Convert.ToBase64String(Encoding.UTF8.GetBytes(str));

    public static string Base64Decoding(string base64Json) =>
        Encoding.UTF8.GetString(Convert.FromBase64String(base64Json));

    /// <summary>
    /// Lays one JSON object over another: arrays merge by index, and a null never replaces a value.
    /// Gives an empty text when either is not an object.
    /// </summary>
    public static string MergeJson(string str, string newJson)
    {
        try
        {
            var merged = ParseObject(str);
            merged.Merge(ParseObject(newJson), MergeByIndex);
            return merged.ToString(Formatting.None);
        }
        catch (Exception e) when (e is JsonException or ArgumentException)
        {
            DebugEx.LogError("MergeJson json字符串合并 异常！=> {0}   str{1}    newJson：{2}", e, str, newJson);
            return "";
        }
    }

    private static JObject ParseObject(string json)
    {
        // Texts that look like dates must come through unchanged, whatever the time zone.
        using var reader = new JsonTextReader(new StringReader(json)) { DateParseHandling = DateParseHandling.None };
        var parsed = JObject.Load(reader);
        return reader.Read() ? throw new JsonReaderException("Text follows the object.") : parsed;
    }
}
