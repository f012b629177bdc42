/*
 * Builds the numbered level backgrounds and the treetops one, and keeps them covering the screen.
 * Scene makes the common frame: a root with this component, an Orgin node whose scale holds the
 * size of the screen, and a Scenery node with the painting. BattleScene.SetScale writes the scale
 * of Orgin, and OnUpdate reads it to scale Scenery. Clouds, plants and particles are children of
 * Scenery, so they keep their places on the painting when it grows.
 */
namespace Veltrane.Game.Battle;

/// <summary>
/// The scenery behind a level. The battle scene stretches the child "Orgin" over the screen; the painting is not
/// stretched with it but cropped, and enlarged only where it would not cover the screen.
/// </summary>
public sealed class LevelBackground(Node screenArea, Node scenery) : Component
{
    public const int Count = 20;

    /// <summary>
    /// The painting lies at -100, clouds and particles at -99, and the swaying plants at -98.
    /// </summary>
    private const int PaintingOrder = -100;
    private const int MotionOrder = PaintingOrder + 1;

    /// <summary>
    /// The painting's width and height at scale 1, in the units of Orgin's scale. Too large a value
    /// here would leave the edges of the screen bare.
    /// </summary>
    private static readonly Vector2 PaintingSize = new(16.4f, 12.4f);

    protected override void OnUpdate()
    {
        // Each axis gets the factor that it needs, and the larger one serves for both, which keeps
        // the painting's proportions. A screen area of 18.2 by 10.2 needs 1.11 and 0.82, so the
        // scale is 1.11; one of 14.2 by 10.2 needs less than 1 on both axes and stays at 1.
        var needed = screenArea.LocalScale.AsVector2() / PaintingSize;
        scenery.LocalScale = new Vector3(Math.Max(1, Math.Max(needed.X, needed.Y)));
    }

    /// <summary>
    /// The number is the one in the template's name. The last arm serves 20, so raising Count
    /// without adding an arm would show SkyStars again under the new number.
    /// </summary>
    [Template("LevelBG{0}", PrefabType.Item, From = 1, To = Count)]
    private static Node Build(int number) =>
        number switch
        {
            1 => Scene("Lagoon", [.. Clouds(0.85f), Fronds(), Glints()]),
            2 => Scene("Sunset", [.. Clouds(0.3f), Glints()]),
            3 => Scene("Reef", [Kelp(-7.5f), Kelp(7.6f), Bubbles()]),
            4 => Scene("Falls", [.. Clouds(0.6f), Glints()]),
            5 => Scene("Moonlight", [.. Clouds(0.12f), Glints()]),
            6 => Scene("Ruins", [Kelp(-7.6f), Kelp(7.5f), Bubbles()]),
            7 => Scene("EmberBay", [.. Clouds(0.3f), Glints()]),
            8 => Scene("EmberNight", [Specks("Kit/Sparkle", 2, 85), Glints()]),
            9 => Scene("FrostFjord", [.. Clouds(0.7f), Specks("Scenery/Snowflake", 3, 255)]),
            10 => Scene("FrostAurora", [Specks("Scenery/Snowflake", 3, 265), Glints()]),
            11 => Scene("DunesNoon", Clouds(0.5f)),
            12 => Scene("DunesNight", [Specks("Kit/Sparkle", 1.5f, 185)]),
            13 => Scene("GardenMorning", [.. Clouds(0.6f), Specks("Scenery/Petal", 2, 225)]),
            14 => Scene("GardenDusk", [Specks("Scenery/Petal", 2, 315), Glints()]),
            15 => Scene("MarshMist", [.. Clouds(0.25f), Bubbles()]),
            16 => Scene("MarshNight", [Specks("Kit/Sparkle", 3, 80), Glints()]),
            17 => Scene("SweetsSyrup", [.. Clouds(0.85f), Bubbles()]),
            18 => Scene("SweetsCocoa", [.. Clouds(0.35f), Glints()]),
            19 => Scene("SkyDawn", Clouds(0.7f)),
            _ => Scene("SkyStars", [.. Clouds(0.12f), Specks("Kit/Sparkle", 3, 240)]),
        };

    /// <summary>Taller than the others, since it sinks by a unit for each board that the player climbs.</summary>
    [Template(SceneMoveUpBoardController.Background, PrefabType.Item)]
    private static Node BuildTreetops()
    {
        // The child is found by the name that Scene gives it. OnUpdate sets only the scale of the
        // scenery, so this offset lasts.
        var scene = Scene("Treetops", []);
        scene.Child("Scenery").LocalPosition = new(0, 2, 0);
        return scene;
    }

    /// <summary>
    /// The two nodes are siblings on purpose: under Orgin, the scenery would be stretched unevenly
    /// to the shape of the screen.
    /// </summary>
    private static Node Scene(string painting, Node[] motion)
    {
        // BattleScene.SetScale finds the node by this exact spelling, so the two must change
        // together.
        var screenArea = new Node("Orgin");
        var scenery = new Node("Scenery").With(new SpriteRenderer($"LevelBG/{painting}", PaintingOrder));
        scenery.AddChildren(motion);
        var root = new Node("Background").With(new LevelBackground(screenArea, scenery));
        root.AddChildren(screenArea, scenery);
        return root;
    }

    /// <summary>
    /// The four clouds take different times for a round, from 40 to 62 seconds, so they do not
    /// drift in step.
    /// </summary>
    private static Node[] Clouds(float opacity) =>
        [
            Cloud(new(-3.9f, 3), size: 1, seconds: 46, opacity),
            Cloud(new(0.6f, 2.4f), size: 0.55f, seconds: 62, opacity),
            Cloud(new(4.4f, 2.8f), size: 0.85f, seconds: 54, opacity),
            Cloud(new(1.5f, 4.9f), size: 1.2f, seconds: 40, opacity),
        ];

    /// <summary>
    /// The clip's keys are positions and not offsets, so they start from the cloud's own x. The
    /// first cloud goes from -3.9 to -2.7 in 23 seconds and is back at 46, where the loop restarts
    /// without a jump.
    /// </summary>
    private static Node Cloud(Vector2 at, float size, float seconds, float opacity) =>
        new Node("Cloud") { LocalPosition = new(at, 0), LocalScale = new(size) }.With(
            new SpriteRenderer("LevelBG/Cloud", MotionOrder) { Color = Color.White with { A = opacity } },
            new ClipPlayer(
                new Clip("Drift", seconds, loop: true).X("", (0, at.X), (seconds / 2, at.X + 1.2f), (seconds, at.X))
            )
        );

    private static Node Fronds() => Swaying("Fronds", new(-8.25f, 3.1f), pivot: new(0, 0.675f), degrees: 2);

    private static Node Kelp(float x) => Swaying("Kelp", new(x, -2.9f), pivot: new(0.5f, 0), degrees: 4);

    /// <summary>
    /// The plant turns about its pivot, which also is the point placed at the given position. The
    /// first and last keys are equal, so the loop has no jump.
    /// </summary>
    private static Node Swaying(string art, Vector2 at, Vector2 pivot, float degrees) =>
        new Node(art) { Pivot = pivot, LocalPosition = new(at, 0) }.With(
            new SpriteRenderer($"LevelBG/{art}", MotionOrder + 1),
            new ClipPlayer(new Clip("Sway", 7, loop: true).Turn("", (0, -degrees), (3.5f, degrees), (7, -degrees)))
        );

    /// <summary>
    /// At 1.5 a second, each living 3 to 5 seconds, about six glints show at a time.
    /// </summary>
    private static Node Glints() =>
        new Node("Glints") { LocalPosition = new(-0.4f, -0.6f, 0) }.With(
            new ParticleEmitter("LevelBG/Glint")
            {
                Loop = true,
                Rate = 1.5f,
                Area = new(1000, 220),
                Direction = (0, 0),
                Speed = (6, 14),
                Life = (3, 5),
                Size = (60, 110),
                SortOrder = MotionOrder,
            }
        );

    /// <summary>Snow, petals or sparks: so many a second, drifting towards an angle.</summary>
    private static Node Specks(string art, float rate, float direction) =>
        new Node("Specks").With(
            new ParticleEmitter(art)
            {
                Loop = true,
                Rate = rate,
                Area = new(1560, 880),
                Direction = (direction - 15, direction + 15),
                Speed = (20, 45),
                Life = (4, 6),
                Size = (12, 22),
                Spin = (-60, 60),
                Fade = new Curve((0, 0), (0.2f, 0.7f), (0.8f, 0.7f), (1, 0)),
                SortOrder = MotionOrder,
            }
        );

    /// <summary>
    /// The narrow range around 90 degrees sends the bubbles upwards, as the angles around 265 let
    /// snow fall. Long lives make up for the low rate: about nine are in view at a time.
    /// </summary>
    private static Node Bubbles() =>
        new Node("Bubbles") { LocalPosition = new(0, -1.5f, 0) }.With(
            new ParticleEmitter("LevelBG/Bubble")
            {
                Loop = true,
                Rate = 1.2f,
                Area = new(1560, 200),
                Direction = (85, 95),
                Speed = (35, 70),
                Life = (6, 9),
                Size = (10, 26),
                SortOrder = MotionOrder,
            }
        );
}
