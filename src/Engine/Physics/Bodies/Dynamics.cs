using Jitter2;
using Jitter2.Collision.Shapes;
using Jitter2.LinearMath;
using Solver = Jitter2.World;
using SolverBody = Jitter2.Dynamics.RigidBody;

namespace Veltrane.Engine.Physics;

/// <summary>A half line in the world. Its direction has length 1.</summary>
public readonly record struct Ray(Vector3 Origin, Vector3 Direction);

/// <summary>The node of the body or trigger that a ray met, and where.</summary>
public readonly record struct RayHit(Node Node, Vector3 Point, float Distance);

/// <summary>
/// Moves the rigid bodies, once a step and on the world's thread, so that the same input gives the same run. The solver
/// exists only while a body does.
/// </summary>
public static class Dynamics
{
    /// <summary>The solver's tolerances suit things about a unit across, and ours are coins and marbles.</summary>
    internal const float SolverScale = 25;

    /// <summary>A step is solved in parts. In a single one, a coin that is shoved along loses its contacts and sinks.</summary>
    private const int FewestParts = 2,
        MostParts = 8;

    public static readonly Vector3 UsualGravity = new(0, -9.81f, 0);

    internal static readonly List<Trigger> Triggers = [];
    private static readonly List<RigidBody> Bodies = [];
    private static readonly Queue<(ITriggerHandler Handler, RigidBody Body)> Arrivals = [];
    private static Solver? solver;

    public static Vector3 Gravity { get; set; } = UsualGravity;

    /// <summary>The nearest body or trigger on a ray.</summary>
    public static RayHit? Raycast(Ray ray)
    {
        var nearest = RaycastBodies(ray);
        foreach (var trigger in Triggers)
        {
            if (trigger.Meets(ray.Origin, ray.Direction) is { } distance && !(nearest?.Distance <= distance))
                nearest = new RayHit(trigger.Node, ray.Origin + ray.Direction * distance, distance);
        }
        return nearest;
    }

    internal static RayHit? RaycastBodies(Ray ray)
    {
        if (
            solver == null
            || !solver.DynamicTree.RayCast(
                ToSolver(ray.Origin),
                ray.Direction,
                null,
                null,
                out var met,
                out _,
                out var reach
            )
            || met is not RigidBodyShape { RigidBody.Tag: RigidBody body }
        )
            return null;
        var distance = reach / SolverScale;
        return new RayHit(body.Node, ray.Origin + ray.Direction * distance, distance);
    }

    internal static JVector ToSolver(Vector3 length) => length * SolverScale;

    internal static Vector3 FromSolver(JVector length) => (Vector3)length / SolverScale;

    internal static SolverBody Add(RigidBody body)
    {
        Bodies.Add(body);
        solver ??= new Solver
        {
            SubstepCount = 2,
            SolverIterations = (solver: 2, relaxation: 1),
            SolveMode = SolveMode.Deterministic,
        };
        return solver.CreateRigidBody();
    }

    internal static void Remove(RigidBody body, SolverBody solid)
    {
        if (!Bodies.Remove(body))
            return;
        solver?.Remove(solid);
        if (Bodies.Count == 0)
            DropSolver();
    }

    internal static void Step()
    {
        if (Bodies.Count == 0 || Clock.Delta <= 0)
            return;
        Advance(Clock.Delta);
        foreach (var trigger in Triggers)
            trigger.FindArrivals(Bodies, Arrivals);
        // Told only now, because a handler may switch bodies and triggers on and off.
        while (Arrivals.TryDequeue(out var arrival))
            Guard.Run(static arrived => arrived.Handler.OnTriggerEnter(arrived.Body), arrival);
    }

    internal static void Reset()
    {
        Bodies.Clear();
        Triggers.Clear();
        Gravity = UsualGravity;
        if (solver != null)
            DropSolver();
    }

    private static void Advance(float seconds)
    {
        var parts = FewestParts;
        foreach (var body in Bodies)
        {
            if (body.Kind == BodyKind.Kinematic)
                body.FollowNode(seconds);
            else if (body.Kind == BodyKind.Free)
                parts = Math.Clamp(body.PrepareForSpeed(seconds), parts, MostParts);
        }
        solver!.Gravity = ToSolver(Gravity);
        for (var part = 0; part < parts; part++)
            solver.Step(seconds / parts, multiThread: false);
        foreach (var body in Bodies)
        {
            if (body.Kind == BodyKind.Free)
                body.LeadNode();
        }
    }

    private static void DropSolver()
    {
        solver?.Dispose();
        solver = null;
    }
}
