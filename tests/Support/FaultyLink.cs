using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Veltrane.Tests.Support;

/// <summary>Stands between a game and its server, and spoils the requests that the test chooses.</summary>
public sealed class FaultyLink : IDisposable
{
    private readonly TcpListener listener = new(IPAddress.Loopback, 0);
    private readonly Uri server;

    public FaultyLink()
    {
        server = new Uri(GameSetting.Instance.UserServerAddress!.URL);
        listener.Start();
        GameSetting.Instance.UserServerAddress!.URL = $"http://{listener.LocalEndpoint}/";
        _ = Task.Run(Listen);
    }

    /// <summary>Is given the first line of a request, such as "PUT /st/reward HTTP/1.1".</summary>
    public Func<string, Fault> Decide { get; set; } = _ => Fault.None;

    public void Dispose() => listener.Dispose();

    private async Task Listen()
    {
        while (true)
        {
            var game = await listener.AcceptTcpClientAsync();
            _ = Task.Run(() => Carry(game));
        }
    }

    private async Task Carry(TcpClient game)
    {
        using var _ = game;
        var request = await ReadRequest(game.GetStream());
        var line = request[..request.IndexOf('\r')];
        var fault = Decide(line);
        if (fault == Fault.Lost)
            return;
        var reply = await Ask(request);
        if (fault != Fault.Unanswered)
            await game.GetStream().WriteAsync(reply);
    }

    /// <summary>With a closing connection, the end of the reply is the end of the stream.</summary>
    private static async Task<string> ReadRequest(Stream stream)
    {
        var bytes = new List<byte>();
        var chunk = new byte[16 * 1024];
        while (true)
        {
            var text = Encoding.Latin1.GetString([.. bytes]);
            if (text.Split("\r\n\r\n", 2) is [var head, var body])
            {
                var length = head.Split("\r\n").FirstOrDefault(line => line.StartsWith("Content-Length: "));
                if (body.Length >= int.Parse(length?.Split(' ')[1] ?? "0"))
                    return text.Replace("\r\n\r\n", "\r\nConnection: close\r\n\r\n");
            }
            var count = await stream.ReadAsync(chunk);
            if (count == 0)
                throw new IOException("The request is cut short.");
            bytes.AddRange(chunk[..count]);
        }
    }

    private async Task<byte[]> Ask(string request)
    {
        using var connection = new TcpClient();
        await connection.ConnectAsync(server.Host, server.Port);
        await connection.GetStream().WriteAsync(Encoding.Latin1.GetBytes(request));
        using var reply = new MemoryStream();
        await connection.GetStream().CopyToAsync(reply);
        return reply.ToArray();
    }
}

/// <summary>What becomes of a request.</summary>
public enum Fault
{
    None,

    /// <summary>It never reaches the server.</summary>
    Lost,

    /// <summary>The server acts on it, and its reply is lost.</summary>
    Unanswered,
}
