namespace Veltrane.Server.Features;

/// <summary>Gives a player a shop coupon on coming back after the first day, and then one a week, each kind in turn.</summary>
internal sealed class Coupons : IFeature
{
    private const long FirstAfter = TimeSpan.MillisecondsPerDay;
    private const long NextAfter = 7 * TimeSpan.MillisecondsPerDay;

    /// <summary>Rows of the game's coupon table.</summary>
    private static readonly int[] Kinds = [1, 2, 3];

    public string Schema =>
        "CREATE TABLE IF NOT EXISTS coupons (user_id INTEGER PRIMARY KEY, given INTEGER NOT NULL, due_at INTEGER NOT NULL);";

    public void Map(Router routes) => routes.Map("GET", "st/user/coupon/discount", Fetch);

    /// <summary>The latest coupon, marked as pulled from its second fetch on.</summary>
    private static object? Fetch(Call call)
    {
        var (database, user) = (call.Database, call.UserId);
        database.Execute("INSERT OR IGNORE INTO coupons VALUES ($1, 0, $2)", user, call.Now + FirstAfter);
        var granted = database.Execute(
            "UPDATE coupons SET given = given + 1, due_at = $1 WHERE user_id = $2 AND due_at <= $3",
            call.Now + NextAfter,
            user,
            call.Now
        );
        if (database.Number("SELECT given FROM coupons WHERE user_id = $1", user) is not (> 0 and var given))
            return null;
        return new
        {
            IsPull = 1 - granted,
            UserId = user,
            Id = $"{given}",
            CouponDiscount = Kinds[(given - 1) % Kinds.Length],
        };
    }
}
