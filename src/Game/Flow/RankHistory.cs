/*
 * Requests the player's own rank for each activity in one of two states with a nonzero start time,
 * and files the answer under the start time captured at the request.
 */
using Veltrane.Game.Activities;

namespace Veltrane.Game.Flow;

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
        // Only a new key evicts: with periods 10, 20 and 30 held, 40 drops 10, while another rank
        // for 20 just overwrites.
        if (!history.ContainsKey(period) && history.Count >= PeriodsKept)
            history.Remove(history.Keys.Min());
        history[period] = known;
        PlayerDataEntity.Current.SetChange();
    }
}
