using Newtonsoft.Json;

namespace Veltrane.Game.Net;

/// <summary>
/// The way to the game server. A callback gets the parsed reply in a later frame, or null when the request failed.
/// Offline it gets code -200 at once, and before the login it is never called.
/// </summary>
public static class NetHttpManager
{
    private static readonly HttpReqDataBase _reqNull = new();
    private static WWWDownload? _http;

    private static WWWDownload Runner =>
        _http.Alive() ?? (_http = new Node(nameof(WWWDownload)).Spawn().Add<WWWDownload>());

    public static void AddManager()
    {
        _http = GameMain.Instance.Node.Add<WWWDownload>();
        GetWANIp(null);
    }

    public static string GetUrl(ENetProType proType) => SDKManager.Locate(proType.ToString().Replace('_', '/'));

    public static void RequestNew<T>(
        ENetProType proType,
        HttpReqDataBase? data,
        Action<T?>? callback,
        HttpRequestFormat kHttpFormat,
        string url = ""
    )
        where T : class => Request(proType, data, callback, kHttpFormat, url, isRevenue: false);

    /// <summary>The same on the revenue channel, which enciphers both directions.</summary>
    public static void RequestRevenue<T>(
        ENetProType proType,
        HttpReqDataBase? data,
        Action<T?>? callback,
        HttpRequestFormat kHttpFormat,
        string url
    )
        where T : class => Request(proType, data, callback, kHttpFormat, url, isRevenue: true);

    public static void GetWANIp(Action<string>? finish) => Runner.GetWANIp(finish);

    private static void Request<T>(
        ENetProType kind,
        HttpReqDataBase? data,
        Action<T?>? callback,
        HttpRequestFormat method,
        string url,
        bool isRevenue
    )
        where T : class
    {
        if (HttpNetController.CurHttpNetState == EHttpNetState.NoNetwork)
        {
            Log.Error("网络异常！稍后重试！");
            var reply = new HttpResDataBase { code = (int)ENetCodeType.NoNetwork };
            callback?.Invoke(JsonConvert.DeserializeObject<T>(JsonConvert.SerializeObject(reply)));
            return;
        }
        Runner.RequestNew(
            kind,
            string.IsNullOrEmpty(url) ? GetUrl(kind) : url,
            data ?? _reqNull,
            callback,
            method.ToString(),
            isRevenue
        );
    }
}
