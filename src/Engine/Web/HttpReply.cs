using System.Text;

namespace Veltrane.Engine.Web;

/// <summary>How a web request ended.</summary>
/// <param name="Status">The HTTP status, or 0 when no whole answer came.</param>
/// <param name="Error">What went wrong; null for a success.</param>
public sealed record HttpReply(int Status, byte[] Body, string? Error)
{
    public const int NotFound = 404;
    public const int RangeNotSatisfiable = 416;

    /// <summary>The body passed <see cref="HttpCall.MostBytes"/>.</summary>
    public bool IsTooLong { get; internal init; }

    public bool IsNetworkError => Status == 0;

    public bool IsHttpError => Status >= 400;

    public string Text => Encoding.UTF8.GetString(Body);

    internal string[] Cookies { get; init; } = [];

    internal static HttpReply Failure(string error) => new(0, [], error);
}
