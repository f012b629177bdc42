namespace Veltrane.Server;

/// <summary>How a server is run.</summary>
/// <param name="DataFolder">Where its database is kept.</param>
public sealed record ServerOptions(string DataFolder)
{
    /// <summary>On the loopback address; 0 takes any free one.</summary>
    public int Port { get; init; }

    /// <summary>Whether the routes for testers are served too.</summary>
    public bool IsDevelopment { get; init; }

    /// <summary>The published content that it serves to games that update.</summary>
    public string CdnFolder { get; init; } = Path.Combine(DataFolder, "cdn");

    /// <summary>The server's clock. It is read on the server's threads.</summary>
    public Func<DateTime> UtcNow { get; init; } = () => DateTime.UtcNow;

    /// <summary>How long a request may take to send its headers, and again its body.</summary>
    public TimeSpan Patience { get; init; } = TimeSpan.FromSeconds(10);

    /// <summary>Told of trouble that the server has got over, on the server's threads.</summary>
    public Action<string> OnWarning { get; init; } = Console.Error.WriteLine;

    /// <summary>Told of an exception that a route let escape, on the server's threads.</summary>
    public Action<Exception> OnFault { get; init; } = Console.Error.WriteLine;
}
