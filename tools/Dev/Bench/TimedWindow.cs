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
    private readonly GameWindow window =
        GameWindow.TryOpen("Bench", Screen.DesignSize, fitDisplay: false, out var problem)
        ?? throw new InvalidOperationException($"Cannot open a window: {problem}");

    private List<double>? milliseconds;

    /// <summary>The longest timed frame that no curtain hid.</summary>
    public double WorstMilliseconds { get; private set; }

    public void RunFrame()
    {
        var start = Stopwatch.GetTimestamp();
        World.Step();
        window.DrawFrame();
        var taken = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        milliseconds?.Add(taken);
        if (milliseconds != null && !LoadingManager.Instance.IsShown && !MapLoadingPanel.Exists)
            WorstMilliseconds = Math.Max(WorstMilliseconds, taken);
    }

    /// <summary>The milliseconds of each frame that ran during an action.</summary>
    public List<double> Time(Action action)
    {
        var frames = milliseconds = [];
        action();
        milliseconds = null;
        return frames;
    }

    public void Dispose() => window.Dispose();
}
