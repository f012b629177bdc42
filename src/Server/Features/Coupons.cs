namespace Veltrane.Server.Features;

/// <summary>Gives a player a shop coupon on coming back after the first day, and then one a week, each kind in turn.</summary>
internal sealed class Coupons : IFeature
{
    private const long FirstAfter = TimeSpan.MillisecondsPerDay;
    private const long NextAfter = 7 * TimeSpan.MillisecondsPerDay;

    /// <summary>In the place of the kind.</summary>
    private const int Taken = 0;

    /// <summary>Rows of the game's coupon table.</summary>
    private static readonly int[] Kinds = [1, 2, 3];

    public string Schema =>
        """
            CREATE TABLE IF NOT EXISTS coupons (user_id INTEGER PRIMARY KEY, given INTEGER NOT NULL, due_at INTEGER NOT NULL);
            CREATE TABLE IF NOT EXISTS sent_coupons (id INTEGER PRIMARY KEY, user_id INTEGER NOT NULL, kind INTEGER NOT NULL);
            """;

    /// <summary>It waits until the game asks, which it does while it holds none.</summary>
    public static void Send(Database database, long userId, int kind)
    {
        if (!Kinds.Contains(kind))
            throw new Refusal($"The kinds of coupon are {string.Join(", ", Kinds)}.");
        // The game knows the ids that it has received, even when this database is new.
        database.Execute(
            "INSERT INTO sent_coupons SELECT max(ifnull(max(id), 0) + 1, unixepoch()), $1, $2 FROM sent_coupons",
            userId,
            kind
        );
    }

    public void Map(Router routes) =>
        routes.Map(
            "GET",
            "st/user/coupon/discount",
            call =>
            {
                GrantDue(call);
                return Next(call);
            }
        );

    private static void GrantDue(Call call)
    {
        call.Database.Execute("INSERT OR IGNORE INTO coupons VALUES ($1, 0, $2)", call.UserId, call.Now + FirstAfter);
        var granted = call.Database.Number(
            // One that is due after the next has been put off by a clock that was ahead.
            "UPDATE coupons SET given = given + 1, due_at = $1 WHERE user_id = $2 AND (due_at <= $3 OR due_at > $1) RETURNING given",
            call.Now + NextAfter,
            call.UserId,
            call.Now
        );
        if (granted is { } number)
            Send(call.Database, call.UserId, Kinds[(number - 1) % Kinds.Length]);
    }

    /// <summary>The first that the game has yet to save, or whose saving it reports with this request.</summary>
    private static Coupon? Next(Call call)
    {
        var waiting = call.Database.Query(
            row => new Coupon(IsPull: 0, call.UserId, $"{row.GetInt64(0)}", row.GetInt32(1)),
            $"SELECT id, kind FROM sent_coupons WHERE user_id = $1 AND kind != {Taken} ORDER BY id LIMIT 1",
            call.UserId
        );
        if (waiting is not [var coupon])
            return null;
        if (call.Query("saved") != coupon.Id)
            return coupon;
        // The row stays, so that its id never belongs to another coupon.
        call.Database.Execute($"UPDATE sent_coupons SET kind = {Taken} WHERE id = $1", coupon.Id);
        return coupon with { IsPull = 1 };
    }

    private sealed record Coupon(int IsPull, long UserId, string Id, int CouponDiscount);
}
