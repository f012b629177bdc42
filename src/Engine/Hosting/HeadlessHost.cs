using System.Runtime.ExceptionServices;

namespace Veltrane.Engine.Hosting;

/// <summary>
/// A host without a window that steps as fast as it can. Its wall clock moves with the steps and it waits for work
/// in flight, so the same seed and input give the same run.
/// </summary>
public class HeadlessHost : Host
{
    private readonly Queue<Exception> faults = [];
    private long skippedTicks;

    /// <summary>The wall time at the first step.</summary>
    public DateTime StartTime { get; init; } = new(2027, 3, 3, 10, 0, 0, DateTimeKind.Utc);

    public TimeZoneInfo Zone { get; init; } = TimeZoneInfo.Utc;

    public List<string> OpenedLinks { get; } = [];

    public List<(LogLevel Level, string Message)> Logged { get; } = [];

    public override TimeSpan Uptime =>
        TimeSpan.FromTicks(skippedTicks + Clock.Frame * TimeSpan.TicksPerSecond / Clock.StepsPerSecond);

    public override DateTime UtcNow => StartTime + Uptime;

    public override TimeZoneInfo TimeZone => Zone;

    public override string Clipboard { get; set; } = "";

    public override void OpenLink(string address) => OpenedLinks.Add(address);

    public override void WriteLog(LogLevel level, string message)
    {
        lock (Logged)
            Logged.Add((level, message));
    }

    public override void OnFault(Exception exception) => faults.Enqueue(exception);

    /// <summary>Moves the wall clock on without stepping, as when the device sleeps.</summary>
    public void SkipTime(TimeSpan span) => skippedTicks += span.Ticks;

    /// <summary>Steps the world, and throws the first exception that a callback let escape.</summary>
    public void Step(int steps = 1)
    {
        for (var i = 0; i < steps; i++)
        {
            Background.WaitForAll();
            RunStep();
            ThrowIfFaulted();
        }
    }

    public void Run(float seconds) => Step((int)MathF.Round(seconds * Clock.StepsPerSecond));

    public void ThrowIfFaulted()
    {
        if (faults.TryDequeue(out var fault))
            ExceptionDispatchInfo.Throw(fault);
    }

    protected virtual void RunStep() => World.Step();
}
