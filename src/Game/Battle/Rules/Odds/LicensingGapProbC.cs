namespace Veltrane.Game.Battle;

/// <summary>
/// The chance of a mergeable deal card by the gap between deal and operation cards, ascending within each difficulty.
/// </summary>
[Form("licensingGapProb")]
public sealed class LicensingGapProbC : GroupedTable<LicensingGapProbC, FLicensingGapProbData>
{
    public static Dictionary<int, FLicensingGapProbData> _dataItemDic => Infos;

    public static List<FLicensingGapProbData> GetDataListByDispersionDifficulty(int licensingDifficulty) =>
        Group(licensingDifficulty);

    protected override int GroupOf(FLicensingGapProbData row) => row.licensingDifficulty;

    protected override string MissMessage(int id) => $"FLicensingGapProbDataID查找失败：{id}";
}

/// <summary>The chance from a gap upward.</summary>
public sealed class FLicensingGapProbData
{
    public int id;
    public int licensingGap;
    public int prob;
    public int licensingDifficulty;
}
