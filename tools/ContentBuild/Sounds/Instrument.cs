/*
 * Turns a Note into samples. Of finds the instrument by name, FramesOf settles how long the result
 * is, and Play fills it either with PlayTone, which sums decaying sines, or with PlayNoise when
 * the instrument has no overtones. Both take the pitch over time from PitchAt and shape the attack
 * with Ramp. The same note gives the same samples each time, which a cache of rendered sounds
 * relies on.
 */
namespace Veltrane.ContentBuild.Sounds;

/// <summary>
/// A voice of the synthesiser: sine overtones that each die away at their own pace, or filtered noise.
/// A struck instrument rings out whatever the note's length; a held one lasts as long as the note.
/// </summary>
internal sealed record Instrument(float Attack, params Instrument.Overtone[] Overtones)
{
    /// <summary>A sine at a multiple of the note's pitch, which falls to a third in <paramref name="Decay"/> seconds.</summary>
    public sealed record Overtone(float Ratio, float Gain, float Decay = float.PositiveInfinity);

    private const float Rate = Mixer.SampleRate;
    private const float HighestHz = 12000;

    /// <summary>Above it, overtones get softer and softer, so that high notes shine without stinging.</summary>
    private const float BrightestHz = 5500;
    /// <summary>
    /// After six decays a sine is down to e^-6, about a 400th of its first loudness.
    /// </summary>
    private const float DecaysUntilSilent = 6;
    private const float VibratoHz = 5;

    public static readonly IReadOnlyDictionary<string, Instrument> All = new Dictionary<string, Instrument>
    {
        ["marimba"] = new(0.003f, new(1, 1, 0.22f), new(4, 0.26f, 0.06f), new(9.2f, 0.16f, 0.02f)),
        ["bell"] = new(
            0.002f,
            new(1, 0.8f, 0.45f),
            new(2, 0.22f, 0.25f),
            new(3.01f, 0.14f, 0.14f),
            new(5.4f, 0.1f, 0.07f)
        ),
        ["pluck"] = new(
            0.003f,
            new(1, 0.8f, 0.4f),
            new(2, 0.35f, 0.22f),
            new(3, 0.2f, 0.13f),
            new(4, 0.16f, 0.09f),
            new(5, 0.12f, 0.06f),
            new(7, 0.09f, 0.04f)
        ),
        ["steel"] = new(
            0.008f,
            new(1, 0.75f, 0.38f),
            new(2.004f, 0.42f, 0.26f),
            new(3.01f, 0.18f, 0.14f),
            new(4.02f, 0.14f, 0.1f),
            new(6.03f, 0.1f, 0.07f)
        ),
        ["keys"] = new(
            0.005f,
            new(1, 0.85f, 0.8f),
            new(2, 0.22f, 0.4f),
            new(3, 0.08f, 0.2f),
            new(5, 0.07f, 0.12f),
            new(7, 0.08f, 0.07f)
        ),
        ["wood"] = new(0.001f, new(1, 1, 0.025f), new(2.4f, 0.3f, 0.012f)),
        ["drum"] = new(0.002f, new(1, 1, 0.09f), new(1.6f, 0.25f, 0.035f)),
        ["bubble"] = new(0.006f, new(1, 1), new(2, 0.08f)) { Release = 0.04f },
        ["flute"] = new(0.06f, new(1, 0.7f), new(2, 0.16f), new(3, 0.08f), new(4, 0.05f), new(6, 0.03f))
        {
            Release = 0.18f,
            Vibrato = 0.003f,
        },
        ["horn"] = new(
            0.03f,
            new(1, 0.5f),
            new(2, 0.3f),
            new(3, 0.2f, 1),
            new(4, 0.13f, 0.5f),
            new(5, 0.09f, 0.3f),
            new(7, 0.05f, 0.2f)
        )
        {
            Release = 0.12f,
            Vibrato = 0.002f,
        },
        ["pad"] = new(0.7f, new(1, 0.4f), new(1.003f, 0.16f), new(1.997f, 0.1f), new(2.002f, 0.06f), new(3, 0.05f))
        {
            Release = 1,
        },
        ["bass"] = new(0.012f, new(1, 0.9f, 1.1f), new(2, 0.35f, 0.5f), new(3, 0.15f, 0.25f), new(5, 0.06f, 0.12f))
        {
            Release = 0.12f,
        },
        ["noise"] = new(0.005f),
    };

    /// <summary>Seconds in which a held instrument fades after its note; null for a struck one.</summary>
    public float? Release { get; init; }
    /// <summary>
    /// The share by which the pitch swings either way: 0.003 moves 440 Hz by about 1.3 Hz.
    /// </summary>
    public float Vibrato { get; init; }

    public static Instrument Of(Note note) => All[note.Instrument];

    /// <summary>
    /// Noise lasts for its length times its ring. A struck marimba with ring 1 lasts 0.22 * 6 =
    /// 1.32 seconds whatever the note's length, and a held instrument gets its fade added after the
    /// note. The minimum of 1 keeps the array from being empty.
    /// </summary>
    public int FramesOf(Note note) =>
        Math.Max(
            1,
            (int)(
                Rate
                * (
                    Overtones.Length == 0 ? note.Length * note.Ring
                    : Release is null ? FadeOf(note) * DecaysUntilSilent
                    : note.Length + FadeOf(note)
                )
            )
        );

    public float[] Play(Note note) => Overtones.Length == 0 ? PlayNoise(note) : PlayTone(note);

    /// <summary>
    /// A struck instrument fades by the decay of its first overtone, so that one must be finite and
    /// should be the slowest, or the others are cut short.
    /// </summary>
    private float FadeOf(Note note) => Release * note.Ring ?? Overtones[0].Decay * note.Ring;

    private float[] PlayTone(Note note)
    {
        var fade = FadeOf(note);
        var samples = new float[FramesOf(note)];
        // With neither glide nor vibrato the angle per frame is constant, which allows the quick
        // way of AddSteady and saves the table of phases.
        var isSteady = Vibrato == 0 && note.FromHz == note.ToHz;
        var phases = isSteady ? [] : PhasesOf(note, samples.Length);
        foreach (var (ratio, fullGain, decay) in Overtones)
        {
            // The higher end of a glide decides, so an overtone that would cross the limit on the
            // way is left out for the whole note.
            var highest = ratio * Math.Max(note.FromHz, note.ToHz);
            if (highest > HighestHz)
                continue;
            // The fundamental keeps its full gain. Another overtone at 11000 Hz is twice the
            // bright limit and so gets a quarter of its gain.
            var gain = ratio == 1 ? fullGain : fullGain * MathF.Min(1, MathF.Pow(BrightestHz / highest, 2));
            // The factor for one frame; an infinite decay makes it exactly 1, so the overtone
            // holds its level.
            var fall = Math.Exp(-1 / (decay * note.Ring * Rate));
            if (isSteady)
                AddSteady(samples, gain, fall, Math.Tau / Rate * note.FromHz * ratio);
            else
                for (var (i, level) = (0, (double)gain); i < samples.Length; i++, level *= fall)
                    samples[i] += (float)(level * Math.Sin(phases[i] * ratio));
        }

        // The end ramp starts when as much time is left as the fade takes. For a held instrument
        // that is the moment the note's length is over.
        for (var i = 0; i < samples.Length; i++)
            samples[i] *= Ramp(i / Rate, note.Attack ?? Attack) * Ramp((samples.Length - i) / Rate, fade);
        return samples;
    }

    // A point that turns by the same angle each time is much quicker to follow than a sine is to work out.
    private static void AddSteady(float[] samples, double gain, double fall, double angle)
    {
        // The point starts at angle 0, so the sine starts at zero without a click. Scaling sin and
        // cos by fall makes each turn shrink the circle as well. Doubles keep the rounding errors
        // small, as each step builds on the one before.
        var (x, y) = (gain, 0d);
        var (sin, cos) = Math.SinCos(angle);
        (sin, cos) = (sin * fall, cos * fall);
        foreach (ref var sample in samples.AsSpan())
        {
            sample += (float)y;
            (x, y) = (x * cos - y * sin, x * sin + y * cos);
        }
    }

    /// <summary>
    /// Adds up the angle frame by frame, because the current pitch times the elapsed time would
    /// give wrong frequencies while the pitch changes. One table serves all overtones, each
    /// multiplying it by its ratio.
    /// </summary>
    private double[] PhasesOf(Note note, int count)
    {
        var phases = new double[count];
        for (var i = 1; i < count; i++)
            phases[i] =
                phases[i - 1]
                + Math.Tau
                    / Rate
                    * PitchAt(note, i / Rate)
                    * (1 + Vibrato * MathF.Sin(MathF.Tau * VibratoHz * i / Rate));
        return phases;
    }

    // White noise through a band-pass filter at the note's pitch, swelling for the attack and then dying away.
    private float[] PlayNoise(Note note)
    {
        const float Damping = 1.1f;
        const float Smoothing = 0.5f;
        var samples = new float[FramesOf(note)];
        // Held below the length of the noise, since the time left after the attack is a divisor
        // below.
        var attack = Math.Min(note.Attack ?? Attack, note.Length * note.Ring * 0.95f);
        // The seed comes from the pitch, so rendering the note again repeats the same noise.
        var random = new Random((int)note.FromHz);
        float low = 0,
            band = 0,
            soft = 0;
        for (var i = 0; i < samples.Length; i++)
        {
            var hertz = Math.Min(PitchAt(note, i / Rate), HighestHz);
            var g = MathF.Tan(MathF.PI * hertz / Rate);
            // One step of a state-variable filter: band and low are its memory from frame to
            // frame, passed is its band-pass output, and g sets the centre frequency. The tangent
            // grows without bound towards half the sample rate, hence the cap on hertz.
            var passed = (band + g * (random.NextSingle() * 2 - 1 - low)) / (1 + g * (g + Damping));
            (band, low) = (2 * passed - band, low + 2 * g * passed);
            soft += Smoothing * (passed - soft);

            // Stays at 1 through the attack and then falls evenly to 0. It is squared below, so
            // halfway through the fall the loudness is a quarter.
            var left = Math.Min(1, (samples.Length - i) / (samples.Length - attack * Rate));
            // The band widens with the pitch and lets more noise through, so low pitches are
            // raised: 1500 Hz is doubled, 6000 Hz is left alone.
            var evenLoudness = MathF.Sqrt(6000 / hertz);
            samples[i] = soft * evenLoudness * Ramp(i / Rate, attack) * left * left;
        }
        return samples;
    }

    /// <summary>
    /// Glides by equal intervals in equal times: from 220 to 880 Hz, the middle of the note is at
    /// 440 Hz. Past the note's length the pitch stays at its goal.
    /// </summary>
    private static float PitchAt(Note note, float time) =>
        note.FromHz == note.ToHz
            ? note.FromHz
            : note.FromHz * MathF.Pow(note.ToHz / note.FromHz, Math.Min(1, time / note.Length));

    /// <summary>
    /// Half a cosine wave from 0 to 1, with no corner at either end. A duration of 0 gives 1
    /// without dividing.
    /// </summary>
    private static float Ramp(float time, float duration) =>
        time >= duration ? 1 : 0.5f - 0.5f * MathF.Cos(MathF.PI * time / duration);
}
