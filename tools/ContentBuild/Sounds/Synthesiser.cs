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
        var played = recipe.Notes.ConvertAll(note => (note, Instrument.All[note.Instrument].Play(note)));
        var channels = Enumerable
            .Range(0, recipe.Channels)
            .Select(channel => RenderChannel(recipe, played, channel))
            .ToArray();
        var peak = Math.Max(channels.Max(samples => samples.Max(Math.Abs)), 1e-6f);
        var loops = recipe.LoopSeconds > 0;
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

    private static float[] RenderChannel(Recipe recipe, List<(Note Note, float[] Samples)> played, int channel)
    {
        var mix = new float[played.Max(part => Frames(part.Note.Start) + part.Samples.Length) + Frames(TailSeconds)];
        foreach (var (note, samples) in played)
        {
            var towards = recipe.Channels == 1 ? 0 : note.Pan * (2 * channel - 1);
            var gain = note.Gain * MathF.Sqrt(1 + Math.Clamp(towards, -1, 1));
            var target = mix.AsSpan(Frames(note.Start));
            for (var i = 0; i < samples.Length; i++)
                target[i] += gain * samples[i];
        }

        Ambience.AddEcho(mix, Math.Max(1, Frames(recipe.EchoSeconds)), recipe.Echo);
        Ambience.AddRoom(mix, recipe.Room, channel);
        return recipe.LoopSeconds > 0 ? Fold(mix, Frames(recipe.LoopSeconds)) : mix;
    }

    // What still rings at the end is laid over the beginning, so the loop has no seam.
    private static float[] Fold(float[] mix, int frames)
    {
        var loop = new float[frames];
        for (var i = 0; i < mix.Length; i++)
            loop[i % frames] += mix[i];
        return loop;
    }

    private static int Frames(float seconds) => (int)MathF.Round(seconds * Rate);
}
