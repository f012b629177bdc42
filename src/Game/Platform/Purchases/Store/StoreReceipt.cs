using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Veltrane.Game.Platform;

/// <summary>
/// What a receipt holds: the purchase data and the store's signature of it. On the wire each level is JSON in a text:
/// "Store" and "Payload", and in the payload "json" and "signature".
/// </summary>
public sealed record StoreReceipt(string Json, string Signature)
{
    public PurchaseData? Purchase => PurchaseData.Decode(Json);

    /// <summary>Null when it is no JSON object at all. Parts that are missing are empty, for the server to judge.</summary>
    public static StoreReceipt? Decode(string receipt)
    {
        if (Parse<JObject>(receipt) is not { } envelope)
            return null;
        var payload = Parse<JObject>($"{envelope["Payload"]}");
        return new($"{payload?["json"]}", $"{payload?["signature"]}");
    }

    public string Encode(string store) =>
        JsonConvert.SerializeObject(
            new { Store = store, Payload = JsonConvert.SerializeObject(new { json = Json, signature = Signature }) }
        );

    internal static T? Parse<T>(string json)
        where T : class
    {
        try
        {
            return JsonConvert.DeserializeObject<T>(json);
        }
        catch (Exception error) when (error is JsonException or InvalidCastException)
        {
            return null;
        }
    }
}

/// <summary>The signed part of a receipt. Its time is in milliseconds since 1970.</summary>
public sealed record PurchaseData(string? orderId, string? packageName, string? productId, long? purchaseTime)
{
    public static PurchaseData? Decode(string json) => StoreReceipt.Parse<PurchaseData>(json);
}
