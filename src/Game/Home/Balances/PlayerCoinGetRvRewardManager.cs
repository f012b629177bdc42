namespace Veltrane.Game.Home;

/// <summary>The day's allowance of free coins and of coins for a video.</summary>
public static class PlayerCoinGetRvRewardManager
{
    // Pending: daily allowances (resets the day's counts and starts the cool-down)
    public static void InitTimer() { }
}
