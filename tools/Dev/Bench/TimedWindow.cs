using System.Diagnostics;
using Veltrane.Desktop.Window;
using Veltrane.Game.Map;

namespace Veltrane.Dev.Bench;

/// <summary>
/// The real window, without the wait between frames. A frame is a step of the world, its drawing and the swap; what
/// the player does between two frames is not counted.
/// </summary>
internal sealed class TimedWindow : IDisposable
{
    private const int SlowestKept = 12;

    private readonly GameWindow window =
        GameWindow.TryOpen("Bench", Screen.DesignSize, fitDisplay: false, out var problem)
        ?? throw new InvalidOperationException($"Cannot open a window: {problem}");

    private readonly PriorityQueue<string, double> slowest = new();
    private List<double>? milliseconds;

    /// <summary>The longest timed frame that no curtain hid.</summary>
    public double WorstMilliseconds { get; private set; }

    public TimedWindow() => window.Show();

    public void RunFrame()
    {
        var watch = FrameWatch.Current = milliseconds == null ? null : new FrameWatch();
        var start = Stopwatch.GetTimestamp();
        World.Step();
        watch?.Lap(FramePart.Step);
        window.DrawFrame();
        watch?.Lap(FramePart.Swap);
        var taken = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        milliseconds?.Add(taken);
        if (watch == null || LoadingManager.Instance.IsShown || MapLoadingPanel.Exists)
            return;
        WorstMilliseconds = Math.Max(WorstMilliseconds, taken);
        if (slowest.Count < SlowestKept || (slowest.TryPeek(out _, out var least) && taken > least))
            slowest.Enqueue($"{taken:0} ms at {Clock.RealTime:0.0} s: {watch}", taken);
        if (slowest.Count > SlowestKept)
            slowest.Dequeue();
    }

    /// <summary>The milliseconds of each frame that ran during an action.</summary>
    public List<double> Time(Action action)
    {
        var frames = milliseconds = [];
        action();
        milliseconds = null;
        return frames;
    }

    /// <summary>Tells the error stream where the time of the longest of those frames went.</summary>
    public void DescribeSlowest()
    {
        foreach (var (frame, _) in slowest.UnorderedItems.OrderByDescending(item => item.Priority))
            Console.Error.WriteLine($"    {frame}");
    }

    public void Dispose() => window.Dispose();
}
