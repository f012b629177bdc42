/*
 * Switches on the developer tools through their settings, then pictures the GM panel and the log
 * console.
 */
using Veltrane.Game.Debugging;

namespace Veltrane.Dev.Shots.Lobby;

/// <summary>What <c>./run --dev</c> adds.</summary>
internal static class DebuggingShots
{
    [Shot]
    private static void Gm(Player player)
    {
        // Set before going home, so the GM button is there when the home screen is built.
        GameSetting.Instance.EnableGMMode = true;
        player.GoHome(level: 60);
        player.Snap("gm-button");
        player.Tap("GM");
        player.Wait(1);
        player.Snap("gm-panel");
        player.Tap("Debug options");
        player.Wait(1);
        player.Snap("debug-options");
    }

    [Shot]
    private static void Console(Player player)
    {
        GameSetting.Instance.EnableLog = true;
        OpenChanker.Instance.IsOpen = true;
        player.GoHome();
        player.Tap("Log");
        DebugEx.LogWarning("A warning is yellow.");
        DebugEx.LogError("An error is red, and a click shows where it came from.");
        // Taps the entry by its text, so this string must match the logged error exactly.
        player.Tap("An error is red, and a click shows where it came from.");
        player.Wait(1);
        player.Snap("log-console");
    }
}
