namespace Veltrane.Game.Activities.CoinPusher;

// The machine, in world units, with z towards the player. Its drawings are laid out for this camera and these measures.
public sealed partial class PushCoinGame
{
    public const float CoinRadius = 0.019f;
    public const float CoinThickness = 0.0066f;
    public const float BedTop = 0.2519f;
    public const float HalfWidth = 0.135f;
    public const float BackWall = 0.075f;
    public const float FrontEdge = 0.478f;

    /// <summary>Where the side walls give way to the gutters. At 0.36 four coins in five reach the front; at 0.33, three.</summary>
    public const float WallsEnd = 0.36f;

    internal const int GutterOrder = 1;
    private const int CabinetOrder = 2;
    private const int BarOrder = 3;
    private const int BehindCoinsOrder = 4;
    private const int CoinOrder = 5;
    private const int BucketBackOrder = 6;
    internal const int InBucketOrder = 7;
    private const int BucketOrder = 8;
    private const int TrayOrder = 9;
    private const int EffectOrder = 10;

    private const float CoinSpawnerHight = 0.385f;
    private const float WidestDrop = HalfWidth - CoinRadius - 0.001f;
    private const float GutterSide = 0.18f;
    private const float BarTop = 0.276f;
    private const float BarDrawnBack = 0.155f;

    /// <summary>Just short of the last row of the opening layout, which so stands until a coin is dropped.</summary>
    private const float BarPushedOut = 0.247f;
    private const float BucketWay = 0.31f;
    private const float Ceiling = 0.6f;
    private const float Cellar = 0.1f;

    private static readonly Vector3 Middle = new(0, 0.262f, 0.3f);
    private static readonly Vector3 BucketMouth = new(0, 0.222f, 0.5f);

    private Node coinPool = null!;
    private Pusher pusher = null!;
    private SlotBox slotBox = null!;

    /// <summary>A glow on the bucket, for the guide to switch on.</summary>
    public Node GuideSlot { get; private set; } = null!;

    /// <summary>A point of the strip that takes presses; <paramref name="across"/> runs from -1 to 1.</summary>
    public static Vector3 DropPoint(float across) => new(across * WidestDrop, 0.35f, 0.21f);

    [Template(nameof(PushCoinGame), PrefabType.Item)]
    private static Node Build()
    {
        var game = new PushCoinGame();
        var camera = new TiltedCamera(Middle, new Vector3(36, 180, 0), distance: 0.85f, pixelsPerUnit: 1560);
        var caught = Effect(camera, Kit.SparkleBurst(70), EffectOrder, BucketMouth);
        var sparkles = Effect(camera, Kit.SparkleBurst(150), EffectOrder, BucketMouth);
        var beam = Effect(camera, LightBeam(), EffectOrder, BucketMouth);
        return new Node(
            nameof(PushCoinGame),
            [
                Drawing(camera, "CoinPusher/Pits", 0, height: -146),
                Drawing(camera, "CoinPusher/Cabinet", CabinetOrder, height: 0),
                Drawing(camera, "CoinPusher/Head", BehindCoinsOrder, height: 277),
                Drawing(camera, "CoinPusher/Tray", TrayOrder, height: -361),
                Wall("Bed", new(-HalfWidth, Cellar, -0.1f), new(HalfWidth, BedTop, FrontEdge)),
                Wall("Back", new(-HalfWidth, BedTop + 0.01f, 0), new(HalfWidth, Ceiling, BackWall)),
                Wall("Front", new(-0.25f, Cellar, 0.54f), new(0.25f, 0.32f, 0.6f)),
                .. Side(1),
                .. Side(-1),
                Bar(camera).Into(out game.pusher),
                game.Bucket(camera, new SlotArea(sparkles, beam)),
                Volume(TouchClickArea, new(-0.16f, BarTop, 0.17f), new(0.16f, 0.41f, 0.21f)),
                Volume("Catcher", new(-0.3f, -1, FrontEdge), new(0.3f, 0.165f, 0.7f)).With(new CatcherArea(caught)),
                // Under the whole machine, so that a coin restored to a place that is none still leaves the list.
                Volume("Cellar", new(-5, -5, -5), new(5, Cellar - 0.05f, 5)).With(new DieArea()),
                new Node("Coins").Into(out game.coinPool),
                caught,
                sparkles,
                beam,
            ]
        ).With(camera, game);
    }

    private static Node BuildCoin() =>
        new Node("Coin").With(
            new PushCoin(),
            new RigidBody(BodyShape.Cylinder(CoinRadius, CoinThickness))
            {
                Friction = 0.14f,
                SpinDrag = 0.05f,
                Steadiness = 4,
            },
            new Disc(CoinRadius, CoinThickness, Sprite.Named("CoinPusher/Coin"))
        );

    /// <param name="height">Of its middle above that of the picture, in pixels.</param>
    private static Node Drawing(TiltedCamera camera, string art, int order, float height)
    {
        var up = Vector3.Transform(Vector3.UnitY, camera.Rotation) / camera.PixelsPerUnitAt(Middle);
        return Scenery(camera, art, order, Middle + up * height);
    }

    private static Node[] Side(int sign) =>
        [
            Wall("Side", new(sign * HalfWidth, Cellar, 0), new(sign * 0.25f, Ceiling, WallsEnd)),
            Wall("GutterSide", new(sign * GutterSide, Cellar, WallsEnd), new(sign * 0.25f, Ceiling, 0.54f)),
            Volume(
                    "Gutter",
                    new(sign * HalfWidth, Cellar, WallsEnd),
                    new(sign * GutterSide, BedTop - 0.011f, FrontEdge)
                )
                .With(new DieArea()),
        ];

    /// <summary>Its drawing hangs on its front edge, so the perspective keeps it between the walls as it slides.</summary>
    private static Node Bar(TiltedCamera camera)
    {
        var (from, to) = (new Vector3(-0.145f, 0.23f, -0.05f), new Vector3(0.145f, BarTop, BarDrawnBack));
        var bar = Wall("Pusher", from, to, BodyKind.Kinematic);
        Scenery(camera, "CoinPusher/Bar", BarOrder, to with { X = 0 }).SetParent(bar);
        return bar.With(new Pusher(Vector3.UnitZ * (BarPushedOut - BarDrawnBack)) { moveSpeed = 0.8f });
    }

    private Node Bucket(TiltedCamera camera, SlotArea area)
    {
        var at = BucketMouth + new Vector3(BucketWay / 2, -0.017f, 0);
        var bucket = new Node(
            "SlotBox",
            Volume("Slot", new(-0.012f, 0.016f, -0.025f), new(0.012f, 0.024f, 0.04f)).With(area)
        )
        {
            LocalPosition = at,
        };
        GuideSlot = Scenery(camera, "Kit/Glow", BehindCoinsOrder, at).Hidden();
        GuideSlot.SetParent(bucket);
        Scenery(camera, "CoinPusher/BucketBack", BucketBackOrder, at).SetParent(bucket);
        Scenery(camera, "CoinPusher/Bucket", BucketOrder, at).SetParent(bucket);
        return bucket.With(
            slotBox = new SlotBox
            {
                MovePosX = BucketWay,
                Speed = 3.4f,
                Speed1 = 0.45f,
            }
        );
    }
}
