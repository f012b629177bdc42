namespace Veltrane.Engine.Drawing;

/// <summary>
/// The sheet that graphics are drawn on, in tree order. A root canvas with a <see cref="Camera"/> keeps itself in front
/// of it, filling its view, so its nodes have world positions; one without lies in the world like a sprite. A nested
/// canvas matters once it has <see cref="OwnSorting"/>. Disabling a canvas hides what is under it.
/// </summary>
public sealed class Canvas : Component, ISortable
{
    /// <summary>The camera that draws everything under this root canvas, whatever its layer.</summary>
    public Camera? Camera
    {
        get;
        set
        {
            field = value;
            FitToCamera();
        }
    }

    /// <summary>How far in front of its camera a root canvas sits.</summary>
    public float Distance { get; set; } = 10;

    /// <summary>Makes a nested canvas sort by its own order and layer instead of with the canvas above it.</summary>
    public bool OwnSorting
    {
        get;
        set
        {
            field = value;
            World.NoteStructureChange();
        }
    }

    public int SortOrder { get; set; }

    public string SortLayer { get; set; } = "";

    /// <summary>The order at which this canvas is drawn: its own, or that of the canvas it sorts with.</summary>
    public int EffectiveSortOrder => !OwnSorting && Outer is { } outer ? outer.EffectiveSortOrder : SortOrder;

    public Canvas Root => Outer?.Root ?? this;

    /// <summary>Screen pixels to a unit of the root canvas.</summary>
    public float ScaleFactor => Root.Get<CanvasScaler>()?.ScaleFactor ?? 1;

    /// <summary>Lets a panel that hides a change of scene appear before all of its pictures are ready.</summary>
    public bool AppearsAtOnce { get; set; }

    /// <summary>See <see cref="Entrances"/>.</summary>
    internal bool HasAppeared { get; set; }

    internal int FramesHeld { get; set; }

    private Canvas? Outer => Node.Parent?.GetInParents<Canvas>();

    internal void FitToCamera()
    {
        if (!IsLive || Camera?.Node == null || Outer != null)
            return;
        var factor = ScaleFactor;
        Node.Size = Screen.Size / factor;
        Node.LocalScale = new Vector3(factor / Camera.PixelsPerUnit) / (Node.Parent?.WorldScale ?? Vector3.One);
        Node.Position = Camera.ViewportToWorld(Node.Pivot.WithZ(Distance));
    }

    protected override void OnEnable()
    {
        (HasAppeared, FramesHeld) = (false, 0);
        FitToCamera();
    }

    protected internal override void OnLateUpdate() => FitToCamera();
}
