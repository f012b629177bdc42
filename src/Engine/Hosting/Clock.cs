using System.Diagnostics;

namespace Veltrane.Engine.Hosting;

/// <summary>Game time, which moves in fixed steps, and the host's wall time.</summary>
public static class Clock
{
    public const int StepsPerSecond = 60;

    /// <summary>The length of a step in real seconds.</summary>
    public const float RealDelta = 1f / StepsPerSecond;

    /// <summary>Slack for comparing sums of steps with a duration, so that 0.5 s is 30 steps and not 31.</summary>
    internal const float Tolerance = 1e-4f;

    /// <summary>How fast game time runs; 0 stops everything that is not unscaled.</summary>
    public static float Scale { get; set; } = 1;

    /// <summary>The game seconds that this step covers.</summary>
    public static float Delta { get; private set; }

    public static long Frame { get; private set; }

    /// <summary>Game seconds since the start.</summary>
    public static float Time => (float)ExactTime;

    /// <summary>Seconds since the start, whatever the scale.</summary>
    public static float RealTime => (float)ExactRealTime;

    public static DateTime UtcNow => World.Host.UtcNow;

    public static DateTime LocalNow => ToLocal(UtcNow);

    /// <summary>The timestamp at which this step began, and with it the frame.</summary>
    internal static long StepStart { get; private set; }

    internal static double ExactTime { get; private set; }

    internal static double ExactRealTime => (double)Frame / StepsPerSecond;

    public static DateTime ToLocal(DateTime utc) =>
        TimeZoneInfo.ConvertTimeFromUtc(DateTime.SpecifyKind(utc, DateTimeKind.Utc), World.Host.TimeZone);

    public static DateTime ToUtc(DateTime local)
    {
        var offset = World.Host.TimeZone.GetUtcOffset(DateTime.SpecifyKind(local, DateTimeKind.Unspecified));
        return new DateTime(Math.Clamp(local.Ticks - offset.Ticks, 0, DateTime.MaxValue.Ticks), DateTimeKind.Utc);
    }

    internal static void Advance()
    {
        Frame++;
        StepStart = Stopwatch.GetTimestamp();
        Delta = RealDelta * Scale;
        ExactTime += (double)Scale / StepsPerSecond;
    }

    internal static void Reset()
    {
        Scale = 1;
        Delta = RealDelta;
        Frame = 0;
        ExactTime = 0;
    }
}
