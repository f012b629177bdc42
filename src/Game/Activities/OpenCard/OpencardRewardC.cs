namespace Veltrane.Game.Activities.OpenCard;

/// <summary>The cards of the open-card activity.</summary>
[Form("OpencardReward")]
public sealed class OpencardRewardC : Table<OpencardRewardC, FCardReward>
{
    public static Dictionary<int, FCardReward> _infos => Infos;

    public static FCardReward? GetRandReward() =>
        RandomData.DrawBySubtraction(GetDataList(), row => row.rewardprobability, total: 100);

    protected override bool IsOptional => true;

    protected override string MissMessage(int id) => $"FCardReward not find id: {id}";
}

/// <summary>One card.</summary>
public sealed class FCardReward
{
    public int id;
    public List<FRewardPro> Reward = [];

    /// <summary>Its chance in percent.</summary>
    public int rewardprobability;
}
