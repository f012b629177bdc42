namespace Veltrane.Game.Activities.SocialDice;

/// <summary>
/// One visit to the record's vault, in which three bags are opened. The first two each hold one of its three amounts, and
/// the third the last amount or a key. A visit that is cut off starts again from nothing.
/// </summary>
public sealed class VaultRaid
{
    public const int Picks = 3;

    private readonly SocialDiceActivityData record;
    private readonly FSocialDiceburseCData row;
    private readonly List<int> GETAllocatedGoldCoins = [];

    public VaultRaid(SocialDiceActivityData record)
    {
        (this.record, row) = (record, SocialDiceburseC.Infos[record.socialdiceburseId]);
        (record.UnclaimedVaultHaveCoin, record.UnclaimedVaultGoldBagCoin) = (0, []);
    }

    /// <summary>The bags opened so far.</summary>
    public int times { get; private set; }

    /// <summary>The coins taken so far, before any multiplier.</summary>
    public int Taken { get; private set; }

    public static bool HasVault(SocialDiceActivityData record) =>
        SocialDiceburseC.Infos.ContainsKey(record.socialdiceburseId) && record.AllocatedGoldCoins.Count == Picks;

    /// <summary>Gives the record a new vault: its owner, its row, its coins and their three shares.</summary>
    public static void DrawVault(SocialDiceActivityData record)
    {
        var row = Rng.Pick(SocialDiceburseC.GetDataList());
        var drawn = Rng.Range(row.Rewardinterval[0].Value, row.Rewardinterval[1].Value);
        var coins = (int)((long)drawn * record.CoinRewardBet1 / ActivityCoinRewardbetC.Whole);
        var first = ShareOf(coins);
        var second = ShareOf(coins - first);
        record.curVaultId = Rng.Range(1, FakeHeadImageC.GetData().Count);
        (record.socialdiceburseId, record.ValutCoin) = (row.id, coins);
        record.AllocatedGoldCoins = [first, second, coins - first - second];
        record.SetChange();

        int ShareOf(int left) => Rng.Range((int)(row.Divide[0].Value * left), (int)(row.Divide[1].Value * left));
    }

    /// <summary>Opens the next bag, and answers its coins, or null for the key.</summary>
    public int? Open()
    {
        var left = Enumerable.Range(0, Picks).Except(GETAllocatedGoldCoins).ToList();
        if (++times == Picks && row.keyprobability * 100 >= Rng.Range(0, 100))
            return null;
        var weights = left.ConvertAll(position => row.Probability[position].Value);
        var chosen = left[RandomData.IndexReaching(weights, Rng.Range(0, weights.Sum()))];
        var coins = record.AllocatedGoldCoins[chosen];
        GETAllocatedGoldCoins.Add(chosen);
        record.UnclaimedVaultGoldBagCoin.Add(coins);
        record.UnclaimedVaultHaveCoin = Taken += coins;
        record.SetChange();
        return coins;
    }
}
