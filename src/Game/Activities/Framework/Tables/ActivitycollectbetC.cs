namespace Veltrane.Game.Activities;

/// <summary>Multipliers of what a won level collects: row 2 for activity items, row 3 for the piggy bank.</summary>
[Form("activitycollectbet")]
public sealed class ActivitycollectbetC : Table<ActivitycollectbetC, FActivitycollectbetData>
{
    public static List<FActivitycollectbetData> GetData() => GetDataList();
}

/// <summary>One set of multipliers.</summary>
public sealed class FActivitycollectbetData
{
    public int id;

    /// <summary>Not read: the id names the collector.</summary>
    public int collectmethod;
    public List<FloatClass> Passbet = [];

    /// <summary>A multiplier for each star result, from one star.</summary>
    public List<FloatClass> Starbet = [];
}
