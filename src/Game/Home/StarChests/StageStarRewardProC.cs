namespace Veltrane.Game.Home;

/// <summary>Chooses the home star box's rewards by the player's coins. Ids run from 1, in rising coin order.</summary>
[Form("starcondition")]
public sealed class StageStarRewardProC : Table<StageStarRewardProC, StageStarRewardProData>
{
    public static Dictionary<int, StageStarRewardProData> mData => Infos;

    /// <summary>The reward row for the coins that the player holds.</summary>
    public static int GetStarCoinsLevel()
    {
        var coins = CurrentPlayer.Coins;
        for (var id = 1; id <= Infos.Count; id++)
        {
            if (Infos.TryGetValue(id, out var row) && (row.coinCondition >= coins || id == Infos.Count))
                return row.rewardId;
        }
        return 1;
    }
}

/// <summary>The reward row for balances up to a number of coins.</summary>
public sealed class StageStarRewardProData
{
    public int id;
    public int coinCondition;
    public int rewardId;
}
