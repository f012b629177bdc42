using System.Text.Json.Serialization;

namespace Veltrane.Server.Accounts;

/// <summary>
/// Accounts and logging in. A visitor's open id is the secret of their device; an outside account's is no secret, and
/// needs a proof. Either makes an account on first use.
/// </summary>
internal sealed class Logins : IFeature
{
    private const string Visitor = "0";

    /// <summary>This platform's open id is the device's, so its account is named by the verification's payload.</summary>
    private const string PhoneAccount = "3";
    private const long FirstUserId = 100_010_001;

    public string Schema =>
        $"""
            CREATE TABLE IF NOT EXISTS users (id INTEGER PRIMARY KEY, created INTEGER NOT NULL);
            CREATE TABLE IF NOT EXISTS logins (
                platform TEXT NOT NULL, open_id_hash TEXT NOT NULL, user_id INTEGER NOT NULL, PRIMARY KEY (platform, open_id_hash));
            {Sessions.Schema}
            """;

    public void Map(Router routes)
    {
        routes.MapOpen(
            "GET",
            "st/check/auth",
            call => new PlayerState(FindUser(call, Visitor, call.Query("OpenID")) is null ? 0 : 1)
        );
        routes.MapOpen("GET", "st/auth", LogIn);
        routes.Map(
            "GET",
            "st/auth/logout",
            call =>
            {
                Sessions.End(call);
                return null;
            }
        );
    }

    private static Login LogIn(Call call)
    {
        var platform = call.Query("platform");
        var openId = call.Query(platform == PhoneAccount ? "data" : "openid");
        if (platform != Visitor && !OutsideAccounts.Proves(call, platform, openId, call.Query("token")))
            throw new Refusal("The token of this platform cannot be verified.");
        var userId = FindUser(call, platform, openId) ?? Register(call, platform, openId);
        if (platform != Visitor)
            OutsideAccounts.Bind(call, openId, userId);
        Sessions.Begin(call, userId);
        var created = Players.Created(call.Database, userId);
        // The reply that made the account may have been lost, and with it the newcomer's reward.
        var isNew = call.Database.Number("SELECT 1 FROM saves WHERE user_id = $1", userId) is null;
        return new Login(userId, $"{created:D13}", $"{call.Now:D13}", isNew);
    }

    private static long? FindUser(Call call, string platform, string openId) =>
        openId.Length == 0
            ? throw new Refusal("The open id is missing.")
            : call.Database.Number(
                "SELECT user_id FROM logins WHERE platform = $1 AND open_id_hash = $2",
                platform,
                Sessions.Hash(openId)
            );

    private static long Register(Call call, string platform, string openId)
    {
        var userId = call.Database.Number("SELECT max(id) + 1 FROM users") ?? FirstUserId;
        call.Database.Execute("INSERT INTO users VALUES ($1, $2)", userId, call.Now);
        call.Database.Execute("INSERT INTO logins VALUES ($1, $2, $3)", platform, Sessions.Hash(openId), userId);
        return userId;
    }

    private sealed record PlayerState([property: JsonPropertyName("UserState")] int UserState);

    /// <summary>This server sorts nobody into a segment, so it leaves those members out.</summary>
    private sealed record Login(
        long UserId,
        string CreateTime,
        string LoginTime,
        [property: JsonPropertyName("isRegister")] bool IsRegister
    );
}
