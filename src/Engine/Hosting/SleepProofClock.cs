using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Veltrane.Engine.Hosting;

/// <summary>Real time that runs on while the machine sleeps, as the runtime's own stopwatch does only on Windows.</summary>
internal static class SleepProofClock
{
    private const int LinuxBootTime = 7;
    private const int MacMonotonic = 6;

    /// <summary>Since a fixed moment in the past.</summary>
    public static TimeSpan Now
    {
        get
        {
            if (OperatingSystem.IsWindows())
                return Stopwatch.GetElapsedTime(0);
            if (clock_gettime(OperatingSystem.IsMacOS() ? MacMonotonic : LinuxBootTime, out var time) != 0)
                throw new PlatformNotSupportedException("The system does not tell how long it has been up.");
            return new TimeSpan(
                time.Seconds * TimeSpan.TicksPerSecond + time.Nanoseconds / TimeSpan.NanosecondsPerTick
            );
        }
    }

    [DllImport("libc", EntryPoint = "clock_gettime")]
    private static extern int clock_gettime(int clock, out TimeSpec time);

    private readonly record struct TimeSpec(nint Seconds, nint Nanoseconds);
}
