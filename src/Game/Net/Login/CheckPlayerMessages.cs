namespace Veltrane.Game.Net;

/// <summary>Asks, before any login, whether the server knows a visitor.</summary>
public class CheckPlayer_ReqData : HttpReqDataBase
{
    public string OpenID = "";
}

/// <summary>The reply to <see cref="CheckPlayer_ReqData"/>.</summary>
public class CheckPlayer_ResData : HttpResDataBase
{
    public PlayerResData? data { get; set; }
}

/// <summary>What the server knows of a visitor.</summary>
public class PlayerResData
{
    /// <summary>0 for a new player, 1 for a known one.</summary>
    public int UserState;
}
