namespace Veltrane.Game.Map;

/// <summary>The model of the level map.</summary>
public sealed class MapLevelController : DravikSingletion<MapLevelController>
{
    // Pending: map
    public void InitMapInfo() { }

    /// <summary>The next chapter has to be downloaded, and the home screen is to say so.</summary>
    public static bool IsOnDownLoadMap { get; set; }

    /// <summary>Whether it is time to ask for a rating.</summary>
    public static bool CheckGameNow() => false; // Pending: map
}
