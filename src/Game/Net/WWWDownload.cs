/*
 * Turns a request object into an HTTP call, and the reply into a typed answer for the callback.
 * RequestNew serialises the arguments, has Compose build the call, swaps the session cookies if it
 * is a login, and sends. The reply passes through Decipher and Parse; a ReLogin code can queue a
 * catch-up and have the request repeated once. GetWANIp uses the same transport but hands over the
 * raw text.
 */
using System.Security.Cryptography;
using System.Text;
using Newtonsoft.Json;
using Veltrane.Engine.Web;

namespace Veltrane.Game.Net;

/// <summary>Puts the requests of <see cref="NetHttpManager"/> on the wire, and deciphers and parses their replies.</summary>
public sealed class WWWDownload : Component
{
    private const string Get = nameof(HttpRequestFormat.GET);

    /// <summary>A server that takes a request and never answers must not keep the player behind a spinner for good.</summary>
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(30);

    /// <summary>
    /// The cookies that a login request last found, or empty before that. A login that finds none
    /// leaves the value standing.
    /// </summary>
    private string lastSession = "";

    /// <summary>The query of a flat JSON record. Nothing is encoded, and a value that holds "," or ":" does not survive.</summary>
    public static string GetGetParameterFromJsonString(string getUrl, string? jsonStr)
    {
        // Null and "{}" carry no fields, so the address goes back without a question mark.
        if (jsonStr is not { Length: >= 3 })
            return getUrl;
        var url = new StringBuilder(getUrl).Append('?');
        // Drops the outer braces and cuts at the commas: {"id":7,"country":"CN"} ends up as
        // ?id=7&country=CN.
        var pieces = jsonStr[1..^1].Split(',');
        foreach (var (index, piece) in pieces.Index())
        {
            // Only a piece with exactly one colon is kept. A value such as 12:30 yields three
            // parts, and its field is left out.
            if (piece.Replace("\"", "").Split(':') is [var key, var value])
                url.Append($"{key}={value}").Append(index < pieces.Length - 1 ? "&" : "");
        }
        return url.ToString();
    }

    public void RequestNew<T>(
        ENetProType proType,
        string url,
        HttpReqDataBase args,
        Action<T?>? callback,
        string method,
        bool isRevenue = false,
        bool isRepeated = false
    )
        where T : class
    {
        var login = LoginManager.Instance;
        if (!login.IsLogin && proType is not (ENetProType.st_check_auth or ENetProType.st_auth))
            return;

        var json = JsonConvert.SerializeObject(args);
        var call = Compose(url, json, method, isRevenue);
        if (proType == ENetProType.st_auth)
        {
            // From here until the flag is set again, the guard above drops requests of other kinds
            // than the two it names.
            login.IsLogin = false;
            // The cookies must be read before ClearCookies, which would lose them.
            if (Http.CookiesFor(url) is { Length: > 0 } held)
                lastSession = held;
            Http.ClearCookies();
            // It tells the server who is changing accounts, also when an attempt or two have failed in between.
            if (lastSession != "")
                call.Headers["Cookie"] = lastSession;
        }

        // What the player asked to see comes all the same once the game has logged in again, which itself reads the save.
        var canRepeat = !isRepeated && method == Get && callback != null && proType != ENetProType.st_user_data;
        // The query of a login holds the account's token.
        var session = Http.CookiesFor(url);
        // The address of a GET includes its arguments, so the log gets the bare one for a login.
        var shownUrl = proType == ENetProType.st_auth ? url : call.Url;
        // The arguments of a GET already stand in its address, so there is no body to log.
        LogRequest(shownUrl, method, method == Get || HoldsSecrets(proType) ? null : json);
        Http.Send(
            call,
            reply =>
            {
                var text = Decipher(reply.Text, isRevenue);
                LogReply(shownUrl, method, reply, HoldsSecrets(proType) ? null : text);
                // Null when the text does not parse, and the callback then gets null. A type that
                // does not derive from HttpResDataBase, such as RevenueResData, never counts as
                // refused.
                var answer = Parse<T>(proType, text);
                var isRefused = answer is HttpResDataBase { code: (int)ENetCodeType.ReLogin };
                // A late reply may speak of a login that has been replaced.
                if (isRefused && login.IsLogin && session == Http.CookiesFor(url))
                    SaveDataManager.Instance.QueueCatchUp();
                // The caller is answered now unless the reply is a refusal, the request may be
                // repeated and the catch-up accepts Repeat. In that case Repeat answers later.
                if (!isRefused || !canRepeat || !SaveDataManager.Instance.TryWaitForCatchUp(Repeat))
                    callback?.Invoke(answer);

                void Repeat()
                {
                    // RequestNew returns without calling back when nobody is logged in, so that
                    // case is caught here and the caller gets the refusal itself. The isRepeated
                    // flag stops a second refusal from starting another round.
                    if (login.IsLogin)
                        RequestNew(proType, url, args, callback, method, isRevenue, isRepeated: true);
                    else
                        callback?.Invoke(answer);
                }
            }
        );
    }

    public void GetWANIp(Action<string>? finish)
    {
        var start = World.Host.Uptime;
        // With no one waiting for the address, as when AddManager asks for it, the call is marked
        // incidental.
        Http.Send(
            new HttpCall(SDKManager.ipEchoURL) { IsIncidental = finish == null },
            reply =>
            {
                var elapsed = (long)(World.Host.Uptime - start).TotalMilliseconds;
                DebugEx.Log("获取广域网IP成功 IP：{0} 耗时：{1}ms", reply.Text.ReplaceLineEndings(""), elapsed);
                finish?.Invoke(reply.Text);
            }
        );
    }

    /// <summary>
    /// For these kinds RequestNew gives the log methods null in place of the body and the reply
    /// text, and Parse leaves out the parser's message.
    /// </summary>
    private static bool HoldsSecrets(ENetProType kind) =>
        kind is ENetProType.google_pay_inapp or ENetProType.st_user_registrationtoken or ENetProType.st_user_data;

    /// <summary>
    /// A GET carries the JSON as its query and has no body. Other methods send it as UTF-8 bytes,
    /// enciphered first on the revenue channel, whose headers name the app by id instead of by
    /// version and package.
    /// </summary>
    private static HttpCall Compose(string url, string json, string method, bool isRevenue) =>
        new(method == Get ? GetGetParameterFromJsonString(url, json) : url, method)
        {
            Timeout = Patience,
            Body =
                method == Get ? null : Encoding.UTF8.GetBytes(isRevenue ? AESEncryption.Revenue_Encrypt(json) : json),
            Headers = isRevenue
                ? new()
                {
                    ["Content-Type"] = "application/text;charset=utf-8",
                    ["app_id"] = $"{SDKManager.revenue_AppID}",
                }
                : new()
                {
                    ["Content-Type"] = "application/x-www-form-urlencoded",
                    ["version"] = GameSetting.Instance.GetBundleVersion(),
                    ["Pkg-Name"] = SDKManager.appleID,
                },
        };

    /// <summary>
    /// The channel chooses the cipher, so the flag must match the one the request was composed
    /// with. Malformed or undecipherable text becomes an empty string for Parse; other exceptions
    /// pass through to the caller.
    /// </summary>
    internal static string Decipher(string text, bool isRevenue)
    {
        try
        {
            return isRevenue ? AESEncryption.Revenue_Decipher(text) : AESEncryption.AESDecryptString(text);
        }
        catch (Exception error) when (error is FormatException or CryptographicException)
        {
            DebugEx.LogError($"downloadHandler.text   {text}");
            return "";
        }
    }

    /// <summary>
    /// A JsonException becomes null, so the callback sees the same result as for a failed request.
    /// </summary>
    private static T? Parse<T>(ENetProType kind, string text)
        where T : class
    {
        try
        {
            return StoredJson.Read<T>(text);
        }
        catch (JsonException error)
        {
            // The parser's message can quote the reply.
            Log.Error($"The reply to {kind} is not a {typeof(T).Name}. {(HoldsSecrets(kind) ? "" : error.Message)}");
            return null;
        }
    }

    private static void LogRequest(string url, string method, string? jsonParam)
    {
        // Leaves before anything is serialised, so a disabled log costs no JSON work.
        if (!DebugEx.IsEnableLog)
            return;
        // Two shapes, so that a missing body leaves the field out instead of logging it as null.
        object request =
            jsonParam == null
                ? new { url, method }
                : new
                {
                    url,
                    method,
                    jsonParam,
                };
        DebugEx.Log($"FB Http-发送请求 {JsonConvert.SerializeObject(request)} ");
    }

    private static void LogReply(string url, string method, HttpReply reply, string? result)
    {
        // Replies depend on the save manager's debug switch and requests on that of DebugEx, so
        // the two need not appear together.
        if (!SaveDataManager.Instance.IsDebug)
            return;
        var outcome = new
        {
            url,
            method,
            error = reply.Error,
            responseCode = reply.Status,
            isHttpError = reply.IsHttpError,
            isNetworkError = reply.IsNetworkError,
            isEncrypt = true,
            result,
        };
        DebugEx.Log($"FB Http-请求返回 {JsonConvert.SerializeObject(outcome)} ");
    }
}
