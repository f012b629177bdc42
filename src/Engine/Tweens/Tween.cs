namespace Veltrane.Engine.Tweens;

public enum LoopMode
{
    Restart,
    Yoyo,
}

/// <summary>
/// A change over time. It plays by itself from the next tween step, reads its start values when its delay is over,
/// and outlives whatever made it unless it is killed. Once its target is destroyed it changes nothing, but still
/// runs its callbacks.
/// </summary>
public abstract partial class Tween
{
    public const int Forever = -1;

    private Ease ease;
    private Curve? curve;
    private float delay;
    private float delayLeft;
    private int loops = 1;
    private LoopMode loopMode;
    private bool unscaled;
    private bool kept;
    private bool begun;
    private bool backwards;
    private bool paused;
    private Action? onStart;
    private Action? onUpdate;
    private Action? onComplete;

    protected Tween(float duration, object? target)
    {
        Duration = Math.Max(duration, 0);
        Target = target;
        TweenRunner.Add(this);
    }

    /// <summary>What <see cref="KillAll"/> finds this tween by.</summary>
    public object? Target { get; private set; }

    /// <summary>The length of one loop, without the delay.</summary>
    public float Duration { get; protected set; }

    public float TotalDuration => loops == Forever ? float.PositiveInfinity : Duration * loops;

    public float Elapsed { get; private set; }

    /// <summary>False once killed, or finished without <see cref="Keep"/>.</summary>
    public bool IsActive { get; private set; } = true;

    public bool IsComplete { get; private set; }

    public bool IsPlaying => IsActive && !paused && (backwards ? Elapsed > 0 : !IsComplete);

    internal float StartDelay => delay;

    /// <summary>A sequence drives this tween, and the runner no longer does.</summary>
    internal bool IsNested { get; set; }

    public Tween Eased(Ease value) => Set(ref ease, value);

    /// <summary>Eases along a curve that runs from time 0 to its last key.</summary>
    public Tween Eased(Curve value) => Set(ref curve, value);

    public Tween After(float seconds) => Set(ref delay, delayLeft = Math.Max(seconds, 0));

    public Tween Loop(int count = Forever, LoopMode mode = LoopMode.Restart)
    {
        loopMode = mode;
        return Set(ref loops, count < 0 ? Forever : Math.Max(count, 1));
    }

    /// <summary>Runs in real time, whatever the clock's scale.</summary>
    public Tween Unscaled() => Set(ref unscaled, true);

    /// <summary>Stays usable after it has finished, to be restarted or played backwards, until it is killed.</summary>
    public Tween Keep() => Set(ref kept, true);

    public Tween For(object target)
    {
        Target = target;
        return this;
    }

    public Tween OnStart(Action? action) => Set(ref onStart, onStart + action);

    public Tween OnUpdate(Action? action) => Set(ref onUpdate, onUpdate + action);

    public Tween OnComplete(Action? action) => Set(ref onComplete, onComplete + action);

    public Tween Pause() => Set(ref paused, true);

    public void Resume() => paused = false;

    public void PlayForward() => (paused, backwards) = (false, false);

    /// <summary>Runs back to the start, and stops there without completing.</summary>
    public void PlayBackwards() => (paused, backwards) = (false, true);

    public void Restart()
    {
        if (!IsActive)
            return;
        Rewind();
        delayLeft = delay;
        PlayForward();
    }

    /// <summary>Jumps to the end now, with every callback on the way. An endless tween has no end to jump to.</summary>
    public void Complete()
    {
        if (IsActive && !IsComplete && loops != Forever)
            Seek(TotalDuration);
    }

    public void Kill(bool complete = false)
    {
        if (complete)
            Complete();
        IsActive = false;
    }

    /// <summary>Reads the start values.</summary>
    protected virtual void Begin() { }

    /// <summary>Shows the state at <paramref name="time"/> within one loop.</summary>
    protected abstract void Show(float time, bool reversed);

    /// <summary>Goes back to before the start of a loop, without callbacks.</summary>
    protected virtual void RewindLoop() => Show(0, reversed: true);

    protected float ProgressAt(float time, bool reversed)
    {
        var t =
            Duration > 0 ? time / Duration
            : reversed ? 0
            : 1;
        return curve?.At(t * curve.EndTime) ?? ease.At(t);
    }

    internal void Advance()
    {
        var seconds = unscaled ? Clock.RealDelta : Clock.Delta;
        if (!IsPlaying || seconds == 0)
            return;
        if (backwards)
        {
            Seek(Elapsed - seconds);
            return;
        }
        if (delayLeft > 0)
        {
            delayLeft -= seconds;
            if (delayLeft > Clock.Tolerance)
                return;
            (seconds, delayLeft) = (Math.Max(-delayLeft, 0), 0);
        }
        Seek(Elapsed + seconds);
    }

    internal void Rewind()
    {
        if (begun)
            RewindLoop();
        (Elapsed, IsComplete) = (0, false);
    }

    internal void Seek(float time)
    {
        var reversed = time < Elapsed;
        if (!begun)
        {
            begun = true;
            Guard.Run(onStart);
            Begin();
        }

        var atEnd = !reversed && time >= TotalDuration - Clock.Tolerance;
        var previousLoop = LoopAt(Elapsed);
        Elapsed = atEnd ? TotalDuration : Math.Max(time, 0);
        var loop = LoopAt(Elapsed);
        if (loop > previousLoop)
            FinishLoop(previousLoop);

        var timeInLoop = atEnd ? Duration : Elapsed - loop * Duration;
        var returning = IsReturning(loop);
        Show(returning ? Duration - timeInLoop : timeInLoop, reversed != returning);
        Guard.Run(onUpdate);

        var justCompleted = atEnd && !IsComplete && IsActive;
        IsComplete = atEnd;
        if (!justCompleted)
            return;
        IsActive = kept || IsNested;
        Guard.Run(onComplete);
    }

    private void FinishLoop(int loop)
    {
        Show(IsReturning(loop) ? 0 : Duration, IsReturning(loop));
        if (loopMode == LoopMode.Restart)
            RewindLoop();
    }

    private bool IsReturning(int loop) => loopMode == LoopMode.Yoyo && loop % 2 == 1;

    private int LoopAt(float time) =>
        Duration == 0 ? 0 : Math.Min((int)(time / Duration), loops == Forever ? int.MaxValue : loops - 1);

    private Tween Set<T>(ref T field, T value)
    {
        field = value;
        return this;
    }
}
