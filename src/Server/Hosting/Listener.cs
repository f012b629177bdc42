using System.Net.Sockets;
using Microsoft.AspNetCore.Hosting.Server;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Http.Features;
using Microsoft.AspNetCore.Server.Kestrel.Core;
using Microsoft.AspNetCore.Server.Kestrel.Transport.Sockets;
using Microsoft.Extensions.Logging.Abstractions;
using Microsoft.Extensions.Options;

namespace Veltrane.Server.Hosting;

/// <summary>
/// Runs the web server on a socket, without the generic host: that is slow to start and would take the process's
/// termination signals away from the game.
/// </summary>
internal sealed class Listener(Router router) : IHttpApplication<HttpContext>
{
    /// <summary>Room for four games with all their downloads. With the largest body, it bounds what requests can take.</summary>
    private const int MostConnections = 40;

    /// <summary>In bytes a second. Whoever reads a reply more slowly makes room for the others.</summary>
    private const double SlowestReader = 1024 * 1024;

    /// <summary>For a connection that sends nothing. The game gives its own up before that.</summary>
    private static readonly TimeSpan LongestSilence = TimeSpan.FromSeconds(5);

    public static async Task<IDisposable> Start(Socket socket, Router router, TimeSpan patience)
    {
        var options = new KestrelServerOptions { AddServerHeader = false };
        options.Limits.MaxConcurrentConnections = MostConnections;
        options.Limits.MaxRequestBodySize = 2 * Router.LargestBody;
        options.Limits.RequestHeadersTimeout = patience;
        options.Limits.KeepAliveTimeout = LongestSilence;
        options.Limits.MinResponseDataRate = new MinDataRate(SlowestReader, gracePeriod: LongestSilence);
        options.Listen(socket.LocalEndPoint!, endpoint => endpoint.Protocols = HttpProtocols.Http1);
        var sockets = new SocketTransportOptions { CreateBoundListenSocket = _ => socket };
        var noLog = NullLoggerFactory.Instance;
        var server = new KestrelServer(
            Options.Create(options),
            new SocketTransportFactory(Options.Create(sockets), noLog),
            noLog
        );
        await server.StartAsync(new Listener(router), CancellationToken.None);
        return server;
    }

    public HttpContext CreateContext(IFeatureCollection contextFeatures) => new DefaultHttpContext(contextFeatures);

    public Task ProcessRequestAsync(HttpContext context) => router.Serve(context);

    public void DisposeContext(HttpContext context, Exception? exception) { }
}
