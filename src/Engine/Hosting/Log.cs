using System.Diagnostics;

namespace Veltrane.Engine.Hosting;

public enum LogLevel
{
    Info,
    Warning,
    Error,
    Exception,
}

/// <summary>The one way text reaches the host's log. Like all that leads here, it stays out of the stack traces shown.</summary>
[StackTraceHidden]
public static class Log
{
    public static event Action<LogLevel, string>? Written;

    public static void Info(string message) => Write(LogLevel.Info, message);

    public static void Warning(string message) => Write(LogLevel.Warning, message);

    public static void Error(string message) => Write(LogLevel.Error, message);

    /// <summary>Reports an exception that nothing handled. Tests and tools fail on it; the window plays on.</summary>
    public static void Fault(Exception exception)
    {
        Write(LogLevel.Exception, exception.ToString());
        World.Host.OnFault(exception);
    }

    private static void Write(LogLevel level, string message)
    {
        World.Host.WriteLog(level, message);
        Written?.Invoke(level, message);
    }
}
