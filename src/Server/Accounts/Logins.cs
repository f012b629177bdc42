using System.Text.Json.Serialization;
using Veltrane.Server.Features;

namespace Veltrane.Server.Accounts;

/// <summary>
/// Accounts and logging in. A visitor's open id is the secret of their device; an outside account's is no secret, and
/// needs a proof. Either makes an account on first use.
/// </summary>
internal sealed class Logins : IFeature
{
    public const string Visitor = "0";

    /// <summary>This platform's open id is the device's, so its account is named by the verification's payload.</summary>
    private const string PhoneAccount = "3";
    private const long FirstUserId = 100_010_001;

    public string Schema =>
        $"""
            CREATE TABLE IF NOT EXISTS users (id INTEGER PRIMARY KEY, created INTEGER NOT NULL);
            CREATE TABLE IF NOT EXISTS logins (
                platform TEXT NOT NULL, open_id_hash TEXT NOT NULL, user_id INTEGER NOT NULL, PRIMARY KEY (platform, open_id_hash));
            {Sessions.Schema}
            {VisitorKeys.Schema}
            {Moves.Schema}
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
        // The session that the device had until now tells who is moving.
        var previous = Sessions.UserOf(call);
        var userId =
            platform == Visitor ? FindUser(call, platform, openId) : FindOwner(call, platform, openId, previous);
        userId ??= Register(call, platform, openId, previous);
        if (platform != Visitor)
            OutsideAccounts.Bind(call, openId, userId.Value);
        return Open(call, platform, userId.Value, previous);
    }

    private static Login Open(Call call, string platform, long userId, long? previous)
    {
        var session = Sessions.Begin(call, userId);
        if (previous is { } mover)
            Moves.Note(call, mover, userId);
        var isTakingOver = platform != Visitor && VisitorKeys.Opens(call, userId);
        if (isTakingOver)
            VisitorKeys.KeepUntilStored(call, userId, session);
        // The reply that made the account may have been lost, and with it the newcomer's reward.
        var isNew = isTakingOver || call.Database.Number("SELECT 1 FROM saves WHERE user_id = $1", userId) is null;
        // Whoever leaves an outside account is a visitor again, but no newcomer.
        var isReturning = platform == Visitor && previous is { } && previous != userId;
        var segment = Purchases.SegmentOf(call, userId);
        return new Login(
            userId,
            $"{Players.Created(call.Database, userId):D13}",
            $"{call.Now:D13}",
            isNew && !isReturning,
            segment?.Level,
            segment?.Settings
        );
    }

    /// <summary>
    /// The player of an outside account. A new one goes to whoever is connecting it, and for a player who has another, both
    /// open the same progress.
    /// </summary>
    private static long? FindOwner(Call call, string platform, string accountId, long? previous)
    {
        var owner = FindUser(call, platform, accountId);
        // Another visitor has tried to connect it, and went back.
        var isLeft = owner is { } id && previous is { } && previous != id && VisitorKeys.Opens(call, id);
        if (owner != null && !isLeft)
            return owner;
        if (previous is not { } player)
            return null;
        // What a visitor has tried to connect before was never completed.
        if (VisitorKeys.Opens(call, player))
            call.Database.Execute($"DELETE FROM logins WHERE user_id = $1 AND platform != '{Visitor}'", player);
        AddKey(call, platform, accountId, player);
        return player;
    }

    private static long? FindUser(Call call, string platform, string openId) =>
        openId.Length == 0
            ? throw new Refusal("The open id is missing.")
            : call.Database.Number(
                "SELECT user_id FROM logins WHERE platform = $1 AND open_id_hash = $2",
                platform,
                Sessions.Hash(openId)
            );

    /// <param name="previous">Whom the device has played as until now: it is the same person, with the same past.</param>
    private static long Register(Call call, string platform, string openId, long? previous)
    {
        var userId = call.Database.Number("SELECT max(id) + 1 FROM users") ?? FirstUserId;
        var created = previous is { } known ? Players.Created(call.Database, known) : null;
        call.Database.Execute("INSERT INTO users VALUES ($1, $2)", userId, created ?? call.Now);
        AddKey(call, platform, openId, userId);
        if (previous is { } collector)
            MailBoxes.CopyClaims(call.Database, collector, userId);
        return userId;
    }

    private static void AddKey(Call call, string platform, string openId, long userId) =>
        call.Database.Execute(
            "INSERT OR REPLACE INTO logins VALUES ($1, $2, $3)",
            platform,
            Sessions.Hash(openId),
            userId
        );

    private sealed record PlayerState([property: JsonPropertyName("UserState")] int UserState);

    private sealed record Login(
        long UserId,
        string CreateTime,
        string LoginTime,
        [property: JsonPropertyName("isRegister")] bool IsRegister,
        string? Rfm,
        SegmentSettings? RfmConfig
    );
}
