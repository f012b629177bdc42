namespace Veltrane.Game.Shop;

/// <summary>Asks the server whether a receipt is genuine.</summary>
public class GooglePay_ReqData : HttpReqDataBase
{
    /// <summary>Base64 of the signed purchase data.</summary>
    public string inappPurchaseData = "";
    public string inappDataSignature = "";
    public string clientId = "";
    public string clientSecret = "";
    public string refreshToken = "";
    public string publicKey = "";
    public string pay_num_usd = "";
}

/// <summary>The verdict on a receipt. Only code 0 accepts it.</summary>
public class GooglePayResData
{
    public int code = int.MinValue;
    public string? message = "";
    public string? ttl = "";
    public Dictionary<string, object?>? data = [];
}

/// <summary>Reports a credited purchase.</summary>
public class TGASaveReqData : HttpReqDataBase
{
    public string pay_num = "";
    public string currency = "USD";
    public string Geo = "";
    public int productItemId;
    public string productId = "";
    public string transactionID = "";
    public string channel = "";
    public string appVersion = "";
}

/// <summary>The reply to a purchase report.</summary>
public class TGASaveResData : HttpResDataBase
{
    public TgaUsd? data { get; set; }
}

/// <summary>All that the player has paid, in US dollars.</summary>
public class TgaUsd
{
    public float pay_num_usd;
}
