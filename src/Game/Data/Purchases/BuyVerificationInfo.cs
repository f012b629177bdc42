using Newtonsoft.Json;

namespace Veltrane.Game.Data;

/// <summary>A purchase that the store has completed, as it goes to the server to be verified.</summary>
public class BuyVerificationInfo
{
    public int ActivityId;
    public int BuyItemId;
    public string productId = "";

    /// <summary>The store's purchase data, which <see cref="gpSig"/> signs.</summary>
    public string gpJson = "";
    public string iosReceipt = "";
    public string gpSig = "";
    public string localizedPrice = "";
    public string isoCurrencyCode = "";
    public string channel = "";
    public string appVersion = "";

    /// <summary>The English name of the device's region.</summary>
    public string EnglishName = "";
    public string transactionID = "";
    public float localExchange;

    /// <summary>Where in the game the purchase started.</summary>
    public string? OpenType;

    /// <summary>What the store's dialog showed in coins. The coupon or the offer may be over by the verdict.</summary>
    [JsonProperty(DefaultValueHandling = DefaultValueHandling.Ignore)]
    public int Coins;
}
