/*
 * Builds the node trees, clips and particle bursts of the three raiders and registers them by name
 * through the Template attribute. Raider wraps a body in the shared skeleton and adds the Rest,
 * Appear and Flee clips; the three builders supply the body and their own Attack. Clips find their
 * nodes by path, so group names and path constants must agree. Times in the Attack clips go with
 * delays in the effects that play them, so change them together.
 */
using static Veltrane.Game.Battle.EffectArt;

namespace Veltrane.Game.Battle;

/// <summary>The viper, the pirate and the eel, which share their clips' names, and what they throw at the deal pile.</summary>
public static class RaiderArt
{
    public const string Appear = "default1";
    public const string Rest = "default2";
    public const string Attack = "default3";
    public const string Flee = "default4";
    /// <summary>
    /// A node in the viper and the pirate, looked up with FindDeep to place the spray and the
    /// bullet. The eel has none; its bolt starts at the visual's own position.
    /// </summary>
    public const string Muzzle = "qiangkouPoint";
    public const string VenomSpray = "EFF_UI_DuShe_PenSheDuYe";
    public const string BrokenCard = "EFF_Card_Broken";
    public const string Smoke = "EFF_Card_Smoke";
    /// <summary>
    /// Used both as the delay before the bullet is fired and as a key in the pirate's attack clip,
    /// which keeps shot and recoil in step.
    /// </summary>
    public const float PirateAimTime = 0.42f;

    private const string Body = "Orgin/Body";
    private const string Limb = "Orgin/Body/Limb";
    private const string Dial = "Orgin/Dial";

    /// <summary>
    /// Keys pair a time with a value. The head draws back to 24 degrees by 0.4 s and lunges to -14
    /// at 0.5 s, the moment the viper's Spit runs.
    /// </summary>
    [Template("pkViper", PrefabType.Item)]
    private static Node BuildViper() =>
        Raider(
            Group(
                "Body",
                -12,
                -72,
                Piece("Coils", "ViperCoils", 0, 32, 6),
                Group("Limb", -2, 52, Piece("Head", "ViperHead", 0, 14, 7), Group(Muzzle, 0, 20))
            ),
            "RaiderClock",
            new Clip(Attack, 0.8f)
                .Turn(Limb, (0, 0), (0.4f, 24), (0.5f, -14), (0.8f, 0))
                .Scale(Limb, (0, 1), (0.42f, 1.45f), (0.55f, 0.9f), (0.8f, 1))
                .ScaleY(Body, (0, 1), (0.4f, 0.82f), (0.52f, 1.25f), (0.8f, 1))
        );

    /// <summary>
    /// Two keys of -80 hold the arm still from 0.25 to 0.42 s while he aims; the kick to -115
    /// follows the shot.
    /// </summary>
    [Template("pkPirate", PrefabType.Item)]
    private static Node BuildPirate() =>
        Raider(
            Group(
                "Body",
                -6,
                -74,
                Piece("Shark", "PirateShark", 0, 52, 6),
                Group("Limb", -22, 20, Piece("Pistol", "PiratePistol", -12, 6, 7), Group(Muzzle, -36, 14))
            ),
            "RaiderClock",
            new Clip(Attack, 0.9f)
                .Turn(Limb, (0, 0), (0.25f, -80), (PirateAimTime, -80), (0.5f, -115), (0.9f, 0))
                .Scale(Limb, (0, 1), (0.25f, 1.35f), (0.6f, 1.35f), (0.9f, 1))
                .ScaleY(Body, (0, 1), (PirateAimTime, 1.08f), (0.5f, 0.85f), (0.9f, 1))
        );

    /// <summary>
    /// Limb is a single piece here, not a group, but needs that name so that the shared Rest and
    /// Flee clips find it. The sparks peak at 0.45 s, just before the bolt leaves at 0.5 s.
    /// </summary>
    [Template("pkEel", PrefabType.Item)]
    private static Node BuildEel() =>
        Raider(
            Group("Body", -4, -74, Piece("Eel", "Eel", 0, 50, 7), Piece("Limb", "EelSparks", 0, 52, 6)),
            "EelOrb",
            new Clip(Attack, 0.8f)
                .Scale(Limb, (0, 1), (0.15f, 1.5f), (0.25f, 1.2f), (0.45f, 1.8f), (0.8f, 1))
                .Turn(Body, (0, 0), (0.1f, 7), (0.2f, -7), (0.3f, 7), (0.4f, -7), (0.5f, 12), (0.8f, 0))
        );

    /// <summary>
    /// Flee hides the dial, so Rest and Appear switch it on again at time 0; without that key, a
    /// raider that rests after fleeing would lack it.
    /// </summary>
    private static Node Raider(Node body, string dial, Clip attack) =>
        new Node(
            "",
            Group("Orgin", 0, 0, body, Group("Dial", 33, -54, Piece("Face", dial, 0, 0, 9), Counter(0, 0, size: 28)))
        ).With(
            new ClipPlayer(
                new Clip(Rest, 2, loop: true)
                    .Active(Dial, (0, true))
                    .Sway(Body, 0, -3)
                    .Sway(Limb, 0, 9)
                    .Pulse(Dial, 1.08f),
                new Clip(Appear, 0.35f).Active(Dial, (0, true)).PopIn("Orgin"),
                attack,
                new Clip(Flee, 0.24f, loop: true).Active(Dial, (0, false)).Sway(Body, 0, 16).Sway(Limb, 0, -25)
            )
        );

    [Template("pkViperVenom", PrefabType.Item)]
    private static Node BuildVenom() => new("", Piece("Drop", "Venom", 0, 0, 2));

    [Template("pkPirateBullet", PrefabType.Item)]
    private static Node BuildBullet() => new Node("", Piece("Ball", "PirateBall", 0, 0, 2)).With(BoardEffects.Wake());

    /// <summary>
    /// The loop of 0.14 s fits about three and a half times into the 0.5 s that the bolt flies and
    /// crackles.
    /// </summary>
    [Template("pkEelBolt", PrefabType.Item)]
    private static Node BuildBolt() =>
        new Node("", Piece("Sparks", "EelSparks", 0, 0, 1), Piece("Bolt", "Bolt", 0, 0, 2)).With(
            new ClipPlayer(new Clip("Crackle", 0.14f, loop: true).Pulse("Bolt", 1.25f).Sway("Sparks", -30, 30))
        );

    [Template(VenomSpray, PrefabType.Effect)]
    private static Node BuildSpray() =>
        new Node().With(
            new ParticleEmitter("Effects/Venom")
            {
                Burst = 9,
                Direction = (82, 98),
                Speed = (700, 1500),
                Size = (22, 44),
                Angle = (180, 180),
            }
        );

    /// <summary>
    /// Two layers: scattered drops, and one splat that stays put for 0.8 s because its speed is
    /// zero.
    /// </summary>
    [Template("EFF_Card_Viper_Hit", PrefabType.Effect)]
    private static Node BuildVenomHit() =>
        Scatter("Venom", 9, size: (14, 26))
            .With(
                new ParticleEmitter("Effects/VenomSplat")
                {
                    Burst = 1,
                    Speed = (0, 0),
                    Life = (0.8f, 0.8f),
                    Size = (120, 120),
                }
            );

    [Template("EFF_Card_Pirate_Spark", PrefabType.Effect)]
    private static Node BuildSpark() => new Node().With(BoardEffects.Flash(170), BoardEffects.Sparkles(9, speed: 300));

    [Template("EFF_Card_Eel_Strike", PrefabType.Effect)]
    private static Node BuildStrike() => Scatter("Bolt", 9, size: (26, 48)).With(BoardEffects.Flash(300));

    [Template(BrokenCard, PrefabType.Effect)]
    private static Node BuildBrokenCard() => Scatter("CardShard", 12, size: (26, 48));

    [Template(Smoke, PrefabType.Effect)]
    private static Node BuildSmoke() =>
        new Node().With(
            new ParticleEmitter("Effects/SmokePuff")
            {
                Burst = 10,
                Area = new(70, 90),
                Speed = (50, 170),
                Drag = 3,
                Life = (0.4f, 0.65f),
                Size = (48, 80),
                Spin = (-90, 90),
            }
        );
}
