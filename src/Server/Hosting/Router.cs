using System.Net;
using System.Text.Json;
using Microsoft.AspNetCore.Http;

namespace Veltrane.Server.Hosting;

/// <summary>
/// Finds the route of a request and runs it. Routes run one at a time, each in a transaction that is kept only if the
/// route returns, so a refused request changes nothing.
/// </summary>
internal sealed class Router
{
    public const int LargestBody = 4 * 1024 * 1024;

    private readonly Dictionary<(string Method, string Path), Func<Call, Answer>> routes = [];
    private readonly Database database;
    private readonly ServerOptions options;

    public Router(Database database, ServerOptions options)
    {
        (this.database, this.options) = (database, options);
        Install(database).ForEach(feature => feature.Map(this));
    }

    /// <summary>Finds the features, and creates their tables where they are missing.</summary>
    public static List<IFeature> Install(Database database)
    {
        var features = typeof(Router)
            .Assembly.GetTypes()
            .Where(type => type.IsClass && type.IsAssignableTo(typeof(IFeature)))
            .Select(type => (IFeature)Activator.CreateInstance(type)!)
            .ToList();
        database.Transact(() => database.Execute(string.Join('\n', features.Select(feature => feature.Schema))));
        return features;
    }

    public bool IsDevelopment => options.IsDevelopment;

    /// <summary>A route for a logged-in player, on a device that knows their latest progress. What it returns is the reply's <c>data</c>, or a whole <see cref="Reply"/>.</summary>
    public void Map(string method, string path, Func<Call, object?> route) =>
        MapOpen(
            method,
            path,
            call =>
            {
                Sessions.RequireLatest(call);
                return route(call);
            }
        );

    /// <summary>The same for a route that needs no login.</summary>
    public void MapOpen(string method, string path, Func<Call, object?> route) =>
        MapRaw(method, path, call => Reply.Of(route(call)).Enciphered());

    /// <summary>A route that needs no login and words its own answer.</summary>
    public void MapRaw(string method, string path, Func<Call, Answer> route) => routes.Add((method, $"/{path}"), route);

    public async Task Serve(HttpContext http)
    {
        if (
            IsLocal(http.Request)
            && http.Request.Path.Value?.StartsWith(FileShelf.Prefix, StringComparison.Ordinal) == true
        )
        {
            await new FileShelf(options.CdnFolder).Serve(http);
            return;
        }
        var answer = await Run(http);
        (http.Response.StatusCode, http.Response.ContentType) = (answer.Status, answer.ContentType);
        http.Response.ContentLength = answer.Body.Length;
        await http.Response.Body.WriteAsync(answer.Body);
    }

    /// <summary>
    /// A web page can reach a loopback port too: directly, when its browser names it as the origin, or through a name of
    /// its own that it has pointed here.
    /// </summary>
    private static bool IsLocal(HttpRequest request) =>
        (
            request.Host.Host.Equals("localhost", StringComparison.OrdinalIgnoreCase)
            || (IPAddress.TryParse(request.Host.Host, out var address) && IPAddress.IsLoopback(address))
        ) && request.Headers.Origin.All(origin => origin == $"http://{request.Host}");

    private async Task<byte[]> ReadBody(HttpRequest request)
    {
        using var deadline = new CancellationTokenSource(options.Patience);
        using var hangUp = deadline.Token.Register(request.HttpContext.Abort);
        using var body = new MemoryStream((int)Math.Min(request.ContentLength ?? 0, LargestBody));
        var chunk = new byte[16 * 1024];
        while (await request.Body.ReadAsync(chunk) is > 0 and var count)
        {
            body.Write(chunk, 0, count);
            if (body.Length > LargestBody)
                throw new Refusal("The body is too large.");
        }
        return body.Length == body.Capacity ? body.GetBuffer() : body.ToArray();
    }

    private async Task<Answer> Run(HttpContext http)
    {
        if (!IsLocal(http.Request))
            return Answer.Text("This server answers only its own machine's games.") with
            {
                Status = StatusCodes.Status403Forbidden,
            };
        if (!routes.TryGetValue((http.Request.Method, http.Request.Path.Value ?? ""), out var route))
            return Answer.Text("No such route.") with { Status = StatusCodes.Status404NotFound };
        try
        {
            var body = await ReadBody(http.Request);
            return database.Transact(() => route(new Call(http, body, database, options.UtcNow())));
        }
        catch (Refusal refusal)
        {
            return new Reply(refusal.Code, refusal.Message).Enciphered();
        }
        catch (Exception error) when (error is JsonException or IOException or OperationCanceledException)
        {
            return new Reply(ReplyCode.ParameterError, "The body is malformed or cut short.").Enciphered();
        }
        catch (Exception fault)
        {
            options.OnFault(fault);
            return new Reply(ReplyCode.InternalError, "The server failed.").Enciphered();
        }
    }
}
