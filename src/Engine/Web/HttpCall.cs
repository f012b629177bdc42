using System.Collections.Concurrent;
using System.Diagnostics.CodeAnalysis;

namespace Veltrane.Engine.Web;

/// <summary>One web request, to be handed to <see cref="Http.Send"/>.</summary>
public sealed class HttpCall(string url, string method = "GET")
{
    private readonly TaskCompletionSource aborted = new();
    private long receivedBytes;

    public string Url => url;

    public string Method => method;

    public Dictionary<string, string> Headers { get; init; } = [];

    public byte[]? Body { get; init; }

    /// <summary>In real time, for the whole exchange. Without one the call waits as long as the connection lasts.</summary>
    public TimeSpan? Timeout { get; init; }

    /// <summary>Asks for the content from this byte on. The reply's status is 206 if the server complied.</summary>
    public long RangeStart { get; init; }

    /// <summary>The call only informs the log, so a headless host steps on without waiting for it.</summary>
    public bool IsIncidental { get; init; }

    /// <summary>How much of the reply's body has come so far.</summary>
    public long ReceivedBytes
    {
        get => Interlocked.Read(ref receivedBytes);
        internal set => Interlocked.Exchange(ref receivedBytes, value);
    }

    /// <summary>A longer body is broken off, and the reply says so. The page of an error is only cut short.</summary>
    public long MostBytes { get; init; } = 16 * 1024 * 1024;

    /// <summary>The body of a success is not kept for the reply: take it as it comes, with <see cref="TryTakeChunk"/>.</summary>
    public bool IsStreamed { get; init; }

    internal ConcurrentQueue<byte[]> Chunks { get; } = [];

    internal Task Aborted => aborted.Task;

    public bool TryTakeChunk([MaybeNullWhen(false)] out byte[] chunk) => Chunks.TryDequeue(out chunk);

    /// <summary>Ends the exchange. It is still answered, with a failure.</summary>
    public void Abort() => aborted.TrySetResult();
}
