namespace Veltrane.Game.Battle;

/// <summary>A VIP's compensation by the distance from their best level.</summary>
[Form("operatingProbability")]
public sealed class OperatingProbabilityC : Table<OperatingProbabilityC, OperatingProbabilityC.Info>
{
    public static int DataCount => Infos.Count;

    public static Info? GetDataByIndex(int index) =>
        GetDataList().ElementAtOrDefault(index) ?? Missing($"数据查找失败：{index}");

    /// <summary>The compensation at one distance.</summary>
    public sealed class Info
    {
        public int id;
        public int probability;
    }
}
