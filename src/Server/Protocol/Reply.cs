using System.Text.Json;
using System.Text.Json.Serialization;

namespace Veltrane.Server.Protocol;

/// <summary>The envelope of every reply to the game. Members go out in snake case: <c>UserId</c> as "user_id".</summary>
internal sealed record Reply(ReplyCode Code, string Msg, object? Data = null)
{
    public static readonly JsonSerializerOptions Json = new()
    {
        PropertyNamingPolicy = JsonNamingPolicy.SnakeCaseLower,
        DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingNull,
    };

    public static Reply Of(object? data) => data as Reply ?? new Reply(ReplyCode.Ok, "ok", data);

    public Answer Enciphered() => Cipher.Game.Encipher(this);
}

/// <summary>The result codes that the game knows.</summary>
internal enum ReplyCode
{
    ReLogin = -1,
    Ok = 200,
    ParameterError = 201,
    InternalError = 405,
}

/// <summary>Thrown by a route to answer with an error code and change nothing.</summary>
internal sealed class Refusal(string message, ReplyCode code = ReplyCode.ParameterError) : Exception(message)
{
    public ReplyCode Code => code;
}
