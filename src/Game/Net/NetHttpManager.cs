namespace Veltrane.Game.Net;

/// <summary>The way to the game server.</summary>
public static class NetHttpManager
{
    // Pending: net (every request fails)
    public static void RequestNew<T>(
        ENetProType proType,
        HttpReqDataBase? data,
        Action<T?>? callback,
        HttpRequestFormat kHttpFormat,
        string url = ""
    )
        where T : class => World.Post(() => callback?.Invoke(null));
}
