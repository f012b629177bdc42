namespace Veltrane.Server.Features;

/// <summary>
/// When each player's day begins, for the daily limits. The game reports its local midnight, which is taken only while
/// the player has done nothing limited for a whole day, so that moving it brings no second allowance. What is dated later
/// than now was done before the clock was set back, and counts for no day.
/// </summary>
internal static class PlayerDays
{
    public const string Schema =
        "CREATE TABLE IF NOT EXISTS player_days (user_id INTEGER PRIMARY KEY, midnight INTEGER NOT NULL, fixed_until INTEGER NOT NULL);";

    private const long Day = TimeSpan.MillisecondsPerDay;

    /// <summary>In milliseconds since 1970.</summary>
    public static long StartOfToday(Call call)
    {
        if (long.TryParse(call.Query("zero_ts"), out var reported) && reported >= 0)
            call.Database.Execute(
                "INSERT INTO player_days VALUES ($1, $2, 0) ON CONFLICT DO UPDATE SET midnight = $2 WHERE fixed_until <= $3",
                call.UserId,
                reported % TimeSpan.SecondsPerDay * TimeSpan.MillisecondsPerSecond,
                call.Now
            );
        var midnight = call.Database.Number("SELECT midnight FROM player_days WHERE user_id = $1", call.UserId) ?? 0;
        return call.Now - (call.Now - midnight) % Day;
    }

    /// <summary>Notes that the player has used some of a daily allowance.</summary>
    public static void Fix(Call call) =>
        call.Database.Execute(
            "INSERT INTO player_days VALUES ($1, 0, $2) ON CONFLICT DO UPDATE SET fixed_until = $2",
            call.UserId,
            call.Now + Day
        );
}
