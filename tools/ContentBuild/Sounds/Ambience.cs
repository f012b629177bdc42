/*
 * Adds echo and room sound to one channel of samples, overwriting them. AddEcho feeds the signal
 * back on itself after a delay. AddRoom sends it through parallel delay lines, blurs their sum
 * with Diffuse and mixes that into the dry signal.
 */
namespace Veltrane.ContentBuild.Sounds;

/// <summary>Echo and reverberation, added to a channel in place.</summary>
internal static class Ambience
{
    // Lengths in frames without common factors, so that the reflections never pile up into a tone.
    private static readonly int[] Reflections = [1277, 1423, 1559, 1693, 1867, 2053];
    private static readonly int[] Diffusers = [557, 347, 223];
    private const int StereoSpread = 29;

    /// <summary>
    /// Amount must stay below 1 for the echoes to die out.
    /// </summary>
    public static void AddEcho(float[] samples, int delay, float amount)
    {
        var dulled = 0f;
        for (var i = delay; i < samples.Length; i++)
        {
            // The sample read back already contains earlier echoes, so they repeat, each one
            // duller than the last.
            dulled += 0.35f * (samples[i - delay] - dulled);
            samples[i] += amount * dulled;
        }
    }

    public static void AddRoom(float[] samples, float amount, int channel)
    {
        // An amount of 0.12 gives 0.672; the cap below 1 makes the tail fade.
        var feedback = Math.Min(0.6f + amount * 0.6f, 0.86f);
        var wet = new float[samples.Length];
        foreach (var length in Reflections)
        {
            // Longer lines for a higher channel number make the two sides of a stereo sound
            // differ.
            var line = new float[length + channel * StereoSpread];
            var dulled = 0f;
            for (int i = 0, at = 0; i < samples.Length; i++, at = at + 1 < line.Length ? at + 1 : 0)
            {
                ref var slot = ref line[at];
                wet[i] += slot / Reflections.Length;
                dulled += 0.5f * (slot - dulled);
                slot = samples[i] + feedback * dulled;
            }
        }

        foreach (var length in Diffusers)
            Diffuse(wet, length + channel * StereoSpread);
        for (var i = 0; i < samples.Length; i++)
            samples[i] += amount * wet[i];
    }

    /// <summary>
    /// An all-pass filter: a lone 1 becomes -0.5 at once and 0.75 after length frames, smearing the
    /// sound in time without colouring it.
    /// </summary>
    private static void Diffuse(float[] samples, int length)
    {
        const float Share = 0.5f;
        var line = new float[length];
        for (int i = 0, at = 0; i < samples.Length; i++, at = at + 1 < length ? at + 1 : 0)
        {
            ref var slot = ref line[at];
            var delayed = slot;
            slot = samples[i] + Share * delayed;
            samples[i] = delayed - Share * slot;
        }
    }
}
