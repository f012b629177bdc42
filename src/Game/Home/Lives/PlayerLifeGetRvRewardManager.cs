namespace Veltrane.Game.Home.Lives;

/// <summary>The day's allowance of lives for a video.</summary>
public static class PlayerLifeGetRvRewardManager
{
    // Pending: free coins
    public static void InitTimer() { }
}
