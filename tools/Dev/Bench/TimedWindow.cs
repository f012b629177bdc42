using System.Diagnostics;
using Veltrane.Desktop.Window;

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

    public void RunFrame()
    {
        var start = Stopwatch.GetTimestamp();
        World.Step();
        window.DrawFrame();
        milliseconds?.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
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
