namespace Veltrane.Server.Features;

/// <summary>One of a player's four friend lists.</summary>
internal sealed record FriendList(List<FriendEntry> Friends)
{
    public int GiveCoin { get; init; }

    public long TodayGiveCoinNum { get; init; }

    public long TodayReceiveRewardNum { get; init; }
}

/// <summary>A line of any friend list: a friendship, a request, a gift or an invitation.</summary>
/// <param name="FriendId">A player's user id, the number of a robot's name and face, or 0 for the mermaid.</param>
internal sealed record FriendEntry(long Id, long FriendId, string FriendName)
{
    public const long Mermaid = 0;
    public const int Robots = 260;

    public int IsSystem => FriendId == Mermaid ? 1 : 0;

    public int IsRobot => FriendId is > Mermaid and <= Robots ? 1 : 0;

    public int IsTodayGiveCoin { get; init; }

    public int RewardStatus { get; init; }

    public int InviterCoin { get; init; }

    public int Coin { get; init; }

    /// <summary>"self" on the player's own request.</summary>
    public string Inviter { get; init; } = "";

    /// <summary>Runs a query, whose $1 is the caller, for the ids of entries and of the people that they are about.</summary>
    public static List<FriendEntry> Read(Call call, string sql, params object?[] more) =>
        call
            .Database.Query(row => (Id: row.GetInt64(0), Other: row.GetInt64(1)), sql, [call.UserId, .. more])
            .ConvertAll(row => new FriendEntry(row.Id, row.Other, Players.NameOf(call.Database, row.Other)));
}
