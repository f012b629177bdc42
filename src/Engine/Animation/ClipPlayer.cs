namespace Veltrane.Engine.Animation;

/// <summary>
/// Plays named clips one at a time: what moves a character, or a piece of scenery. The first clip is the default,
/// and plays whenever the node is switched on unless <see cref="AutoPlay"/> is off.
/// </summary>
public sealed class ClipPlayer(params Clip[] clips) : AnimatedComponent
{
    private ClipPlayback? playback;
    private Action? onEnd;

    public bool AutoPlay { get; init; } = true;

    public override IEnumerable<Clip> Clips => clips;

    public string? Current => playback?.Clip.Name;

    public bool IsPlaying => playback is { IsOver: false };

    public bool Has(string name) => Array.Exists(clips, clip => clip.Name == name);

    public void Play() => Play(clips[0].Name);

    /// <param name="loop">Overrides the clip's own setting.</param>
    /// <param name="onEnd">Called when the clip first reaches its end, unless another has replaced it by then.</param>
    public void Play(string name, bool? loop = null, Action? onEnd = null)
    {
        var clip =
            Array.Find(clips, clip => clip.Name == name)
            ?? throw new ArgumentException($"{Node.Path} has no clip \"{name}\".");
        Stop();
        playback = new ClipPlayback(clip, Node, loop ?? clip.Loops);
        this.onEnd = onEnd;
    }

    /// <summary>Plays one clip once and then another, usually back to the idle loop.</summary>
    public void PlayThen(string name, string next) => Play(name, loop: false, onEnd: () => Play(next));

    public void Stop()
    {
        playback?.Settle();
        (playback, onEnd) = (null, null);
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        if (AutoPlay && playback == null && clips.Length > 0)
            Play();
    }

    protected override void OnDisable() => Stop();

    private protected override void Evaluate(float seconds)
    {
        var running = playback;
        if (running == null || !running.Advance(seconds) || running != playback)
            return;
        var ended = onEnd;
        onEnd = null;
        ended?.Invoke();
    }
}
