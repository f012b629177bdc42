namespace Veltrane.Game.Map;

/// <summary>The curtain behind which the home panel and the map are built.</summary>
public sealed class MapLoadingPanel : Component
{
    // Pending: map
    public static void OpenLoadingPanel(Action call) => World.Post(call);
}
