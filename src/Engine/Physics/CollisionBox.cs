namespace Veltrane.Engine.Physics;

/// <summary>A box that <see cref="Queries"/> can find. It moves, turns and scales with its node.</summary>
public sealed class CollisionBox : Component
{
    internal static readonly List<CollisionBox> Live = [];

    public Vector3 Size { get; set; } = Vector3.One;

    public Vector3 Center { get; set; }

    internal Box InWorld => Box.Of(Center, Size / 2, Node.WorldMatrix);

    protected override void OnEnable() => Live.Add(this);

    protected override void OnDisable() => Live.Remove(this);
}

/// <summary>A box in the world: its centre and its three half edges.</summary>
internal readonly record struct Box(Vector3 Center, Vector3 A, Vector3 B, Vector3 C)
{
    public float NearZ => Center.Z - Reach(Vector3.UnitZ);

    public float FarZ => Center.Z + Reach(Vector3.UnitZ);

    public static Box Of(Vector3 center, Vector3 half, in Matrix4x4 toWorld) =>
        new(
            Vector3.Transform(center, toWorld),
            Vector3.TransformNormal(Vector3.UnitX * half.X, toWorld),
            Vector3.TransformNormal(Vector3.UnitY * half.Y, toWorld),
            Vector3.TransformNormal(Vector3.UnitZ * half.Z, toWorld)
        );

    /// <summary>Whether the two outlines overlap as the viewer sees them. Merely touching does not count.</summary>
    public bool OverlapsOnScreen(in Box other)
    {
        var hasEdge = false;
        foreach (var edge in (ReadOnlySpan<Vector3>)[A, B, C, other.A, other.B, other.C])
        {
            var across = new Vector3(-edge.Y, edge.X, 0);
            if (across.LengthSquared() < 1e-12f)
                continue;
            hasEdge = true;
            across = Vector3.Normalize(across);
            if (MathF.Abs(Vector3.Dot(other.Center - Center, across)) >= Reach(across) + other.Reach(across) - 1e-5f)
                return false;
        }
        return hasEdge;
    }

    private float Reach(Vector3 axis) =>
        MathF.Abs(Vector3.Dot(A, axis)) + MathF.Abs(Vector3.Dot(B, axis)) + MathF.Abs(Vector3.Dot(C, axis));
}
