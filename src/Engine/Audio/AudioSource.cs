namespace Veltrane.Engine.Audio;

/// <summary>
/// Plays one clip. It keeps time by the world's steps, so the game runs alike with and without a
/// sound device; the mixer only makes it heard. Disabling it stops it.
/// </summary>
public sealed class AudioSource : Component
{
    private Voice? voice;
    private bool started;

    /// <summary>Raised whenever a source starts its clip, also when nothing can be heard.</summary>
    public static event Action<AudioSource>? Played;

    public AudioClip? Clip { get; set; }

    /// <summary>Seconds into the clip.</summary>
    public float Time { get; private set; }
    public bool IsPlaying => started && !IsPaused;

    public bool IsPaused
    {
        get;
        private set => Change(ref field, value);
    }

    public bool Loop
    {
        get;
        set => Change(ref field, value);
    }

    public float Volume
    {
        get;
        set => Change(ref field, Math.Clamp(value, 0, 1));
    } = 1;

    public float Pitch
    {
        get;
        set => Change(ref field, Math.Max(value, 0));
    } = 1;

    public float FadeSeconds
    {
        get;
        set => Change(ref field, Math.Max(value, VoiceSettings.ShortestFade));
    } = VoiceSettings.ShortestFade;

    /// <summary>Starts from the beginning. A paused source waits there for <see cref="Resume"/>.</summary>
    public void Play()
    {
        if (Clip is null)
            return;

        voice?.FadeOut();
        started = true;
        Time = 0;
        voice = Mixer.Device?.Start(Clip, Settings);
        Played?.Invoke(this);
    }

    public void Stop()
    {
        voice?.FadeOut();
        voice = null;
        started = false;
        IsPaused = false;
    }

    public void Pause() => IsPaused = true;

    public void Resume() => IsPaused = false;

    protected internal override void OnUpdate()
    {
        if (!IsPlaying || Clip is null)
            return;

        Time += Clock.RealDelta * Pitch;
        if (Time < Clip.Seconds)
            return;

        if (Loop)
        {
            Time %= Clip.Seconds;
            return;
        }

        // The device runs a little behind the steps; the voice is left to ring out.
        voice = null;
        started = false;
    }

    protected override void OnDisable() => Stop();

    private VoiceSettings Settings => new(Volume, Pitch, Loop, IsPaused, FadeSeconds);

    private void Change<T>(ref T setting, T value)
    {
        setting = value;
        voice?.Settings = Settings;
    }
}
