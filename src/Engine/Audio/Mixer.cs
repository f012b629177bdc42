namespace Veltrane.Engine.Audio;

/// <summary>Sums the playing voices into the stereo stream that a sound device pulls, from any thread.</summary>
public sealed class Mixer
{
    public const int SampleRate = 44100;
    public const int Channels = 2;

    private const float LimiterKnee = 0.7f;

    private readonly Lock gate = new();
    private readonly List<Voice> voices = [];

    /// <summary>The mixer that is being listened to. Without one the game is silent and reads no samples.</summary>
    public static Mixer? Device { get; set; }

    public Voice Start(AudioClip clip, VoiceSettings settings)
    {
        var voice = new Voice(clip, settings);
        lock (gate)
            voices.Add(voice);
        return voice;
    }

    /// <summary>Fills the buffer with the next samples, left and right in turn, between -1 and 1.</summary>
    public void Read(Span<float> buffer)
    {
        buffer.Clear();
        lock (gate)
            for (var i = voices.Count - 1; i >= 0; i--)
                if (!voices[i].MixInto(buffer))
                    voices.RemoveAt(i);

        foreach (ref var sample in buffer)
            sample = Limit(sample);
    }

    // A shower of coins sums past full scale; bending the peaks is gentler than clipping them.
    private static float Limit(float sample)
    {
        const float Headroom = 1 - LimiterKnee;
        var excess = Math.Abs(sample) - LimiterKnee;
        return excess <= 0 ? sample : MathF.CopySign(LimiterKnee + Headroom * MathF.Tanh(excess / Headroom), sample);
    }
}
