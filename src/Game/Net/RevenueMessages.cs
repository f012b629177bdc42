namespace Veltrane.Game.Net;

/// <summary>An amount of revenue, reported to the threshold service.</summary>
public class Revenue_ReqData : HttpReqDataBase
{
    public int app_id = SDKManager.revenue_AppID;

    /// <summary>1 for adverts, 2 for purchases.</summary>
    public int data_type;
    public float val;
    public string user_ip = "";
    public string ad_id = "";
    public string? device_id;
}

/// <summary>The threshold service's reply. Its success code is 0, so a reply without a code must not read as that.</summary>
public class RevenueResData
{
    public int code = int.MinValue;
    public string? message = "";
    public string? ttl = "";

    /// <summary>On success, "value" and "threshold_value".</summary>
    public Dictionary<string, object?>? data = [];
}
