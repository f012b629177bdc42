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

    public int Gems() => Reward.FindLast(IsGems)?.count ?? 0;

    /// <summary>What it pays besides gems.</summary>
    public IEnumerable<GeneralItemData> Items() =>
        Reward
            .Where(entry => !IsGems(entry) && entry.count > 0)
            .Select(entry => new GeneralItemData(entry.itemId, entry.count));

    /// <summary>The picture in its middle and the gems on its tag. A card of gems alone has them in the middle.</summary>
    public (FRewardPro Shown, int Gems) Face() =>
        Reward is [var only] ? (only, 0) : (Reward.FindLast(entry => !IsGems(entry)) ?? new FRewardPro(), Gems());

    private static bool IsGems(FRewardPro entry) => entry.itemId == OpenCardActivitySystem.Gem;
}
