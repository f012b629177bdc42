/*
 * Hands out feedback rewards one at a time, tells of the fan event announced last that has not
 * ended, and keeps one push token for each player. SendReward and Announce write the rows that the
 * two GET routes read later, so the database is all that they share. A reward comes back until the
 * game names its id in "saved".
 */
namespace Veltrane.Server.Features;

/// <summary>What the game asks for after each login, besides mail: a reward for feedback and the fan page's event.</summary>
internal sealed class LiveService : IFeature
{
    private const int LongestToken = 4096;

    public string Schema =>
        """
            CREATE TABLE IF NOT EXISTS push_tokens (user_id INTEGER PRIMARY KEY, token TEXT NOT NULL);
            CREATE TABLE IF NOT EXISTS feedback_rewards (
                id INTEGER PRIMARY KEY, user_id INTEGER NOT NULL, reward TEXT NOT NULL, activity TEXT NOT NULL,
                is_pull INTEGER NOT NULL);
            CREATE TABLE IF NOT EXISTS fan_events (name TEXT NOT NULL, starts INTEGER NOT NULL, ends INTEGER NOT NULL);
            """;

    /// <summary>
    /// The id is the clock in seconds or the highest id plus one, whichever is larger: two rewards
    /// sent at second 5000 into an empty table get 5000 and 5001.
    /// </summary>
    public static void SendReward(Database database, long userId, string reward, bool isForFan) =>
        database.Execute(
            // The game knows the ids that it has received, even when this database is new.
            "INSERT INTO feedback_rewards SELECT max(ifnull(max(id), 0) + 1, unixepoch()), $1, $2, $3, 0 FROM feedback_rewards",
            userId,
            reward,
            isForFan ? "2" : "1"
        );

    public static void Announce(Database database, string name, Period period) =>
        database.Execute("INSERT INTO fan_events VALUES ($1, $2, $3)", name, period.Starts, period.Ends);

    public void Map(Router routes)
    {
        routes.Map("GET", "st/user/feedback/reward", FetchReward);
        routes.Map("GET", "st/facebook/activity", FanEvent);
        routes.Map("POST", "st/user/registrationtoken", KeepPushToken);
    }

    private static FeedbackReward? FetchReward(Call call)
    {
        // Rewards not yet pulled sort first, lowest id leading; a pulled one comes back only when
        // no other is left.
        var found = call.Database.Query(
            row => new FeedbackReward(
                row.GetInt64(0),
                call.UserId,
                row.GetString(1),
                row.GetString(2),
                row.GetInt32(3)
            ),
            "SELECT id, reward, activity, is_pull FROM feedback_rewards WHERE user_id = $1 ORDER BY is_pull, id LIMIT 1",
            call.UserId
        );
        if (found is not [var reward])
            return null;
        // Without the matching id the row stays unpulled, so a reward whose reply was lost is
        // offered again.
        if (reward.IsPull == 1 || call.Query("saved") != $"{reward.Id}")
            return reward;
        call.Database.Execute("UPDATE feedback_rewards SET is_pull = 1 WHERE id = $1", reward.Id);
        return reward with { IsPull = 1 };
    }

    /// <summary>
    /// The start is not checked, so an event shows before it opens. Once the newest has ended, an
    /// older one that has not takes its place.
    /// </summary>
    private static Announcement? FanEvent(Call call) =>
        call
            .Database.Query(
                row => new Announcement(row.GetString(0), row.GetInt64(1), row.GetInt64(2)),
                "SELECT name, starts, ends FROM fan_events WHERE ends > $1 ORDER BY rowid DESC LIMIT 1",
                call.Seconds
            )
            .FirstOrDefault();

    private static object? KeepPushToken(Call call)
    {
        if (call.Body<PushToken>().RegistrationToken is not { Length: > 0 and <= LongestToken } token)
            throw new Refusal("registration_token is missing or too long.");
        // The user's id is the primary key, so a new token replaces the last.
        call.Database.Execute("INSERT OR REPLACE INTO push_tokens VALUES ($1, $2)", call.UserId, token);
        return null;
    }

    private sealed record PushToken(string? RegistrationToken);

    private sealed record FeedbackReward(long Id, long UserId, string Reward, string Activity, int IsPull);

    private sealed record Announcement(string ActivityName, long StartTs, long EndTs);
}
