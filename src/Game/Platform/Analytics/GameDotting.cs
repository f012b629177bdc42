namespace Veltrane.Game.Platform.Analytics;

/// <summary>Sends named events to the attribution service.</summary>
public sealed class GameDotting : Singleton<GameDotting>
{
    public static void SetAfDotting(EAfDottingType type) => SetAfDotting(type.ToString());

    // Pending: analytics
    public static void SetAfDotting(string? keyString) { }
}
