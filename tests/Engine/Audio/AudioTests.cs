/*
 * Checks how clips become sound, both by pulling samples from a mixer and by letting simulated
 * time pass with no device set. With a mixer, the tests call Read themselves, so the amount read
 * is what moves playback on; without one, Run does. Mixer.Device is static and outlives a test,
 * hence the reset in Dispose.
 */
namespace Veltrane.Tests.Engine.Audio;

public class AudioTests : WorldTest
{
    private const int OneSecond = Mixer.SampleRate;

    [Fact]
    public void A_long_clip_is_heard_unbroken_through_its_pieces_and_its_loop()
    {
        const int Frames = 20_000;
        static void Count(int first, Span<short> samples)
        {
            // The index counts single samples, not frames, so halving it gives both channels of a
            // frame that frame's number: samples 6 and 7 hold 3.
            for (var i = 0; i < samples.Length; i++)
                samples[i] = (short)((first + i) / 2);
        }
        var mixer = new Mixer();
        mixer.Start(new AudioClip("ramp", 2, Frames, Count), new VoiceSettings(Volume: 0.5f, Loop: true));
        var heard = new float[2 * Frames * Mixer.Channels];
        mixer.Read(heard);

        var frames = Enumerable.Range(0, 2 * Frames);
        Assert.Equal(
            frames.Select(frame => frame % Frames),
            frames.Select(frame => (int)MathF.Round(heard[frame * Mixer.Channels] * 2 * short.MaxValue))
        );
    }

    [Fact]
    public void Without_a_device_a_source_keeps_time_by_steps_and_reads_no_samples()
    {
        var source = Source(new AudioClip("unread", 1, OneSecond, (_, _) => throw new InvalidOperationException()));
        source.Play();
        Run(0.5f);
        source.Pause();
        Run(5);
        source.Resume();
        Run(0.4f);
        Assert.True(source.IsPlaying);
        Run(0.2f);
        Assert.False(source.IsPlaying);
    }

    [Fact]
    public void The_device_hears_sources_overlap_loop_pause_and_stop()
    {
        var mixer = Mixer.Device = new Mixer();
        var clip = new AudioClip("level", 1, OneSecond, (_, samples) => samples.Fill(8192));
        var (effect, music) = (Source(clip), Source(clip));
        (music.Loop, music.Volume) = (true, 0.5f);
        effect.Play();
        music.Play();

        // 8192 is a quarter of full scale: 0.25 from the effect plus 0.125 from the music at half
        // volume. One second later the effect has run out and only the loop is left.
        Assert.Equal(0.375f, HeardAfter(0.5f), 0.001f);
        Assert.Equal(0.125f, HeardAfter(1), 0.001f);
        music.Pause();
        Assert.Equal(0, HeardAfter(0.1f));
        music.Resume();
        Assert.Equal(0.125f, HeardAfter(0.1f), 0.001f);
        music.FadeSeconds = 0.3f;
        music.Pause();
        // Fits a gain that falls by 1 per FadeSeconds: 0.5 - 0.1 / 0.3 leaves 0.167, and a quarter
        // of that is 0.0417.
        Assert.Equal(0.0417f, HeardAfter(0.1f), 0.001f);
        music.Node.Active = false;
        Assert.Equal(0, HeardAfter(0.1f));

        for (var i = 0; i < 5; i++)
            Source(clip).Play();
        // Five voices sum to 1.25, so the mix has to be held within full scale.
        Assert.InRange(HeardAfter(0.1f), 0.9f, 1);

        float HeardAfter(float seconds)
        {
            var buffer = new float[(int)(seconds * OneSecond) * Mixer.Channels];
            mixer.Read(buffer);
            return buffer[^1];
        }
    }

    public override void Dispose()
    {
        Mixer.Device = null;
        base.Dispose();
    }

    private static AudioSource Source(AudioClip clip) => new Node().Spawn().Add(new AudioSource { Clip = clip });
}
