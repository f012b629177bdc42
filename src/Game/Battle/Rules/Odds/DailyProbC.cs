namespace Veltrane.Game.Battle;

/// <summary>The difficulty by the games played today, in ascending order of games.</summary>
[Form("dailyProb")]
public sealed class DailyProbC : Table<DailyProbC, FDailyProbData>
{
    public static Dictionary<int, FDailyProbData> _dataItemDic => Infos;

    protected override string MissMessage(int id) => $"FDailyProbDataID查找失败：{id}";
}

/// <summary>The difficulty up to a number of games.</summary>
public sealed class FDailyProbData
{
    public int id;
    public int startStage;
    public int dispersionDifficulty;
    public int licensingDifficulty;
}
