/*
 * Runs GetRankData over made-up activities that share one history keyed by start time. That shared
 * dictionary shows at once which activities were skipped, which rank was replaced and which old
 * entry was dropped.
 */
using Veltrane.Game.Activities;
using Veltrane.Game.Flow;

namespace Veltrane.Tests.Game.Core;

public sealed class RankHistoryTests
{
    [Journey(Offline = true)]
    public void Every_running_activity_with_a_start_time_keeps_its_last_three_ranks(Player player)
    {
        player.LoadSave();
        var history = new Dictionary<long, int>
        {
            [10] = 1,
            [20] = 2,
            [30] = 3,
        };
        // The first has no start time, the second is in the default state and the third gets no
        // rank, so none of them is recorded. The fourth replaces the 3 under key 30 by 8. The
        // fifth adds key 40, a fourth entry, so the oldest key, 10, goes.
        IRankedActivity[] activities =
        [
            new Activity(EActivityState.EActivityOpen, StartTime: 0, history, Rank: 50),
            new Activity(default, StartTime: 60, history, Rank: 60),
            new Activity(EActivityState.EActivityOpen, StartTime: 70, history, Rank: null),
            new Activity(EActivityState.EActivityEndRetain, StartTime: 30, history, Rank: 8),
            new Activity(EActivityState.EActivityOpen, StartTime: 40, history, Rank: 9),
        ];

        RankHistory.GetRankData(activities);

        Assert.Equal(
            new Dictionary<long, int>
            {
                [20] = 2,
                [30] = 8,
                [40] = 9,
            },
            history
        );
    }

    private sealed record Activity(EActivityState State, long StartTime, Dictionary<long, int> History, int? Rank)
        : IRankedActivity
    {
        /// <summary>
        /// The answer comes within the call, so the history can be compared directly afterwards.
        /// </summary>
        public void RequestOwnRank(Action<int?> answer) => answer(Rank);
    }
}
