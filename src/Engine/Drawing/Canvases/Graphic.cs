namespace Veltrane.Engine.Drawing;

/// <summary>A component that lets the pointer through parts of the graphics on its node and under it.</summary>
public interface IPointerFilter
{
    /// <summary>False where the pointer is to pass through.</summary>
    bool TakesPointerAt(Vector2 screenPoint, Camera camera);
}

/// <summary>A visual that fills its node's rectangle on a canvas and can take the pointer.</summary>
public abstract class Graphic : Visual
{
    private protected Graphic() { }

    /// <summary>Whether the pointer stops here, even where nothing shows.</summary>
    public bool BlocksPointer { get; set; } = true;

    /// <summary>How far beyond the rectangle the pointer is still taken.</summary>
    public float PointerMargin { get; set; }

    public Canvas? Canvas => Node.GetInParents<Canvas>();

    /// <summary>The size that shows the content at its natural scale.</summary>
    public virtual Vector2 PreferredSize => Vector2.Zero;

    internal override Rect? Bounds => Node.Rect;

    internal bool TakesPointer(Vector2 screenPoint, Camera camera)
    {
        if (!BlocksPointer || !camera.TryScreenToLocal(Node, screenPoint, out var local))
            return false;
        var margin = new Vector2(PointerMargin);
        if (!new Rect(Node.Rect.Min - margin, Node.Size + 2 * margin).Contains(local))
            return false;

        for (var node = Node; node != null; node = node.Parent)
        for (var i = 0; i < node.Components.Count; i++)
        {
            if (node.Components[i].Enabled && LetsThrough(node.Components[i], screenPoint, camera))
                return false;
        }
        return true;
    }

    private static bool LetsThrough(Component component, Vector2 screenPoint, Camera camera) =>
        component is CanvasGroup { BlocksPointer: false }
        || (component is IPointerFilter filter && !filter.TakesPointerAt(screenPoint, camera));
}
