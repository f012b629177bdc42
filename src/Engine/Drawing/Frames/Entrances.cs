using System.Diagnostics;

namespace Veltrane.Engine.Drawing;

/// <summary>
/// Keeps a panel out of sight until it can be drawn at once: its pictures are decoded on other threads and handed to the
/// driver a few a frame, and its texts are painted a few a frame. What is on screen already moves on meanwhile.
/// </summary>
internal static class Entrances
{
    private const long MillisecondsPerFrame = 4;
    private const long MostMillisecondsPerFrame = 50;

    /// <summary>After so many frames a panel is shown whatever it still lacks.</summary>
    private const int MostFramesHeld = 60;

    /// <summary>A frame that has taken longer so far is no time to paint a panel for the first time.</summary>
    private const long MillisecondsBeforeEntrance = 2;

    private static readonly HashSet<Canvas> Coming = [];
    private static readonly HashSet<Canvas> Held = [];
    private static readonly Predicate<Sighting> IsHeld = static seen =>
        seen.Visual.Entry.Scope.Panel is { } panel && Held.Contains(panel);

    /// <summary>The first panel has nothing to wait behind.</summary>
    private static bool isScreenEmpty = true;
    private static long lastFrame;
    private static bool hasRested;
    private static bool hasPaused;

    /// <summary>
    /// The timestamp at which this frame stops to prepare pictures and texts. One whose step took long, as when it made
    /// the panel, leaves them to the next. On a slow machine they get a quarter of each frame, or a panel would take presses
    /// long before it is seen.
    /// </summary>
    public static long Deadline()
    {
        var now = Stopwatch.GetTimestamp();
        var quarter = (long)Stopwatch.GetElapsedTime(lastFrame, now).TotalMilliseconds / 4;
        lastFrame = now;
        hasRested = !hasRested && HasTaken(MillisecondsPerFrame);
        return hasRested
            ? now
            : now + Stopwatch.Frequency * Math.Clamp(quarter, MillisecondsPerFrame, MostMillisecondsPerFrame) / 1000;
    }

    /// <summary>Whether the last frame showed a panel that hides a change of scene.</summary>
    public static bool IsCurtainUp { get; private set; }

    /// <summary>Takes out of a frame what is to wait.</summary>
    public static void HoldBack(List<Sighting> inSight, Brush brush, long deadline)
    {
        Coming.Clear();
        Held.Clear();
        foreach (var (visual, _, transform) in inSight)
        {
            if (isScreenEmpty || visual.Entry.Scope.Panel is not { HasAppeared: false, AppearsAtOnce: false } panel)
                continue;
            Coming.Add(panel);
            var isReady = IsReady(visual, deadline);
            if (isReady && visual.IsUnpainted)
            {
                isReady = Stopwatch.GetTimestamp() < deadline;
                brush.Transform = transform;
                if (isReady)
                    Guard.Run(static text => text.visual.Draw(text.brush), (visual, brush));
            }
            if (!isReady)
                Held.Add(panel);
        }
        if (Coming.Count > Held.Count)
        {
            // Never twice in a row, for on a slow machine every frame takes long.
            hasPaused = !hasPaused && HasTaken(MillisecondsBeforeEntrance);
            if (hasPaused)
                Held.UnionWith(Coming);
        }
        foreach (var panel in Held)
            panel.HasAppeared = ++panel.FramesHeld > MostFramesHeld;
        if (Held.Count > 0)
            inSight.RemoveAll(IsHeld);
        IsCurtainUp = false;
        foreach (var (visual, _, _) in inSight)
        {
            if (visual.Entry.Scope.Panel is not { } panel)
                continue;
            IsCurtainUp |= panel.AppearsAtOnce;
            if (!panel.HasAppeared)
                (panel.HasAppeared, isScreenEmpty) = (true, false);
        }
    }

    private static bool HasTaken(long milliseconds) =>
        Stopwatch.GetElapsedTime(Clock.StepStart).TotalMilliseconds > milliseconds;

    private static bool IsReady(Visual visual, long deadline)
    {
        var isReady = visual.Art is not { } art || art.Prepare(deadline);
        if (visual is TiltedView { Camera: { } camera })
        {
            foreach (var member in camera.Members)
                isReady &= member.Owner is not Visual { Art: { } part } || part.Prepare(deadline);
        }
        return isReady;
    }
}
