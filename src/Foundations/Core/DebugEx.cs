using System.Diagnostics;
using System.Globalization;
using EngineLog = Veltrane.Engine.Hosting.Log;

namespace Veltrane.Game.Core;

/// <summary>The game's log. It neither formats nor writes anything unless logging is switched on in the settings.</summary>
[StackTraceHidden]
public static class DebugEx
{
    public static bool IsEnableLog => GameSetting.Instance.IsEnableLog;

    /// <summary>Writes a message behind the number of the current frame.</summary>
    public static void Log(string message) => Log("{0}:{1}", Clock.Frame, message);

    public static void Log(Exception e) => Log("{0}", e);

    public static void Log(string message, params ReadOnlySpan<object?> args) => Write(EngineLog.Info, message, args);

    public static void LogFormat(string message, params ReadOnlySpan<object?> args) => Log(message, args);

    public static void LogWarning(string message) => Write(EngineLog.Warning, "{0}", message);

    public static void LogError(string message) => LogError("{0}", message);

    public static void LogError(Exception e) => LogError("{0}", e);

    public static void LogError(string message, params ReadOnlySpan<object?> args) =>
        Write(EngineLog.Error, message, args);

    private static void Write(Action<string> level, string format, params ReadOnlySpan<object?> args)
    {
        if (IsEnableLog)
            level(string.Format(CultureInfo.InvariantCulture, format, args));
    }
}
