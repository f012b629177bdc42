using Veltrane.Desktop;
using Veltrane.Dev.Support;
using Veltrane.Server;

namespace Veltrane.Tests.Support;

/// <summary>For whole games that meet on one server, each in a process and on a profile of its own.</summary>
public abstract class SharedServerTest : IDisposable
{
    private readonly TemporaryFolder folder = new();
    private readonly GameServer server;

    protected SharedServerTest() => server = new(Options);

    protected DateTime Now { get; set; } = new(2027, 3, 3, 10, 0, 0, DateTimeKind.Utc);

    private ServerOptions Options => new(folder.Path) { UtcNow = () => Now, OnWarning = _ => { } };

    public virtual void Dispose()
    {
        server.Dispose();
        folder.Dispose();
        GC.SuppressFinalize(this);
    }

    /// <param name="play">Runs in the game's process, and answers each line that it reads with another.</param>
    protected ListeningProcess Open(string profile, Action play)
    {
        var path = Directory.CreateDirectory(Path.Combine(folder.Path, profile)).FullName;
        File.WriteAllText(Path.Combine(path, ServerLink.AddressFile), server.Address);
        return new ListeningProcess(play, path);
    }

    /// <summary>Runs a command of the server's command line.</summary>
    protected void Operate(params string[] command) =>
        Assert.Equal(0, OperatorCommands.Run(Options, command, TextWriter.Null));
}
