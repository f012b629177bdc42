namespace Veltrane.Game.Platform;

/// <summary>Test switches that are kept on the device.</summary>
public static class GMManager
{
    public static bool IsAdTestModeOpen() => Prefs.GetInt("adTestMode") != 0;
}
