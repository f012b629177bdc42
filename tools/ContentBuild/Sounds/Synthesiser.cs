/*
 * Mixes a recipe's notes into one float array per channel, adds echo and room, and then scales,
 * trims and interleaves the result. A looping recipe is folded to its loop length after the echo
 * and the room, so that their tails wrap round too. Any other recipe ends at its last audible
 * frame, with a short fade.
 */
namespace Veltrane.ContentBuild.Sounds;

/// <summary>Renders a recipe to interleaved 16-bit samples.</summary>
public static class Synthesiser
{
    private const int Rate = Mixer.SampleRate;
    private const float TailSeconds = 4;
    private const float InaudibleShare = 0.004f;
    private const int FadeFrames = Rate / 50;

    public static short[] Render(Recipe recipe)
    {
        var channels = Mix(recipe);
        for (var channel = 0; channel < channels.Length; channel++)
        {
            Ambience.AddEcho(channels[channel], Math.Max(1, Frames(recipe.EchoSeconds)), recipe.Echo);
            Ambience.AddRoom(channels[channel], recipe.Room, channel);
            if (recipe.LoopSeconds > 0)
                channels[channel] = Fold(channels[channel], Frames(recipe.LoopSeconds));
        }

        // One peak for all channels keeps their balance. The lower bound prevents a division by
        // zero when the mix is silent.
        var peak = Math.Max(channels.Max(samples => samples.Max(Math.Abs)), 1e-6f);
        var loops = recipe.LoopSeconds > 0;
        // In a silent mix FindLastIndex gives -1, so there are 0 frames and the output is empty.
        var frames = loops
            ? channels[0].Length
            : 1
                + channels.Max(samples =>
                    Array.FindLastIndex(samples, sample => Math.Abs(sample) > peak * InaudibleShare)
                );

        var output = new short[frames * channels.Length];
        for (var i = 0; i < output.Length; i++)
        {
            var (frame, channel) = Math.DivRem(i, channels.Length);
            var fade = loops ? 1 : Math.Min(1, (float)(frames - frame) / FadeFrames);
            output[i] = (short)(channels[channel][frame] / peak * recipe.Level * fade * short.MaxValue);
        }
        return output;
    }

    private static float[][] Mix(Recipe recipe)
    {
        // The arrays can't grow later, so the tail that echo and room need is added here, after
        // the end of the note that stops last.
        var length = recipe.Notes.Max(note => Frames(note.Start) + Instrument.Of(note).FramesOf(note));
        var channels = Array.ConvertAll(new float[recipe.Channels][], _ => new float[length + Frames(TailSeconds)]);

        // A tune comes back to the same notes again and again; each is played once.
        foreach (var alike in recipe.Notes.GroupBy(note => note with { Start = 0, Gain = 1, Pan = 0 }))
        {
            var samples = Instrument.Of(alike.Key).Play(alike.Key);
            foreach (var note in alike)
                for (var channel = 0; channel < channels.Length; channel++)
                {
                    // Channel 0 gets -Pan and channel 1 gets +Pan. The squares of the two gains
                    // add up to the same sum at any pan: 1 and 1 in the middle, 0 and 2 at the far
                    // right.
                    var towards = recipe.Channels == 1 ? 0 : note.Pan * (2 * channel - 1);
                    var gain = note.Gain * MathF.Sqrt(1 + Math.Clamp(towards, -1, 1));
                    var target = channels[channel].AsSpan(Frames(note.Start), samples.Length);
                    for (var i = 0; i < target.Length; i++)
                        target[i] += gain * samples[i];
                }
        }
        return channels;
    }

    // What still rings at the end is laid over the beginning, so the loop has no seam.
    private static float[] Fold(float[] mix, int frames)
    {
        // With 100 frames, sample 250 of the mix is added to frame 50. A mix shorter than the loop
        // leaves silence at its end.
        var loop = new float[frames];
        for (var i = 0; i < mix.Length; i++)
            loop[i % frames] += mix[i];
        return loop;
    }

    private static int Frames(float seconds) => (int)MathF.Round(seconds * Rate);
}
