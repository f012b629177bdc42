namespace Veltrane.Engine.Input;

/// <summary>Finds what a tap would land on, and who would answer it.</summary>
public static class HitTest
{
    /// <summary>The foremost graphic that takes the pointer at a screen point.</summary>
    public static Graphic? At(Vector2 screenPoint) => DrawOrder.GraphicAt(screenPoint);

    /// <summary>What a tap would land on: the foremost graphic, or else the nearest box that a picker finds.</summary>
    public static Node? NodeAt(Vector2 screenPoint) => At(screenPoint)?.Node ?? BoxPicker.At(screenPoint)?.Node;

    /// <summary>The nearest node, from <paramref name="target"/> upward, with a live handler of a kind.</summary>
    public static Node? HandlerFor<T>(Node? target, Predicate<T>? accepts = null)
    {
        for (var node = target; node != null; node = node.Parent)
        for (var i = 0; i < node.Components.Count; i++)
        {
            if (node.Components[i] is { IsLive: true } and T handler && (accepts?.Invoke(handler) ?? true))
                return node;
        }
        return null;
    }

    /// <summary>A screen point in a node's own space, through the camera that shows the node.</summary>
    public static Vector2 ToLocal(Node node, Vector2 screenPoint) =>
        DrawOrder.CameraOf(node)?.ScreenToLocal(node, screenPoint) ?? Vector2.Zero;
}
