namespace Veltrane.Game.Home;

/// <summary>The day's allowance of lives for a video.</summary>
public static class PlayerLifeGetRvRewardManager
{
    // Pending: daily allowances (resets the day's count and starts the cool-down)
    public static void InitTimer() { }
}
