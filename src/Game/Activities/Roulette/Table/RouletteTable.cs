namespace Veltrane.Game.Activities.Roulette;

/// <summary>The turning wheel, and the points on it that balls make for: pockets 1 to 20, and the slot in the middle.</summary>
public sealed class RouletteTable : Component
{
    public const int Pockets = 20;
    public const int SlotId = 21;
    public const string SlotName = "Slot";

    /// <summary>Of the centre of a ball that lies on the wheel.</summary>
    public const float BallHeight = 0.05f;

    private const float PocketRadius = 0.246f;
    private const float DegreesPerSecond = 72;

    public bool isPause = true;

    private readonly Dictionary<int, Node> TargetPoints = [];

    public static Vector3 GetRandomDropPos() => OnRing(Rng.Range(0.18f, 0.2f), Rng.Range(0f, 360f));

    public static Vector3 OnRing(float radius, float degrees)
    {
        var point = Geometry.Direction(degrees) * radius;
        return new Vector3(point.X, BallHeight, point.Y);
    }

    /// <summary>Where a pocket lies on the wheel, in degrees. The first faces the player.</summary>
    public static float AngleOf(int id, int count = Pockets) => -360f / count * (id + 4);

    public void InitTargetPoints(int count)
    {
        for (var id = 1; id <= count; id++)
            TargetPoints[id] = new Node($"{id}") { LocalPosition = OnRing(PocketRadius, AngleOf(id, count)) };
        TargetPoints[SlotId] = new Node(SlotName);
        Node.AddChildren(new Node("PointsPool", TargetPoints.Values));
        isPause = false;
    }

    public Node GetTargetPoint(int id) =>
        TargetPoints.GetValueOrDefault(id) ?? throw new ArgumentOutOfRangeException(nameof(id), "获取目标为空");

    /// <summary>How fast the wheel carries along what lies at a point.</summary>
    public Vector3 VelocityAt(Vector3 point) =>
        isPause ? Vector3.Zero : Vector3.Cross(Vector3.UnitY * float.DegreesToRadians(DegreesPerSecond), point);

    protected override void OnUpdate()
    {
        if (!isPause)
            Node.LocalAngles += Vector3.UnitY * (DegreesPerSecond * Clock.Delta);
    }
}

/// <summary>The mouth of the slot. It takes any ball that touches it, wherever that was going.</summary>
public sealed class RouletteSlotArea(RouletteTable Table) : Component, ITriggerHandler
{
    public void OnTriggerEnter(RigidBody body) =>
        body.Get<RouletteBall>()?.Release(Table.GetTargetPoint(RouletteTable.SlotId));
}
