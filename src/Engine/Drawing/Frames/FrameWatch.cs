using System.Diagnostics;

namespace Veltrane.Engine.Drawing;

/// <summary>What the time of a frame goes into, roughly in the order in which it comes.</summary>
public enum FramePart
{
    Step,
    Sort,
    Decode,
    Text,
    Record,
    Upload,
    Paint,
    Flush,
    Swap,
}

/// <summary>Tells a measuring tool where the time of one frame went. The game itself never sets one.</summary>
public sealed class FrameWatch
{
    private const int MostNotes = 6;
    private static readonly FramePart[] Parts = Enum.GetValues<FramePart>();

    private readonly double[] milliseconds = new double[Parts.Length];
    private readonly List<string> notes = [];
    private long lastLap = Stopwatch.GetTimestamp();

    public static FrameWatch? Current { get; set; }

    /// <summary>The time since the last lap belongs to this part.</summary>
    public void Lap(FramePart part)
    {
        var now = Stopwatch.GetTimestamp();
        milliseconds[(int)part] += Stopwatch.GetElapsedTime(lastLap, now).TotalMilliseconds;
        lastLap = now;
    }

    /// <summary>Adds something that only some frames have to do.</summary>
    public void Note(string work) => notes.Add(work);

    public override string ToString()
    {
        var parts = Parts
            .Where(part => milliseconds[(int)part] >= 1)
            .Select(part => $"{part} {milliseconds[(int)part]:0}");
        var more = notes.Count > MostNotes ? $" and {notes.Count - MostNotes} more" : "";
        return $"{string.Join(", ", parts)}; {string.Join(", ", notes.Take(MostNotes))}{more}";
    }
}
