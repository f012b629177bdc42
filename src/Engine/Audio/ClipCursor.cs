namespace Veltrane.Engine.Audio;

/// <summary>The stretch of a clip that a voice is playing, so that no piece of music is ever in memory whole.</summary>
internal sealed class ClipCursor
{
    private const int WindowFrames = 2 * PackedSamples.BlockFrames;

    private readonly AudioClip clip;
    private readonly short[] window;
    private readonly int length;
    private int start;

    /// <summary>Reads the beginning at once, so that whatever a first reading involves is done on the game's thread.</summary>
    public ClipCursor(AudioClip clip)
    {
        this.clip = clip;
        length = Math.Min(WindowFrames, clip.Frames);
        window = new short[length * clip.Channels];
        MoveTo(0);
    }

    /// <summary>The file went away in mid-play. The device's thread has nobody to tell, so the voice just ends.</summary>
    public bool IsBroken { get; private set; }

    public short SampleAt(int frame, int channel)
    {
        if (frame < start || frame >= start + length)
            MoveTo(frame);
        return window[(frame - start) * clip.Channels + channel];
    }

    private void MoveTo(int frame)
    {
        // Blending between two frames also wants the one before.
        start = Math.Clamp(frame - 1, 0, clip.Frames - length);
        try
        {
            clip.Read(start * clip.Channels, window);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            IsBroken = true;
        }
    }
}
