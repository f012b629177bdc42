namespace Veltrane.Server.Features;

/// <summary>Gives a player a shop coupon on coming back after the first day, and then one a week, each kind in turn.</summary>
internal sealed class Coupons : IFeature
{
    private const long FirstAfter = TimeSpan.MillisecondsPerDay;
    private const long NextAfter = 7 * TimeSpan.MillisecondsPerDay;

    /// <summary>Rows of the game's coupon table.</summary>
    private static readonly int[] Kinds = [1, 2, 3];

    public string Schema =>
        """
            CREATE TABLE IF NOT EXISTS coupons (user_id INTEGER PRIMARY KEY, given INTEGER NOT NULL, due_at INTEGER NOT NULL);
            CREATE TABLE IF NOT EXISTS sent_coupons (id INTEGER PRIMARY KEY, user_id INTEGER NOT NULL, kind INTEGER NOT NULL);
            """;

    /// <summary>One more, which comes before the weekly one.</summary>
    public static void Send(Database database, long userId, int kind)
    {
        if (!Kinds.Contains(kind))
            throw new Refusal($"The kinds of coupon are {string.Join(", ", Kinds)}.");
        database.Execute("INSERT INTO sent_coupons VALUES (NULL, $1, $2)", userId, kind);
    }

    public void Map(Router routes) =>
        routes.Map("GET", "st/user/coupon/discount", call => TakeSent(call) ?? Fetch(call));

    private static Coupon? TakeSent(Call call) =>
        call
            .Database.Query(
                row => new Coupon(IsPull: 0, call.UserId, $"sent-{row.GetInt64(0)}", row.GetInt32(1)),
                "DELETE FROM sent_coupons WHERE id = (SELECT min(id) FROM sent_coupons WHERE user_id = $1) RETURNING id, kind",
                call.UserId
            )
            .FirstOrDefault();

    /// <summary>The latest coupon, marked as pulled from its second fetch on.</summary>
    private static Coupon? Fetch(Call call)
    {
        var (database, user) = (call.Database, call.UserId);
        database.Execute("INSERT OR IGNORE INTO coupons VALUES ($1, 0, $2)", user, call.Now + FirstAfter);
        var granted = database.Execute(
            // One that is due after the next has been put off by a clock that was ahead.
            "UPDATE coupons SET given = given + 1, due_at = $1 WHERE user_id = $2 AND (due_at <= $3 OR due_at > $1)",
            call.Now + NextAfter,
            user,
            call.Now
        );
        if (database.Number("SELECT given FROM coupons WHERE user_id = $1", user) is not (> 0 and var given))
            return null;
        return new Coupon(IsPull: 1 - granted, user, $"{given}", Kinds[(given - 1) % Kinds.Length]);
    }

    private sealed record Coupon(int IsPull, long UserId, string Id, int CouponDiscount);
}
