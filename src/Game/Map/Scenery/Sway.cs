namespace Veltrane.Game.Map;

/// <summary>An endless, gentle movement about a node's origin.</summary>
/// <param name="Seconds">The time of one round.</param>
/// <param name="Reach">How far it goes to each side, and up and down.</param>
/// <param name="Tilt">How many degrees it leans each way.</param>
public sealed record Motion(float Seconds, Vector2 Reach = default, float Tilt = 0)
{
    public static readonly Motion Breeze = new(4, Tilt: 2),
        Afloat = new(4.5f, new(14, 4), 3),
        Scuttle = new(3.5f, new(18, 0), 4),
        Waddle = new(1.4f, new(2, 0), 6),
        Drifting = new(9, new(110, 16), 5),
        Gliding = Drifting with { Turns = true },
        Lapping = new(4, new(20, 3)) { Fades = true },
        Leaping = new(3.4f, new(60, 46), -48) { Leaps = true };

    /// <summary>It faces the way it goes. Its drawing looks to the right.</summary>
    public bool Turns { get; init; }

    /// <summary>It appears and vanishes with each round.</summary>
    public bool Fades { get; init; }

    /// <summary>It goes round in an arc, and is out of sight for the lower half.</summary>
    public bool Leaps { get; init; }
}

/// <summary>Plays a <see cref="Motion"/> from the clock, so that it needs no state while its island is switched off.</summary>
/// <param name="phase">Where in its round it starts, so that neighbours do not move in step.</param>
public sealed class Sway(Motion motion, float phase) : Component
{
    // Its first picture comes before its first update.
    protected override void OnEnable() => OnUpdate();

    protected override void OnUpdate()
    {
        var (sin, cos) = MathF.SinCos((Clock.Time / motion.Seconds + phase) * MathF.Tau);
        Node.LocalPosition = new Vector3(-cos * motion.Reach.X, sin * motion.Reach.Y, 0);
        Node.LocalAngles = new Vector3(0, 0, motion.Tilt * (motion.Leaps ? -cos : sin));
        if (motion.Turns)
            Node.LocalScale = new Vector3(sin < 0 ? -1 : 1, 1, 1);
        if (motion.Fades || motion.Leaps)
            Node.Require<Image>().Alpha = motion.Leaps ? Math.Clamp(sin * 5, 0, 1) : 0.55f + 0.45f * sin;
    }
}
