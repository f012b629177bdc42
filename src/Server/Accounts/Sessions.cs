using System.Security.Cryptography;
using System.Text;

namespace Veltrane.Server.Accounts;

/// <summary>
/// Login cookies. Only their hashes are stored, and only the last of each player. Of a player's devices those may act that
/// know the latest progress: the one that has stored it, and any that has logged in or read it since.
/// </summary>
internal static class Sessions
{
    public const string Schema = """
        CREATE TABLE IF NOT EXISTS sessions (hash TEXT NOT NULL UNIQUE, user_id INTEGER NOT NULL);
        CREATE TABLE IF NOT EXISTS latest (session TEXT PRIMARY KEY, user_id INTEGER NOT NULL);
        """;

    private const string CookieName = "session";

    /// <summary>Each start of a game takes one, and a device that is left open must not lose its own.</summary>
    private const int KeptForEachUser = 100;

    /// <returns>What <see cref="IdOf"/> will answer in it.</returns>
    public static string Begin(Call call, long userId)
    {
        var token = RandomNumberGenerator.GetHexString(64);
        var id = Hash(token);
        call.Database.Execute("INSERT INTO sessions VALUES ($1, $2)", id, userId);
        call.Database.Execute(
            "DELETE FROM sessions WHERE rowid IN (SELECT rowid FROM sessions WHERE user_id = $1 ORDER BY rowid DESC LIMIT -1 OFFSET $2)",
            userId,
            KeptForEachUser
        );
        call.Database.Execute("INSERT INTO latest VALUES ($1, $2)", id, userId);
        call.Http.Response.Headers.SetCookie = $"{CookieName}={token}; Path=/; HttpOnly; SameSite=Strict";
        return id;
    }

    public static long? UserOf(Call call) =>
        call.Database.Number("SELECT user_id FROM sessions WHERE hash = $1", IdOf(call));

    /// <summary>
    /// A device that was left open must neither mix its older progress into what another has stored since, nor collect
    /// anything for it.
    /// </summary>
    public static void RequireLatest(Call call)
    {
        if (
            call.Database.Number("SELECT 1 FROM latest WHERE session = $1 AND user_id = $2", IdOf(call), call.UserId)
            == null
        )
            throw new Refusal("Another device has played on since.", ReplyCode.ReLogin);
    }

    /// <summary>The caller has read the stored progress, and goes on from there.</summary>
    public static void NoteRead(Call call) =>
        call.Database.Execute("INSERT OR REPLACE INTO latest VALUES ($1, $2)", IdOf(call), call.UserId);

    /// <summary>The caller has stored progress that no other session of the player knows.</summary>
    public static void NoteStored(Call call) =>
        call.Database.Execute("DELETE FROM latest WHERE user_id = $1 AND session != $2", call.UserId, IdOf(call));

    public static void End(Call call) => call.Database.Execute("DELETE FROM sessions WHERE hash = $1", IdOf(call));

    /// <summary>Tells one login from another.</summary>
    public static string IdOf(Call call) => Hash(call.Http.Request.Cookies[CookieName] ?? "");

    /// <summary>The form in which anything that opens an account is stored.</summary>
    public static string Hash(string secret) => Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(secret)));
}
