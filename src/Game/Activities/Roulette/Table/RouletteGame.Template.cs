/*
 * Builds the roulette's play field as a tree of nodes: a bowl, a turning wheel ringed by a fixed
 * fence, a hub with the slot's trigger over it, the spout and the effects. Build makes the game
 * component first and fills its fields while the tree is put together. Balls and pocket labels
 * come later, when SetUp runs: BuildBall is the template handed to the ball pool, and LabelPockets
 * hangs the labels on the wheel.
 */
namespace Veltrane.Game.Activities.Roulette;

// The wheel, in world units about the origin. Its drawings are laid out for this camera.
public sealed partial class RouletteGame
{
    internal const float BallRadius = 0.016f;

    private const int WheelOrder = 1;
    private const int LabelOrder = 2;
    private const int SpoutOrder = 3;
    private const int BallOrder = 4;
    private const int EffectOrder = 5;

    /// <summary>
    /// Both the camera and Lying scale by this, which keeps pictures lying on the wheel in step
    /// with those that face the camera.
    /// </summary>
    private const float PixelsPerUnit = 1230;
    /// <summary>
    /// A ball's centre rides at 0.05 and its radius is 0.016, so the surface is at 0.034. What
    /// rests on the wheel takes its height from here.
    /// </summary>
    private const float WheelTop = RouletteTable.BallHeight - BallRadius;
    private const float WheelRadius = 0.275f;
    private const float LabelRadius = 0.198f;
    private const float HubRadius = 0.045f;
    private const float HubHeight = 0.03f;
    private const int FenceBoards = 20;
    private const int Studs = 5;

    /// <summary>A pocket that is worth this much has golden figures.</summary>
    private const int RichPocket = 100;

    private static readonly Vector3 BallSpawnerPos = new(0, 0.5f, 0);
    private static readonly Vector3 WheelMiddle = new(0, WheelTop, 0);

    private RouletteTable rouletteTable = null!;
    private Node ballPool = null!;
    private ClipPlayer spout = null!;
    private Node EFF_Roulette_LuoKou = null!;
    private Node EFF_Roulette_ShuGuang = null!;
    private Node EFF_Roulette_ZhaXingXing = null!;

    [Template(nameof(RouletteGame), PrefabType.Item)]
    private static Node Build()
    {
        // In the list below, Wheel() sets game.rouletteTable before RouletteSlotArea reads it;
        // swapped, the slot would be given null.
        var game = new RouletteGame();
        // From so far that the wheel, which is one flat picture, and the balls on it agree everywhere.
        var camera = new TiltedCamera(new Vector3(0, 0.101f, 0), new Vector3(48, 0, 0), distance: 100, PixelsPerUnit);
        // The hub's cylinder is 0.06 tall and centred on the wheel's surface, so half of it sinks
        // in and its top, the slot's mouth, is at 0.034 + 0.03 = 0.064.
        var slotMouth = WheelMiddle + Vector3.UnitY * HubHeight;
        return new Node(
            nameof(RouletteGame),
            [
                Scenery(camera, "Roulette/Bowl", 0, WheelMiddle),
                Wheel().Into(out game.rouletteTable),
                .. Enumerable.Range(0, FenceBoards).Select(FenceBoard),
                Scenery(camera, "Roulette/Hub", BallOrder, WheelMiddle),
                new Node("Hub") { LocalPosition = WheelMiddle }.With(
                    new RigidBody(BodyShape.Cylinder(HubRadius, 2 * HubHeight), BodyKind.Fixed) { Friction = 0 }
                ),
                Volume(
                        "SlotArea",
                        slotMouth - new Vector3(0.03f, 0, 0.03f),
                        slotMouth + new Vector3(0.03f, 0.02f, 0.03f)
                    )
                    .With(new RouletteSlotArea(game.rouletteTable)),
                Volume(TouchClickArea, new(-0.32f, 0.52f, -0.75f), new(0.32f, 0.53f, 0.06f)),
                camera.Facing(new Node("Spout", Octopus().Into(out game.spout)), BallSpawnerPos),
                new Node("Balls").Into(out game.ballPool),
                Effect(camera, Kit.SparkleBurst(50), EffectOrder, BallSpawnerPos).Into(out game.EFF_Roulette_LuoKou),
                Effect(camera, Kit.SparkleBurst(60), EffectOrder, WheelMiddle).Into(out game.EFF_Roulette_ZhaXingXing),
                Effect(camera, LightBeam(), EffectOrder, slotMouth).Into(out game.EFF_Roulette_ShuGuang),
            ]
        ).With(camera, game);
    }

    private static Node Wheel()
    {
        const float thickness = 0.1f;
        // The centre sinks by half the thickness, to -0.016, so that the top face is level with
        // the wheel's surface. Kinematic, since the Table node above it is turned by code.
        var slab = new Node("Slab") { LocalPosition = WheelMiddle - Vector3.UnitY * (thickness / 2) }.With(
            new RigidBody(BodyShape.Cylinder(WheelRadius + 0.03f, thickness), BodyKind.Kinematic)
        );
        var face = Lying(new SpriteRenderer("Roulette/Wheel", WheelOrder), Vector3.Zero, turn: 0);
        return new Node("Table", [slab, face, .. Enumerable.Range(0, Studs).Select(Stud)]).With(new RouletteTable());
    }

    /// <summary>A brass knob for the balls to glance off.</summary>
    private static Node Stud(int index)
    {
        const float radius = 0.011f;
        var at = RouletteTable.OnRing(0.138f, index * 360f / Studs) with { Y = WheelTop + radius };
        return new Node("Stud") { LocalPosition = at }.With(
            new RigidBody(BodyShape.Sphere(radius), BodyKind.Kinematic) { Friction = 0 },
            new Orb(radius, Sprite.Named("Roulette/Stud")) { SortOrder = BallOrder }
        );
    }

    private static Node FenceBoard(int index)
    {
        // The board is set out at the rim, and its parent turns it about the origin, 18 degrees
        // further for each index. Twenty boards need a half width of 0.275 × tan 9° ≈ 0.044 to
        // meet; 0.06 makes neighbours overlap, which leaves no gap between them.
        var board = Wall("Fence", new(WheelRadius, 0, -0.06f), new(WheelRadius + 0.05f, 0.5f, 0.06f));
        return new Node("Turned", board) { LocalAngles = Vector3.UnitY * (index * 360f / FenceBoards) };
    }

    private static Node Octopus()
    {
        var idle = new Clip("Idle", 3, loop: true).Turn(
            "",
            (0, -3),
            (1.5f, 3, Ease.InOutSine),
            (3, -3, Ease.InOutSine)
        );
        var spit = new Clip("Spit", 0.22f).ScaleY("", (0, 1), (0.06f, 0.86f), (0.22f, 1));
        // The squash sits on a node inside the swaying one, so that a spit can play without
        // disturbing the idle turn. It waits for GenerateBall to play it.
        var body = new Node("Body").With(
            new SpriteRenderer("Roulette/Spout", SpoutOrder),
            new ClipPlayer(spit) { AutoPlay = false }
        );
        return new Node("Sway", body).With(new Animator(Playing(idle)));

        static StateMachine Playing(Clip clip)
        {
            var machine = new StateMachine();
            machine.Add(clip.Name, clip);
            return machine;
        }
    }

    /// <summary>Lays a picture or a text flat on the wheel, a design pixel to a pixel.</summary>
    private static Node Lying(Renderer picture, Vector3 at, float turn) =>
        new Node("Lying")
        {
            LocalPosition = at with { Y = WheelTop },
            LocalAngles = new Vector3(90, turn, 0),
            LocalScale = new Vector3(Sprite.PixelsPerUnit / PixelsPerUnit),
        }.With(picture);

    private Node BuildBall() =>
        new Node("Ball").With(
            new RouletteBall(rouletteTable),
            new RigidBody(BodyShape.Sphere(BallRadius)) { Friction = 0.2f },
            new Orb(BallRadius, Sprite.Named("Roulette/Ball"), Sprite.Named("Arcade/Shadow")) { SortOrder = BallOrder }
        );

    private void LabelPockets()
    {
        foreach (var pocket in RouletteRewardC.GetDataList())
        {
            var look = (pocket.value >= RichPocket ? TextLook.Prize : TextLook.Outlined).Sized(34);
            Renderer label = pocket.IsInfinite
                ? new SpriteRenderer("Roulette/Endless")
                : new WorldText { Text = $"{pocket.value}", Style = look.Style };
            label.SortOrder = LabelOrder;
            // With 20 pockets, id 1 gives -18 × 5 = -90 degrees and a turn of 0; id 2 gives -108
            // and a turn of 18, so a figure is turned to suit its place on the ring. As children
            // of the wheel, the labels go round with it.
            var angle = RouletteTable.AngleOf(pocket.id);
            rouletteTable.Node.AddChildren(Lying(label, RouletteTable.OnRing(LabelRadius, angle), turn: -angle - 90));
        }
    }
}
