namespace Veltrane.Game.Home;

/// <summary>The coin rewards of the home star box.</summary>
[Form("starcoin")]
public sealed class StarRewardCoinsC : Table<StarRewardCoinsC, StarRewardCoinsData>
{
    public static Dictionary<int, StarRewardCoinsData> coinsData => Infos;

    public static StarRewardCoinsData? GetCoinsDataByID(int id) => GetDataByID(id);
}

/// <summary>One pool of coin rewards.</summary>
public sealed class StarRewardCoinsData
{
    public int starcoinid;
    public List<StarCoinReward> StarcoinReward = [];
}

/// <summary>A coin reward with its weight.</summary>
public sealed class StarCoinReward
{
    public int rewardId;
    public int rewardNum;
    public int pro;
}
