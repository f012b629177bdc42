using System.Net;
using System.Net.Http.Headers;

namespace Veltrane.Engine.Web;

/// <summary>
/// Web requests, with a cookie store that lasts for the run. Every call is answered exactly once, on the main thread
/// and in a later step; a failure is a reply like any other.
/// </summary>
public static class Http
{
    private const int ChunkSize = 16 * 1024;

    /// <summary>Room for the downloads and some calls beside them; more wait their turn.</summary>
    private const int MostConnections = 8;

    /// <summary>Short, since several games can share a server that bounds its connections.</summary>
    private static readonly TimeSpan IdleConnectionLife = TimeSpan.FromSeconds(3);

    private static readonly Lazy<HttpClient> Client = new(() =>
        new HttpClient(
            new SocketsHttpHandler
            {
                UseCookies = false,
                UseProxy = false,
                MaxConnectionsPerServer = MostConnections,
                PooledConnectionIdleTimeout = IdleConnectionLife,
            }
        )
        {
            Timeout = Timeout.InfiniteTimeSpan,
        }
    );

    private static readonly List<Task> InFlight = [];
    private static CookieContainer? cookies;

    public static void Send(HttpCall call, Action<HttpReply>? done = null)
    {
        if (!World.Host.IsOnline)
        {
            World.Post(() => done?.Invoke(HttpReply.Failure("The network is unreachable.")));
            return;
        }
        if (!Uri.TryCreate(call.Url, UriKind.Absolute, out var address) || address.Scheme is not ("http" or "https"))
        {
            World.Post(() => done?.Invoke(HttpReply.Failure("The address is not a web address.")));
            return;
        }

        InFlight.RemoveAll(task => task.IsCompleted);
        // A headless run repeats itself only if the server meets its requests in the order they were made.
        var turn = World.Host is HeadlessHost && InFlight is [.., var last] ? last : Task.CompletedTask;
        // What a reply sets belongs to the store of its request, so a login that has been superseded cannot come back.
        var store = cookies ??= new CookieContainer();
        var cookie = store.GetCookieHeader(address);
        var exchange = turn.ContinueWith(_ => Exchange(call, address, cookie), TaskScheduler.Default).Unwrap();
        InFlight.Add(exchange);
        Background.Await(
            exchange,
            () =>
            {
                var reply = exchange.GetAwaiter().GetResult();
                KeepCookies(store, address, reply);
                done?.Invoke(reply);
            },
            call.IsIncidental
        );
    }

    public static void ClearCookies() => cookies = null;

    /// <summary>The header that a request to this address would carry; empty without cookies.</summary>
    public static string CookiesFor(string url) =>
        Uri.TryCreate(url, UriKind.Absolute, out var address) ? cookies?.GetCookieHeader(address) ?? "" : "";

    /// <summary>Gives the requests under way, such as the last save, time to arrive before the process ends.</summary>
    public static void Drain(TimeSpan limit) => Task.WaitAny([Task.WhenAll(InFlight)], limit);

    internal static void Reset()
    {
        InFlight.Clear();
        ClearCookies();
    }

    private static void KeepCookies(CookieContainer store, Uri address, HttpReply reply)
    {
        foreach (var header in reply.Cookies)
        {
            try
            {
                store.SetCookies(address, header);
            }
            catch (CookieException)
            {
                Log.Warning($"Ignored a malformed cookie from {address.Host}.");
            }
        }
    }

    private static async Task<HttpReply> Exchange(HttpCall call, Uri address, string cookie)
    {
        using var deadline = new CancellationTokenSource(call.Timeout ?? Timeout.InfiniteTimeSpan);
        var exchange = Exchange(call, address, cookie, deadline.Token);
        if (await Task.WhenAny(exchange, call.Aborted) != exchange)
            await deadline.CancelAsync();
        return await exchange;
    }

    private static async Task<HttpReply> Exchange(HttpCall call, Uri address, string cookie, CancellationToken deadline)
    {
        try
        {
            using var request = Compose(call, address, cookie);
            using var response = await Client.Value.SendAsync(
                request,
                HttpCompletionOption.ResponseHeadersRead,
                deadline
            );
            var status = (int)response.StatusCode;
            if (await ReadBody(call, response, deadline) is not { } body)
                return HttpReply.Failure("The reply is too long.") with { IsTooLong = true };
            return new HttpReply(status, body, status >= 400 ? $"HTTP {status}" : null)
            {
                Cookies = response.Headers.TryGetValues("Set-Cookie", out var headers) ? [.. headers] : [],
            };
        }
        catch (OperationCanceledException)
        {
            return HttpReply.Failure("The request timed out.");
        }
        catch (Exception error)
            when (error is HttpRequestException or IOException or System.Net.Sockets.SocketException)
        {
            return HttpReply.Failure(error.Message);
        }
    }

    private static HttpRequestMessage Compose(HttpCall call, Uri address, string cookie)
    {
        var request = new HttpRequestMessage(new HttpMethod(call.Method), address);
        if (call.Body != null)
            request.Content = new ByteArrayContent(call.Body);
        foreach (var (name, value) in call.Headers)
        {
            // The client takes a header that describes the body only on a body, be it an empty one.
            if (!request.Headers.TryAddWithoutValidation(name, value))
                (request.Content ??= new ByteArrayContent([])).Headers.TryAddWithoutValidation(name, value);
        }
        if (cookie.Length > 0)
            request.Headers.TryAddWithoutValidation("Cookie", cookie);
        if (call.RangeStart > 0)
            request.Headers.Range = new RangeHeaderValue(call.RangeStart, null);
        return request;
    }

    private static async Task<byte[]?> ReadBody(HttpCall call, HttpResponseMessage response, CancellationToken deadline)
    {
        await using var stream = await response.Content.ReadAsStreamAsync(deadline);
        using var body = new MemoryStream();
        var chunk = new byte[ChunkSize];
        while (await stream.ReadAsync(chunk, deadline) is > 0 and var count)
        {
            if (call.IsStreamed && response.IsSuccessStatusCode)
                call.Chunks.Enqueue(chunk[..count]);
            else
                body.Write(chunk, 0, count);
            if ((call.ReceivedBytes += count) <= call.MostBytes)
                continue;
            if (response.IsSuccessStatusCode)
                return null;
            break;
        }
        return body.ToArray();
    }
}
