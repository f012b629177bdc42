namespace Veltrane.Game.Activities;

/// <summary>Runs the activities that the calendar opens.</summary>
public static class GameActivitySystemManager
{
    // Pending: activities
    public static void Init() { }

    // Pending: activities
    public static List<T> GetSystems<T>() => [];

    // Pending: activities
    public static void StageCommonTGA(Dictionary<string, object?> tGaInfo) { }

    // Pending: activities
    public static void SaveData() { }

    // Pending: activities
    public static void ChageWinCount(bool isWin) { }
}
