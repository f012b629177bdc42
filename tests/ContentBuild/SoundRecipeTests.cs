/*
 * Checks sounds from recipe text to packed samples. RecipeReader turns lines into notes,
 * Synthesiser renders a recipe, and SamplePacker and PackedSamples store samples and read back any
 * part.
 */
using Veltrane.ContentBuild.Sounds;

namespace Veltrane.Tests.ContentBuild;

public class SoundRecipeTests
{
    [Fact]
    public void Notes_get_their_times_and_pitches()
    {
        var recipes = RecipeReader.Read(
            "a",
            [
                "music tune tempo=120",
                "bell step=0.5 at=1 A4:2 .",
                "| C#5+A3 # a chord",
                "sound high",
                "like tune transpose=12",
            ]
        );

        // At tempo 120 a beat lasts 0.5 s. A4 starts at beat 1, 0.5 s; its two steps and the
        // rest's one, each half a beat, put the chord at beat 2.5, 1.25 s.
        Assert.Equal(
            [(0.5f, 440), (1.25f, 554), (1.25f, 220)],
            recipes[0].Notes.Select(note => (note.Start, (int)note.FromHz))
        );
        Assert.Equal(880, recipes[1].Notes[0].FromHz);
        Assert.Equal(recipes[0].Level, recipes[1].Level);
    }

    [Fact]
    public void A_loop_has_its_exact_length_and_level_and_rings_on_into_its_start()
    {
        var samples = Synthesiser.Render(RecipeReader.Read("a", ["sound hum loop=1 level=0.5", "bell at=0.9 A4"])[0]);

        Assert.Equal(Mixer.SampleRate, samples.Length);
        // Half of the 16-bit peak 32767 is about 16383.
        Assert.InRange(samples.Max(Math.Abs), 16380, 16384);
        // The bell starts at 0.9, so only its tail, carried past the end, can sound here.
        Assert.True(samples[..200].Max() > 5000);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void Any_stretch_of_a_packed_sound_is_read_as_it_was(int channels)
    {
        var random = new Random(1);
        var samples = new short[channels * 10_001];
        for (var i = 0; i < samples.Length; i++)
            samples[i] = i switch
            {
                < 3000 => (short)(30_000 * Math.Sin(i * 0.05)),
                < 9000 => (short)random.Next(short.MinValue, short.MaxValue + 1),
                _ => (short)(i % 2000 == 0 ? short.MaxValue : 0),
            };
        // Three foreign bytes in front make the offset 3 matter.
        var packed = new MemoryStream([1, 2, 3, .. SamplePacker.Pack(samples, channels)]);

        Assert.Equal(10_001, PackedSamples.FramesIn(packed, 3));
        // Positions count samples, not frames: in stereo, 2047 starts in the middle of a frame.
        foreach (var (first, count) in new[] { (0, samples.Length), (2047, 2), (4095 * channels, 1500) })
        {
            var read = new short[count];
            PackedSamples.Read(packed, 3, channels, first, read);
            // Packing loses a little, hence the tolerance.
            Assert.All(read.Zip(samples.Skip(first)), pair => Assert.InRange(pair.First - pair.Second, -7, 4));
        }
    }
}
