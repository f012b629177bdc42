using Veltrane.Game.Activities;

namespace Veltrane.Game.Flow;

/// <summary>An activity with a leaderboard whose last few results are kept: dice rolls, slot machine and turntable.</summary>
public interface IRankedActivity
{
    EActivityState State { get; }

    /// <summary>When the running period began; 0 while that is not known.</summary>
    long StartTime { get; }

    /// <summary>The player's rank by the start time of each period, in the saved player entity.</summary>
    Dictionary<long, int> History { get; }

    /// <summary>Fetches the board and answers with the player's rank, or null when the board does not hold them.</summary>
    void RequestOwnRank(Action<int?> answer);
}

/// <summary>Keeps the player's ranks in the rank activities up to date.</summary>
public static class RankHistory
{
    private const int PeriodsKept = 3;

    public static void GetRankData(IEnumerable<IRankedActivity> activities)
    {
        foreach (var activity in activities)
        {
            if (
                activity is
                {
                    State: EActivityState.EActivityOpen or EActivityState.EActivityEndRetain,
                    StartTime: not 0 and var period
                }
            )
                activity.RequestOwnRank(rank => Record(activity.History, period, rank));
        }
    }

    private static void Record(Dictionary<long, int> history, long period, int? rank)
    {
        if (rank is not { } known)
            return;
        if (!history.ContainsKey(period) && history.Count >= PeriodsKept)
            history.Remove(history.Keys.Min());
        history[period] = known;
        PlayerDataEntity.Current.SetChange();
    }
}
