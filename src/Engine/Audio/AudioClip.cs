namespace Veltrane.Engine.Audio;

/// <summary>A sound as interleaved 16-bit samples, which are read only when it is first heard. Unreadable ones are silence.</summary>
public sealed class AudioClip(string name, int channels, int frames, Func<short[]> readSamples)
{
    private readonly Lazy<short[]> samples = new(() =>
        readSamples() is var read && read.Length >= frames * channels ? read : new short[frames * channels]
    );

    public string Name { get; } = name;
    public int Channels { get; } = channels;
    public int Frames { get; } = frames;
    public float Seconds => (float)Frames / Mixer.SampleRate;
    public short[] Samples => samples.Value;
}
