namespace Veltrane.Game.Configuration;

/// <summary>The periods in which a festive theme replaces the level themes.</summary>
[Form("festiveAir")]
public sealed class festiveAirC : Table<festiveAirC, FfestiveAirData>
{
    public static FfestiveAirData? GetDataByDataTime(DateTime nowTime) =>
        GetDataList().Find(row => row.isOpen == 1 && row.starttime <= nowTime && nowTime < row.endtime);
}

/// <summary>One period, without its end.</summary>
public sealed class FfestiveAirData
{
    public int id;
    public DateTime starttime;
    public DateTime endtime;
    public int theme;
    public int isOpen;
}
