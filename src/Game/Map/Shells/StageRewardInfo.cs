namespace Veltrane.Game.Map;

/// <summary>What one shell holds. The game is drawn in advance, in the order in which shells will be opened.</summary>
public sealed record StageRewardInfo(int itemId, int count)
{
    public const int ShellCount = 9;

    private const int CoinStep = 100;

    private static readonly StageRewardInfo Nothing = new(0, 0);

    public bool IsEmpty => itemId == 0;

    public bool IsCoins => itemId == (int)commonRewardType.coin;

    /// <summary>The rewards won, then an empty shell, then what the player has missed among more empty ones.</summary>
    public static List<StageRewardInfo> Draw(int rewardId, int rewardCount)
    {
        var fixedRewards = StageRewardC.GetDataByID(rewardId)?.RewardPro1 ?? [];
        var empties = (ShellCount - rewardCount) / 2;
        List<StageRewardInfo> shells = [];
        for (var n = 0; n < ShellCount; n++)
        {
            if (n < rewardCount)
                shells.Add(n < fixedRewards.Count ? Fixed(fixedRewards[n]) : Weighted(rewardId));
            else if (n == rewardCount || ShellCount - n == empties || (empties > 0 && Rng.Range(0, 100) > 50))
            {
                shells.Add(Nothing);
                empties--;
            }
            else
                shells.Add(Weighted(rewardId));
        }
        return shells;
    }

    private static StageRewardInfo Fixed(FRewardPro entry) =>
        new(
            entry.itemId,
            entry.itemId == (int)commonRewardType.coin ? Rng.Range(entry.count, entry.pro) * CoinStep : entry.count
        );

    private static StageRewardInfo Weighted(int rewardId) =>
        StageRewardC.GetRandReward(rewardId) is { } entry ? new(entry.itemId, entry.count) : Nothing;
}
