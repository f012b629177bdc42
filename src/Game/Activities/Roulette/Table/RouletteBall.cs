namespace Veltrane.Game.Activities.Roulette;

/// <summary>What a new ball is given.</summary>
/// <param name="speed">Of its rolling, over the wheel.</param>
/// <param name="checkTime">Seconds for which it bounces freely.</param>
/// <param name="dropPos">What the throw aims at.</param>
/// <param name="collectComplete">Gets the point at which it has ended.</param>
public sealed record RouletteBallData(
    Node target,
    float speed,
    float checkTime,
    float bounciness,
    Vector3 dropPos,
    Action<Node> collectComplete
);

/// <summary>The roulette's spare balls.</summary>
public sealed class BallFactory : BodyPool<BallFactory>
{
    /// <summary>Throws a ball from a point of the world.</summary>
    public Node spawnBallByTap(Vector3 position, RouletteBallData data) =>
        Spawn(ball =>
        {
            (ball.Position, ball.LocalAngles) = (position, Vector3.Zero);
            ball.Require<RouletteBall>().Init(data);
        });
}

/// <summary>A ball. It is thrown, bounces freely for a moment, and then rolls to the pocket that was drawn for it.</summary>
public sealed class RouletteBall(RouletteTable table) : Component
{
    private const float DieDistance = 0.01f;

    /// <summary>This close to its pocket, nothing can knock it away any more.</summary>
    private const float CheckDistance = 0.02f;
    private const float HubBerth = 0.085f;
    private const float ThrowForce = 50;
    private const float SecondsToLand = 0.4f;

    /// <summary>The share of a ball's bounciness that the cloth leaves it.</summary>
    private const float Cloth = 0.58f;

    /// <summary>The share of its course that it corrects in a step, so that it curves and does not jerk.</summary>
    private const float Grip = 0.3f;

    public bool isPause;

    private RouletteBallData? data;
    private float age;

    /// <summary>Null for a spare ball.</summary>
    public Node? target => data?.target;

    private RigidBody Rig => Node.Require<RigidBody>();

    /// <summary>Call it before the ball is switched on.</summary>
    public void Init(RouletteBallData flight)
    {
        (data, age, isPause) = (flight, 0, false);
        Rig.Bounce = flight.bounciness * Cloth;
        CallAfter(SecondsToLand, () => AudioManager.PlaySound("roulette_fall"));
    }

    /// <summary>Ends its run at a point.</summary>
    public void Release(Node reached)
    {
        if (data is not { } flight)
            return;
        data = null;
        flight.collectComplete(reached);
        BallFactory.Instance.EnterFreePool(Node);
    }

    protected override void OnUpdate()
    {
        if (data is not { } flight)
            return;
        // Thrown even in a pause: a ball that only fell would go straight into the slot.
        if (age == 0)
            OnDrop(flight.dropPos);
        age += Clock.Delta;
        if (!isPause && age >= flight.checkTime)
            CollectCheck(flight);
    }

    /// <summary>
    /// Straight for the goal, but round the hub where that is in the way. All go round it as the wheel turns, for two that
    /// met there would block each other.
    /// </summary>
    private static Vector3 Heading(Vector3 at, Vector3 goal)
    {
        var (straight, outward) = (Vector3.Normalize(goal - at), at with { Y = 0 });
        if (outward.Length() > HubBerth || Vector3.Dot(straight, outward) >= 0)
            return straight;
        return Vector3.Normalize(Vector3.Cross(Vector3.UnitY, outward));
    }

    private void OnDrop(Vector3 aim) =>
        Rig.AddForceAt((Vector3.Normalize(aim - Node.Position) * ThrowForce) with { Y = 1 }, aim);

    private void CollectCheck(RouletteBallData flight)
    {
        var (at, goal) = (Node.Position, flight.target.Position);
        var distance = Vector3.Distance(at, goal);
        if (distance <= DieDistance || at.Y < 0)
        {
            Release(flight.target);
            return;
        }

        // The pockets turn faster than a ball rolls, so it reaches one only because the wheel carries it as well.
        var carried = table.VelocityAt(at);
        if (distance <= CheckDistance || flight.target.Name == RouletteTable.SlotName)
            Rig.Enabled = false;
        if (!Rig.Enabled)
        {
            Node.Position = Geometry.MoveTowards(at + carried * Clock.Delta, goal, flight.speed * Clock.Delta);
            return;
        }
        var wanted = carried + Heading(at, goal) * flight.speed;
        Rig.Velocity = Vector3.Lerp(Rig.Velocity, wanted, Grip) with { Y = Rig.Velocity.Y };
        // It rolls along, for the cloth would brake a ball that slides.
        Rig.Spin = Vector3.Cross(Vector3.UnitY, Rig.Velocity - carried) / RouletteGame.BallRadius;
    }
}
