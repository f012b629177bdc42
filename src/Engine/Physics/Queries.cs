namespace Veltrane.Engine.Physics;

/// <summary>Asks which collision boxes lie where. A mask has bit n set for each layer n that counts.</summary>
public static class Queries
{
    public const int AllLayers = ~0;

    /// <summary>Every box touched by a box that slides towards the viewer without end, those it starts in included.</summary>
    public static List<CollisionBox> SweepTowardsViewer(Vector3 center, Vector3 halfSize, Quaternion rotation, int mask)
    {
        var swept = Box.Of(Vector3.Zero, halfSize, Matrix4x4.CreateFromQuaternion(rotation)) with { Center = center };
        return CollisionBox.Live.FindAll(box =>
            IsIn(mask, box) && box.InWorld is var other && other.NearZ <= swept.FarZ && swept.OverlapsOnScreen(other)
        );
    }

    /// <summary>The box nearest to the viewer over a point of the world, or null.</summary>
    public static CollisionBox? Pick(Vector2 point, int mask = AllLayers)
    {
        var ray = new Box(point.WithZ(), default, default, default);
        return CollisionBox
            .Live.Where(box => IsIn(mask, box) && box.InWorld.OverlapsOnScreen(ray))
            .MinBy(box => box.InWorld.NearZ);
    }

    private static bool IsIn(int mask, CollisionBox box) => (mask & (1 << box.Node.Layer)) != 0;
}
