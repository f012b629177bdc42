using Veltrane.Desktop;
using Veltrane.Server;

namespace Veltrane.Dev.Driver;

// Taking the local server away, and bringing it back.
public sealed partial class Player
{
    private GameServer? _restartedServer;

    public bool IsServerStopped { get; private set; }

    /// <summary>Requests are refused from now on, while the network still counts as reachable.</summary>
    public void StopServer()
    {
        Step();
        (_restartedServer ?? Session.Server)?.Dispose();
        IsServerStopped = true;
    }

    /// <summary>Starts another on the same database.</summary>
    public void RestartServer()
    {
        _restartedServer = ServerLink.Connect(Host);
        IsServerStopped = false;
    }
}
