namespace Veltrane.Game.Home.Balances;

/// <summary>The day's allowance of free coins and of coins for a video.</summary>
public static class PlayerCoinGetRvRewardManager
{
    // Pending: free coins
    public static void InitTimer() { }
}
