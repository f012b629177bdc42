namespace Veltrane.Game.Activities.Linlink;

/// <summary>The wheels of the tile-link activity.</summary>
[Form("Link_Spin")]
public sealed class LinkSpinC : Table<LinkSpinC, FLinkSpinCData>
{
    public static Dictionary<int, FLinkSpinCData> _dataItemDic => Infos;

    protected override string MissMessage(int id) => $"FLinkSpinCData not find id: {id}";
}

/// <summary>One wheel.</summary>
public sealed class FLinkSpinCData : IDerivingRow
{
    public int id;
    public int chipNum;
    public List<LinkSpinRewardProData> SpinPro = [];
    public int TotalWeight;

    public void InitData() => TotalWeight = WeightedEntry.AssignBands(SpinPro);
}

/// <summary>A slot of the tile-link wheel.</summary>
public sealed class LinkSpinRewardProData : SpinRewardProData;
