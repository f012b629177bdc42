namespace Veltrane.Engine.Scenes;

// Where a node is. x runs right, y up, and a smaller z is nearer to the viewer.
public sealed partial class Node
{
    private Vector3 offset;
    private Vector3 localAngles;
    private Quaternion localRotation = Quaternion.Identity;
    private Vector3 localScale = Vector3.One;
    private Matrix4x4 worldMatrix;
    private bool placementStale = true;

    /// <summary>Where this node's pivot lies, seen from its parent's pivot.</summary>
    public Vector3 LocalPosition
    {
        get => offset + AnchorPoint.WithZ();
        set => Change(ref offset, value - AnchorPoint.WithZ());
    }

    public Vector3 LocalScale
    {
        get => localScale;
        set => Change(ref localScale, value);
    }

    /// <summary>The turn about each axis in degrees, read back from 0 up to 360.</summary>
    public Vector3 LocalAngles
    {
        get => localAngles;
        set
        {
            localAngles = Geometry.WrapAngles(value);
            Change(ref localRotation, Geometry.ToRotation(localAngles));
        }
    }

    public Quaternion LocalRotation
    {
        get => localRotation;
        set
        {
            localAngles = Geometry.ToAngles(value);
            Change(ref localRotation, value);
        }
    }

    public Vector3 Position
    {
        get => WorldMatrix.Translation;
        set => LocalPosition = Parent?.ToLocal(value) ?? value;
    }

    public Quaternion Rotation
    {
        get => ParentRotation * localRotation;
        set => LocalRotation = Quaternion.Inverse(ParentRotation) * value;
    }

    /// <summary>The turn in the world about each axis, in degrees.</summary>
    public Vector3 Angles
    {
        get => ParentRotation.IsIdentity ? localAngles : Geometry.ToAngles(Rotation);
        set
        {
            if (ParentRotation.IsIdentity)
                LocalAngles = value;
            else
                Rotation = Geometry.ToRotation(value);
        }
    }

    /// <summary>The product of the scales down to this node; exact unless a turned ancestor is scaled unevenly.</summary>
    public Vector3 WorldScale => localScale * (Parent?.WorldScale ?? Vector3.One);

    /// <summary>Takes points from this node's space into the world.</summary>
    public ref readonly Matrix4x4 WorldMatrix
    {
        get
        {
            if (placementStale)
                RefreshPlacement();
            return ref worldMatrix;
        }
    }

    private Quaternion ParentRotation => Parent?.Rotation ?? Quaternion.Identity;

    public Vector3 ToWorld(Vector3 localPoint) => Vector3.Transform(localPoint, WorldMatrix);

    /// <summary>A world point in this node's space. An axis scaled to nothing gives 0.</summary>
    public Vector3 ToLocal(Vector3 worldPoint)
    {
        var inParent = Parent?.ToLocal(worldPoint) ?? worldPoint;
        var unturned = Vector3.Transform(inParent - LocalPosition, Quaternion.Conjugate(localRotation));
        return Divide(unturned, localScale, Vector3.Zero);
    }

    /// <summary>Back to the parent's pivot, unturned and unscaled.</summary>
    public void ResetLocal() => (LocalPosition, LocalAngles, LocalScale) = (Vector3.Zero, Vector3.Zero, Vector3.One);

    private static Vector3 Divide(Vector3 a, Vector3 b, Vector3 fallback) =>
        new(b.X == 0 ? fallback.X : a.X / b.X, b.Y == 0 ? fallback.Y : a.Y / b.Y, b.Z == 0 ? fallback.Z : a.Z / b.Z);

    private WorldPose CaptureWorldPose() => new(Position, Angles, WorldScale);

    private void RestoreWorldPose(WorldPose pose)
    {
        Position = pose.Position;
        Angles = pose.Angles;
        LocalScale = Divide(pose.Scale, Parent?.WorldScale ?? Vector3.One, localScale);
    }

    private void Change<T>(ref T field, T value)
        where T : IEquatable<T>
    {
        if (field.Equals(value))
            return;
        field = value;
        InvalidatePlacement();
    }

    private void InvalidatePlacement()
    {
        // A node is only ever refreshed after its parent, so under a stale node everything is stale already.
        if (placementStale)
            return;
        placementStale = true;
        foreach (var child in children)
            child.InvalidatePlacement();
    }

    private void RefreshPlacement()
    {
        worldMatrix = Matrix4x4.CreateScale(localScale);
        if (!localRotation.IsIdentity)
            worldMatrix *= Matrix4x4.CreateFromQuaternion(localRotation);
        worldMatrix.Translation = LocalPosition;
        if (Parent != null)
            worldMatrix *= Parent.WorldMatrix;
        placementStale = false;
    }

    private readonly record struct WorldPose(Vector3 Position, Vector3 Angles, Vector3 Scale);
}
