namespace Veltrane.Game.Map;

/// <summary>What the map's star boxes pay.</summary>
[Form("StarBoxReward")]
public sealed class StarBoxRewardC : Table<StarBoxRewardC, FBoxReward>
{
    public static Dictionary<int, FBoxReward> _infos => Infos;

    /// <summary>Draws a reward as a copy that the caller may change; all zero when there is none.</summary>
    public static FRewardPro GetRandReward(int id) =>
        RandomData.DrawBySubtraction(GetDataByID(id)?.RewardPro ?? [], entry => entry.pro) is { } drawn
            ? new()
            {
                itemId = drawn.itemId,
                count = drawn.count,
                pro = drawn.pro,
            }
            : new();

    protected override string MissMessage(int id) => $"FBoxReward not find id: {id}";
}

/// <summary>One pool of rewards.</summary>
public sealed class FBoxReward
{
    public int id;
    public List<FRewardPro> RewardPro = [];
}
