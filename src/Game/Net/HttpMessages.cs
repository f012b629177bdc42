namespace Veltrane.Game.Net;

/// <summary>The base of every request record. Its public fields are the request's parameters.</summary>
public class HttpReqDataBase;

/// <summary>The base of the game server's replies.</summary>
public class HttpResDataBase
{
    public int code;
    public string? msg;

    public bool IsSus() => code == (int)ENetCodeType.Ok;
}

/// <summary>The result codes of a reply.</summary>
public enum ENetCodeType
{
    NoNetwork = -200,
    ReLogin = -1,
    Succeed = 0,
    AuthenticationFailure = 101,
    Ok = 200,
    ParameterError = 201,
    FortuneLevelRewarded = 290,
    HasCashout = 353,
    InternalError = 405,
}

/// <summary>The HTTP methods, sent by name.</summary>
public enum HttpRequestFormat
{
    GET,
    HEAD,
    POST,
    PUT,
    CREATE,
    DELETE,
}
