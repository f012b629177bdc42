namespace Veltrane.Game.Activities.Roulette;

/// <summary>The drop areas of the roulette table.</summary>
[Form("RouletteReward")]
public sealed class RouletteRewardC : Table<RouletteRewardC, FRouletteRewardCData>
{
    protected override string MissMessage(int id) => $"FRouletteRewardCDataID查找失败：{id}";
}

/// <summary>One drop area.</summary>
public sealed class FRouletteRewardCData
{
    public int id;

    /// <summary>The word infinite marks an area that lengthens the spawning time.</summary>
    public string item = "";

    /// <summary>The chips that it adds.</summary>
    public int value;

    public bool IsInfinite => item == "infinite";
}
