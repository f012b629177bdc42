namespace Veltrane.Game.Activities;

/// <summary>The plan behind <see cref="ActivityRota"/>, by activity id.</summary>
[Form("ActivityRota")]
public sealed class ActivityRotaC : Table<ActivityRotaC, FActivityRotaData>;

/// <summary>When one activity runs, and what its calendar row must say.</summary>
public sealed class FActivityRotaData
{
    public int id;
    public string name = "";
    public int type;

    /// <summary>Activities of one lane earn in the same way, so they take turns. Empty for one that runs beside any.</summary>
    public string lane = "";

    /// <summary>The map level that unlocks it.</summary>
    public int level;
    public List<RotaDays> Runs = [];

    /// <summary>The first of the two months in which its runs may open; 0 for the whole year.</summary>
    public int season;

    public bool MayOpenIn(int month) => season == 0 || (month - season + 12) % 12 < 2;

    public bool RunsOn(int day) => Runs.Exists(run => run.first <= day && day <= run.last);
}

/// <summary>The first and the last day of a run, from 1 to <see cref="ActivityRota.Days"/>.</summary>
public sealed class RotaDays
{
    public int first;
    public int last;
}
