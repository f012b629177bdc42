/*
 * Builds the node trees for booster cards and their effects in code. The Template attributes give
 * each tree the name by which it is requested, so a renamed template has to be renamed wherever
 * that name is used. Face and Leaves hold what several templates share. Clips find the nodes they
 * move by name, so node names and clip paths must stay the same.
 */
namespace Veltrane.Game.Battle;

/// <summary>The faces of the skill cards, and the objects and effects that their table rows name.</summary>
public static class SkillArt
{
    public const string Puff = "EFF_Skill_Puff";
    public const string Halo = "pkSkillHalo";

    private const int WhirlRings = 6;
    private const float WhirlPeriod = 0.6f;

    /// <summary>
    /// Each entry serves as both template name and picture name: "King" gives pkSkillKing and
    /// Cards/SkillKing.
    /// </summary>
    public static string[] CountingFaces { get; } = ["Hurricane", "King"];

    /// <summary>Slowly turning rays of light.</summary>
    internal static Node Rays(int sortOrder) =>
        new Node("Light", new Node("Rays").With(new SpriteRenderer("Kit/Rays", sortOrder) { Size = new(3.6f) })).With(
            new ClipPlayer(new Clip("Turn", 8, loop: true).Turn("Rays", (0, 0), (8, -360, Ease.Linear)))
        );

    [Template("pkSkill{0}", PrefabType.Item, Each = nameof(CountingFaces))]
    private static Node CountingFace(string art) => Face(art, new(0, -0.49f, 0), textSize: 30);

    [Template("pkSkillAddCards", PrefabType.Item)]
    private static Node AddCardsFace() => Face("AddCards", new(0.17f, -0.4f, 0), textSize: 50);

    /// <summary>
    /// The dice shows no number, so it does without Face and its SkillNumber.
    /// </summary>
    [Template("pkSkillDice", PrefabType.Item)]
    private static Node DiceFace() => new Node().With(new SpriteRenderer("Cards/SkillDice", 1));

    /// <summary>
    /// Drawn at -2, behind the card face at 1 and its number at 2.
    /// </summary>
    [Template(Halo, PrefabType.Item)]
    private static Node BuildHalo() => new("", Rays(sortOrder: -2));

    /// <summary>A funnel of rings, each swaying a little behind the one below.</summary>
    [Template("pkSkillWhirlwind", PrefabType.Item)]
    private static Node Whirlwind()
    {
        const int Keys = 12;
        var funnel = new Node("Funnel");
        var sway = new Clip("Sway", WhirlPeriod, loop: true);
        foreach (var ring in Enumerable.Range(0, WhirlRings))
        {
            // Rings widen from 0.6 at the bottom to 2.6 at the top, and the gaps grow too: ring 0
            // sits at -1.15, ring 1 at -0.81 and ring 5 at 0.95.
            var width = 0.6f + ring * 0.4f;
            funnel.AddChildren(
                new Node($"Ring{ring}") { LocalPosition = new(0, -1.15f + ring * (0.32f + ring * 0.02f), 0) }.With(
                    new SpriteRenderer("Boosters/WindRing", ring) { Size = new(width, 0.5f + width * 0.22f) }
                )
            );
            // Twelve steps need thirteen keys. The last repeats the first's value a full turn
            // later, so the loop closes without a jump. Each ring lags the one below by 0.9
            // radians, about 0.09 of the 0.6 seconds.
            sway.X(
                $"Ring{ring}",
                [
                    .. Enumerable
                        .Range(0, Keys + 1)
                        .Select(key =>
                            (CurveKey)
                                (WhirlPeriod * key / Keys, 0.13f * MathF.Sin(MathF.Tau * key / Keys - ring * 0.9f))
                        ),
                ]
            );
        }

        // No burst here: the leaves stream for as long as the whirlwind stands. Sort order 6 puts
        // them in front of the rings, which use 0 to 5.
        var leaves = Leaves(burst: 0);
        (leaves.Rate, leaves.Loop, leaves.SortOrder) = (16, true, WhirlRings);
        // The sway plays on the funnel and the rise on its parent, so the rings keep swaying after
        // the quarter-second rise has ended.
        return new Node("", funnel.With(new ClipPlayer(sway))).With(
            leaves,
            new ClipPlayer(new Clip("Rise", 0.25f).Scale("Funnel", (0, 0.3f), (0.25f, 1, Ease.OutBack)))
        );
    }

    [Template("EFF_Skill_Gust", PrefabType.Effect)]
    private static Node Gust() =>
        new Node().With(
            Leaves(burst: 8),
            new ParticleEmitter("Boosters/WindRing")
            {
                Burst = 3,
                Area = new(20, 110),
                Direction = (85, 95),
                Speed = (80, 220),
                Life = (0.35f, 0.5f),
                Size = (110, 160),
            }
        );

    [Template("EFF_Skill_Wake", PrefabType.Effect)]
    private static Node Wake()
    {
        var glitter = BoardEffects.Wake();
        // The board's wake is reused, but cut to half a second without a loop, so that it ends by
        // itself.
        glitter.Loop = false;
        glitter.Duration = 0.5f;
        glitter.Rate = 60;
        glitter.Area = new(80, 120);
        return new Node().With(glitter);
    }

    [Template(Puff, PrefabType.Effect)]
    private static Node BuildPuff() => new Node().With(BoardEffects.Flash(360), BoardEffects.Sparkles(18, speed: 420));

    private static ParticleEmitter Leaves(int burst) =>
        new("Boosters/Leaf")
        {
            Burst = burst,
            Area = new(110, 170),
            Direction = (10, 170),
            Speed = (140, 300),
            Size = (20, 32),
            Spin = (-500, 500),
        };

    private static Node Face(string art, Vector3 countAt, float textSize)
    {
        // The same text object goes into the Count node and into SkillNumber, so the number is set
        // on the text that is shown.
        var count = new WorldText { Style = TextLook.Outlined.Sized(textSize).Style, SortOrder = 2 };
        return new Node("", new Node("Count") { LocalPosition = countAt }.With(count)).With(
            new SpriteRenderer($"Cards/Skill{art}", 1),
            new SkillNumber(count)
        );
    }
}
