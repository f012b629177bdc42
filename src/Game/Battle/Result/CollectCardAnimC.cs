namespace Veltrane.Game.Battle;

/// <summary>The stars of each card left in the deal pile at a win, by its position from 1.</summary>
[Form("collectCardAnim")]
public sealed class CollectCardAnimC : Table<CollectCardAnimC, FCollectCardAnimCData>
{
    protected override string MissMessage(int id) => $"FCollectCardAnimCDataID查找失败：{id}";
}

/// <summary>One position of the deal pile.</summary>
public sealed class FCollectCardAnimCData
{
    public int id;
    public int starCount;
}
