namespace Veltrane.Game.Activities;

/// <summary>Scales activities' coin rewards by map level. Ids run from 1, in ascending level order.</summary>
[Form("ActivityCoinRewardbet")]
public sealed class ActivityCoinRewardbetC : Table<ActivityCoinRewardbetC, FActivityCoinRewardbetData>
{
    public static List<FActivityCoinRewardbetData> GetData() => GetDataList();
}

/// <summary>The scale from one level.</summary>
public sealed class FActivityCoinRewardbetData
{
    public int id;
    public int levelId;

    /// <summary>The multiplier in ten-thousandths.</summary>
    public int coinRewardbet;
}
