/*
 * Records who invited each new player, and lets the inviter collect for them once. Accept, called
 * by the newcomer, writes the row; List and Collect are for the inviter. The time in collected_at
 * is both the mark that a reward is taken and what the daily limit is counted from.
 */
namespace Veltrane.Server.Features;

/// <summary>Who brought whom to the game. Each newcomer has one inviter, who collects one reward for them.</summary>
internal sealed class Invitations : IFeature
{
    private const int Coins = 1000;
    private const int MostRewardsPerDay = 5;
    private const long NewFor = TimeSpan.MillisecondsPerDay;

    public string Schema =>
        """
            CREATE TABLE IF NOT EXISTS invitations (
                id INTEGER PRIMARY KEY AUTOINCREMENT, inviter INTEGER NOT NULL, invitee INTEGER NOT NULL UNIQUE, collected_at INTEGER);
            """;

    public void Map(Router routes)
    {
        routes.Map("GET", "st/invite/friends", List);
        routes.Map("POST", "st/invite/friends", Accept);
        routes.Map("PUT", "st/invite/reward", Collect);
    }

    private static FriendList List(Call call)
    {
        // Uncollected rewards come first, then the collected ones. The status is both the filter
        // and the value sent as RewardStatus.
        return new([.. Entries(status: 0), .. Entries(status: 1)]) { TodayReceiveRewardNum = CollectedToday(call) };

        List<FriendEntry> Entries(int status) =>
            FriendEntry
                .Read(
                    call,
                    "SELECT id, invitee FROM invitations WHERE inviter = $1 AND (collected_at NOTNULL) = $2",
                    status
                )
                .ConvertAll(entry => entry with { RewardStatus = status, InviterCoin = Coins });
    }

    private static object? Accept(Call call)
    {
        // Player 40 can name 12 as inviter, but 12 cannot name 40, nor can anyone name themselves.
        var inviter = call.Body<Request>().InviterId;
        var joined = Players.Created(call.Database, call.UserId);
        // User ids count up, so this also keeps two players from inviting each other.
        if (
            inviter >= call.UserId
            || Players.Created(call.Database, inviter) == null
            || call.Now - joined > NewFor
            || Moves.LeadingTo(call, call.UserId).Count > 0
        )
            throw new Refusal("Only a new player can accept the invitation of an earlier one.");
        // The invitee is unique, so a second acceptance is ignored without an error and the first
        // inviter stays.
        call.Database.Execute("INSERT OR IGNORE INTO invitations VALUES (NULL, $1, $2, NULL)", inviter, call.UserId);
        return null;
    }

    private static object? Collect(Call call)
    {
        // The limit is tested before the update, so a refused request leaves the reward waiting
        // for another day.
        if (CollectedToday(call) >= MostRewardsPerDay)
            throw new Refusal("No more rewards can be collected today.");
        const string sql =
            "UPDATE invitations SET collected_at = $1 WHERE id = $2 AND inviter = $3 AND collected_at ISNULL";
        // A reward already taken no longer matches, so its time is not overwritten and it cannot
        // count again on a later day.
        if (call.Database.Execute(sql, call.Now, call.Body<Request>().InviteId, call.UserId) == 0)
            throw new Refusal("No such reward is waiting.");
        // Only a successful collection holds the midnight in place for the next 24 hours.
        PlayerDays.Fix(call);
        return null;
    }

    private static long CollectedToday(Call call) =>
        call.Database.Number(
            "SELECT count(*) FROM invitations WHERE inviter = $1 AND collected_at BETWEEN $2 AND $3",
            call.UserId,
            PlayerDays.StartOfToday(call),
            call.Now
        ) ?? 0;

    private sealed record Request(long InviterId, long InviteId);
}
