using System.Text.Json;
using Microsoft.AspNetCore.Http;

namespace Veltrane.Server.Hosting;

/// <summary>One request, with all that a route needs to answer it.</summary>
internal sealed class Call(HttpContext http, byte[] body, Database database, DateTime utcNow)
{
    private const int LongestParameter = 4096;

    private long? userId;

    public HttpContext Http => http;

    public Database Database => database;

    public byte[] RawBody => body;

    /// <summary>The server's time in milliseconds since 1970.</summary>
    public long Now => (utcNow - DateTime.UnixEpoch).Ticks / TimeSpan.TicksPerMillisecond;

    /// <summary>The same in seconds.</summary>
    public long Seconds => Now / TimeSpan.MillisecondsPerSecond;

    /// <summary>The player whose cookie came with the request. A route never takes its player from anywhere else.</summary>
    public long UserId => userId ??= Sessions.UserOf(this) ?? throw new Refusal("Not logged in.", ReplyCode.ReLogin);

    /// <summary>Empty when it is missing, which the game writes as "null".</summary>
    public string Query(string name) =>
        http.Request.Query[name].ToString() switch
        {
            "null" => "",
            { Length: > LongestParameter } => throw new Refusal($"{name} is too long."),
            var value => value,
        };

    /// <summary>The body is JSON, although the game labels it as a form.</summary>
    public T Body<T>()
        where T : class => JsonSerializer.Deserialize<T>(body, Reply.Json) ?? throw new Refusal("The body is missing.");
}
