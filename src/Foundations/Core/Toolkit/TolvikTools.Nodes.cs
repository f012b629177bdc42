namespace Veltrane.Game.Core;

// Node helpers. Those that take a nullable node do nothing when it is absent or destroyed.
public static partial class TolvikTools
{
    public static T AddMissingComponent<T>(this Node go)
        where T : Component, new() => go.GetOrAdd<T>();

    public static T? KesmarGetComponentInParent<T>(this Node? go, bool isContainsSelf)
        where T : class => (isContainsSelf ? go.Alive() : go.Alive()?.Parent)?.GetInParents<T>();

    /// <summary>Builds a copy of a template at the parent's pivot. Only the copy's root takes the parent's layer.</summary>
    public static Node AddChild(this Node? parent, Func<Node> template)
    {
        var copy = template();
        if (!parent.IsAlive())
            return copy.Spawn();

        copy.Layer = parent.Layer;
        copy.SetParent(parent, keepWorld: false);
        copy.ResetLocal();
        return copy;
    }

    public static Node AddChild(this Node? parent, string gameObjName) => parent.AddChild(() => new Node(gameObjName));

    /// <summary>Puts a node, unturned, at a parent's pivot and moves its whole tree to the parent's layer.</summary>
    public static void HSetParent(this Node? child, Node? parent, bool isReSetScale = true)
    {
        if (!child.IsAlive())
            return;

        child.SetParent(parent, keepWorld: !isReSetScale);
        (child.LocalPosition, child.LocalAngles) = (Vector3.Zero, Vector3.Zero);
        if (isReSetScale)
            child.LocalScale = Vector3.One;
        if (parent.IsAlive())
            child.SetLayerDeep(parent.Layer);
    }

    /// <summary>Takes the children away at once and destroys them at the end of the step.</summary>
    public static void ClearChildren(this Node? trans)
    {
        while (trans.Alive()?.Children is [.., var child])
        {
            child.Active = false;
            child.SetParent(null, keepWorld: false);
            child.Destroy();
        }
    }

    public static void EnableChildren(this Node? trans, bool IsEnable)
    {
        foreach (var child in trans.Alive()?.Children.ToArray() ?? [])
            child.Active = IsEnable;
    }

    public static void SetScale(this Node? transform, float x, float y, float z) =>
        transform.Alive()?.LocalScale = new Vector3(x, y, z);

    public static void SetScaleX(this Node? transform, float n) =>
        transform.Alive()?.LocalScale = transform!.LocalScale with { X = n };

    public static void SetLocalEulerAngle(this Node? transform, float x, float y, float z) =>
        transform.Alive()?.LocalAngles = new Vector3(x, y, z);

    public static void SetPositionX(this Node? trans, float value, bool world) => SetCoordinate(trans, 0, value, world);

    public static void SetPositionY(this Node? trans, float value, bool world) => SetCoordinate(trans, 1, value, world);

    public static void SetPositionZ(this Node? trans, float value, bool world) => SetCoordinate(trans, 2, value, world);

    private static void SetCoordinate(Node? node, int axis, float value, bool world)
    {
        if (!node.IsAlive())
            return;

        if (world)
            node.Position = node.Position.WithElement(axis, value);
        else
            node.LocalPosition = node.LocalPosition.WithElement(axis, value);
    }
}
