namespace Veltrane.Game.Map;

/// <summary>The stops between map levels, by the level that they follow.</summary>
[Form("rewardsetting")]
public sealed class RewardSettingC : Table<RewardSettingC, FRewardSettingData>
{
    protected override string MissMessage(int id) => $"FRewardSettingData not find id: {id}";
}

/// <summary>One stop.</summary>
public sealed class FRewardSettingData
{
    public int levelId;

    /// <summary>1 a reward, 2 a mini game.</summary>
    public int type;
}
