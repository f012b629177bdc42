namespace Veltrane.Engine.Audio;

/// <param name="FadeSeconds">What a change from full loudness to silence takes. A sudden one would click.</param>
public sealed record VoiceSettings(
    float Volume = 1,
    float Pitch = 1,
    bool Loop = false,
    bool Paused = false,
    float FadeSeconds = VoiceSettings.ShortestFade
)
{
    public const float ShortestFade = 0.02f;
}

/// <summary>One playing of a clip. The game's thread changes its settings; the device's thread mixes it.</summary>
public sealed class Voice(AudioClip clip, VoiceSettings initial)
{
    private readonly ClipCursor cursor = new(clip);
    private volatile VoiceSettings settings = initial;
    private volatile bool fadingOut;
    private double position;
    private float gain = initial.Paused ? 0 : initial.Volume;

    public VoiceSettings Settings
    {
        get => settings;
        set => settings = value;
    }

    public void FadeOut() => fadingOut = true;

    /// <summary>Adds the next stretch to a stereo buffer. False once the voice has ended.</summary>
    internal bool MixInto(Span<float> buffer)
    {
        var (volume, pitch, loop, paused, fadeSeconds) = settings;
        var gainStep = 1 / (fadeSeconds * Mixer.SampleRate);
        var ending = fadingOut;
        var target = paused || ending ? 0 : volume;
        for (var i = 0; i + 1 < buffer.Length; i += 2)
        {
            if (gain == 0 && (paused || ending))
                return !ending;
            if (position >= clip.Frames)
            {
                if (!loop || clip.Frames == 0)
                    return false;
                position %= clip.Frames;
            }

            gain = gain < target ? Math.Min(gain + gainStep, target) : Math.Max(gain - gainStep, target);
            buffer[i] += gain * SampleAt(0, loop);
            buffer[i + 1] += gain * SampleAt(clip.Channels - 1, loop);
            position += pitch;
        }
        return !cursor.IsBroken;
    }

    private float SampleAt(int channel, bool loop)
    {
        var frame = (int)position;
        var next =
            frame + 1 < clip.Frames ? frame + 1
            : loop ? 0
            : frame;
        return float.Lerp(cursor.SampleAt(frame, channel), cursor.SampleAt(next, channel), (float)(position - frame))
            / short.MaxValue;
    }
}
