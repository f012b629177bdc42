namespace Veltrane.Engine.Drawing;

/// <summary>Something with a place in the drawing order.</summary>
public interface ISortable
{
    /// <summary>Within a sort layer, a greater order is drawn on top.</summary>
    int SortOrder { get; set; }

    /// <summary>One of <see cref="SortLayers"/>; empty for the default layer.</summary>
    string SortLayer { get; set; }
}

/// <summary>
/// A visual that sorts by its own order, and then by distance. Inside a canvas it never sinks below that canvas: up to
/// the canvas's order it is drawn in tree order among the graphics.
/// </summary>
public abstract class Renderer : Visual, ISortable
{
    private protected Renderer() { }

    public int SortOrder { get; set; }

    public string SortLayer { get; set; } = "";

    /// <summary>Not drawn while its node is turned away from the camera, like the face of a card.</summary>
    public bool OneSided { get; set; }
}
