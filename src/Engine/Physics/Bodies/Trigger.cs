namespace Veltrane.Engine.Physics;

/// <summary>A component that hears of the bodies that enter the <see cref="Trigger"/> on its node.</summary>
public interface ITriggerHandler
{
    void OnTriggerEnter(RigidBody body);
}

/// <summary>
/// A box that stops nothing. It notices when the centre of a free body enters it, however fast, and a ray can hit it. It
/// moves, turns and scales with its node.
/// </summary>
public sealed class Trigger(Vector3 size) : Component
{
    private List<RigidBody> inside = [];
    private List<RigidBody> wereInside = [];

    /// <summary>How far along a line, in multiples of <paramref name="stride"/>, it first lies in the box.</summary>
    internal float? Meets(Vector3 from, Vector3 stride) =>
        Matrix4x4.Invert(Node.WorldMatrix, out var toLocal) ? Meets(toLocal, from, stride) : null;

    internal void FindArrivals(List<RigidBody> bodies, Queue<(ITriggerHandler, RigidBody)> arrivals)
    {
        if (Get<ITriggerHandler>() is not { } handler || !Matrix4x4.Invert(Node.WorldMatrix, out var toLocal))
            return;
        (inside, wereInside) = (wereInside, inside);
        inside.Clear();
        foreach (var body in bodies)
        {
            var (from, to) = body.LastMove;
            if (body.Kind != BodyKind.Free || Meets(toLocal, from, to - from) is not <= 1)
                continue;
            inside.Add(body);
            if (!wereInside.Contains(body))
                arrivals.Enqueue((handler, body));
        }
    }

    protected override void OnEnable() => Dynamics.Triggers.Add(this);

    protected override void OnDisable()
    {
        Dynamics.Triggers.Remove(this);
        inside.Clear();
    }

    private float? Meets(in Matrix4x4 toLocal, Vector3 from, Vector3 stride)
    {
        (from, stride) = (Vector3.Transform(from, toLocal), Vector3.TransformNormal(stride, toLocal));
        var (enters, leaves) = (0f, float.PositiveInfinity);
        for (var axis = 0; axis < 3; axis++)
        {
            // Division by a stride of nothing gives the infinities that say "always" or "never".
            var a = (-size[axis] / 2 - from[axis]) / stride[axis];
            var b = (size[axis] / 2 - from[axis]) / stride[axis];
            (enters, leaves) = (MathF.Max(enters, MathF.Min(a, b)), MathF.Min(leaves, MathF.Max(a, b)));
        }
        return enters <= leaves && float.IsFinite(enters) ? enters : null;
    }
}
