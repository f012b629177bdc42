namespace Veltrane.Engine.Audio;

/// <summary>Fills a span with a sound's samples, from one of them on. The device's thread calls it too.</summary>
public delegate void SampleReader(int first, Span<short> samples);

/// <summary>A sound as interleaved 16-bit samples, which are read piece by piece as they are heard.</summary>
public sealed class AudioClip(string name, int channels, int frames, SampleReader read)
{
    public string Name { get; } = name;
    public int Channels { get; } = channels;
    public int Frames { get; } = frames;
    public float Seconds => (float)Frames / Mixer.SampleRate;
    public SampleReader Read { get; } = read;
}
