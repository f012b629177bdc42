/*
 * Checks the activity rota in two directions. The first loop takes each row by itself, for sound
 * runs and an unlock level that isn't crowded. The second takes each day of the cycle and looks at
 * the activities running together: how many there are, what an early player can join, and whether
 * two share a lane.
 */
using Veltrane.Game.Activities;

namespace Veltrane.Dev.Checks;

/// <summary>The rota gives every activity its turn, and every player something to do on every day.</summary>
public sealed class RotaCheck : IContentCheck
{
    /// <summary>The days between two runs of an activity, in which its keep period must end.</summary>
    public const int LeastPause = 2;

    private const int FewestAtOnce = 3,
        MostAtOnce = 7;
    private const int EarlyLevel = 30,
        FewestEarly = 2;
    private const int FirstUnlock = 15,
        LastUnlock = 90,
        MostUnlockedAtOnce = 3;

    public void Run(Findings findings)
    {
        var plans = ActivityRotaC.GetDataList();
        foreach (var plan in plans)
        {
            var where = $"rota row {plan.id}";
            findings.Require(
                HasSoundRuns(plan),
                where,
                $"it needs runs in order within days 1 to 28, {LeastPause} days apart"
            );
            findings.Require(plan.level is >= FirstUnlock and <= LastUnlock, where, "its level is outside 15 to 90");
            // The count includes the row itself, so up to three rows may share a level.
            findings.Require(
                plans.Count(other => other.level == plan.level) <= MostUnlockedAtOnce,
                where,
                "too many activities unlock at its level"
            );
        }

        for (var day = 1; day <= ActivityRota.Days; day++)
        {
            var (where, running) = ($"rota day {day}", plans.FindAll(plan => plan.RunsOn(day)));
            // Seasonal activities count towards the upper limit but not towards the lower one, so
            // a day must be full enough without them.
            findings.Require(
                running.Count <= MostAtOnce && running.Count(plan => plan.season == 0) >= FewestAtOnce,
                where,
                "too few activities run out of season, or too many in it"
            );
            findings.Require(
                running.Count(plan => plan.level <= EarlyLevel) >= FewestEarly,
                where,
                $"a player at level {EarlyLevel} has fewer than {FewestEarly} activities"
            );
            // An empty lane means that the activity claims none, so such rows never clash.
            foreach (var lane in running.GroupBy(plan => plan.lane).Where(lane => lane.Key != "" && lane.Count() > 1))
                findings.Add(
                    where,
                    $"{string.Join(" and ", lane.Select(plan => plan.name))} share the lane \"{lane.Key}\""
                );
        }
    }

    /// <summary>
    /// Each run is paired with the start of the next, and the last with the first run of the
    /// following cycle. With 28 days, a last run ending on day 20 and a first one starting on day 1
    /// give 29 - 20 = 9. The difference must exceed 2, so a run ending on day 5 allows the next on
    /// day 8, with days 6 and 7 free between them. A plan without runs fails.
    /// </summary>
    private static bool HasSoundRuns(FActivityRotaData plan) =>
        plan.Runs is [var firstRun, ..]
        && plan.Runs.All(run => 1 <= run.first && run.first <= run.last && run.last <= ActivityRota.Days)
        && plan.Runs.Zip(plan.Runs.Skip(1).Select(run => run.first).Append(firstRun.first + ActivityRota.Days))
            .All(pair => pair.Second - pair.First.last > LeastPause);
}
