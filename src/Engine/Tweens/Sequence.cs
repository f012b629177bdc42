namespace Veltrane.Engine.Tweens;

/// <summary>Tweens and calls laid out on one time line, and played, paused and killed as one.</summary>
public sealed class Sequence : Tween
{
    private readonly List<(float Start, Tween Tween)> items = [];
    private float lastStart;

    internal Sequence()
        : base(0, null) { }

    /// <summary>Adds a tween after everything so far.</summary>
    public Sequence Then(Tween tween) => At(lastStart = Duration, tween);

    /// <summary>Adds a call after everything so far.</summary>
    public Sequence Then(Action action) => Then(Delay(0, action));

    /// <summary>Adds a tween that starts together with the last one appended.</summary>
    public Sequence With(Tween tween) => At(lastStart, tween);

    public Sequence Wait(float seconds)
    {
        lastStart = Duration;
        Duration += Math.Max(seconds, 0);
        return this;
    }

    public Sequence At(float time, Action action) => At(time, Delay(0, action));

    public Sequence At(float time, Tween tween)
    {
        if (float.IsInfinity(tween.TotalDuration))
            throw new ArgumentException("An endless tween cannot be part of a sequence.", nameof(tween));
        tween.IsNested = true;
        var start = time + tween.StartDelay;
        items.Insert(items.FindLastIndex(item => item.Start <= start) + 1, (start, tween));
        Duration = Math.Max(Duration, start + tween.TotalDuration);
        return this;
    }

    protected override void Show(float time, bool reversed)
    {
        if (reversed)
            ShowBackwards(time);
        else
            ShowForwards(time);
    }

    protected override void RewindLoop()
    {
        for (var i = items.Count - 1; i >= 0; i--)
            items[i].Tween.Rewind();
    }

    private void ShowForwards(float time)
    {
        // A callback may kill the sequence, and then nothing after it happens.
        for (var i = 0; i < items.Count && IsActive && items[i].Start <= time + Clock.Tolerance; i++)
        {
            var (start, tween) = items[i];
            if (tween is { IsActive: true, IsComplete: false })
                tween.Seek(Math.Max(time - start, tween.Elapsed));
        }
    }

    private void ShowBackwards(float time)
    {
        for (var i = items.Count - 1; i >= 0; i--)
        {
            var (start, tween) = items[i];
            if (time > start && time - start < tween.Elapsed)
                tween.Seek(time - start);
            else if (time <= start && (tween.IsComplete || tween.Elapsed > 0))
                tween.Rewind();
        }
    }
}
