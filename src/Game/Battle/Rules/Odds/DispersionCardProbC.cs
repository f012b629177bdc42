namespace Veltrane.Game.Battle;

/// <summary>
/// The chance of a mergeable card by the number of scattered card groups, ascending within each difficulty.
/// </summary>
[Form("dispersionCardProb")]
public sealed class DispersionCardProbC : GroupedTable<DispersionCardProbC, FDispersionCardProbData>
{
    public static Dictionary<int, FDispersionCardProbData> _dataItemDic => Infos;

    public static List<FDispersionCardProbData> GetDataListByDispersionDifficulty(int dispersionDifficulty) =>
        Group(dispersionDifficulty);

    protected override int GroupOf(FDispersionCardProbData row) => row.dispersionDifficulty;

    protected override string MissMessage(int id) => $"FDispersionCardProbDataID查找失败：{id}";
}

/// <summary>The chance from a number of groups upward.</summary>
public sealed class FDispersionCardProbData
{
    public int id;
    public int dispersionCard;
    public int prob;
    public int dispersionDifficulty;
}
