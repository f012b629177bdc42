/*
 * Carries a reply's bytes, type and status, with Text encoding a string as UTF-8.
 */
using System.Text;

namespace Veltrane.Server.Protocol;

/// <summary>What goes back over the wire.</summary>
internal sealed record Answer(byte[] Body, string ContentType, int Status = 200)
{
    public static Answer Text(string text, string type = "text/plain") =>
        new(Encoding.UTF8.GetBytes(text), $"{type}; charset=utf-8");
}
