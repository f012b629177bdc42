namespace Veltrane.Game.Home;

/// <summary>The gifts for returning players, in ascending order of days away.</summary>
[Form("recallReward")]
public sealed class RecallRewardC : Table<RecallRewardC, RecallRewardC.RecallRewardData>
{
    public static Dictionary<int, RecallRewardC.RecallRewardData> Data => Infos;

    /// <summary>The gift after more than a number of days.</summary>
    public sealed class RecallRewardData
    {
        public int id;
        public int day;
        public List<RecallRewardInfo> Reward = [];
    }
}

/// <summary>An item of the gift.</summary>
public sealed class RecallRewardInfo
{
    public int itemId;
    public int rewardCount;
}
