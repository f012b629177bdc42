/*
 * Stores each gift as a row with the time from which it counts, so one dated ahead stays hidden
 * until then. Waiting adds the mermaid's gift when it is due and lists what can be collected, Give
 * sends to a friend, and Collect marks a row as taken. Days come from PlayerDays, which Give and
 * Collect fix after a success so that the player's midnight cannot move for a day.
 */
namespace Veltrane.Server.Features;

/// <summary>Coin gifts between friends. The mermaid sends one each day, and a robot answers each with one of its own.</summary>
internal sealed class Gifts : IFeature
{
    public const int Coins = 100;

    /// <summary>
    /// Counts what the caller sends. A robot's answer has the robot as its sender, and uses up none
    /// of it.
    /// </summary>
    private const int MostPerDay = 5;
    private const long RobotAnswersAfter = TimeSpan.MillisecondsPerHour;

    public string Schema =>
        """
            CREATE TABLE IF NOT EXISTS gifts (
                id INTEGER PRIMARY KEY AUTOINCREMENT, sender INTEGER NOT NULL, recipient INTEGER NOT NULL,
                sent_at INTEGER NOT NULL, is_collected INTEGER NOT NULL);
            """;

    /// <summary>The friends to whom the caller has sent a gift today.</summary>
    public static List<long> GivenToday(Call call) =>
        call.Database.Query(
            row => row.GetInt64(0),
            "SELECT recipient FROM gifts WHERE sender = $1 AND sent_at BETWEEN $2 AND $3",
            call.UserId,
            PlayerDays.StartOfToday(call),
            call.Now
        );

    public void Map(Router routes)
    {
        routes.Map("GET", "st/give/coin/friends", Waiting);
        routes.Map("POST", "st/give/coin/friends", Give);
        routes.Map("PUT", "st/give/coin/friends", Collect);
    }

    private static FriendList Waiting(Call call)
    {
        // A gift from today, collected or not, or an older one still uncollected keeps a new one
        // from being posted. After three days away a single gift waits, not three.
        const string fromMermaid =
            "SELECT 1 FROM gifts WHERE sender = $1 AND recipient = $2 AND sent_at <= $3 AND (sent_at >= $4 OR NOT is_collected)";
        var today = PlayerDays.StartOfToday(call);
        if (call.Database.Number(fromMermaid, FriendEntry.Mermaid, call.UserId, call.Now, today) == null)
            Post(call, FriendEntry.Mermaid, call.UserId, call.Now);

        const string sql =
            "SELECT id, sender FROM gifts WHERE recipient = $1 AND sent_at <= $2 AND NOT is_collected ORDER BY id";
        return new(FriendEntry.Read(call, sql, call.Now).ConvertAll(gift => gift with { Coin = Coins }));
    }

    private static object? Give(Call call)
    {
        var (recipient, given) = (call.Body<Request>().RecipientId, GivenToday(call));
        // FriendsOf holds accepted friendships and the mermaid, so someone with only a request
        // open is refused.
        var friend =
            Friendships.FriendsOf(call).Find(entry => entry.FriendId == recipient)
            ?? throw new Refusal("recipient_id is not a friend's.");
        if (given.Count >= MostPerDay || given.Contains(recipient))
            throw new Refusal("No more such gifts can be sent today.");
        Post(call, call.UserId, recipient, call.Now);
        // The answer is dated an hour ahead, and both Waiting and Collect pass over it until that
        // time has come.
        if (friend.IsRobot == 1)
            Post(call, recipient, call.UserId, call.Now + RobotAnswersAfter);
        PlayerDays.Fix(call);
        return null;
    }

    private static object? Collect(Call call)
    {
        const string sql =
            "UPDATE gifts SET is_collected = 1 WHERE id = $1 AND recipient = $2 AND sent_at <= $3 AND NOT is_collected";
        // The update checks and marks in one statement, so a gift counts as collected once. No row
        // changes for an unknown id, another player's gift, or one that is not due or already
        // taken.
        if (call.Database.Execute(sql, call.Body<Request>().GiveCoinId, call.UserId, call.Now) == 0)
            throw new Refusal("No such gift is waiting.");
        PlayerDays.Fix(call);
        return null;
    }

    private static void Post(Call call, long sender, long recipient, long time) =>
        call.Database.Execute("INSERT INTO gifts VALUES (NULL, $1, $2, $3, 0)", sender, recipient, time);

    private sealed record Request(long RecipientId, long GiveCoinId);
}
