/*
 * Keeps each pair of players in one row of the friendships table, which starts as a request and
 * becomes a friendship when is_accepted is set. Both list routes read through Links, which on a
 * player's first visit also writes their robots, while the mermaid is added in memory and has no
 * row. Ask and Answer both accept through Befriend, so the limit on friends is checked in one
 * place. Gifts relies on FriendsOf to decide who may receive coins.
 */
namespace Veltrane.Server.Features;

/// <summary>
/// Friends and friend requests. A request is a friendship that has not been accepted, so one id removes either. Everyone
/// is the mermaid's friend, and starts with two robot friends and a request from a third.
/// </summary>
internal sealed class Friendships : IFeature
{
    private const int MostFriends = 100;
    private const int Accept = 1;
    private const int Refuse = 3;
    /// <summary>
    /// The loop in Links runs one past this number, and that last robot becomes the waiting
    /// request.
    /// </summary>
    private const int RobotFriends = 2;

    /// <summary>Keeps one player's robots apart in the table of names.</summary>
    private const int RobotStride = 37;

    /// <summary>
    /// A row can name the caller on either side, so iif picks the other one. $1 is the caller, put
    /// in by FriendEntry.Read, and $2 tells friendships from requests.
    /// </summary>
    private const string OfCaller =
        "SELECT id, iif(asker = $1, asked, asker) FROM friendships WHERE $1 IN (asker, asked) AND is_accepted = $2 ORDER BY id";

    /// <summary>
    /// PlayerDays is no feature and has no schema call of its own, so its table is created here,
    /// for Gifts and Invitations too.
    /// </summary>
    public string Schema =>
        $"""
            CREATE TABLE IF NOT EXISTS friendships (
                id INTEGER PRIMARY KEY AUTOINCREMENT, asker INTEGER NOT NULL, asked INTEGER NOT NULL, is_accepted INTEGER NOT NULL);
            CREATE TABLE IF NOT EXISTS introduced (user_id INTEGER PRIMARY KEY);
            {PlayerDays.Schema}
            """;

    /// <summary>
    /// The mermaid's entry has id 0, which AUTOINCREMENT never hands out, so Remove finds no row
    /// for her.
    /// </summary>
    public static List<FriendEntry> FriendsOf(Call call) =>
        [new(Id: 0, FriendEntry.Mermaid, ""), .. Links(call, isAccepted: true)];

    public void Map(Router routes)
    {
        routes.Map("GET", "st/user/friends", ListFriends);
        routes.Map("DELETE", "st/user/friends", Remove);
        routes.Map("GET", "st/add/friends", ListRequests);
        routes.Map("POST", "st/add/friends", Ask);
        routes.Map("PUT", "st/add/friends", Answer);
    }

    private static FriendList ListFriends(Call call)
    {
        // The count also takes in gifts to friends who have been removed since, because it comes
        // from the gifts and not from the list.
        var given = Gifts.GivenToday(call);
        return new(
            FriendsOf(call)
                .ConvertAll(friend => friend with { IsTodayGiveCoin = given.Contains(friend.FriendId) ? 1 : 0 })
        )
        {
            GiveCoin = Gifts.Coins,
            TodayGiveCoinNum = given.Count,
        };
    }

    private static FriendList ListRequests(Call call)
    {
        // Read before Links may add the robots' request. That one has the robot as its asker, so
        // it rightly comes out as "other".
        var own = call.Database.Query(
            row => row.GetInt64(0),
            "SELECT id FROM friendships WHERE asker = $1",
            call.UserId
        );
        return new(
            Links(call, isAccepted: false)
                .ConvertAll(entry => entry with { Inviter = own.Contains(entry.Id) ? "self" : "other" })
        );
    }

    /// <summary>Asking again changes nothing, and asking someone who has asked first accepts their request.</summary>
    private static object? Ask(Call call)
    {
        var (database, user, other) = (call.Database, call.UserId, call.Body<Request>().InviteeId);
        if (other == user || Players.Created(database, other) == null)
            throw new Refusal("invitee_id is not another player's.");
        // Looking for the opposite row first keeps a pair from getting two rows, one in each
        // direction.
        if (database.Number("SELECT id FROM friendships WHERE asker = $1 AND asked = $2", other, user) is { } theirs)
            Befriend(call, theirs, other);
        else if (database.Number("SELECT id FROM friendships WHERE asker = $1 AND asked = $2", user, other) == null)
        {
            RequireRoom(call, other, isAccepted: false);
            database.Execute("INSERT INTO friendships VALUES (NULL, $1, $2, 0)", user, other);
        }
        return null;
    }

    private static object? Answer(Call call)
    {
        var answer = call.Body<Request>();
        // Only the player who was asked can answer, so nobody accepts their own request.
        const string sql = "SELECT asker FROM friendships WHERE id = $1 AND asked = $2 AND NOT is_accepted";
        var asker =
            call.Database.Number(sql, answer.DataId, call.UserId) ?? throw new Refusal("No such request is waiting.");
        // Remove reads the same DataId from the body, and deletes the request that was just found.
        if (answer.Status == Refuse)
            return Remove(call);
        if (answer.Status != Accept)
            throw new Refusal("status is unknown.");
        Befriend(call, answer.DataId, asker);
        return null;
    }

    /// <summary>
    /// Either side may delete the row, so this also withdraws a player's own request. A robot
    /// removed here stays away, because the introduced row remains.
    /// </summary>
    private static object? Remove(Call call) =>
        call.Database.Execute(
            "DELETE FROM friendships WHERE id = $1 AND $2 IN (asker, asked)",
            call.Body<Request>().DataId,
            call.UserId
        ) > 0
            ? null
            : throw new Refusal("There is no such friend or request.");

    private static void Befriend(Call call, long id, long asker)
    {
        RequireRoom(call, asker, isAccepted: true);
        call.Database.Execute("UPDATE friendships SET is_accepted = 1 WHERE id = $1", id);
    }

    /// <summary>The mermaid takes one place. A robot has room for everyone.</summary>
    private static void RequireRoom(Call call, long other, bool isAccepted)
    {
        const string sql = "SELECT count(*) FROM friendships WHERE $1 IN (asker, asked) AND is_accepted = $2";
        long[] both = [call.UserId, other];
        // With 98 rows 98 + 1 is below 100 and one more fits; with 99 the list is full. Requests
        // are counted apart from friendships, under the same limit.
        if (
            both.Any(user =>
                user > FriendEntry.Robots && call.Database.Number(sql, user, isAccepted) + 1 >= MostFriends
            )
        )
            throw new Refusal("The list is full.");
    }

    private static List<FriendEntry> Links(Call call, bool isAccepted)
    {
        // The insert succeeds only once for each player, which makes it the test for a first
        // visit.
        if (call.Database.Execute("INSERT OR IGNORE INTO introduced VALUES ($1)", call.UserId) > 0)
        {
            // Adding 1 after the remainder keeps the numbers within 1 to 260, clear of the
            // mermaid's 0. Player 1000 gets robots 221 and 258 as friends, and a request from 35.
            for (var robot = 0; robot <= RobotFriends; robot++)
                call.Database.Execute(
                    "INSERT INTO friendships VALUES (NULL, $1, $2, $3)",
                    (call.UserId + robot * RobotStride) % FriendEntry.Robots + 1,
                    call.UserId,
                    robot < RobotFriends
                );
        }
        return FriendEntry.Read(call, OfCaller, isAccepted);
    }

    private sealed record Request(long InviteeId, long DataId, int Status);
}
