using Jitter2.Collision.Shapes;

namespace Veltrane.Engine.Physics;

/// <summary>The form of a <see cref="RigidBody"/>, about its node's pivot. It is in world units, whatever the node's scale.</summary>
public sealed class BodyShape
{
    private readonly Func<RigidBodyShape> make;

    private BodyShape(Func<RigidBodyShape> make) => this.make = make;

    public static BodyShape Box(Vector3 size) => new(() => new BoxShape(Dynamics.ToSolver(size)));

    public static BodyShape Sphere(float radius) => new(() => new SphereShape(radius * Dynamics.SolverScale));

    /// <summary>Its axis is the node's y.</summary>
    public static BodyShape Cylinder(float radius, float height) =>
        new(() => new CylinderShape(height * Dynamics.SolverScale, radius * Dynamics.SolverScale));

    internal RigidBodyShape Make() => make();
}
