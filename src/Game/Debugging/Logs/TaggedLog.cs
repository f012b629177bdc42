/*
 * Passes messages on to the engine's log, as they are, formatted or joined together. Overloads
 * that begin with a tag go through `Tagged`, where the current delegate decides whether the
 * message is logged and how it reads; the others reach the engine's log unconditionally. The Debug
 * methods log at the Info level.
 */
using System.Diagnostics;
using System.Globalization;
using EngineLog = Veltrane.Engine.Hosting.Log;

// A namespace of its own, so that this Log does not hide the engine's.
namespace Veltrane.Game.Debugging.Tools;

/// <summary>Decides which tags are logged, and how they are written.</summary>
public interface ICheckTagDelegate
{
    /// <summary>
    /// False drops the message; `GetTagFormatString` is then not called.
    /// </summary>
    bool Check(int tagInt);

    string GetTagFormatString(int tagInt, object? value);
}

/// <summary>Logs every tag, as its number in yellow.</summary>
public sealed class DefaultCheckTagDelegate : ICheckTagDelegate
{
    public bool Check(int tagInt) => true;

    public string GetTagFormatString(int tagInt, object? value) => $"<color=yellow>{tagInt}</color>: {value}";
}

/// <summary>The tags that have names.</summary>
public static class LogTag
{
    public const int RuntimeFlagInt = -1;
    public const int None = 0;
    public const int Nomal = 1;

    /// <summary>
    /// The position is the tag's number, so a new name must stand at the index of its constant.
    /// Numbers outside the table, such as -1 or 2, give an empty string.
    /// </summary>
    private static readonly string[] _tagStrings = [nameof(None), nameof(Nomal)];

    public static string GetTag(int tagInt) => _tagStrings.ElementAtOrDefault(tagInt) ?? "";
}

/// <summary>For tracing one matter at a time: messages carry a tag, and a delegate lets only some through.</summary>
[StackTraceHidden]
public static class Log
{
    private static ICheckTagDelegate tags = new DefaultCheckTagDelegate();

    /// <summary>
    /// Replaces the delegate for all later tagged messages; until then every tag passes.
    /// </summary>
    public static void Init(ICheckTagDelegate checkTagDelegate) => tags = checkTagDelegate;

    public static void Info(object? msg) => EngineLog.Info($"{msg}");

    public static void Debug(object? msg) => Info(msg);

    public static void Warning(object? msg) => EngineLog.Warning($"{msg}");

    public static void Error(object? msg) => EngineLog.Error($"{msg}");

    public static void InfoFormat(string format, params object?[] args) => Info(Format(format, args));

    public static void DebugFormat(string format, params object?[] args) => InfoFormat(format, args);

    public static void WarningFormat(string format, params object?[] args) => Warning(Format(format, args));

    public static void ErrorFormat(string format, params object?[] args) => Error(Format(format, args));

    public static void InfoVars(params object?[] args) => Info(string.Concat(args));

    public static void DebugVars(params object?[] args) => InfoVars(args);

    public static void WarningVars(params object?[] args) => Warning(string.Concat(args));

    /// <summary>
    /// Errors have no tagged overloads, so a delegate can't hold one back. A leading number is
    /// simply joined on: 3 and "a" log "3a".
    /// </summary>
    public static void ErrorVars(params object?[] args) => Error(string.Concat(args));

    public static void Info(int tagType, object? msg) => Tagged(EngineLog.Info, tagType, msg);

    public static void Debug(int tagType, object? msg) => Info(tagType, msg);

    public static void Warning(int tagType, object? msg) => Tagged(EngineLog.Warning, tagType, msg);

    /// <summary>
    /// The text is formatted before the tag is checked, so a held-back message still costs the
    /// formatting, and a malformed format throws all the same.
    /// </summary>
    public static void InfoFormat(int tagType, string format, params object?[] args) =>
        Info(tagType, Format(format, args));

    public static void DebugFormat(int tagType, string format, params object?[] args) =>
        InfoFormat(tagType, format, args);

    public static void WarningFormat(int tagType, string format, params object?[] args) =>
        Warning(tagType, Format(format, args));

    /// <summary>
    /// A leading int binds to this overload: 3 and "a" log "a" under tag 3, not "3a".
    /// </summary>
    public static void InfoVars(int tagType, params object?[] args) => Info(tagType, string.Concat(args));

    public static void DebugVars(int tagType, params object?[] args) => InfoVars(tagType, args);

    /// <summary>
    /// The invariant culture keeps numbers and dates alike on every machine: 1.5 never becomes
    /// "1,5".
    /// </summary>
    private static string Format(string format, object?[] args) =>
        string.Format(CultureInfo.InvariantCulture, format, args);

    private static void Tagged(Action<string> level, int tagType, object? msg)
    {
        if (tags.Check(tagType))
            level(tags.GetTagFormatString(tagType, msg));
    }
}
