using System.Collections.Concurrent;
using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Veltrane.Tests.Support;

/// <summary>A web server that keeps each request as it came over the wire, and answers what the test has set.</summary>
public sealed class ScriptedServer : IDisposable
{
    private readonly TcpListener listener = new(IPAddress.Loopback, 0);

    public ScriptedServer()
    {
        listener.Start();
        Address = $"http://{listener.LocalEndpoint}/";
        _ = Task.Run(Serve);
    }

    public string Address { get; }

    public ConcurrentQueue<string> Requests { get; } = [];

    /// <summary>The status line's end and any further header lines.</summary>
    public string Head { get; set; } = "200 OK";

    /// <summary>Null keeps the caller waiting.</summary>
    public string? Body { get; set; } = "";

    /// <summary>Answers each request in its own way, in place of <see cref="Body"/>.</summary>
    public Func<string, string>? BodyFor { get; set; }

    public void Dispose() => listener.Dispose();

    private async Task Serve()
    {
        while (true)
        {
            using var client = await listener.AcceptTcpClientAsync();
            using var reader = new StreamReader(client.GetStream());
            var (request, length) = ("", 0);
            while (await reader.ReadLineAsync() is { Length: > 0 } line)
            {
                request += line + "\n";
                if (line.Split(": ") is ["Content-Length", var number])
                    length = int.Parse(number);
            }
            var content = new char[length];
            if (length > 0)
                await reader.ReadBlockAsync(content);
            Requests.Enqueue($"{request}\n{new string(content)}");
            if ((BodyFor?.Invoke(request) ?? Body) is { } body)
                await client
                    .GetStream()
                    .WriteAsync(Encoding.UTF8.GetBytes($"HTTP/1.1 {Head}\r\nConnection: close\r\n\r\n{body}"));
            else
                await reader.ReadToEndAsync();
        }
    }
}
