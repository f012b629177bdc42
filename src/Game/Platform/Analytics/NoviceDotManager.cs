namespace Veltrane.Game.Platform.Analytics;

/// <summary>Reports the milestones of a player's first day.</summary>
public sealed class NoviceDotManager : HolmarSingleton<NoviceDotManager>
{
    // Pending: analytics
    public void FirstDayConsumeGoldCoins(int itemId, int changeValue) { }
}
