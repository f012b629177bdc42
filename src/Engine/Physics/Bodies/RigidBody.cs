using Jitter2.Dynamics;
using Jitter2.LinearMath;
using SolverBody = Jitter2.Dynamics.RigidBody;

namespace Veltrane.Engine.Physics;

/// <summary>What moves a body.</summary>
public enum BodyKind
{
    /// <summary>Gravity and collisions move it, and its node follows.</summary>
    Free,

    /// <summary>It follows its node, and pushes or carries the free bodies that it meets.</summary>
    Kinematic,

    /// <summary>It stays where its node was when it was enabled.</summary>
    Fixed,
}

/// <summary>
/// A solid that <see cref="Dynamics"/> moves. While it or its node is switched off it is frozen and nothing meets it; when
/// switched on it starts from where its node is then, with the speed that it had. Its settings are read at that moment.
/// </summary>
public sealed class RigidBody(BodyShape shape, BodyKind kind = BodyKind.Free) : Component
{
    /// <summary>A node is spared moves too small to see, so that a resting pile is not drawn anew in every frame.</summary>
    private const float SmallestMove = 0.002f / Dynamics.SolverScale;
    private const float SmallestTurn = 0.002f;
    private const float Rounding = 1e-5f;

    /// <summary>A body that goes further than this in a step, in the solver's units, could sink into a thin one.</summary>
    private const float SafeStride = 0.05f;

    private SolverBody? solid;
    private JVector keptVelocity;
    private JVector keptSpin;

    public BodyKind Kind => kind;

    public float Mass { get; set; } = 1;

    /// <summary>Of two bodies that touch, the greater friction and the greater bounce count.</summary>
    public float Friction { get; set; } = 0.3f;

    /// <summary>From 0, which lands dead, to 1.</summary>
    public float Bounce { get; set; }

    /// <summary>How many times harder it is to turn than its shape says. Thin things need some 4 to pile up firmly.</summary>
    public float Steadiness { get; set; } = 1;

    /// <summary>The share of its spin that it loses in a step.</summary>
    public float SpinDrag { get; set; } = 0.005f;

    /// <summary>The fastest spin, in radians a second, that <see cref="AddForceAt"/> can leave it with.</summary>
    public float MaxSpin { get; set; } = 7;

    /// <summary>World units a second.</summary>
    public Vector3 Velocity
    {
        get => Dynamics.FromSolver(solid?.Velocity ?? keptVelocity);
        set
        {
            keptVelocity = Dynamics.ToSolver(value);
            solid?.Velocity = keptVelocity;
        }
    }

    /// <summary>Radians a second about each axis.</summary>
    public Vector3 Spin
    {
        get => solid?.AngularVelocity ?? keptSpin;
        set
        {
            keptSpin = value;
            solid?.AngularVelocity = keptSpin;
        }
    }

    /// <summary>Whether it touches another body, or is about to.</summary>
    public bool IsTouching => solid?.Contacts.Count > 0;

    /// <summary>Where its centre was before the last step, and where it is now.</summary>
    internal (Vector3 From, Vector3 To) LastMove { get; private set; }

    /// <summary>Pushes for one step at a point of the world. A frozen body ignores it.</summary>
    public void AddForceAt(Vector3 force, Vector3 point)
    {
        if (solid == null)
            return;
        solid.ApplyImpulse(Dynamics.ToSolver(force * Clock.RealDelta), Dynamics.ToSolver(point));
        if (Spin.Length() > MaxSpin)
            Spin = Vector3.Normalize(Spin) * MaxSpin;
    }

    internal void FollowNode(float seconds)
    {
        if (solid == null)
            return;
        var move = Dynamics.ToSolver(Node.Position) - solid.Position;
        var turn = Node.Rotation * Quaternion.Conjugate(solid.Orientation);
        // Rounding alone must not keep it moving, or what lies on it would never come to rest.
        solid.Velocity = move.Length() < Rounding ? JVector.Zero : move * (1 / seconds);
        solid.AngularVelocity = new Vector3(turn.X, turn.Y, turn.Z) * (MathF.CopySign(2, turn.W) / seconds);
    }

    /// <summary>
    /// Keeps a fast body out of thin ones, and answers into how many parts the step must be cut for that. Looking ahead
    /// is cheaper, but it brakes a body just before it lands and so would swallow a bounce.
    /// </summary>
    internal int PrepareForSpeed(float seconds)
    {
        if (solid == null)
            return 1;
        var strides = solid.Velocity.Length() * seconds / SafeStride;
        solid.EnableCcd = Bounce == 0 && strides > 1;
        return Bounce == 0 ? 1 : (int)(strides / 2) + 1;
    }

    internal void LeadNode()
    {
        if (solid == null)
            return;
        LastMove = (LastMove.To, Dynamics.FromSolver(solid.Position));
        Quaternion rotation = solid.Orientation;
        if (
            Vector3.DistanceSquared(LastMove.To, Node.Position) > SmallestMove * SmallestMove
            || (rotation - Node.Rotation).LengthSquared() > SmallestTurn * SmallestTurn
        )
            (Node.Position, Node.Rotation) = (LastMove.To, rotation);
    }

    protected override void OnEnable()
    {
        solid = Dynamics.Add(this);
        solid.Tag = this;
        solid.Position = Dynamics.ToSolver(Node.Position);
        solid.Orientation = Quaternion.Normalize(Node.Rotation);
        solid.AddShape(shape.Make());
        (solid.Friction, solid.Restitution) = (Friction, Bounce);
        LastMove = (Node.Position, Node.Position);
        if (kind != BodyKind.Free)
        {
            solid.MotionType = kind == BodyKind.Fixed ? MotionType.Static : MotionType.Kinematic;
            return;
        }
        solid.SetMassInertia(Mass);
        solid.SetMassInertia(solid.InverseInertia * (1 / Steadiness), 1 / Mass, setAsInverse: true);
        solid.Damping = (solid.Damping.linear, SpinDrag);
        (solid.Velocity, solid.AngularVelocity) = (keptVelocity, keptSpin);
    }

    protected override void OnDisable()
    {
        if (solid == null)
            return;
        (keptVelocity, keptSpin) = (solid.Velocity, solid.AngularVelocity);
        Dynamics.Remove(this, solid);
        solid = null;
    }
}
