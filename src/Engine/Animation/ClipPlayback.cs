namespace Veltrane.Engine.Animation;

/// <summary>One run of a clip on a node tree: its time, its bound nodes and the events that it has passed.</summary>
internal sealed class ClipPlayback
{
    private readonly Node root;
    private readonly Node?[] targets;
    private readonly bool loops;
    private float timeInLoop;
    private int nextEvent;

    public ClipPlayback(Clip clip, Node root, bool loops, float startFraction = 0)
    {
        (Clip, this.root, this.loops) = (clip, root, loops && clip.Length > 0);
        targets = [.. clip.Tracks.Select(track => track.Path == "" ? root : root.Find(track.Path))];
        timeInLoop = startFraction * clip.Length;
        nextEvent = clip.Events.Count(passed => passed.Time < timeInLoop);
    }

    public Clip Clip { get; }

    public bool IsOver { get; private set; }

    /// <summary>Moves on and shows the pose. Returns true when this step reached the clip's end.</summary>
    public bool Advance(float seconds)
    {
        if (IsOver)
            return false;
        timeInLoop += seconds;
        var reachedEnd = timeInLoop >= Clip.Length - Clock.Tolerance;
        IsOver = reachedEnd && !loops;
        Show(reachedEnd ? Clip.Length : timeInLoop);
        while (
            nextEvent < Clip.Events.Count && (reachedEnd || Clip.Events[nextEvent].Time <= timeInLoop + Clock.Tolerance)
        )
            Guard.Run(Clip.Events[nextEvent++].Action, root);
        if (reachedEnd && loops)
            (timeInLoop, nextEvent) = (Math.Max(timeInLoop - Clip.Length, 0), 0);
        return reachedEnd;
    }

    /// <summary>Leaves the clip on its last pose, so that an interrupted flip or shake does not stay half done.</summary>
    public void Settle()
    {
        if (!IsOver)
            Show(Clip.Length);
        IsOver = true;
    }

    private void Show(float time)
    {
        for (var i = 0; i < targets.Length; i++)
        {
            if (targets[i] is { Destroyed: false } target)
                Clip.Tracks[i].Set(target, Clip.Tracks[i].Curve.At(time));
        }
    }
}
