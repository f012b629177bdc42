namespace Veltrane.Game.Platform;

/// <summary>Test switches that are kept on the device.</summary>
public static class GMManager
{
    private const string AdTestModeKey = "adTestMode";

    public static bool IsAdTestModeOpen() => Prefs.GetInt(AdTestModeKey) != 0;

    public static void SwitchAdTestMode() => Prefs.SetInt(AdTestModeKey, IsAdTestModeOpen() ? 0 : 1);
}
