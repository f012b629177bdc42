namespace Veltrane.Game.Map;

/// <summary>The model of the level map.</summary>
public sealed class MapLevelController : DravikSingletion<MapLevelController>
{
    // Pending: map
    public void InitMapInfo() { }
}
