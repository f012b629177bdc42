using System.Net;
using System.Net.Sockets;

namespace Veltrane.Server;

/// <summary>
/// The game server, on the loopback address. It takes its port at once and starts in the background; a request that
/// comes before it is ready waits in the port's queue.
/// </summary>
public sealed class GameServer : IDisposable
{
    public const string DatabaseFile = "server.db";

    private readonly Socket port = new(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp);
    private Database? database;
    private IDisposable? listener;

    /// <exception cref="SocketException">The port cannot be had.</exception>
    public GameServer(ServerOptions options)
    {
        port.Bind(new IPEndPoint(IPAddress.Loopback, options.Port));
        port.Listen();
        Address = $"http://{port.LocalEndPoint}/";
        Started = Task.Run(() => Start(options));
    }

    /// <summary>The base address, ending in "/".</summary>
    public string Address { get; }

    /// <summary>Fails when the server could not start. Its port is closed by then, so nobody is left waiting.</summary>
    public Task Started { get; }

    public void Dispose()
    {
        Started.ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing).GetAwaiter().GetResult();
        Close();
    }

    private async Task Start(ServerOptions options)
    {
        try
        {
            Directory.CreateDirectory(options.DataFolder);
            database = Database.Open(Path.Combine(options.DataFolder, DatabaseFile), options.OnWarning);
            listener = await Listener.Start(port, new Router(database, options), options.Patience);
        }
        catch
        {
            Close();
            throw;
        }
    }

    private void Close()
    {
        Interlocked.Exchange(ref listener, null)?.Dispose();
        port.Dispose();
        Interlocked.Exchange(ref database, null)?.Dispose();
    }
}
