namespace Veltrane.Game.Map;

/// <summary>The level map behind the home screen.</summary>
// Pending: level map
public sealed class MapPanel : Singleton<MapPanel>
{
    public static bool IsMapLoadFinish { get; set; }

    public static void OnDownLoadMap() { }

    public void RemoveEvent() { }
}
