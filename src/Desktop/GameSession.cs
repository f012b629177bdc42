using Veltrane.Engine.Hosting;
using Veltrane.Engine.Scenes;
using Veltrane.Engine.Storage;
using Veltrane.Game.Core.Flow;
using Veltrane.Game.Core.Settings;

namespace Veltrane.Desktop;

/// <summary>
/// One run of the game on a host, windowed or headless: starts the world, wires the local services and launches the
/// game. Disposing it quits through the save hook.
/// </summary>
public sealed class GameSession : IDisposable
{
    public GameSession(Host host, SessionOptions options)
    {
        Options = options;
        World.Start(host);
        host.IsOnline = !options.Offline;
        if (options.Dev)
            GameSetting.Instance.EnableLog = GameSetting.Instance.EnableGMMode = true;
        GameMain.Launch();
    }

    public SessionOptions Options { get; }

    public void Dispose()
    {
        World.Quit();
        Prefs.Close();
    }
}

/// <summary>How a session is run.</summary>
/// <param name="Offline">No local server is started and the network counts as unreachable.</param>
/// <param name="Dev">Logging and GM mode are on.</param>
public sealed record SessionOptions(bool Offline = false, bool Dev = false);
