namespace Veltrane.Game.Activities;

public enum LampState
{
    Idle = 0,
    Running = 1,
    Win = 2,
}

/// <summary>A ring of lamps on a wheel. Sprites are named in full; a lamp without one is not shown.</summary>
/// <param name="Angles">Where the lamps are, in degrees clockwise from the top.</param>
/// <param name="Pattern">Each lamp's sprite at the start of the chase.</param>
/// <param name="Beats">What all lamps show after a win, in turn. The last is also the look of a dark wheel.</param>
public sealed record LampRing(float[] Angles, string?[] Pattern, string?[] Beats)
{
    private const float HubRadius = 72;

    /// <summary>Eight big lamps, and seven small ones between them that run the other way.</summary>
    public static readonly LampRing[] Plain =
    [
        Alternating(8, "UITurntableAtlas/img_spin_light_on", "UITurntableAtlas/img_spin_light_off"),
        Alternating(7, "UITurntableAtlas/img_light_small_on", "UITurntableAtlas/img_light_small_off") with
        {
            Angles = [45, 90, 135, 180, 225, 270, 315],
            Step = -1,
        },
    ];

    /// <summary>Sixteen big lamps on the rim, and eight small ones round the hub.</summary>
    public static readonly LampRing[] Super =
    [
        Alternating(16, "UITurntableAtlas/img_super_biglight", "UITurntableAtlas/img_super_bigdot"),
        Alternating(8, "UITurntableAtlas/img_super_smalllight", "UITurntableAtlas/img_super_smalldot").RoundHub(),
    ];

    /// <summary>The middle of the rim, unless set.</summary>
    public float Radius { get; init; } = 260;

    /// <summary>How far the pattern moves in a step of the chase.</summary>
    public int Step { get; init; } = 1;

    /// <summary>Evenly spaced lamps, of which every second one is lit.</summary>
    public static LampRing Alternating(int count, string on, string? off) =>
        Even([.. Enumerable.Range(0, count).Select(lamp => lamp % 2 == 1 ? on : off)], [on, off]);

    public static LampRing Even(string?[] pattern, string?[] beats) =>
        new([.. pattern.Select((_, lamp) => (lamp + 0.5f) * 360 / pattern.Length)], pattern, beats);

    public LampRing RoundHub() => this with { Radius = HubRadius, Step = -1 };
}

/// <summary>The marquee of a wheel, and the light on its winning sector.</summary>
internal sealed class WheelLamps(List<(LampRing Ring, Image[] Lamps)> rings, Node m_FlickerImage) : Component
{
    private const float Interval = 0.5f;

    private int steps;

    public static Node Build(LampRing[] looks, Node flicker)
    {
        var rings = looks.Select(ring => (ring, Lamps: ring.Angles.Select(at => Lamp(ring, at)).ToArray())).ToList();
        return Kit.Box(0, 0, rings.SelectMany(each => each.Lamps).Select(lamp => lamp.Node))
            .Named("Lamps")
            .With(new WheelLamps(rings, flicker));

        static Image Lamp(LampRing ring, float angle) =>
            WheelSpinner.Outward(Kit.Picture(ring.Beats[0]!), angle, ring.Radius).Turned(0).Require<Image>();
    }

    public void Rewind() => steps = 0;

    public void Chase(bool isLit = true)
    {
        CancelCalls();
        m_FlickerImage.Active = false;
        if (!isLit)
        {
            Show((ring, _) => ring.Beats[^1]);
            return;
        }
        RefreshPaoMaDeng();
        CallEvery(Interval, Interval, StepOn);
    }

    /// <param name="firstBeat">Runs as the lamps first flash.</param>
    public void Blink(float delay, Action firstBeat)
    {
        CancelCalls();
        var beat = 0;
        CallAfter(delay + Interval, firstBeat);
        CallEvery(delay + Interval, Interval, Beat);

        void Beat()
        {
            m_FlickerImage.Active = beat % rings[0].Ring.Beats.Length == 0;
            Show((ring, _) => ring.Beats[beat % ring.Beats.Length]);
            beat++;
        }
    }

    protected override void OnDisable() => CancelCalls();

    private void StepOn()
    {
        steps++;
        RefreshPaoMaDeng();
    }

    private void RefreshPaoMaDeng() =>
        Show(
            (ring, lamp) =>
            {
                var count = ring.Pattern.Length;
                return ring.Pattern[(lamp - steps * ring.Step % count + count) % count];
            }
        );

    private void Show(Func<LampRing, int, string?> spriteOf)
    {
        foreach (var (ring, lamps) in rings)
        {
            foreach (var (index, lamp) in lamps.Index())
            {
                var sprite = spriteOf(ring, index);
                lamp.Node.Active = sprite != null;
                if (sprite == null)
                    continue;
                lamp.Show(sprite);
                lamp.SetNativeSize();
            }
        }
    }
}
