/*
 * Listens to the mixed samples themselves instead of asking the audio manager what it plays. Each
 * test installs its own Mixer, spawns the managers, loads registries and tables, initialises the
 * save and then plays sounds. Reading the mixer into a buffer gives the samples that are judged
 * for silence or loudness.
 */
using Veltrane.Dev.Support;

namespace Veltrane.Tests.Game.Core;

public class SoundSwitchTests : WorldTest
{
    /// <summary>
    /// The body runs once per launch. The first saves the switched-off sound and returns, and the
    /// second starts from that save.
    /// </summary>
    [Isolated(Launches = 2)]
    public void Switched_off_the_game_restarts_in_silence_and_music_returns_at_once()
    {
        var mixer = Mixer.Device = new Mixer();
        new Node().With(new Config(), new AudioManager()).Spawn();
        Assert.True(ContentLoader.LoadRegistries(Host) && ContentLoader.LoadTables(Host));
        SaveDataManager.Instance.Init();
        Step(10);
        AudioManager.PlayBGAudio("bgm_map");
        AudioManager.PlaySound("uiClickButton");
        Step(10);

        if (IsolatedRun.Current!.Launch == 1)
        {
            Assert.True(IsHeard());
            SetDataEntity.Current.SoundState = false;
            SetDataEntity.Current.SaveBGMSoundState(false);
            // Without this write the second launch would not see the switches turned off.
            SaveDataManager.Instance.SaveAllData();
            return;
        }

        Assert.False(IsHeard());
        SetDataEntity.Current.SaveBGMSoundState(true);
        // No step lies between switching on and listening, so the music must already be in the
        // next samples read.
        Assert.True(IsHeard());

        bool IsHeard()
        {
            var buffer = new float[Mixer.SampleRate / 5];
            mixer.Read(buffer);
            return buffer.Any(sample => Math.Abs(sample) > 0.01f);
        }
    }

    [Isolated]
    [Case("seStar")]
    [Case("GetGInger")]
    public void A_quick_series_is_little_louder_than_one(string sound)
    {
        var mixer = Mixer.Device = new Mixer();
        new Node().With(new Config(), new AudioManager()).Spawn();
        Assert.True(ContentLoader.LoadRegistries(Host) && ContentLoader.LoadTables(Host));
        SaveDataManager.Instance.Init();
        Step(10);
        // Eight plays, three steps apart, may be at most twice as loud as a single one.
        Assert.InRange(LoudestOf(8) / LoudestOf(1), 0, 2);

        double LoudestOf(int count)
        {
            var loudest = 0.0;
            var buffer = new float[Mixer.SampleRate * Mixer.Channels / 20];
            // Only the first passes start a sound. The others let it fade, so little is left over
            // for the next measurement.
            for (var start = 0; start < 40; start++)
            {
                if (start < count)
                    AudioManager.PlaySound(sound);
                Step(3);
                mixer.Read(buffer);
                // The sum of squares is not divided by the sample count. Both measurements use the
                // same buffer length, so it cancels out in the ratio.
                loudest = Math.Max(loudest, Math.Sqrt(buffer.Sum(sample => (double)sample * sample)));
            }
            return loudest;
        }
    }
}
