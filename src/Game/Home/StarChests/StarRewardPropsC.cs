namespace Veltrane.Game.Home;

/// <summary>The booster rewards of the home star box.</summary>
[Form("starbooster")]
public sealed class StarRewardPropsC : Table<StarRewardPropsC, StarRewardPropsData>
{
    public static Dictionary<int, StarRewardPropsData> propsData => Infos;

    public static StarRewardPropsData? GetPropsDataByID(int id) => GetDataByID(id);
}

/// <summary>One pool of booster rewards.</summary>
public sealed class StarRewardPropsData
{
    public int starboosterid;
    public List<StarPropReward> StarboosterReward = [];
}

/// <summary>A booster reward with its weight.</summary>
public sealed class StarPropReward
{
    public int rewardId;
    public int rewardNum;
    public int pro;
}
