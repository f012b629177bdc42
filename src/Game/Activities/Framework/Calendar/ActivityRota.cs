namespace Veltrane.Game.Activities;

/// <summary>
/// Stands in for whoever would send each season's dates by remote configuration: it dates the calendar rows that have
/// no dates of their own from a rota of four weeks, which repeats for ever.
/// </summary>
public static class ActivityRota
{
    public const int Days = 28;
    private const int CyclesInYear = 14;

    /// <summary>A first day of the rota, and a Monday.</summary>
    public static readonly DateTime Epoch = new(2024, 1, 1, 0, 0, 0, DateTimeKind.Utc);

    /// <summary>
    /// Gives a row the run that is on, or else the next. A run that the player is in keeps its dates until its record
    /// has closed, however long they stay away, because only a closed record is reset for the next.
    /// </summary>
    public static void Date(FGameActivityData row)
    {
        if (!GameSetting.Instance.EnableActivityRota || !row.IsDatedByRota)
            return;
        if (ActivityRotaC.GetDataByID(row.id) is not { Runs.Count: > 0 } plan)
            return;

        var save = ActivityEntity.Current;
        var isInRun = save.GetActivityData<BaseActivityData>(row.id) is { IsInRun: true };
        var isNoted = save.RotaRuns.TryGetValue(row.id, out var noted);
        (row.openTimeDt, row.closeTimeDt) = RunAt(plan, isInRun && isNoted ? noted : NetTimeTool.Instance.GetNetTime());
        if (noted == row.openTimeDt)
            return;
        save.RotaRuns[row.id] = row.openTimeDt;
        save.SetChange();
    }

    /// <summary>The first run in season that has not ended by then.</summary>
    public static (DateTime Open, DateTime Close) RunAt(FActivityRotaData plan, DateTime moment)
    {
        var cycle = Epoch.AddDays(Math.Floor((moment - Epoch).TotalDays / Days) * Days);
        return Enumerable
            .Range(0, CyclesInYear)
            .Select(ahead => cycle.AddDays(ahead * Days))
            .SelectMany(
                _ => plan.Runs,
                (start, run) => (Open: start.AddDays(run.first - 1), Close: start.AddDays(run.last))
            )
            .First(run => run.Close > moment && plan.MayOpenIn(run.Open.Month));
    }
}
