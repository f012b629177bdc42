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
        Assert.InRange(samples.Max(Math.Abs), 16380, 16384);
        Assert.True(samples[..200].Max() > 5000);
    }
}
