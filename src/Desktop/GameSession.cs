using Veltrane.Engine.Hosting;
using Veltrane.Engine.Scenes;
using Veltrane.Engine.Storage;
using Veltrane.Engine.Web;
using Veltrane.Game.Core;
using Veltrane.Game.Debugging;
using Veltrane.Game.Flow;
using Veltrane.Server;

namespace Veltrane.Desktop;

/// <summary>
/// One run of the game on a host, windowed or headless: starts the world, wires the local services and launches the
/// game. Disposing it quits through the save hook.
/// </summary>
public sealed class GameSession : IDisposable
{
    private static readonly TimeSpan LastUploadPatience = TimeSpan.FromSeconds(2);

    public GameSession(Host host, SessionOptions options)
    {
        Options = options;
        World.Start(host);
        host.IsOnline = !options.Offline;
        GameSetting.Instance.EnableAssetsUpdate |= options.Updates;
        if (options.Dev)
            GameSetting.Instance.EnableLog = GameSetting.Instance.EnableGMMode = true;
        if (!options.Offline)
            Server = ServerLink.Connect(host, options.Dev);
        LogEmailSender.Post = new MailPost();
        GameFlow.Launch();
    }

    public SessionOptions Options { get; }

    /// <summary>The server that runs in this process, if one does.</summary>
    public GameServer? Server { get; }

    /// <summary>Once disposed: whether the last save reached the disk.</summary>
    public bool IsSaved { get; private set; }

    public void Dispose()
    {
        World.Quit();
        IsSaved = Prefs.Close();
        Http.Drain(LastUploadPatience);
        Server?.Dispose();
    }
}

/// <summary>How a session is run.</summary>
/// <param name="Offline">No local server is started and the network counts as unreachable.</param>
/// <param name="Updates">The content is brought up to date from the server before play.</param>
/// <param name="Dev">Logging and GM mode are on.</param>
public sealed record SessionOptions(bool Offline = false, bool Dev = false, bool Updates = false);
